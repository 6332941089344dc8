import { now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { staffOf } from '~/sandbox/approvers'
import { ok } from '~/sandbox/responses'

/** Accepts submitted applications. */
export function addFiling({ app, world }: Sandbox) {
  Object.assign(world.chains, {
    colligate_accept: {
      集团流程: ['部门负责人', '部门分管领导', '集团总经理', '集团董事长'],
      子公司流程: ['部门负责人', '子公司总经理'],
    },
    colligate_seal_of_union: ['部门负责人', '工会主席'],
  })
  Object.assign(world.dictionaries, {
    seal_name: [
      '澜州岚栖集团公章',
      '澜州岚栖集团合同专用章',
      '澜州岚栖集团工会公章',
      '法定代表人名章',
    ],
  })
  for (const kind of [
    'accept',
    'receptioncar',
    'preapproval',
    'sealprimary',
    'subsealprimary',
    'equipmentrepair',
  ])
    app.post(`/dev-api/colligate/${kind}/app/add`, async c => {
      const filed = (world.submittedForms[kind] ??= [])
      filed.unshift({
        id: 5000 + filed.length,
        createTime: now(),
        ...(await c.req.json()),
      })
      return ok()
    })
  app.get('/dev-api/colligate/common/dept/userList/:deptId', c =>
    ok(undefined, { rows: staffOf(Number(c.req.param('deptId'))) }),
  )
}
