import type { ApiResponse } from '@/backend/request'
import { recordOf, textOf, type Unchecked } from '@/backend/response'
import { storedUserId } from '@/backend/user'
import type { Application, Decision } from '@/engines/approval/application'
import { inputs } from '@/engines/approval/inputs'
import {
  defineApproval,
  pendingAndDone,
  type ApprovalKind,
  type Load,
  type KindOverrides,
} from '@/engines/approval/kind'
import { locked, number } from '@/engines/form/fields'
import { text } from '@/engines/list/filter'
import { taskComment } from '@/engines/record/history'
import type { OpenRecord } from '@/engines/record/openRecord'
import { ask as confirm } from '@/platform/notices'
import { storedUser } from '@/platform/storage'
import { BASE_URL } from '@/settings'
import { signedFields, type SignedStep } from './signatureSteps'

/** The fields that all lists of payments have. */
export interface PaymentRow {
  procInstanceId: string
  taskKey: string
  taskName: string
  constructionName: string
  projectName: string
  applyTime: string
}

/** The amounts by which the two audit steps can reduce a payment. */
export interface Reductions {
  psdSubAmount: string
  asdSubAmount: string
}
/** The input of an audit step. */
interface Audit extends Reductions {
  /** True if the payment isn't part of the sample that is audited. */
  isSkipped: boolean
}

/** Defines the approval of a payment. */
export const paymentKind = <
  Row extends PaymentRow,
  Form extends object,
  Entered extends object = Reductions,
>({
  lists: { todo, done },
  ...overrides
}: { lists: { todo: Load; done: Load } } & KindOverrides<Row, Form, Entered> &
  Pick<ApprovalKind<Row, Form, Entered>, 'card' | 'decide'>) =>
  defineApproval<Row, Form, Entered>({
    tabs: pendingAndDone(todo, done),
    noun: '申请',
    filter: [text('constructionName', '请输入项目名')],
    title: row => textOf(row.constructionName),
    selectableTab: true,
    tabParam: 'isView',
    toStep: taskComment,
    canDecide: ({ query }) => query.isView === '1',
    placeholder: '请输入审批意见',
    phrases: 'gck_approval_quick_data',
    checks: () => [],
    requiredData: ({ form }) => form,
    ...overrides,
  })
export const projectOf = (row: Unchecked<PaymentRow>) => row.projectName || row.constructionName
/** Returns the steps of a response, which are a list, or a record with their positions as keys. */
export const parseSteps = (response: Unchecked<ApiResponse> | undefined) =>
  Object.values(recordOf(response?.data) ?? {})

/** Builds the body of a decision, which contains the whole payment. */
export const decisionBody = <Row extends PaymentRow, Form extends object>(
  { agree, comment }: Decision,
  { row, form }: Application<Row, Form>,
) => ({
  ...form,
  procInstanceId: row.procInstanceId,
  approvalFlag: agree ? 1 : 2,
  approvalOpinions: comment,
})

/** A check that fails until the payment has loaded: the decision would overwrite it with an empty one. */
export const requireLoaded = (form: object) =>
  [!Object.keys(form).length, '申请内容没有加载成功，请稍后重试'] as const

interface Signed<Row extends PaymentRow, Form extends object> {
  send: (body: object) => Promise<ApiResponse>
  /** Returns the tables that map steps to signature fields. */
  steps: (form: Unchecked<Form>) => SignedStep[][]
  /** Returns further fields for the request. */
  adds?: (application: Application<Row, Form>) => object
  /** False if the payment has no amounts for the two audit steps. */
  audited?: boolean
}
const auditors = { psdAgent: 'psdSubAmount', asdAgent: 'asdSubAmount' } as const
const isAt = ({ taskKey }: Unchecked<PaymentRow>, step: keyof typeof auditors) =>
  textOf(taskKey).includes(step)
const notSampled = '未抽审'

/** Options for the later steps: each approver signs, and the two auditors can reduce the amount. */
export function withSignature<Row extends PaymentRow, Form extends object>({
  send,
  steps,
  adds,
  audited = true,
}: Signed<Row, Form>) {
  const audits = (row: Unchecked<PaymentRow>, step: keyof typeof auditors) =>
    audited && isAt(row, step)
  type DecisionOptions = Pick<
    ApprovalKind<Row, Form, Audit>,
    'sign' | 'buttons' | 'checks' | 'decide'
  >
  return {
    sign: { uploadUrl: '/gcgl/api/file/upload' },
    // The last step only audits a sample, so it can be skipped.
    buttons: ({ row, decisionForm }) =>
      audits(row, 'asdAgent')
        ? [
            {
              text: '跳过',
              open: async () =>
                (await confirm({ content: '你将跳过此次申请，您确定要这样操作吗？' })) &&
                decisionForm.decide(true, { isSkipped: true }),
            },
          ]
        : [],
    checks({ agree, signature, entered }, { row, form }) {
      if (!agree || entered.isSkipped) return [requireLoaded(form)]
      return [
        requireLoaded(form),
        [!signature, '请先完成签名', 'signature'],
        [
          audits(row, 'psdAgent') && !textOf(entered.psdSubAmount),
          '请填写审减金额',
          'psdSubAmount',
        ],
        [
          audits(row, 'asdAgent') && !textOf(entered.asdSubAmount),
          '请填写审减金额',
          'asdSubAmount',
        ],
      ]
    },
    decide(decision, application) {
      const { agree, comment, signature, entered } = decision
      const { isSkipped, ...amounts } = entered
      const [id, name] = [storedUserId(), storedUser('nickName')]
      const body = { ...decisionBody(decision, application), ...adds?.(application) }
      if (!agree) return send(body)
      if (isSkipped)
        return send({
          ...body,
          approvalOpinions: notSampled,
          asdAgent: name,
          asdAgentId: id,
          asdOpinion: notSampled,
        })
      const signer = { sign: BASE_URL + signature, id, name, opinion: comment }
      const fields = signedFields(steps(application.form), textOf(application.row.taskKey), signer)
      return send({ ...body, ...amounts, ...fields })
    },
  } satisfies DecisionOptions
}

export const reductionFields = (
  { row, query }: Pick<OpenRecord<PaymentRow>, 'row' | 'query'>,
  { psdSubAmount, asdSubAmount }: Unchecked<Reductions>,
) =>
  inputs<Reductions>(
    locked(
      query.isView !== '1',
      (['psdAgent', 'asdAgent'] as const).map(
        step =>
          isAt(row, step) &&
          number(auditors[step], '审减金额', { placeholder: '请输入审减金额', required: true }),
      ),
    ),
    { psdSubAmount, asdSubAmount },
  )
