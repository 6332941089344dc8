import dayjs from 'dayjs'
import type { Choices } from '@/widgets/choices'
import { pick, days, type Control } from './filter'
import ChipsField from './ChipsField.vue'
import SeveralField from './SeveralField.vue'

/** More controls for the filter of a list, in addition to those of `filter.ts`. */

/** Several choices from a list. Their values are sent as one string, separated by commas. */
export const several = (key: string, prompt: string, choices: () => Choices): Control => ({
  ...pick(key, prompt, choices),
  is: SeveralField,
})

/** One of a few choices, which are all visible. Without `clears` only a reset deselects it. */
export const chips = (
  key: string,
  prompt: string,
  choices: Control['choices'],
  options?: Partial<Control>,
): Control => ({
  ...pick(key, prompt, choices, options),
  is: ChipsField,
})

/** A start and an end date, sent in milliseconds: 00:00:00 of the first day and 23:59:59 of the last. */
export function period(start = 'inspectionBeginTimeStr', end = 'inspectionEndTimeStr'): Control[] {
  const [first, last] = days(start, end, { unset: '' })
  const at = (time: string) => (day: unknown) => day && dayjs(`${String(day)} ${time}`).valueOf()
  return [
    { ...first!, sent: at('00:00:00') },
    { ...last!, sent: at('23:59:59') },
  ]
}
