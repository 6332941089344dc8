import { isCode, isOk, textOf, type Unchecked, type ApiRecord } from '@/backend/response'
import { defineApproval, pendingAndDone } from '@/engines/approval/kind'
import { dateRange, text } from '@/engines/list/filter'
import { formatDate } from '@/platform/dates'
import AgreeToContract from '../AgreeToContract.vue'
import {
  decideContract,
  getConAppedList,
  getConAppList,
  getLawContract,
  getNextApprovalInfo,
  type LawContract,
} from '../api'
import { contractDecision, contractDetail, contractOf, type ContractRow } from '../contracts'
import { lastDays, lastDaysNote } from '../lastDays'

export interface LawApplication extends ContractRow {
  businessId: number
  taskId: string
  number: string
  companyA: string
  companyB: string
  nickName: string
  createTime: string
  /** 1: the applicant has changed the template. */
  updateTempStatus: number
  isAreaCompany: boolean
}

/** These steps warn that a changed template needs the group's general manager, except for area companies. */
const warnedSteps = ['部门负责人审批', '部门经理', '公司分管副经理', '公司总经理']
const needsWarning = (row: Unchecked<LawApplication>, form: Unchecked<LawContract>) =>
  !(form.isAreaCompany ?? row.isAreaCompany) &&
  isCode(row.updateTempStatus, 1) &&
  warnedSteps.includes(textOf(row.taskName))

/** Filters the loaded rows at once, until the server's response arrives. */
function matchesFilter({ name, createTime }: Unchecked<LawApplication>, filterValues: ApiRecord) {
  const [first, last] = [filterValues.searchStartDate, filterValues.searchEndDate].map(textOf)
  const day = formatDate(createTime)
  return (
    textOf(name).includes(textOf(filterValues.bidName)) &&
    !(first && day < first) &&
    !(last && day > last)
  )
}

export default defineApproval<LawApplication, LawContract>({
  ...contractDecision,
  tabs: pendingAndDone(getConAppList, lastDays(15, getConAppedList)),
  applyText: '搜索',
  filter: [
    text('bidName', '请输入合同名称'),
    text('number', '请输入合同编号'),
    text('deptName', '请输入申请单位'),
    text('nickName', '请输入申请人'),
    text('companyA', '请输入甲方名称'),
    text('companyB', '请输入乙方名称'),
    ...dateRange('searchStartDate', 'searchEndDate', { emptyValue: '' }),
  ],
  matchesFilter,
  note: lastDaysNote(15),
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: row => [
    ['申请类型', '法务合同申请'],
    ['合同名称', row.name],
    ['合同编号', row.number],
    ['甲方', row.companyA],
    ['乙方', row.companyB],
    ['创建时间', row.createTime],
    ['审批状态', isCode(row.currentAssigneeIsApproval, 1) ? '已审批' : '待审批'],
  ],

  form: ({ row, load }) => row.businessId && contractOf(load(getLawContract, row.businessId)),
  detail(application) {
    const { row, form, load } = application
    const isStandard = isCode(form.standardContract, 1)
    const next = row.taskId ? load(getNextApprovalInfo, { procInstanceId: row.taskId }) : undefined
    return contractDetail(application, {
      applicant: row.nickName,
      parties: [row.companyA, row.companyB],
      standard: [
        ['是否标准合同', isStandard ? '是' : '否'],
        ['合同编号', form.number],
      ],
      hasTemplate: isStandard,
      next: ['下个审批节点', isOk(next) ? next?.data : ''],
    })
  },
  agreeText: false,
  buttons: ({ row, form, decisionForm }) => [
    { component: AgreeToContract, props: { decisionForm, isChanged: needsWarning(row, form) } },
  ],
  decide: ({ agree, comment }, { row: { procInstId, taskId, taskName, amount } }) =>
    decideContract({ isPass: agree, procInstId, taskId, comment, taskName, amount }),
})
