import { textOf, labelAt, type Unchecked } from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { defineApproval, requireComment } from '@/engines/approval/kind'
import { locked, number } from '@/engines/form/fields'
import { textSection, rows } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { withFinancialNumerals } from '../amounts'
import { flowHistory, type FlowForm, type FlowRow } from '../flows'
import { fileLinkSection } from '../parts'

interface Audited {
  supervisorAmount: string
  costMonitorAmount: string
}
interface ProjectConstruction extends FlowForm, FlowRow {
  currentApprovalNote: string
  contractName: string
  applyTypeName: string
  partyaCompanyName: string
  partybCompanyName: string
  shouldAmount: number
  /** 1 yes, 2 no */
  supervisorFlag: string
  supervisorAmount: number
  costMonitorFlag: string
  costMonitorAmount: number
  otherCompanyFlag: string
  completeContext: string
  certificateUrl: string
  url: string
  detailUrl: string
  gatherUrl: string
}
const yesOrNo = (flag: unknown) => labelAt(flag, '', '是', '否')
const isAt = (row: Unchecked<ProjectConstruction>, step: string) =>
  textOf(row.currentApprovalNote).includes(step)
const supervisor = '监理部门'
const costMonitor = '造价监控单位审核人'

/** These applications can't be submitted yet, and there is no endpoint for the decision. */
export default defineApproval<ProjectConstruction, ProjectConstruction, Audited>({
  ...flowHistory('gc_construction'),
  tabs: [],
  title: row => textOf(row.contractName),
  card: () => [],
  detail: ({ row, query }) => [
    rows(
      ['合同名称', row.contractName],
      ['申请类型', row.applyTypeName],
      ['甲方公司', row.partyaCompanyName],
      ['乙方公司', row.partybCompanyName],
      ['申请付款金额', withFinancialNumerals(row.shouldAmount), 'main'],
      ['监理部门审核', yesOrNo(row.supervisorFlag)],
      ['监理部门审核款(元)', row.supervisorAmount],
      ['造价监控单位审核', yesOrNo(row.costMonitorFlag)],
      ['造价监控单位审核款(元)', row.costMonitorAmount],
      ['其他公司审核', yesOrNo(row.otherCompanyFlag)],
    ),
    textSection('完成任务', row.completeContext),
    fileLinkSection('支付证书', row.certificateUrl),
    fileLinkSection('支付申请书附件', row.url),
    fileLinkSection('工程进度款明细表附件', row.detailUrl),
    fileLinkSection('工程进度款汇总表附件', row.gatherUrl),
    inputs(
      locked(query.isView !== '1', [
        isAt(row, supervisor) &&
          number('supervisorAmount', '监理部门审核款(元)', {
            placeholder: '请输入金额',
            required: true,
          }),
        isAt(row, costMonitor) &&
          number('costMonitorAmount', '造价监控单位审核款(元)', {
            placeholder: '请输入金额',
            required: true,
          }),
      ]),
    ),
  ],
  placeholder: '请输入审批意见',
  phrases: 'gck_approval_quick_data',
  checks: (decision, { row }) => [
    [
      decision.agree && isAt(row, supervisor) && !textOf(decision.entered.supervisorAmount),
      '请填写审核金额',
      'supervisorAmount',
    ],
    [
      decision.agree && isAt(row, costMonitor) && !textOf(decision.entered.costMonitorAmount),
      '请填写审核金额',
      'costMonitorAmount',
    ],
    requireComment(decision),
  ],
  async decide() {
    void toast('暂未开通')
    return undefined
  },
})
