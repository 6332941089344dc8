import { storedUserId } from '@/backend/user'
import { recordOf, textOf, type Arrived } from '@/backend/wire'
import type { ApiResponse } from '@/backend/request'
import type { Application, Decision } from '@/engines/approval/application'
import { storedUser } from '@/platform/storage'
import { taskComment } from '@/engines/record/history'
import {
  defineApproval,
  waitingAndDone,
  type ApprovalKind,
  type Load,
  type Own,
} from '@/engines/approval/kind'
import { inputs } from '@/engines/approval/inputs'
import type { Opened } from '@/engines/record/opened'
import { locked, number } from '@/engines/form/fields'
import { text } from '@/engines/list/filter'
import { ask as confirm } from '@/platform/notices'
import { BASE_URL } from '@/settings'
import { signedFields, type SignedStep } from './signatureSteps'

/** What the lists of the payments have in common. */
export interface PaymentRow {
  procInstanceId: string
  taskKey: string
  taskName: string
  constructionName: string
  projectName: string
  applyTime: string
}

/** The amounts by which two of the steps can cut a payment. */
export interface Reductions {
  psdSubAmount: string
  asdSubAmount: string
}
/** What such a step sends with its decision. */
interface Audit extends Reductions {
  /** The payment was not drawn for this audit. */
  isSkipped: boolean
}

/** A payment on its way through many hands. */
export const paymentKind = <
  Row extends PaymentRow,
  Form extends object,
  Entered extends object = Reductions,
>({
  lists: { todo, done },
  ...own
}: { lists: { todo: Load; done: Load } } & Own<Row, Form, Entered> &
  Pick<ApprovalKind<Row, Form, Entered>, 'card' | 'decide'>) =>
  defineApproval<Row, Form, Entered>({
    tabs: waitingAndDone(todo, done),
    noun: '申请',
    filter: [text('constructionName', '请输入项目名')],
    title: row => textOf(row.constructionName),
    ticks: true,
    tabAs: 'isView',
    step: taskComment,
    canDecide: ({ query }) => query.isView === '1',
    placeholder: '请输入审批意见',
    phrases: 'gck_approval_quick_data',
    checks: () => [],
    needs: ({ form }) => form,
    ...own,
  })
export const projectOf = (row: Arrived<PaymentRow>) => row.projectName || row.constructionName
/** The steps come as a list, or as a record with the order for its keys. */
export const stepsIn = (answer: Arrived<ApiResponse> | undefined) =>
  Object.values(recordOf(answer?.data) ?? {})

/** A decision carries the whole payment back. */
export const decided = <Row extends PaymentRow, Form extends object>(
  { agree, comment }: Decision,
  { row, form }: Application<Row, Form>,
) => ({
  ...form,
  procInstanceId: row.procInstanceId,
  approvalFlag: agree ? 1 : 2,
  approvalOpinions: comment,
})

/** The payment travels back whole: an empty one would wipe it out. */
export const isLost = (form: object) =>
  [!Object.keys(form).length, '申请内容没有加载成功，请稍后重试'] as const

interface Signed<Row extends PaymentRow, Form extends object> {
  send: (body: object) => Promise<ApiResponse>
  /** Say which fields the signature fills. */
  steps: (form: Arrived<Form>) => SignedStep[][]
  /** What else travels back with the payment. */
  adds?: (application: Application<Row, Form>) => object
  /** Two of the steps audit the amount. False where the payment has no such amounts. */
  audited?: boolean
}
const auditors = { psdAgent: 'psdSubAmount', asdAgent: 'asdSubAmount' } as const
const isAt = ({ taskKey }: Arrived<PaymentRow>, step: keyof typeof auditors) =>
  textOf(taskKey).includes(step)
const notDrawn = '未抽审'

/** How the later steps are decided: each approver signs, and two of them may cut the amount. */
export function signed<Row extends PaymentRow, Form extends object>({
  send,
  steps,
  adds,
  audited = true,
}: Signed<Row, Form>) {
  const audits = (row: Arrived<PaymentRow>, step: keyof typeof auditors) =>
    audited && isAt(row, step)
  type Deciding = Pick<ApprovalKind<Row, Form, Audit>, 'sign' | 'buttons' | 'checks' | 'decide'>
  return {
    sign: { uploadUrl: '/gcgl/api/file/upload' },
    // Not every payment is drawn for the last audit.
    buttons: ({ row, deciding }) =>
      audits(row, 'asdAgent')
        ? [
            {
              text: '跳过',
              open: async () =>
                (await confirm({ content: '你将跳过此次申请，您确定要这样操作吗？' })) &&
                deciding.decide(true, { isSkipped: true }),
            },
          ]
        : [],
    checks({ agree, signature, entered }, { row, form }) {
      if (!agree || entered.isSkipped) return [isLost(form)]
      return [
        isLost(form),
        [!signature, '请先完成签名'],
        [audits(row, 'psdAgent') && !textOf(entered.psdSubAmount), '请填写审减金额'],
        [audits(row, 'asdAgent') && !textOf(entered.asdSubAmount), '请填写审减金额'],
      ]
    },
    decide(decision, application) {
      const { agree, comment, signature, entered } = decision
      const { isSkipped, ...amounts } = entered
      const [id, name] = [storedUserId(), storedUser('nickName')]
      const body = { ...decided(decision, application), ...adds?.(application) }
      if (!agree) return send(body)
      if (isSkipped)
        return send({
          ...body,
          approvalOpinions: notDrawn,
          asdAgent: name,
          asdAgentId: id,
          asdOpinion: notDrawn,
        })
      const signer = { sign: BASE_URL + signature, id, name, opinion: comment }
      const fields = signedFields(steps(application.form), textOf(application.row.taskKey), signer)
      return send({ ...body, ...amounts, ...fields })
    },
  } satisfies Deciding
}

export const reductions = (
  { row, query }: Pick<Opened<PaymentRow>, 'row' | 'query'>,
  { psdSubAmount, asdSubAmount }: Arrived<Reductions>,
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
