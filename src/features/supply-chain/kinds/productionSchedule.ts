import { date, text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { picturesAndRemark, type GoodsDocument } from '../goodsDocument'
import { production } from '../production'

interface ProductionSchedule extends GoodsDocument {
  contractNo: string
  moldNumber: string
  number: string
  floor: string
  planProduceTime: string
}

export default production<ProductionSchedule>('productionSchedule', {
  noun: '排产计划入库单',
  filter: [
    text('contractNo', '请输入合同编号', { emptyValue: null }),
    text('moldNumber', '请输入模号', { emptyValue: null }),
    text('number', '请输入编号', { emptyValue: null }),
    text('floor', '请输入楼层', { emptyValue: null }),
    date('planProduceTime', '计划生产日期', { emptyValue: null }),
  ],
  detail: ({ form }) => [
    rows(
      ['合同编号', form.contractNo],
      ['模号', form.moldNumber],
      ['编号', form.number],
      ['楼层', form.floor],
      ['计划生产日期', form.planProduceTime],
    ),
    ...picturesAndRemark(form),
  ],
})
