import { defineTable, type CellHandler } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { projectOf } from '../shownProject'

// Sample data: there are no endpoints for costs yet.

const folder = '/pages/modules/engManage/project/data-table/project-detail'

interface Cost {
  type: string
  planCost: string
  respCost: string
  realCost: string
  diffCost: string
  children?: Cost[]
}
const cost = (type: string, children?: Cost[]): Cost => ({
  type,
  planCost: '2000',
  respCost: '3000',
  realCost: '1000',
  diffCost: '1000',
  children,
})
const times = <Item>(count: number, make: (i: number) => Item) =>
  Array.from({ length: count }, (_, i) => make(i))
const division = (type: string) =>
  cost(
    type,
    times(12, i => cost('分项', i === 11 ? times(6, () => cost('检验')) : undefined)),
  )
const isBatch = ({ type }: Cost) => type === '检验'

/** Costs by division (分部), item (分项) and inspection batch (检验批). */
export const control = defineTable<Cost>({
  rotation: 'none',
  loadOnce: true,
  sampleData: { data: [division('主体'), ...times(12, () => cost('主体')), division('基础')] },
  columns: [
    ['分部', 'type', { width: 92 }],
    ['计划成本', 'planCost', { width: 57 }],
    ['责任成本', 'respCost', { width: 57 }],
    [
      '实际成本',
      'realCost',
      {
        width: 57,
        green: isBatch,
        open: ({ row, query }) =>
          isBatch(row) && open(`${folder}/costCompare/costCompare`, projectOf(query)),
      },
    ],
    ['成本偏差', 'diffCost', { width: 57 }],
  ],
})

interface Floor {
  project: string
  planCost: string
  realCost: string
  quota: string
  purchaseQty: string
  usedQty: string
  listPrice: string
  purchasePrice: string
}
const linkTo = (page: string) => {
  const openPage: CellHandler<Floor> = ({ query }) =>
    open(`${folder}/${page}/${page}`, projectOf(query))
  return { width: 64, green: 'always', open: openPage } as const
}
export const comparison = defineTable<Floor>({
  rotation: 'none',
  loadOnce: true,
  sampleData: {
    data: ['一层', '二层', '三层', '四层'].map((project, i) => ({
      project,
      planCost: i ? '3000' : '30000',
      realCost: '2000',
      quota: '1000',
      purchaseQty: '1000',
      usedQty: '500',
      listPrice: '600',
      purchasePrice: '300',
    })),
  },
  columns: [
    ['项目', 'project', { width: 56 }],
    ['计划成本', 'planCost', { width: 76 }],
    ['实际成本', 'realCost', { width: 76 }],
    ['定额量', 'quota', linkTo('delivery')],
    ['采购量', 'purchaseQty', linkTo('purchaseDetail')],
    ['已用量', 'usedQty', linkTo('usedDetail')],
    ['清单价', 'listPrice', linkTo('listPriceDetail')],
    ['采购价', 'purchasePrice', linkTo('purchasePriceDetail')],
  ],
})

/** Defines a table of sample data. The titles and the cells of a row are separated by spaces. */
const samples = (titles: string, ...rows: string[]) =>
  defineTable<Record<string, string>>({
    rotation: 'none',
    loadOnce: true,
    sampleData: {
      data: rows.map(row =>
        Object.fromEntries(row.split(' ').map((text, i) => [`text${i}`, text])),
      ),
    },
    columns: titles
      .split(' ')
      .map((title, i) => [title, `text${i}`, { width: title.endsWith('时间') ? 96 : 72 }] as const),
  })
export const delivery = samples(
  '类别 型号 使用部位 定额货量 备注',
  '沙子 细沙 地面 100 test',
  '水泥 硅酸盐 墙面 200 test',
)
export const purchase = samples(
  '类别 型号 采购量 采购组 供货单位 备注',
  '沙子 细沙 100 200 **有限公司 test',
  '水泥 硅酸盐 100 200 **有限公司 test',
)
const used = ['水泥 硅酸盐 地面 100 2022-01-01 test', '沙子 细沙 墙面 200 2022-01-02 test'] as const
export const usage = samples('类别 型号 使用部位 用量 使用时间 备注', ...used)
export const listPrices = samples('类别 型号 使用部位 用量 使用时间 备注', ...used)
export const purchasePrices = samples(
  '类别 型号 采购价 采购时间 备注',
  '水泥 吨 100 2022-01-01 test',
)
