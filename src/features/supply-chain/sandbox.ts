import { inbox } from '~/sandbox/inbox'
import type { Filed } from '~/sandbox/world'
import { ok, paged, refuse } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import type { PsiApprovalDecision } from './api'

const goods = [
  ['钢材', '螺纹钢', 'HRB400E φ20', '吨', 3680],
  ['水泥', '普通硅酸盐水泥', 'P.O 42.5', '吨', 420],
  ['砂石', '机制砂', '中砂', '立方米', 96],
] as const
const contracts = [
  { id: 1, contractSn: 'HT2026018', context: '园区管网改造管件', supplierName: '青麓建材有限公司' },
]
const clients = [
  { id: 7, name: '鹿鸣智造科技有限公司' },
  { id: 8, name: '北渚路桥工程有限公司' },
]

export default function supplyChain({ app, world }: Sandbox) {
  Object.assign(world.dictionaries, {
    jxc_material_type: goods.map(([type]) => type),
    psi_inbound_type: ['生产入库', '退货入库'],
    psi_payment: { 0: '未支付', 1: '部分支付', 2: '已支付' },
  })
  const purchases = inbox(
    world,
    {
      id: 'psi-purchase',
      typeName: '采购单',
      appUrl: '/pages/home/homeAgency/page/supplyChain/purchase/purchase',
    },
    23,
    3,
  )
  /** The same goods as what goes into the stock of finished products and out of it. */
  const stocked = (one: Filed) => {
    const [, finiProdName, specType, measureUnit, price] = goods[one.id % goods.length]!
    const num = 20 + (one.id % 7) * 15
    const item = { finiProdName, specType, measureUnit, price, smName: '城北成品仓' }
    return {
      contractId: contracts[0]!.id,
      status: 1,
      inboundSn: `RK2026${one.id}`,
      outboundSn: `CK2026${one.id}`,
      inboundTime: one.filed.slice(0, 10),
      outboundTime: one.filed.slice(0, 10),
      finiProdInboundDetailsList: [{ ...item, inboundSn: `CP${one.id}`, inboundNum: num }],
      finiProdOutboundDetailsList: [
        {
          ...item,
          outboundSn: `CP${one.id}`,
          validQty: num * 2,
          depotQty: num * 3,
          outboundNum: num,
          amount: num * price,
        },
      ],
    }
  }
  const document = (one: Filed) => {
    const material = one.id % goods.length
    const [typeName, commodityName, specType, measureUnit, price] = goods[material]!
    const purchaseNum = 20 + (one.id % 7) * 15
    const amount = purchaseNum * price
    return {
      ...stocked(one),
      id: one.id,
      createBy: `user${one.userId}`,
      deptName: one.department,
      userName: one.person,
      purchaseSn: `CG2026${one.id}`,
      tradeTime: one.filed.slice(0, 10),
      shouldAmount: amount.toFixed(2),
      realityAmount: (amount - 200).toFixed(2),
      discountAmount: '200.00',
      projectName: one.id % 2 ? '云栖科创园A区厂房' : '望潮湾人才公寓一期工程',
      saleClientId: clients[one.id % 2]!.id,
      materialType: String(material + 1),
      paymentState: String(one.id % 3),
      remark: '按周计划分两批进场，卸货由项目部负责。',
      fileName: '采购合同.pdf',
      fileUrl: '/files/documents/采购合同.pdf',
      applyFileList: [
        { url: '/files/documents/报价单.jpg' },
        { url: '/files/documents/送货单.jpg' },
      ],
      purchaseDetails: [
        {
          typeName,
          commodityName,
          specType,
          measureUnit,
          supplierName: '青麓建材有限公司',
          purchaseNum,
          price,
        },
      ],
    }
  }
  purchases.answerLists(
    app,
    ['/dev-api/psi/todo/list', '/dev-api/psi/todo/doneList'],
    async (those, c) => {
      const { purchaseSn, type, tradeTime, ...page }: Record<string, string> = await c.req.json()
      const found = those
        .map(document)
        .filter(
          each =>
            each.purchaseSn.includes(purchaseSn ?? '') &&
            (!type || each.materialType === type) &&
            (!tradeTime || each.tradeTime === tradeTime),
        )
      return paged(found, page)
    },
  )
  app.get('/dev-api/psi/client/list', () => ok(undefined, { rows: clients }))
  app.get('/dev-api/psi/contract/list', () => ok(undefined, { rows: contracts }))
  for (const type of ['purchase', 'finiProdInbound', 'finiProdOutbound'])
    app.get(`/dev-api/psi/${type}/:id`, c => {
      const one = purchases.find(c.req.param('id'))
      return one ? ok(document(one)) : refuse('单据不存在')
    })
  app.post('/dev-api/psi/todo/approvalHis', async c => {
    const { businessId }: { businessId: number } = await c.req.json()
    return ok(
      purchases.find(businessId)?.steps.map(({ task, person, time, agreed, remark }) => ({
        taskName: task,
        assigneeName: person,
        approvalTime: time,
        approvalStatus: time && (agreed ? 1 : 2),
        approvalDesc: remark,
      })),
    )
  })
  const decide = ({ businessId, approvalStatus, approvalDesc }: PsiApprovalDecision) =>
    purchases.decide(businessId, Number(approvalStatus) === 1, approvalDesc)
  app.post('/dev-api/psi/todo/approval', async c => decide(await c.req.json()))
  app.post('/dev-api/psi/api/psi/batchApproval', async c => {
    const decisions: PsiApprovalDecision[] = await c.req.json()
    decisions.forEach(decide)
    return ok()
  })
}
