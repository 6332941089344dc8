import { isCode, textOf, labelAt, type Unchecked, type ApiRecord } from '@/backend/response'
import { storedUserId } from '@/backend/user'
import type { Decision } from '@/engines/approval/application'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type ApprovalKind,
  type KindOverrides,
} from '@/engines/approval/kind'
import type { Step } from '@/engines/record/history'
import type { OpenRecord } from '@/engines/record/openRecord'
import { BASE_URL } from '@/settings'
import {
  getFormFlow,
  getSignature,
  storeSignature,
  type Flow,
  type FlowDecision,
  type FlowStep,
} from './api'

/** An application in an approval flow, as listed. */
export interface FlowRow {
  id: number
  deptName: string
  userName: string
  createTime: string
}
export interface FlowForm {
  id: number
  createBy: string
}

export const toFlowStep = (step: Unchecked<FlowStep>): Step => ({
  title: textOf(step.name),
  person: textOf(step.userName),
  time: textOf(step.approveTime),
  state: labelAt(step.approveStatus, '', '审批通过', '审批拒绝') || '待审批',
  remark: textOf(step.approveDesc),
  agreed: isCode(step.approveStatus, 1),
})

/** Options for the history of an approval flow, which the back-end identifies by its type. */
export const flowHistory = (approveType: string) => ({
  type: approveType,
  tabParam: 'isView',
  history: ({ row, load }: Pick<OpenRecord<FlowRow>, 'row' | 'load'>) =>
    load(getFormFlow, { approveType, businessId: row.id })?.data,
  toStep: toFlowStep,
  // Rejected steps count as processed too.
  currentStep: (steps: Step[]) =>
    steps.map(({ state }) => state !== '待审批').lastIndexOf(true) + 1,
  canDecide: ({ query }: Pick<OpenRecord, 'query'>) => query.isView === '1',
})
export const flowDecision = (
  { agree, comment, signature }: Decision,
  { type, form }: { type: string; form: Unchecked<FlowForm> },
): FlowDecision => ({
  approveStatus: agree ? 1 : 2,
  approveDesc: comment,
  approveType: type,
  businessId: form.id,
  createBy: form.createBy,
  ...(signature !== undefined && { approveImg: agree ? BASE_URL + signature : null }),
})

/** Defines the approval of an application in an approval flow. */
export const flowApproval = <
  Row extends FlowRow,
  Form extends FlowForm,
  Entered extends object = ApiRecord,
>(
  approveType: string,
  { todo, done, decide }: Flow,
  overrides: KindOverrides<Row, Form, Entered> &
    Pick<ApprovalKind<Row, Form, Entered>, 'card' | 'form'>,
) =>
  defineApproval<Row, Form, Entered>({
    ...flowHistory(approveType),
    tabs: pendingAndDone(todo, done),
    noun: '申请',
    title: () => '',
    requiredData: ({ form }) => form,
    checks: (decision, { form }) => [requireLoaded(form), requireComment(decision)],
    decide: (decision, application) => decide(flowDecision(decision, application)),
    ...overrides,
  })

/** Options for approvals of money, which need a signature. The server stores it for the next time. */
export const signatureOptions = {
  placeholder: '请输入审批意见',
  phrases: 'gck_approval_quick_data',
  sign: {
    uploadUrl: '/gcgl/api/file/upload',
    loadStored: async () => (await getSignature(storedUserId())).data?.imageUrlCode,
    save: (imageUrlCode: string) => storeSignature({ userId: storedUserId(), imageUrlCode }),
  },
  checks: (decision: Decision, { form }: { form: Unchecked<FlowForm> }) => [
    requireLoaded(form),
    requireSignature(decision),
    requireComment(decision),
  ],
  successText: '操作成功',
  closeDelay: () => 2000,
}
/** A check that fails until the application has loaded, as the decision needs its id. */
export const requireLoaded = ({ id }: Unchecked<FlowForm>) =>
  [!textOf(id), '申请内容没有加载成功，请稍后重试'] as const
export const requireSignature = ({ agree, signature }: { agree: boolean; signature?: string }) =>
  [agree && !signature, '请先完成签名', 'signature'] as const
