import { labelAt } from '@/backend/response'
import { itemList, rows, section } from '@/engines/record/sections'
import { ownForm } from '../ownForm'

export interface DailyPurchase {
  applyDate: string
  materialCategory: string
  puchMethodx: string
  dailyMaterialDatas: {
    id: number
    name: string
    type: string
    unit: string
    number: number
    prePrice: number
    preTotalPrice: number
    usageDesc: string
  }[]
}

export default ownForm<DailyPurchase>('dailyPurchase', 'purchase', {
  noun: '日常采购物资审批',
  filter: undefined,
  skipTabReload: 'open',
  card: ({ taskName, dateStr, status = 0 }) => [
    ['申请类型', taskName],
    ['创建时间', dateStr],
    ['审批状态', labelAt(status, '待审批', '已审批', '已审批 未通过', '撤销')],
  ],
  stepTitle: 'approveName',
  tabParam: 'isView',
  canDecide: ({ query }) => query.isView === '1',
  agreeText: '确定',
  detail: ({ row, form }) => [
    section(
      '日常物资采购审批',
      rows(
        ['申请人', row.username],
        ['申请部门', row.deptName],
        ['申请日期', form.applyDate],
        ['物资类别', form.materialCategory],
        ['采购方式', form.puchMethodx],
      ),
      itemList('采购列表', form.dailyMaterialDatas, item => [
        ['序号', item.id],
        ['名称', item.name],
        ['型号规格', item.type],
        ['单位', item.unit],
        ['数量', item.number],
        ['预估单价', item.prePrice],
        ['预估金额', item.preTotalPrice],
        ['用途说明', item.usageDesc],
      ]),
    ),
  ],
})
