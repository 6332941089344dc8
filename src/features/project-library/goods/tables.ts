import { quiet } from '@/backend/request'
import { isCode, listOf, textOf } from '@/backend/response'
import { defineTable, drillDown } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { projectOf } from '../shownProject'

const folder = '/pages/modules/engManage/project/data-table/project-detail/goodsControl'

interface Contract {
  index: number
  type: string
  typeName: string
  name: string
  number: string
  /** 万元 */
  amount: number
  lawContractLists?: unknown
}
/** The purchase contracts of a project. Their numbers are their positions among all contracts. */
export const contracts = defineTable<Contract>({
  rotation: 'none',
  loadOnce: true,
  request: query =>
    quiet.post('/law/api/lawContractProject/pageContract', {
      status: 2,
      projectCode: projectOf(query).projectNumber,
    }),
  prepare: rows =>
    rows
      .map((row, i) => ({ ...row, index: i + 1 }))
      .filter(
        ({ type, lawContractLists }) =>
          (isCode(type, 114) || isCode(type, 33)) && listOf(lawContractLists).length,
      ),
  columns: [
    ['序号', 'index', { width: 44 }],
    ['合同类别', 'typeName', { width: 72 }],
    ['合同名称', 'name', { width: 124, green: 'always' }],
    ['合同金额\n(万元)', 'amount', { width: 78 }],
  ],
  open: ({ row, query }) =>
    open(`${folder}/goodsControl`, {
      projectNumber: projectOf(query).projectNumber,
      contractNo: row.number,
    }),
})

interface Goods {
  contractList?: { name?: string; specs?: string; unit?: string; num?: number }
  name?: string
  specs?: string
  unit?: string
  /** Not provided by the back-end yet. */
  listed?: number
  num?: number
  supplyQty: number
  usedQty: number
  paidQty: number
  transferQty: number
}
const movements = (kind: string) => ({
  width: 60,
  ...drillDown<Goods>(
    ({ row, query: { projectNumber, contractNo } }) =>
      textOf(row.name) &&
      open(`${folder}/${kind}Detail/${kind}Detail`, {
        projectNumber,
        contractNo,
        goodsName: row.name,
      }),
  ),
})
/** The goods of a contract, with the quantities ordered, supplied, used, paid for and transferred. */
export const goods = defineTable<Goods>({
  rotation: 'none',
  loadOnce: true,
  request: ({ projectNumber, contractNo }) => [
    '/gcgl/api/goodsControl/list',
    { projectNumber, contractNo },
  ],
  prepare: rows =>
    rows.map((row, i) => {
      const { name, specs, unit, num } = row.contractList ?? {}
      return { ...row, index: i + 1, name, specs, unit, num }
    }),
  columns: [
    ['序号', 'index' as 'name', { width: 44 }],
    ['物资名称', 'name', { width: 80 }],
    ['规格型号', 'specs', { width: 70 }],
    ['单位', 'unit', { width: 44 }],
    ['清单量', 'listed', { width: 54 }],
    ['采购量', 'num', movements('purchase')],
    ['已供量', 'supplyQty', movements('supply')],
    ['已用量', 'usedQty', movements('used')],
    ['已付量', 'paidQty', movements('paid')],
    ['调拨量', 'transferQty', movements('transfer')],
  ],
  empty: '暂无更多数据',
})

type Movement = Record<string, string | number>
const detail = (kind: string, quantity: string, time?: readonly [title: string, field: string]) =>
  defineTable<Movement>({
    rotation: 'none',
    loadOnce: true,
    request: ({ contractNo, projectNumber, goodsName }) => [
      `/gcgl/api/goodsControl/list${kind}Detail`,
      { contractNo, projectNumber, goodsName },
    ],
    columns: [
      ['合同名称', 'contractName', { width: 80 }],
      ['物资名称', 'goodsName', { width: 80 }],
      ['规格型号', 'specs', { width: 64 }],
      ['数量', quantity, { width: 50 }],
      ...(time ? [[...time, { width: 86 }] as const] : []),
    ],
    empty: '暂无更多数据',
  })
export const bought = detail('Purchase', 'purchaseQty')
export const supplied = detail('Supply', 'supplyQty', ['进场时间', 'entryTime'])
export const used = detail('Used', 'usedQty', ['进场时间', 'entryTime'])
export const paid = detail('Paid', 'paidQty', ['申请时间', 'paidTime'])
export const transferred = detail('Transfer', 'transferQty', ['调拨时间', 'transferTime'])
