import { date } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import {
  goodsDocument,
  picturesAndRemark,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface AssessmentRow extends GoodsRow {
  belongTime: string
  createTime: string
}
interface BenefitAssessment extends GoodsDocument {
  companyName: string
  quarterlyRanking: number
  quarterlyScore: number
  quarterlyPs: number
  belongTime: string
}

export default goodsDocument<AssessmentRow, BenefitAssessment>('benefitAssessment', {
  noun: '效益考核单',
  filter: [date('belongTime', '所属时间', { emptyValue: '' })],
  reloadOnReset: true,
  card: row => [
    ['公司名称', row.deptName],
    ['所属时间', row.belongTime],
    ['申请时间', row.createTime],
  ],
  detail: ({ form }) => [
    rows(
      ['公司名称', form.companyName],
      ['季度排名', form.quarterlyRanking],
      ['季度得分', form.quarterlyScore],
      ['季度绩效得分', form.quarterlyPs],
      ['所属时间', form.belongTime],
    ),
    ...picturesAndRemark(form),
  ],
})
