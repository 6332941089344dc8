import { listOf, textOf, type Unchecked } from '@/backend/response'
import type { ProblemPlan } from '../api'

export const states = ['待审核', '审核通过', '审核不通过']
export const picturesOf = ({ listPhoto }: Unchecked<ProblemPlan>) =>
  listOf(listPhoto)
    .map(({ thumbnail }) => textOf(thumbnail))
    .filter(Boolean)
/** Removes the time from a deadline. It may also be free text that an auditor has entered. */
export const deadlineOf = ({ timeLimit }: Unchecked<ProblemPlan>) =>
  textOf(timeLimit).replace(/ 00:00:00$/, '')
