import { isCode, textOf, wordAt, type Arrived, type Wire } from '@/backend/wire'
import { storedUserId } from '@/backend/user'
import type { Decision } from '@/engines/approval/application'
import type { Step } from '@/engines/record/history'
import type { Opened } from '@/engines/record/opened'
import {
  defineApproval,
  lacksWords,
  waitingAndDone,
  type ApprovalKind,
  type Own,
} from '@/engines/approval/kind'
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

export const stepOfFlow = (step: Arrived<FlowStep>): Step => ({
  title: textOf(step.name),
  person: textOf(step.userName),
  time: textOf(step.approveTime),
  state: wordAt(step.approveStatus, '', '审批通过', '审批拒绝') || '待审批',
  remark: textOf(step.approveDesc),
  agreed: isCode(step.approveStatus, 1),
})

/** Options for the history of an approval flow, which the back-end identifies by its type. */
export const stepsOf = (approveType: string) => ({
  type: approveType,
  tabAs: 'isView',
  history: ({ row, ask }: Pick<Opened<FlowRow>, 'row' | 'ask'>) =>
    ask(getFormFlow, { approveType, businessId: row.id })?.data,
  step: stepOfFlow,
  // Rejected steps count as processed too.
  current: (steps: Step[]) => steps.map(({ state }) => state !== '待审批').lastIndexOf(true) + 1,
  canDecide: ({ query }: Pick<Opened, 'query'>) => query.isView === '1',
})
export const flowDecision = (
  { agree, comment, signature }: Decision,
  { type, form }: { type: string; form: Arrived<FlowForm> },
): FlowDecision => ({
  approveStatus: agree ? 1 : 2,
  approveDesc: comment,
  approveType: type,
  businessId: form.id,
  createBy: form.createBy,
  ...(signature !== undefined && { approveImg: agree ? BASE_URL + signature : null }),
})

/** Defines the approval of an application in an approval flow. */
export const inFlow = <Row extends FlowRow, Form extends FlowForm, Entered extends object = Wire>(
  approveType: string,
  { todo, done, decide }: Flow,
  overrides: Own<Row, Form, Entered> & Pick<ApprovalKind<Row, Form, Entered>, 'card' | 'form'>,
) =>
  defineApproval<Row, Form, Entered>({
    ...stepsOf(approveType),
    tabs: waitingAndDone(todo, done),
    noun: '申请',
    title: () => '',
    needs: ({ form }) => form,
    checks: (decision, { form }) => [isLost(form), lacksWords(decision)],
    decide: (decision, application) => decide(flowDecision(decision, application)),
    ...overrides,
  })

/** Options for approvals of money, which need a signature. The server stores it for the next time. */
export const signedOnce = {
  placeholder: '请输入审批意见',
  phrases: 'gck_approval_quick_data',
  sign: {
    uploadUrl: '/gcgl/api/file/upload',
    stored: async () => (await getSignature(storedUserId())).data?.imageUrlCode,
    keep: (imageUrlCode: string) => storeSignature({ userId: storedUserId(), imageUrlCode }),
  },
  checks: (decision: Decision, { form }: { form: Arrived<FlowForm> }) => [
    isLost(form),
    isUnsigned(decision),
    lacksWords(decision),
  ],
  done: '操作成功',
  leave: () => 2000,
}
/** A check that fails until the application has loaded, as the decision needs its id. */
export const isLost = ({ id }: Arrived<FlowForm>) =>
  [!textOf(id), '申请内容没有加载成功，请稍后重试'] as const
export const isUnsigned = ({ agree, signature }: { agree: boolean; signature?: string }) =>
  [agree && !signature, '请先完成签名'] as const
