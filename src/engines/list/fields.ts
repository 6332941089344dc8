import dayjs from 'dayjs'
import type { Choices } from '@/widgets/choices'
import ChipsField from './ChipsField.vue'
import { select, dateRange, type FilterControl } from './filter'
import MultiSelectField from './MultiSelectField.vue'

/** More controls for the filter of a list, in addition to those of `filter.ts`. */

/** Several choices from a list. Their values are sent as one string, separated by commas. */
export const multiSelect = (
  key: string,
  prompt: string,
  choices: () => Choices,
): FilterControl => ({
  ...select(key, prompt, choices),
  is: MultiSelectField,
})

/** One of a few choices, which are all visible. Without `clears` only a reset deselects it. */
export const chips = (
  key: string,
  prompt: string,
  choices: FilterControl['choices'],
  options?: Partial<FilterControl>,
): FilterControl => ({
  ...select(key, prompt, choices, options),
  is: ChipsField,
})

/** A start and an end date, sent in milliseconds: 00:00:00 of the first day and 23:59:59 of the last. */
export function timestampRange(
  start = 'inspectionBeginTimeStr',
  end = 'inspectionEndTimeStr',
): FilterControl[] {
  const [first, last] = dateRange(start, end, { emptyValue: '' })
  const at = (time: string) => (day: unknown) => day && dayjs(`${String(day)} ${time}`).valueOf()
  return [
    { ...first!, toQuery: at('00:00:00') },
    { ...last!, toQuery: at('23:59:59') },
  ]
}
