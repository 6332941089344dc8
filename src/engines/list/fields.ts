import dayjs from 'dayjs'
import type { Choices } from '@/widgets/choices'
import { pick, days, type Control } from './filter'
import ChipsField from './ChipsField.vue'
import SeveralField from './SeveralField.vue'

/** Further controls for the filter of a list, beside those of `filter.ts`. */

/** Several choices of one list. Their values travel joined by commas. */
export const several = (key: string, prompt: string, choices: () => Choices): Control => ({
  ...pick(key, prompt, choices),
  is: SeveralField,
})

/** One of a few choices that are all in sight. Only a reset takes it back, if not `clears`. */
export const chips = (
  key: string,
  prompt: string,
  choices: Control['choices'],
  more?: Partial<Control>,
): Control => ({
  ...pick(key, prompt, choices, more),
  is: ChipsField,
})

/** A first and a last day, which travel as the milliseconds of their first and last second. */
export function period(start = 'inspectionBeginTimeStr', end = 'inspectionEndTimeStr'): Control[] {
  const [first, last] = days(start, end, { unset: '' })
  const at = (time: string) => (day: unknown) => day && dayjs(`${String(day)} ${time}`).valueOf()
  return [
    { ...first!, sent: at('00:00:00') },
    { ...last!, sent: at('23:59:59') },
  ]
}
