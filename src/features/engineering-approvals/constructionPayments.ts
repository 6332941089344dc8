import { isCode, textOf, labelAt, type Unchecked, type ApiRecord } from '@/backend/response'
import type { ApprovalKind, KindOverrides } from '@/engines/approval/kind'
import type { Line } from '@/engines/record/sections'
import { withUnit } from '@/platform/figures'
import { toast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { withFinancialNumerals } from './amounts'
import { constructions, historyList } from './api'
import { paymentKind, projectOf, parseSteps, type PaymentRow } from './payments'

export interface ConstructionRow extends PaymentRow {
  constructionId: number
  taskId: string
  /** 1 construction (工程款), 2 agency services (中介费) */
  applyType: number
  applyTypeName: string
  applyUserName: string
  deptId: number
  deptType: number
}
export interface ConstructionPayment {
  constructionName: string
  contractor: string
  preBankAmount: number
  contractAmount: number
  settlementAmount: number
  confirmSumAmount: number
  confirmSumAmountRate: number
  applyAmount: number
  applyRate: number
  confirmAmount: number
  biddingSituation: string
  biddingAmount: number
  provisionalAmount: number
  constructionPeriod: string
  builderName: string
}

const auditSteps = [
  'constructionUnit',
  'supervisorApproved',
  'costMonitorAgency',
  'costMonitorManager',
]
const confirmationSteps = [
  'engineeringDeptManager',
  'engineeringChargeLeader',
  'constructionDeptManagerApply',
  'constructionChargeLeaderApply',
  'generalManager',
  'groupChargeLeader',
  'otherCompany',
  'psdAgent',
  'asdAgent',
]
/** Opens the detail page for the current step. Some steps can only be processed on a computer. */
function openPayment(row: Unchecked<ConstructionRow>, tab: number) {
  const has = (part: string) => textOf(row.taskKey).includes(part)
  const detail = (name: string) =>
    open(`/pages/home/homeAgency/page/gcgl/construction/${name}`, { record: row, isView: tab })
  const isOfDesk = isCode(row.deptId, 131) && !isCode(row.deptType, 1)
  if (auditSteps.some(has)) detail('detail')
  else if (
    confirmationSteps.some(has) ||
    (has('costEngineerApply') && (!isOfDesk || tab === 2)) ||
    (has('fieldEngineerSubmit') && tab === 2)
  )
    detail('detail2')
  else if (tab === 1) void toast('请用电脑审批此节点', 2000)
}

/** Defines the approval of construction payments: one list, and two detail pages with different inputs. */
export const constructionPayment = <
  Form extends ConstructionPayment,
  Entered extends object = ApiRecord,
>(
  overrides: KindOverrides<ConstructionRow, Form, Entered> &
    Pick<ApprovalKind<ConstructionRow, Form, Entered>, 'decide'>,
) =>
  paymentKind<ConstructionRow, Form, Entered>({
    lists: constructions,
    card: row => [
      ['项目名称', projectOf(row)],
      ['申请人', row.applyUserName],
      ['申请时间', row.applyTime],
      ['流程名称', row.taskName],
    ],
    derive: row => ({ applyTypeName: labelAt(row.applyType, '', '工程款', '中介费') }),
    open: openPayment,
    history: ({ row, load }) => parseSteps(load(historyList, { procInstId: row.procInstanceId })),
    historyTitle: '审核历史',
    commentTitle: '审批意见',
    ...overrides,
  })

export const paymentLines = (
  row: Unchecked<ConstructionRow>,
  form: Unchecked<ConstructionPayment>,
  requestedAmount: unknown,
  contract?: Line,
): Line[] => [
  ['类别', row.applyTypeName],
  contract,
  ['工程名', form.constructionName],
  ['承包单位名称', form.contractor],
  ['申请付款金额', withFinancialNumerals(requestedAmount), 'main'],
  ['预存金付款金额(元)', form.preBankAmount],
  ['合同金额(元)', form.contractAmount],
  ['结算金额(元)', form.settlementAmount],
  ['至今已审批金额', form.confirmSumAmount],
  ['至今已审金额占比', withUnit(form.confirmSumAmountRate, '%')],
  ['本次承包单位申请付款金额', withUnit(form.applyAmount, '元')],
  ['本次承包单位申请付款金额占比', withUnit(form.applyRate, ' %')],
  ['本次监理单位审核付款金额', withUnit(form.confirmAmount, ' 元')],
  ['招标情况', form.biddingSituation],
  ['招标控制价总金额/中标费率(元)', form.biddingAmount],
  ['暂列金额(元)', form.provisionalAmount],
  ['工期', form.constructionPeriod],
  ['施工方现场建造师/监理工程师', form.builderName],
]
