import type { Sandbox } from '~/sandbox/app'
import { pdfPage } from '~/sandbox/documents'
import { inbox, isFiledBetween, commentTemplates } from '~/sandbox/inbox'
import { ok, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import { addFiling } from './filing'
import { kinds } from './forms'
import { addOwnForms } from './ownForms'

/** The history steps of these types have an `approveName`, all others a `taskName`. */
const typesWithApproveName = new Set([
  'seal',
  'sub-seal',
  'email_send',
  'pre-approval',
  'accept',
  'reception-car',
  'equipment-repair',
  'dailyPurchase',
])

export default function generalAffairs({ app, world }: Sandbox) {
  world.dictionaries.colligate_shortcut = commentTemplates
  const inboxes = new Map(
    Object.entries(kinds).map(([type, { page, name, waiting }]) => [
      type,
      inbox(
        world,
        { id: type, typeName: name, appUrl: `/pages/home/homeAgency/page/${page}` },
        waiting,
      ),
    ]),
  )
  const rowOf = (name: string) => (application: Application) => ({
    id: application.id,
    uuid: application.uuid,
    deptName: application.department,
    username: application.person,
    taskName: `${name}申请`,
    dateStr: application.filedAt,
    status: application.status,
    remarks: application.form
      ? application.form.remarks
      : name.endsWith('印章使用') && '合同已经法务审核',
    companyName: '北渚路桥工程有限公司',
  })
  for (const [type, { lists }] of Object.entries(kinds))
    lists.forEach((name, i) =>
      app.on(
        'GET',
        ['', '/dev-api/colligate'].map(prefix => `${prefix}/colligate/api/commonRequest/${name}`),
        c => {
          const { startDate, endDate, type: selectedType } = c.req.query()
          const found = inboxes
            .get(type)!
            .list(i === 1)
            .filter(application => isFiledBetween(application, startDate, endDate))
          return ok(
            selectedType && selectedType !== type
              ? []
              : found.map(rowOf(kinds[type]!.name.replace(/(申请)?审批$/, ''))),
          )
        },
      ),
    )

  addOwnForms({ app, world }, rowOf)
  addFiling({ app, world })

  // The profile "dev" uses the paths without the gateway's prefix.
  for (const prefix of ['/dev-api/colligate', '']) {
    const common = `${prefix}/colligate/api/commonRequest`
    app.get(`${prefix}/colligate/api/task/getProcessHistory/:uuid`, c => {
      const application = world.applications.find(({ uuid }) => uuid === c.req.param('uuid'))
      return ok(
        application?.steps.map(({ task, person, userId, time, agreed, remark }) => ({
          [typesWithApproveName.has(application.kind) ? 'approveName' : 'taskName']: task,
          userName: person,
          assignee: userId,
          approveTime: time ?? '',
          approveStatus: agreed ? 1 : 0,
          approveDesc: remark ?? '',
        })),
      )
    })
    app.post(`${common}/getDetailById`, async c => {
      const { id, type }: { id: number; type: string } = await c.req.json()
      const { forms } = kinds[type] ?? {}
      const { index = 0, form } = inboxes.get(type)?.find(id) ?? {}
      return forms ? ok(form ?? forms[index % forms.length]) : refuse('类型不存在')
    })
    app.post(`${common}/getPdfFileList`, async c => {
      const { id }: { id: number } = await c.req.json()
      const { index = 0, form } =
        world.applications.find(application => application.id === Number(id)) ?? {}
      if (form) return ok(form.files)
      const names = ['合同正文.pdf', '合同审批表.docx', '现场照片.jpg'].slice(0, (index % 3) + 1)
      return ok(names.map(filename => ({ filename, fileUrl: `/files/documents/${filename}` })))
    })
    app.post(`${common}/getPdfToImages`, () =>
      ok([1, 2].map(page => `/files/documents/${encodeURIComponent(`印章申请第${page}页`)}.png`)),
    )
    for (const agreed of [true, false])
      app.post(`${common}/${agreed ? 'agree' : 'reject'}`, async c => {
        const { id, type, approveDesc, radio }: Record<string, string> = await c.req.json()
        const response =
          inboxes.get(type!)?.decide(id, agreed, approveDesc!) ?? refuse('类型不存在')
        const application = inboxes.get(type!)?.find(id)
        if (radio && agreed && application?.steps.length === 2)
          application.steps.push({ task: radio, person: '方既明', userId: 1001 })
        return response
      })
    app.post(`${common}/batchPass`, async c => {
      const items: { id: number; type: string; approveDesc: string }[] = await c.req.json()
      for (const { id, type, approveDesc } of items)
        inboxes.get(type)?.decide(id, true, approveDesc)
      return ok()
    })
  }
  app.get('/colligate/api/commonRequest/previewByType', c => {
    const { id, type } = c.req.query()
    const application = inboxes.get(type!)?.find(id)
    if (!application) return c.notFound()
    const { person, department, filedAt, steps } = application
    const lines = [
      `申请人：${person}`,
      `申请部门：${department}`,
      `申请时间：${filedAt}`,
      ...steps.map(step => `${step.task}：${step.person}　${step.remark ?? '待审批'}`),
    ]
    return pdfPage(kinds[type!]!.name.replace('审批', '申请表'), lines)
  })
}
