import { isCode, listOf, labelAt } from '@/backend/response'
import { select } from '@/engines/list/filter'
import { rows, section } from '@/engines/record/sections'
import { dictionary } from '@/widgets/choices'
import { fundsSummaries } from '../api'
import { flowApproval, signatureOptions, type FlowForm, type FlowRow } from '../flows'
import { workLines, type Work } from '../works'

interface SummaryRow extends FlowRow {
  /** 1 construction (工程款), 2 agency services (中介费) */
  type: string
}
interface Summary extends FlowForm {
  type: string
  detailList: (Work & {
    number: number
    constructionTypeName: string
    amountTypeName: string
    contractName: string
    shouldAmount: number
  })[]
}
const share = '至今已审批金额与本次项目管理部审批金额之和占合同(结算)金额比例(%)'

/** The payments requested for several contracts in one period. */
export default flowApproval<SummaryRow, Summary>('gc_projectFunds_summary', fundsSummaries, {
  ...signatureOptions,
  pageSize: 10,
  extraParams: { approveType: 'gc_projectFunds_summary' },
  filter: [
    select('type', '请选择申请类型', () => dictionary('apply_type'), { emptyValue: undefined }),
  ],
  card: row => [
    ['申请类型', labelAt(row.type, '', '工程款', '中介费')],
    ['申请部门/公司', row.deptName],
    ['申请人', row.userName],
    ['申请时间', row.createTime],
  ],
  form: ({ row, load }) => load(fundsSummaries.get<Summary>, row.id)?.data,
  detail: ({ form }) =>
    listOf(form.detailList).map(work =>
      section(
        '',
        rows(
          ['序号', work.number],
          ['项目类别', work.constructionTypeName],
          ['款项类别', work.amountTypeName],
          ...workLines(work, isCode(form.type, 1), {
            name: work.contractName,
            asked: work.shouldAmount,
            unit: '(元)',
            share,
          }),
        ),
      ),
    ),
})
