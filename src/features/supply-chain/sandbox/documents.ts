import type { ApiRecord } from '@/backend/response'
import { sum } from '@/platform/figures'
import type { Application } from '~/sandbox/world'
import type { BusinessType } from '../api'

export const materialTypes = ['钢材', '水泥', '砂石']
const assortment: [type: number, unit: string, name: string, price: number, sizes: string][] = [
  [1, '吨', '螺纹钢', 3680, 'φ12 φ14 φ16 φ18 φ20 φ22 φ25 φ28'],
  [1, '吨', '盘螺', 3790, 'φ6 φ8 φ10'],
  [1, '吨', '工字钢', 3950, '10# 12# 14# 16# 18# 20#'],
  [1, '吨', '槽钢', 3890, '5# 6.3# 8# 10# 12# 14# 16#'],
  [1, '吨', '角钢', 3910, '30×3 40×4 50×5 63×6 75×7 90×8'],
  [1, '吨', '焊接钢管', 4120, 'DN20 DN25 DN32 DN40 DN50'],
  [1, '吨', '热轧钢板', 4050, '6mm 8mm 10mm 12mm 16mm'],
  [2, '吨', '普通硅酸盐水泥', 420, 'P.O42.5 P.O52.5'],
  [2, '吨', '矿渣硅酸盐水泥', 385, 'P.S.A32.5'],
  [3, '立方米', '机制砂', 96, '中砂 粗砂'],
  [3, '立方米', '碎石', 88, '5–10mm 10–20mm'],
]
export const goods = assortment
  .flatMap(([type, measureUnit, name, price, sizes]) =>
    sizes.split(' ').map((specType, i) => ({
      type,
      name,
      specType,
      measureUnit,
      price: price + i * 7.5,
    })),
  )
  .map((each, i) => ({ id: 301 + i, ...each }))
export const contracts = [
  { id: 1, contractSn: 'HT2026018', context: '园区管网改造管件', supplierName: '青麓建材有限公司' },
]
export const clients = [
  { id: 7, name: '鹿鸣智造科技有限公司' },
  { id: 8, name: '北渚路桥工程有限公司' },
]
const projects = ['望潮湾人才公寓一期工程', '云栖科创园A区厂房']
const warehouses = ['城北原料仓', '城南原料仓']

/** The common data of an application's documents. Every twentieth has a long list of goods. */
function tradeOf({ index, filedAt }: Application) {
  const isLong = index % 20 === 0
  const materialType = isLong ? 1 : 1 + (index % materialTypes.length)
  const items = goods
    .filter(({ type }) => type === materialType)
    .slice(0, isLong ? undefined : 1 + (index % 4))
    .map(({ id: commodityId, name: commodityName, specType, measureUnit, price }, i) => {
      const quantity = 20 + ((index + i) % 7) * 15
      return {
        id: i + 1,
        // Some documents describe their goods, others only contain the id.
        described: { commodityName, specType, measureUnit },
        numbered: { commodityName, commodityId },
        price,
        quantity,
        amount: quantity * price,
        supplierName: contracts[0]!.supplierName,
      }
    })
  return {
    materialType,
    items,
    quantity: items.reduce((sum, item) => sum + item.quantity, 0),
    amount: items.reduce((sum, item) => sum + item.amount, 0),
    day: filedAt.slice(0, 10),
    projectName: projects[index % 2]!,
    client: clients[index % 2]!,
  }
}
type Item = ReturnType<typeof tradeOf>['items'][0]
const saleFields = ({ id, described, quantity, price, amount }: Item) => ({
  id,
  ...described,
  commodityNumber: quantity,
  unitPrice: price,
  amount,
})
const stockFields = ({ id, numbered, price, amount }: Item) => ({ id, ...numbered, price, amount })
const outboundFields = (quantity: number) => ({
  validQty: quantity * 2,
  depotQty: quantity * 3,
  outboundNum: quantity,
})
function productionFields({ id, index, filedAt }: Application) {
  return {
    contractNo: `HT2026${id}`,
    batch: `第${1 + (index % 4)}批`,
    productionName: '预制叠合板',
    belongTime: filedAt.slice(0, 7),
  }
}
const parts = [
  ['预制叠合板', 'YB-60 3.0×2.4m', '块', 860],
  ['预制楼梯', 'LT-28 2.8m', '件', 2350],
  ['预制外墙板', 'WB-200 3.2×2.9m', '块', 1980.5],
] as const
const productsOf = ({ id, index }: Application) =>
  parts
    .slice(0, 1 + (index % parts.length))
    .map(([finiProdName, specType, measureUnit, price], i) => ({
      number: `CP${id}-${i + 1}`,
      finiProdName,
      specType,
      measureUnit,
      price,
      smName: '城北成品仓',
      quantity: 12 + ((index + i) % 5) * 6,
    }))
const storedProducts = (application: Application) =>
  productsOf(application).map(({ number, quantity, ...item }) => ({
    ...item,
    inboundSn: number,
    inboundNum: quantity,
  }))

/**
 * Returns a document that the user has filed, as the service would: some values have other names there than in the
 * request. `sample` is a generated document of the same kind, from which it gets its number.
 */
export function filedDocument(sample: ApiRecord, form: ApiRecord) {
  const hasGoods = (key: string) => key.includes('Detai')
  const items = Object.keys(form)
    .filter(hasGoods)
    .flatMap(key => form[key] as ApiRecord[])
    .map((item): ApiRecord => {
      const quantity = item.outboundNum ?? item.purchaseNum
      return {
        ...item,
        commodityId: item.commodityId ?? item.id,
        unitPrice: item.price,
        commodityNumber: quantity,
        inboundNum: quantity,
        transferNum: quantity,
      }
    })
  const warehouse = (id: unknown) => warehouses[Number(id) - 1]
  const filed: ApiRecord = {
    ...form,
    shouldAmount: sum(items, 'amount'),
    realityAmount: sum(items, 'amount'),
    shouldNumber: sum(items, 'commodityNumber'),
    smName: warehouse(form.smId),
    transferInSmName: warehouse(form.transferInSmId),
    transferOutSmName: warehouse(form.transferOutSmId),
  }
  for (const key of Object.keys(sample)) {
    if (hasGoods(key)) filed[key] = items
    if (key.endsWith('Sn')) filed[key] = sample[key]
  }
  return filed
}

export interface DocumentKind {
  name: string
  /** The path of its list. */
  page: string
  waiting: number
  form: (application: Application) => Record<string, unknown>
}
export const documentKinds: Record<BusinessType, DocumentKind> = {
  purchase: {
    name: '采购单',
    page: 'purchase/purchase',
    waiting: 23,
    form(application) {
      const { amount, client, day, items, materialType, projectName } = tradeOf(application)
      return {
        purchaseSn: `CG2026${application.id}`,
        tradeTime: day,
        shouldAmount: amount.toFixed(2),
        realityAmount: (amount - 200).toFixed(2),
        discountAmount: '200.00',
        projectName,
        saleClientId: client.id,
        materialType: String(materialType),
        paymentState: String(application.index % 3),
        purchaseDetails: items.map(({ described, supplierName, quantity, price }) => ({
          ...described,
          typeName: materialTypes[materialType - 1],
          supplierName,
          purchaseNum: quantity,
          price,
        })),
      }
    },
  },
  purchaseStatement: {
    name: '采购结算单',
    page: 'purchaseStatement/purchaseStatement',
    waiting: 3,
    form(application) {
      const { day, items, materialType, projectName } = tradeOf(application)
      return {
        purchaseStatementSn: `CJ2026${application.id}`,
        closingDate: day,
        projectName,
        materialType: String(materialType),
        purchaseStatementDetailsList: items.map(({ id, described, quantity, price, amount }) => ({
          id,
          ...described,
          inboundNum: quantity,
          price,
          amount,
          contractPurchaseNum: quantity * 4,
          contractPurchaseAmount: amount * 4,
        })),
      }
    },
  },
  salesOrder: {
    name: '销售单',
    page: 'salesOrder/salesOrder',
    waiting: 4,
    form(application) {
      const { client, day, items } = tradeOf(application)
      return {
        salesOrderSn: `XS2026${application.id}`,
        saleDate: day,
        clientName: client.name,
        contractName: '2026年度建材供应合同',
        tsalesOrderDetails: items.map(saleFields),
      }
    },
  },
  settlement: {
    name: '销售结算单',
    page: 'settlement/settlement',
    waiting: 2,
    form(application) {
      const { amount, client, day, items, materialType, projectName, quantity } =
        tradeOf(application)
      return {
        salesSettlementSn: `XJ2026${application.id}`,
        closingDate: day,
        projectName,
        clientName: client.name,
        materialType: String(materialType),
        shouldAmount: amount,
        shouldNumber: quantity,
        settlementDetails: items.map(saleFields),
      }
    },
  },
  inbound: {
    name: '入库单',
    page: 'inbound/inbound',
    waiting: 3,
    form(application) {
      const { day, items } = tradeOf(application)
      return {
        inboundSn: `RK2026${application.id}`,
        tradeTime: day,
        smName: warehouses[0],
        inboundDetais: items.map(item => ({
          ...stockFields(item),
          supplierName: item.supplierName,
          purchaseNum: item.quantity,
        })),
      }
    },
  },
  outbound: {
    name: '出库单',
    page: 'outbound/outbound',
    waiting: 3,
    form(application) {
      const { day, items } = tradeOf(application)
      return {
        outboundSn: `CK2026${application.id}`,
        tradeTime: day,
        outboundDetais: items.map(item => ({
          ...stockFields(item),
          ...outboundFields(item.quantity),
          smName: warehouses[0],
        })),
      }
    },
  },
  transfer: {
    name: '原材料调拨单',
    page: 'materialTransfer/materialTransfer',
    waiting: 2,
    form(application) {
      const { day, items } = tradeOf(application)
      return {
        transferSn: `DB2026${application.id}`,
        tradeTime: day,
        transferInSmName: warehouses[1],
        transferOutSmName: warehouses[0],
        transferDetails: items.map(item => ({
          ...stockFields(item),
          supplierName: item.supplierName,
          transferNum: item.quantity,
        })),
      }
    },
  },
  finiProdInbound: {
    name: '成品入库单',
    page: 'finishedProducts/finishedProducts',
    waiting: 3,
    form(application) {
      return {
        contractId: 1,
        status: 1,
        inboundSn: `CR2026${application.id}`,
        inboundTime: application.filedAt.slice(0, 10),
        finiProdInboundDetailsList: storedProducts(application),
      }
    },
  },
  finiProdOutbound: {
    name: '成品出库单',
    page: 'finiProdOutbound/finiProdOutbound',
    waiting: 3,
    form(application) {
      return {
        contractId: 1,
        outboundSn: `CC2026${application.id}`,
        outboundTime: application.filedAt.slice(0, 10),
        finiProdOutboundDetailsList: productsOf(application).map(
          ({ number, quantity, ...item }) => ({
            ...item,
            ...outboundFields(quantity),
            outboundSn: number,
            amount: quantity * item.price,
          }),
        ),
      }
    },
  },
  produce: {
    name: '生产单',
    page: 'production/production',
    waiting: 2,
    form: application => ({
      ...productionFields(application),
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
    form(application) {
      return {
        ...productionFields(application),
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
        finiProdInboundDetailsList: storedProducts(application),
      }
    },
  },
  productionSchedule: {
    name: '排产计划单',
    page: 'planningScheduling/planningScheduling',
    waiting: 3,
    form: application => ({
      contractNo: productionFields(application).contractNo,
      moldNumber: `M-${application.index % 20}`,
      number: `YB-${application.id}`,
      floor: `${3 + (application.index % 9)}层`,
      planProduceTime: application.filedAt.slice(0, 10),
    }),
  },
  productRequire: {
    name: '产品需求单',
    page: 'productRequire/productRequire',
    waiting: 2,
    form: application => ({ ...productionFields(application), unitPrice: 268, quantity: 150 }),
  },
  benefitAssessment: {
    name: '效益考核单',
    page: 'benefitAssessment/benefitAssessment',
    waiting: 2,
    form: application => ({
      companyName: '岚栖建工集团有限公司',
      quarterlyRanking: 2,
      quarterlyScore: 94.5,
      quarterlyPs: 18.9,
      belongTime: productionFields(application).belongTime,
    }),
  },
}
