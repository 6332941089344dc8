import { isCode, textOf, wordAt, type Wire } from '@/backend/wire'
import type { Application } from '@/engines/approval/application'
import { approvalStep, type Step } from '@/engines/approval/history'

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
/** A refused step is behind the application too. */
export const afterLastDecided =
  (code: string) =>
  (_steps: Step[], { history }: Pick<Application, 'history'>) =>
    history.map(row => Number(textOf(row[code])) > 0).lastIndexOf(true) + 1
