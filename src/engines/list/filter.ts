import { watch, type Component } from 'vue'
import type { ApiResponse } from '@/backend/request'
import type { Wire } from '@/backend/wire'
import { choicesFrom, type Choice, type Choices } from '@/widgets/choices'

/** One control of the filter panel. What is shown while nothing is chosen may be what travels then. */
export interface Control {
  /** A component gets the value as its model, with `prompt` and `choices`. */
  is: 'text' | 'day' | 'pick' | Component
  key: string
  prompt: string
  /** Travels while nothing is chosen. */
  unset: unknown
  /** The value that the control starts with. */
  start?: () => unknown
  /** Makes what travels of what was chosen, or of `unset`. */
  sent?: (value: unknown) => unknown
  /** What differs once "重置" has been tapped. */
  afterReset?: { prompt?: string; unset?: unknown }
  /** `chosen` has what stands in the whole panel. */
  choices?: Choice[] | ((tab: () => number, chosen: Wire) => Choices)
  /** Of chips: a tap on the one that is chosen takes it back. */
  clears?: boolean
  /** Keys of the dates between which this one must lie. */
  from?: string
  to?: string
  /** Shares its line with its neighbour. */
  side?: 'left' | 'right'
}
type More = Partial<Control>

export const text = (key: string, prompt: string, more?: More): Control => ({
  is: 'text',
  key,
  prompt,
  unset: '',
  ...more,
})
/** Most back-ends take the prompt itself for "no date"; the others are given as `unset`. */
export const day = (key: string, prompt: string, more?: More): Control => ({
  is: 'day',
  key,
  prompt,
  unset: prompt,
  ...more,
})
export const pick = (
  key: string,
  prompt: string,
  choices: Control['choices'],
  more?: More,
): Control => ({
  is: 'pick',
  key,
  prompt,
  unset: '',
  choices,
  ...more,
})
/** Choices that a request brings when the panel is first opened. `first` can be chosen until then. */
export const asked =
  <Row>(
    ask: () => Promise<ApiResponse<Row[]>>,
    take: (rows: Row[]) => Choice<Row>[],
    first?: Choice<Row>[],
  ) =>
  () => {
    const choices = choicesFrom(ask, take, first)
    void choices.load()
    return choices
  }
/** Choices that differ from tab to tab. Tabs count from 1. */
export const askedByTab =
  <Row>(ask: (tab: number) => Promise<ApiResponse<Row[]>>, take: (rows: Row[]) => Choice<Row>[]) =>
  (tab: () => number) => {
    const choices = choicesFrom(ask, take)
    watch(tab, now => choices.load(now), { immediate: true })
    return choices
  }
/** Choices that depend on what another control of the panel has. */
export const askedWith =
  <Row>(
    key: string,
    ask: (value: unknown) => Promise<ApiResponse<Row[]>>,
    take: (rows: Row[]) => Choice<Row>[],
  ) =>
  (_tab: () => number, chosen: Wire) => {
    const choices = choicesFrom(ask, take)
    watch(
      () => chosen[key],
      now => (now ? choices.load(now) : choices.clear()),
      { immediate: true },
    )
    return choices
  }
/** Two dates side by side, each bounding the other. With an open start the first one may lie after the second. */
export const days = (
  start = 'startDate',
  end = 'endDate',
  { openStart = false, ...more }: More & { openStart?: boolean } = {},
) => [
  day(start, '请选择开始时间', { side: 'left', to: openStart ? undefined : end, ...more }),
  day(end, '请选择结束时间', { side: 'right', from: start, ...more }),
]

export const startValues = (controls: Control[]): Wire =>
  Object.fromEntries(controls.map(({ key, start }) => [key, start?.()]))
export const sentValues = (controls: Control[], chosen: Wire): Wire =>
  Object.fromEntries(
    controls.map(({ key, unset, sent = value => value }) => [key, sent(chosen[key] ?? unset)]),
  )
/** The controls as they are after "重置". */
export const afterReset = (controls: Control[]) =>
  controls.map(control => ({ ...control, ...control.afterReset }))
