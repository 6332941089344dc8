import type { Filed } from '~/sandbox/world'
import type { BusinessType } from './api'

export const materialTypes = ['钢材', '水泥', '砂石']
export const goods = [
  { id: 1, type: 1, name: '螺纹钢', specType: 'HRB400E φ20', measureUnit: '吨', price: 3680 },
  { id: 2, type: 2, name: '普通硅酸盐水泥', specType: 'P.O 42.5', measureUnit: '吨', price: 420 },
  { id: 3, type: 3, name: '机制砂', specType: '中砂', measureUnit: '立方米', price: 96 },
]
export const contracts = [
  { id: 1, contractSn: 'HT2026018', context: '园区管网改造管件', supplierName: '青麓建材有限公司' },
]
export const clients = [
  { id: 7, name: '鹿鸣智造科技有限公司' },
  { id: 8, name: '北渚路桥工程有限公司' },
]
const projects = ['望潮湾人才公寓一期工程', '云栖科创园A区厂房']
const warehouses = ['城北原料仓', '城南原料仓']

/** What the documents about the same application have in common: one line of goods, and its sum. */
function trade({ id, filed }: Filed) {
  const material = goods[id % goods.length]!
  const { name: commodityName, specType, measureUnit, price } = material
  const quantity = 20 + (id % 7) * 15
  return {
    material,
    quantity,
    amount: quantity * price,
    day: filed.slice(0, 10),
    projectName: projects[id % 2]!,
    client: clients[id % 2]!,
    item: {
      id: 1,
      commodityId: material.id,
      commodityName,
      specType,
      measureUnit,
      price,
      amount: quantity * price,
      supplierName: contracts[0]!.supplierName,
    },
  }
}
function made({ id, filed }: Filed) {
  return {
    contractNo: `HT2026${id}`,
    batch: `第${1 + (id % 4)}批`,
    productionName: '预制叠合板',
    belongTime: filed.slice(0, 7),
  }
}
const product = (one: Filed) => {
  const { material, quantity } = trade(one)
  const { name: finiProdName, specType, measureUnit, price } = material
  return { finiProdName, specType, measureUnit, price, smName: '城北成品仓', quantity }
}

export interface DocumentKind {
  name: string
  /** Its folder and its list. */
  page: string
  waiting: number
  form: (one: Filed) => Record<string, unknown>
}
export const documentKinds: Record<BusinessType, DocumentKind> = {
  purchase: {
    name: '采购单',
    page: 'purchase/purchase',
    waiting: 23,
    form(one) {
      const { amount, client, day, item, material, projectName, quantity } = trade(one)
      return {
        purchaseSn: `CG2026${one.id}`,
        tradeTime: day,
        shouldAmount: amount.toFixed(2),
        realityAmount: (amount - 200).toFixed(2),
        discountAmount: '200.00',
        projectName,
        saleClientId: client.id,
        materialType: String(material.type),
        paymentState: String(one.id % 3),
        purchaseDetails: [
          { ...item, typeName: materialTypes[material.type - 1], purchaseNum: quantity },
        ],
      }
    },
  },
  purchaseStatement: {
    name: '采购结算单',
    page: 'purchaseStatement/purchaseStatement',
    waiting: 3,
    form(one) {
      const { amount, day, item, material, projectName, quantity } = trade(one)
      return {
        purchaseStatementSn: `CJ2026${one.id}`,
        closingDate: day,
        projectName,
        materialType: String(material.type),
        purchaseStatementDetailsList: [
          {
            ...item,
            inboundNum: quantity,
            contractPurchaseNum: quantity * 4,
            contractPurchaseAmount: amount * 4,
          },
        ],
      }
    },
  },
  salesOrder: {
    name: '销售单',
    page: 'salesOrder/salesOrder',
    waiting: 4,
    form(one) {
      const { client, day, item, quantity } = trade(one)
      return {
        salesOrderSn: `XS2026${one.id}`,
        saleDate: day,
        clientName: client.name,
        contractName: '2026年度建材供应合同',
        tsalesOrderDetails: [{ ...item, commodityNumber: quantity, unitPrice: item.price }],
      }
    },
  },
  settlement: {
    name: '销售结算单',
    page: 'settlement/settlement',
    waiting: 2,
    form(one) {
      const { amount, client, day, item, material, projectName, quantity } = trade(one)
      return {
        salesSettlementSn: `XJ2026${one.id}`,
        closingDate: day,
        projectName,
        clientName: client.name,
        materialType: String(material.type),
        shouldAmount: amount,
        shouldNumber: quantity,
        settlementDetails: [{ ...item, commodityNumber: quantity, unitPrice: item.price }],
      }
    },
  },
  inbound: {
    name: '入库单',
    page: 'inbound/inbound',
    waiting: 3,
    form(one) {
      const { day, item, quantity } = trade(one)
      return {
        inboundSn: `RK2026${one.id}`,
        tradeTime: day,
        smName: warehouses[0],
        inboundDetais: [{ ...item, purchaseNum: quantity }],
      }
    },
  },
  outbound: {
    name: '出库单',
    page: 'outbound/outbound',
    waiting: 3,
    form(one) {
      const { day, item, quantity } = trade(one)
      const stock = { validQty: quantity * 2, depotQty: quantity * 3 }
      return {
        outboundSn: `CK2026${one.id}`,
        tradeTime: day,
        outboundDetais: [{ ...item, ...stock, smName: warehouses[0], outboundNum: quantity }],
      }
    },
  },
  transfer: {
    name: '原材料调拨单',
    page: 'materialTransfer/materialTransfer',
    waiting: 2,
    form(one) {
      const { day, item, quantity } = trade(one)
      return {
        transferSn: `DB2026${one.id}`,
        tradeTime: day,
        transferInSmName: warehouses[1],
        transferOutSmName: warehouses[0],
        transferDetails: [{ ...item, transferNum: quantity }],
      }
    },
  },
  finiProdInbound: {
    name: '成品入库单',
    page: 'finishedProducts/finishedProducts',
    waiting: 3,
    form(one) {
      const { quantity, ...item } = product(one)
      return {
        contractId: 1,
        status: 1,
        inboundSn: `CR2026${one.id}`,
        inboundTime: one.filed.slice(0, 10),
        finiProdInboundDetailsList: [{ ...item, inboundSn: `CP${one.id}`, inboundNum: quantity }],
      }
    },
  },
  finiProdOutbound: {
    name: '成品出库单',
    page: 'finiProdOutbound/finiProdOutbound',
    waiting: 3,
    form(one) {
      const { quantity, ...item } = product(one)
      return {
        contractId: 1,
        outboundSn: `CC2026${one.id}`,
        outboundTime: one.filed.slice(0, 10),
        finiProdOutboundDetailsList: [
          {
            ...item,
            outboundSn: `CP${one.id}`,
            validQty: quantity * 2,
            depotQty: quantity * 3,
            outboundNum: quantity,
            amount: quantity * item.price,
          },
        ],
      }
    },
  },
  produce: {
    name: '生产单',
    page: 'production/production',
    waiting: 2,
    form: one => ({
      ...made(one),
      productionUnit: '块',
      quantity: 320,
      planDay: 30,
      actualDay: 28,
      breakAmount: 1.5,
    }),
  },
  applyProducePlan: {
    name: '生产计划单',
    page: 'productionPlan/productionPlan',
    waiting: 2,
    form(one) {
      const { quantity, ...item } = product(one)
      return {
        ...made(one),
        productionType: '预制构件',
        structureType: '叠合板',
        project: '房屋建筑',
        workshop: '二号车间',
        quantities: 1280,
        completedQuantity: 420,
        dailyProduction: 36,
        estimatedCompletionTime: '2027-01-20',
        planDay: 36,
        produceStartTime: '2026-12-10',
        produceEndTime: '2027-01-20',
        qualifiedWarehousingOutput: 405,
        finiProdInboundDetailsList: [{ ...item, inboundSn: `CP${one.id}`, inboundNum: quantity }],
      }
    },
  },
  productionSchedule: {
    name: '排产计划单',
    page: 'planningScheduling/planningScheduling',
    waiting: 3,
    form: one => ({
      contractNo: made(one).contractNo,
      moldNumber: `M-${one.id % 20}`,
      number: `YB-${one.id}`,
      floor: `${3 + (one.id % 9)}层`,
      planProduceTime: one.filed.slice(0, 10),
    }),
  },
  productRequire: {
    name: '产品需求单',
    page: 'productRequire/productRequire',
    waiting: 2,
    form: one => ({ ...made(one), unitPrice: 268, quantity: 150 }),
  },
  benefitAssessment: {
    name: '效益考核单',
    page: 'benefitAssessment/benefitAssessment',
    waiting: 2,
    form: one => ({
      companyName: '岚栖建工集团有限公司',
      quarterlyRanking: 2,
      quarterlyScore: 94.5,
      quarterlyPs: 18.9,
      belongTime: made(one).belongTime,
    }),
  },
}
