import type { Sandbox } from '~/sandbox/app'
import { inbox } from '~/sandbox/inbox'
import { ok, paged, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { BusinessType, PsiApprovalDecision } from '../api'
import {
  clients,
  contracts,
  documentKinds,
  filedDocument,
  goods,
  materialTypes,
  type DocumentKind,
} from './documents'

export default function supplyChain({ app, world }: Sandbox) {
  Object.assign(world.dictionaries, {
    jxc_material_type: materialTypes,
    psi_inbound_type: ['生产入库', '退货入库'],
    psi_payment: { 0: '未支付', 1: '部分支付', 2: '已支付' },
  })
  const entries = Object.entries(documentKinds) as [BusinessType, DocumentKind][]
  const boxes = Object.fromEntries(
    entries.map(([type, { name, page, waiting }]) => [
      type,
      inbox(
        world,
        {
          id: `psi-${type}`,
          typeName: name,
          appUrl: `/pages/home/homeAgency/page/supplyChain/${page}`,
        },
        waiting,
      ),
    ]),
  ) as Record<BusinessType, ReturnType<typeof inbox>>

  function document(type: BusinessType, application: Application): Record<string, unknown> {
    const sample = {
      remark: '按周计划分两批进场，卸货由项目部负责。',
      fileName: '采购合同.pdf',
      fileUrl: '/files/documents/采购合同.pdf',
      applyFileList: ['报价单', '送货单'].map(name => ({ url: `/files/documents/${name}.jpg` })),
      ...documentKinds[type].form(application),
    }
    return {
      ...(application.form ? filedDocument(sample, application.form) : sample),
      id: application.id,
      createBy: `user${application.userId}`,
      deptName: application.department,
      userName: application.person,
      createTime: application.filedAt,
    }
  }
  for (const isDone of [false, true])
    app.post(`/dev-api/psi/todo/${isDone ? 'doneList' : 'list'}`, async c => {
      const { businessType, type, pageNum, pageSize, ...texts }: Query = await c.req.json()
      const filter = Object.entries({ materialType: type, ...texts })
      const found = boxes[businessType]
        .list(isDone)
        .map(application => document(businessType, application))
        .filter(each =>
          filter.every(([key, value]) => !value || String(each[key] ?? '').includes(value)),
        )
      return paged(found, { pageNum, pageSize })
    })
  for (const [type] of entries)
    app.get(`/dev-api/psi/${type}/:id{[0-9]+}`, c => {
      const application = boxes[type].find(c.req.param('id'))
      return application ? ok(document(type, application)) : refuse('单据不存在')
    })
  app.get('/dev-api/psi/client/list', () => ok(undefined, { rows: clients }))
  app.get('/dev-api/psi/contract/list', () => ok(undefined, { rows: contracts }))
  app.get('/dev-api/psi/commodity/list', () =>
    ok(undefined, {
      rows: goods.map(each => ({ ...each, typeName: materialTypes[each.type - 1] })),
    }),
  )
  app.post('/dev-api/psi/todo/approvalHis', async c => {
    const { businessType, businessId }: PsiApprovalDecision = await c.req.json()
    return ok(
      boxes[businessType].find(businessId)?.steps.map(step => ({
        taskName: step.task,
        assigneeName: step.person,
        approvalTime: step.time,
        approvalStatus: step.time && (step.agreed ? 1 : 2),
        approvalDesc: step.remark,
      })),
    )
  })
  const decide = (decision: PsiApprovalDecision) =>
    boxes[decision.businessType].decide(
      decision.businessId,
      Number(decision.approvalStatus) === 1,
      decision.approvalDesc,
    )
  app.post('/dev-api/psi/todo/approval', async c => decide(await c.req.json()))
  app.post('/dev-api/psi/api/psi/batchApproval', async c => {
    const decisions: PsiApprovalDecision[] = await c.req.json()
    decisions.forEach(decide)
    return ok()
  })
}
type Query = Record<string, string> & { businessType: BusinessType }
