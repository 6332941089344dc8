import { drillDown, defineTable, type PeriodColumns } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { headingFrom, withIndex, pagesPath, statisticsUrl } from '../park'

/** The assets added, disposed of or in use under one contract. Each period has `amount` and `number` too. */
export interface AssetContractRow {
  index: number
  contractName: string
  contractType: string
  contractNumber: string
  productName: string
  amount: number
  number: number
}
export interface AssetProductRow {
  index: number
  productName: string
  specType: string
  measureUnit: string
  price: number
  amount: number
  number: number
}
export interface AssetItemRow {
  index: number
  name: string
  spec_type: string
  measure_unit: string
  price: number
  amount: number
  inboundNum?: number
  outbound_num?: number
  inbound_num?: number
}

/** Opens the next shorter period. All rows open the same page. */
const nextLevel = (page: string, key: 'yearMonth' | 'yearMonthDay') =>
  drillDown(({ query: { villageId, name }, label }) =>
    open(pagesPath + page, { villageId, name, [key]: label }),
  )

const ofYear = (endpoint: string, headingSuffix: string, noun: string, next: string) =>
  defineTable<AssetContractRow>({
    title: '资产管理',
    heading: headingFrom(headingSuffix, 'name', 'year'),
    request: ({ villageId, name, year }) => [statisticsUrl + endpoint, { villageId, name, year }],
    prepare: withIndex,
    columns: [
      ['合同名称', 'contractName'],
      ['序号', 'index'],
      [
        '合同信息',
        [
          ['合同类别', 'contractType'],
          ['合同编号', 'contractNumber'],
          ['合同内容', 'productName'],
        ],
      ],
      [
        '合计',
        [
          [`${noun}金额`, 'amount'],
          [`${noun}数量`, 'number'],
        ],
      ],
    ],
    periods: [
      [`${noun}金额`, 'amount', nextLevel(next, 'yearMonth')],
      [`${noun}数量`, 'number', nextLevel(next, 'yearMonth')],
    ],
    rotation: 'portrait',
    warnsOffline: true,
  })
export const yearIn = ofYear('getInboundByYear', '年入库统计', '入库', 'assetMonthIn')
export const yearOut = ofYear('getHandleByYear', '处置统计', '处置', 'assetMonthOut')
export const yearInUse = ofYear('getExistByYear', '在用统计', '在用', 'assetMonthUse')

const ofMonth = (
  endpoint: string,
  headingSuffix: string,
  noun: string,
  periods: PeriodColumns<AssetProductRow>,
) =>
  defineTable<AssetProductRow>({
    title: '资产管理',
    heading: headingFrom(headingSuffix, 'name', 'yearMonth'),
    request: ({ villageId, name, yearMonth }) => [
      statisticsUrl + endpoint,
      { villageId, name, yearMonth },
    ],
    prepare: withIndex,
    columns: [
      ['产品名称', 'productName'],
      ['序号', 'index'],
      ['规格', 'specType'],
      ['单位', 'measureUnit'],
      ['单价', 'price'],
      [
        '合计',
        [
          [`${noun}金额`, 'amount'],
          [`${noun}数量`, 'number'],
        ],
      ],
    ],
    periods,
    rotation: 'portrait',
  })
export const monthIn = ofMonth('getInboundByMonth', '入库统计', '入库', [
  ['入库金额', 'amount', nextLevel('assetDayIn', 'yearMonthDay')],
  ['入库数量', 'number', nextLevel('assetDayIn', 'yearMonthDay')],
])
export const monthOut = ofMonth('getHandleByMonth', '处置统计', '处置', [
  ['处置金额', 'amount', nextLevel('assetDayOut', 'yearMonthDay')],
  ['处置数量', 'number', nextLevel('assetDayOut', 'yearMonthDay')],
])
export const monthInUse = ofMonth('getExistByMonth', '在用统计', '在用', [
  ['在用金额', 'amount', { green: 'above 0' }],
  ['在用数量', 'number', { green: 'above 0' }],
  ['领用数量', 'receiveNumber', nextLevel('assetDayUse', 'yearMonthDay')],
  ['归还数量', 'returnNumber', nextLevel('assetDayBack', 'yearMonthDay')],
])

const ofDay = (
  endpoint: string,
  headingSuffix: string,
  ...quantity: [title: string, field: 'inboundNum' | 'outbound_num' | 'inbound_num']
) =>
  defineTable<AssetItemRow>({
    title: '园区运营',
    heading: headingFrom(headingSuffix, 'name', 'yearMonthDay'),
    request: ({ villageId, name, yearMonthDay }) => [
      statisticsUrl + endpoint,
      { villageId, name, yearMonthDay },
    ],
    prepare: withIndex,
    columns: [
      ['品目', 'name'],
      ['序号', 'index'],
      ['规格', 'spec_type'],
      ['单位', 'measure_unit'],
      ['单价', 'price'],
      ['金额', 'amount'],
      quantity,
    ],
    rotation: 'portrait',
  })
export const dayIn = ofDay('getInboundByDay', '入库清单统计', '入库量', 'inboundNum')
export const dayOut = ofDay('getHandleByDay', '处置清单统计', '处置量', 'outbound_num')
export const dayReceived = ofDay('getExitReciveByDay', '在用清单统计', '领用量', 'outbound_num')
export const dayReturned = ofDay('getExitReturnByDay', '归还清单统计', '归还数量', 'inbound_num')
