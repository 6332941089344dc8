import { isCode, textOf, wordAt, type Wire } from '@/backend/wire'
import type { OwnComponent } from './sections'

/** One step on a record's way through many hands, whatever its back-end calls the fields. */
export interface Step {
  title: string
  person: string
  time: string
  /** Empty for what is no decision, such as the application itself. */
  state: string
  remark: string
  agreed: boolean
  /** Stands below the title as it is. */
  note?: string
  /** Of the state, where agreed and refused aren't all there is. */
  color?: string
  /** The button of something that can be done with this step, with whatever it opens. */
  action?: OwnComponent
}

/** Some back-ends send every value as its text. */
const isTrue = (value: unknown) => !['', '0', 'false'].includes(textOf(value))
export const outcomeText = (agreed: boolean) => (agreed ? '同意' : '拒绝')
/** Most back-ends: no time means that the step waits, and a set outcome that it was agreed. */
export const stepFrom =
  (keys: { title: string; person?: string; time: string; outcome: string; remark: string }) =>
  (row: Wire): Step => {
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
export const approvalStep = (title: 'taskName' | 'approveName') =>
  stepFrom({ title, time: 'approveTime', outcome: 'approveStatus', remark: 'approveDesc' })
/** By its code, which starts at 0 with what still waits. */
export const states = ['待审批', '已审批-通过', '已审批-拒绝', '已撤销']
/** Steps that tell their state by such a code. */
export const codedStep =
  (title: string, words = states) =>
  (row: Wire): Step => ({
    ...approvalStep('taskName')(row),
    title: textOf(row[title]),
    state: wordAt(row.approveStatus, ...words) ?? '',
    agreed: isCode(row.approveStatus, 1),
  })
export const taskComment = stepFrom({
  title: 'taskName',
  time: 'time',
  outcome: 'type',
  remark: 'message',
})
/** Of back-ends with codes for what became of a step: they, or its words, are the kind's to read. */
export const assignedStep = stepFrom({
  title: 'taskName',
  person: 'assigneeName',
  time: 'approvalTime',
  outcome: 'approvalStatus',
  remark: 'approvalDesc',
})

export const afterLastAgreed = (steps: Step[]) =>
  steps.map(step => step.agreed).lastIndexOf(true) + 1

/** Some back-ends send the newest step first. It is never the turn of one that was agreed while another waits. */
export function turnIn(steps: Step[], told: number) {
  const waiting = steps.findIndex(({ time, state }) => !time && state)
  return steps[told]?.agreed && waiting >= 0 ? waiting : told
}
