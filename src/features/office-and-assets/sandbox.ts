import { inbox } from '~/sandbox/inbox'
import type { Filed } from '~/sandbox/world'
import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import { pdf } from '~/sandbox/documents'

const assets = [
  ['笔记本电脑', '固定资产', '云鹭', '14英寸 16G', 5600, '台'],
  ['人体工学椅', '低值易耗', '松隐', '带头枕', 680, '把'],
  ['激光测距仪', '低值易耗', '砚溪', '100米', 420, '个'],
] as const

export default function officeAndAssets({ app, world }: Sandbox) {
  const uses = inbox(
    world,
    {
      id: 'asset-use',
      typeName: '固定资产领用审批',
      appUrl: '/pages/home/homeAgency/page/assetUse/assetUse',
    },
    4,
  )
  const row = (one: Filed) => ({
    id: one.id,
    aStatus: String(one.status + 1),
    companyName: '岚栖建工集团有限公司',
    deptName: one.department,
    applyUserName: one.person,
    billNum: `LY-2026-${one.id}`,
    billDate: one.filed.slice(0, 10),
    type: one.id % 2 ? '新领' : '更换',
    createTime: one.filed,
  })
  uses.answerLists(app, ['/gdzc/api/use/todoList', '/gdzc/api/use/doneList'], (those, c) => {
    const day = c.req.query('applyDate') ?? ''
    const rows = those.map(row)
    return ok(undefined, {
      rows: /^\d/.test(day) ? rows.filter(({ billDate }) => billDate === day) : rows,
    })
  })
  app.get('/gdzc/api/use/itemList', c => {
    const id = Number(c.req.query('id'))
    const rows = assets
      .slice(0, (id % 3) + 1)
      .map(([assetName, modelTypeName, brand, norm, price, unit], i) => ({
        assetName,
        assetNum: `ZC-${id}-${i + 1}`,
        modelTypeName,
        brand,
        norm,
        num: i + 1,
        unit,
        bookValue: price,
        priceTotal: price * (i + 1),
        userName: uses.find(id)?.person,
        remark: '',
      }))
    return ok(undefined, { rows, total: rows.length })
  })
  app.get('/gdzc/api/approvalList', c =>
    ok(undefined, {
      rows: uses.find(c.req.query('bzId'))?.steps.map(({ task, person, time, agreed, remark }) => ({
        deptName: task,
        taskName: task,
        userName: person,
        time,
        type: agreed ? 1 : 0,
        des: remark,
      })),
    }),
  )
  app.post('/gdzc/api/use/approval', async c => {
    const {
      ids,
      approvalDes,
      approvalStatus,
    }: { ids: number[]; approvalDes: string; approvalStatus: number } = await c.req.json()
    return uses.decide(ids[0], approvalStatus === 2, approvalDes)
  })
  app.get('/gdzc/api/use/exportPdf', c => {
    const one = uses.find(c.req.query('id'))
    return one
      ? new Response(
          pdf('固定资产领用审批单', [[`申请人：${one.person}`, `申请部门：${one.department}`]]),
          {
            headers: { 'Content-Type': 'application/pdf' },
          },
        )
      : c.notFound()
  })
}
