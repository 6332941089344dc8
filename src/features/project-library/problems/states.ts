import { listOf, textOf, type Arrived } from '@/backend/wire'
import type { ProblemPlan } from '../api'

export const states = ['待审核', '审核通过', '审核不通过']
export const picturesOf = ({ listPhoto }: Arrived<ProblemPlan>) =>
  listOf(listPhoto)
    .map(({ thumbnail }) => textOf(thumbnail))
    .filter(Boolean)
/** Removes the time from a deadline. It may also be free text that an auditor has entered. */
export const limitOf = ({ timeLimit }: Arrived<ProblemPlan>) =>
  textOf(timeLimit).replace(/ 00:00:00$/, '')
