import { isCode, textOf, labelAt, type ApiRecord } from '@/backend/response'
import type { CustomComponent } from './sections'

/** A step in the history of a record, in the same form for all back-ends. */
export interface Step {
  title: string
  person: string
  time: string
  /** Empty for steps without a decision, such as the submission. */
  state: string
  remark: string
  agreed: boolean
  /** Further text below the title. */
  note?: string
  /** The colour of the state. Default: green if `agreed`, otherwise red. */
  color?: string
  /** A component with an action for this step, such as a button that opens a dialog. */
  action?: CustomComponent
}

/** Some back-ends send all values as strings. */
const isTrue = (value: unknown) => !['', '0', 'false'].includes(textOf(value))
export const outcomeText = (agreed: boolean) => (agreed ? '同意' : '拒绝')
/**
 * Returns a function that converts rows with these keys. A row without a time is pending, a truthy outcome means that
 * the step was approved.
 */
export const stepFrom =
  (keys: { title: string; person?: string; time: string; outcome: string; remark: string }) =>
  (row: ApiRecord): Step => {
    const time = textOf(row[keys.time])
    const agreed = isTrue(row[keys.outcome])
    return {
      title: textOf(row[keys.title]),
      person: textOf(row[keys.person ?? 'userName']),
      time,
      state: time ? outcomeText(agreed) : '待审批',
      remark: textOf(row[keys.remark]),
      agreed,
    }
  }
/** For rows with `approveTime`, `approveStatus` and `approveDesc`. */
export const approvalStep = (title: 'taskName' | 'approveName') =>
  stepFrom({ title, time: 'approveTime', outcome: 'approveStatus', remark: 'approveDesc' })
/** The states by code, from 0. */
export const stepStates = ['待审批', '已审批-通过', '已审批-拒绝', '已撤销']
/** For back-ends that send the state as a code. `texts` are the labels by code, from 0. */
export const codedStep =
  (title: string, texts = stepStates) =>
  (row: ApiRecord): Step => ({
    ...approvalStep('taskName')(row),
    title: textOf(row[title]),
    state: labelAt(row.approveStatus, ...texts) ?? '',
    agreed: isCode(row.approveStatus, 1),
  })
/** For rows with `taskName`, `userName`, `time`, `type` (truthy if the step was approved) and `message`. */
export const taskComment = stepFrom({
  title: 'taskName',
  time: 'time',
  outcome: 'type',
  remark: 'message',
})
/** For back-ends with their own codes for the outcome. The definition replaces `state` and `agreed`. */
export const assignedStep = stepFrom({
  title: 'taskName',
  person: 'assigneeName',
  time: 'approvalTime',
  outcome: 'approvalStatus',
  remark: 'approvalDesc',
})

/** Returns true if the step waits for a decision. Some histories begin with such steps. */
export const isPendingStep = ({ time, state }: Step) => !time && Boolean(state)
/** Returns the index after the last approved step. */
export const afterLastAgreed = (steps: Step[]) =>
  steps.map(step => step.agreed).lastIndexOf(true) + 1

/**
 * Returns the index of the step in progress: `expected`, unless that step was approved, or comes after the last one,
 * while another is pending. This happens with back-ends that send the newest step first.
 */
export function currentStepIn(steps: Step[], expected: number) {
  const pending = steps.findIndex(isPendingStep)
  const isDone = expected === steps.length || steps[expected]?.agreed
  return isDone && pending >= 0 ? pending : expected
}
