import { textOf } from '@/backend/response'
import type { Application } from '@/engines/approval/application'
import type { Step } from '@/engines/record/history'

/** Returns the index after the last decided step. Rejected steps count as decided too. */
export const afterLastDecided =
  (code: string) =>
  (_steps: Step[], { history }: Pick<Application, 'history'>) =>
    history.map(row => Number(textOf(row[code])) > 0).lastIndexOf(true) + 1
