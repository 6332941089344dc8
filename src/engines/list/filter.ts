import { watch, type Component } from 'vue'
import type { ApiResponse } from '@/backend/request'
import type { Wire } from '@/backend/wire'
import { choicesFrom, type Choice, type Choices } from '@/widgets/choices'

/** A control of the filter panel. The functions below create them. */
export interface Control {
  /** The type of the control, or a component with a model and the props `prompt` and `choices`. */
  is: 'text' | 'day' | 'pick' | Component
  /** The key of the value in the request. */
  key: string
  /** The placeholder. */
  prompt: string
  /** The value that is sent while nothing is selected. */
  unset: unknown
  /** Returns the initial value. */
  start?: () => unknown
  /** Converts the selected value, or `unset`, for the request. */
  sent?: (value: unknown) => unknown
  /** Replaces these options once the user has tapped "重置". */
  afterReset?: { prompt?: string; unset?: unknown }
  /**
   * The choices. A function runs when the panel is first opened. It can make them depend on the open tab, which counts
   * from 1, and on the values of the panel in `chosen`: see `askedByTab` and `askedWith`.
   */
  choices?: Choice[] | ((tab: () => number, chosen: Wire) => Choices)
  /** For `chips`: a tap on the selected one deselects it. */
  clears?: boolean
  /** The key of a control whose date is the earliest that can be selected. */
  from?: string
  /** The key of a control whose date is the latest that can be selected. */
  to?: string
  /** Places the control in one half of the line. */
  side?: 'left' | 'right'
}
type Options = Partial<Control>

/** A text field. */
export const text = (key: string, prompt: string, options?: Options): Control => ({
  is: 'text',
  key,
  prompt,
  unset: '',
  ...options,
})
/** A date. Most back-ends expect the placeholder if none is selected. For the others set `unset`. */
export const day = (key: string, prompt: string, options?: Options): Control => ({
  is: 'day',
  key,
  prompt,
  unset: prompt,
  ...options,
})
/** One choice from a list. */
export const pick = (
  key: string,
  prompt: string,
  choices: Control['choices'],
  options?: Options,
): Control => ({
  is: 'pick',
  key,
  prompt,
  unset: '',
  choices,
  ...options,
})
/**
 * Choices from a request, which is sent when the panel is first opened. `first` is shown until the response arrives.
 * Example: `pick('deptId', '请选择部门', asked(getDepartments, named('id', 'label')))`.
 */
export const asked =
  <Row>(
    request: () => Promise<ApiResponse<Row[]>>,
    toChoices: (rows: Row[]) => Choice<Row>[],
    first?: Choice<Row>[],
  ) =>
  () => {
    const choices = choicesFrom(request, toChoices, first)
    void choices.load()
    return choices
  }
/** Like `asked`, for choices that depend on the open tab. Tabs count from 1. */
export const askedByTab =
  <Row>(
    request: (tab: number) => Promise<ApiResponse<Row[]>>,
    toChoices: (rows: Row[]) => Choice<Row>[],
  ) =>
  (tab: () => number) => {
    const choices = choicesFrom(request, toChoices)
    watch(tab, now => choices.load(now), { immediate: true })
    return choices
  }
/** Like `asked`, for choices that depend on the value of another control, such as the units of a building. */
export const askedWith =
  <Row>(
    key: string,
    request: (value: unknown) => Promise<ApiResponse<Row[]>>,
    toChoices: (rows: Row[]) => Choice<Row>[],
  ) =>
  (_tab: () => number, chosen: Wire) => {
    const choices = choicesFrom(request, toChoices)
    watch(
      () => chosen[key],
      now => (now ? choices.load(now) : choices.clear()),
      { immediate: true },
    )
    return choices
  }
/** A start and an end date, side by side. Each limits the other. With `openStart` the end doesn't limit the start. */
export const days = (
  start = 'startDate',
  end = 'endDate',
  { openStart = false, ...options }: Options & { openStart?: boolean } = {},
) => [
  day(start, '请选择开始时间', { side: 'left', to: openStart ? undefined : end, ...options }),
  day(end, '请选择结束时间', { side: 'right', from: start, ...options }),
]

/** Returns the initial values of the controls. */
export const startValues = (controls: Control[]): Wire =>
  Object.fromEntries(controls.map(({ key, start }) => [key, start?.()]))
/** Returns the values for a request. */
export const sentValues = (controls: Control[], chosen: Wire): Wire =>
  Object.fromEntries(
    controls.map(({ key, unset, sent = value => value }) => [key, sent(chosen[key] ?? unset)]),
  )
/** Returns the controls with the options that apply after "重置". */
export const afterReset = (controls: Control[]) =>
  controls.map(control => ({ ...control, ...control.afterReset }))
