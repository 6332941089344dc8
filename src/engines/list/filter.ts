import { watch, type Component } from 'vue'
import type { ApiResponse } from '@/backend/request'
import type { ApiRecord } from '@/backend/response'
import { choicesFrom, type Choice, type Choices } from '@/widgets/choices'

/** A control of the filter panel. The functions below create them. */
export interface FilterControl {
  /** The type of the control, or a component with a model and the props `prompt` and `choices`. */
  is: 'text' | 'day' | 'pick' | Component
  /** The key of the value in the request. */
  key: string
  /** The placeholder. */
  prompt: string
  /** The value that is sent while nothing is selected. */
  emptyValue: unknown
  /** Returns the initial value. */
  initialValue?: () => unknown
  /** Converts the selected value, or `emptyValue`, for the request. */
  toQuery?: (value: unknown) => unknown
  /** Replaces these options once the user has tapped "重置". */
  afterReset?: { prompt?: string; emptyValue?: unknown }
  /**
   * The choices. A function runs when the panel is first opened. It can make them depend on the open tab, which counts
   * from 1, and on the values of the panel in `filterValues`: see `choicesByTab` and `dependentChoices`.
   */
  choices?: Choice[] | ((tab: () => number, filterValues: ApiRecord) => Choices)
  /** For `chips`: a tap on the selected one deselects it. */
  clears?: boolean
  /** The key of a control whose date is the earliest that can be selected. */
  from?: string
  /** The key of a control whose date is the latest that can be selected. */
  to?: string
  /** Places the control in one half of the line. */
  side?: 'left' | 'right'
}
type Options = Partial<FilterControl>

/** A text field. */
export const text = (key: string, prompt: string, options?: Options): FilterControl => ({
  is: 'text',
  key,
  prompt,
  emptyValue: '',
  ...options,
})
/** A date. Most back-ends expect the placeholder if none is selected. For the others set `emptyValue`. */
export const date = (key: string, prompt: string, options?: Options): FilterControl => ({
  is: 'day',
  key,
  prompt,
  emptyValue: prompt,
  ...options,
})
/** One choice from a list. */
export const select = (
  key: string,
  prompt: string,
  choices: FilterControl['choices'],
  options?: Options,
): FilterControl => ({
  is: 'pick',
  key,
  prompt,
  emptyValue: '',
  choices,
  ...options,
})
/**
 * Choices from a request, which is sent when the panel is first opened. `first` is shown until the response arrives.
 * Example: `select('deptId', '请选择部门', lazyChoices(getDepartments, toChoices('id', 'label')))`.
 */
export const lazyChoices =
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
/** Like `lazyChoices`, for choices that depend on the open tab. Tabs count from 1. */
export const choicesByTab =
  <Row>(
    request: (tab: number) => Promise<ApiResponse<Row[]>>,
    toChoices: (rows: Row[]) => Choice<Row>[],
  ) =>
  (tab: () => number) => {
    const choices = choicesFrom(request, toChoices)
    watch(tab, now => choices.load(now), { immediate: true })
    return choices
  }
/** Like `lazyChoices`, for choices that depend on the value of another control, such as the units of a building. */
export const dependentChoices =
  <Row>(
    key: string,
    request: (value: unknown) => Promise<ApiResponse<Row[]>>,
    toChoices: (rows: Row[]) => Choice<Row>[],
  ) =>
  (_tab: () => number, filterValues: ApiRecord) => {
    const choices = choicesFrom(request, toChoices)
    watch(
      () => filterValues[key],
      now => (now ? choices.load(now) : choices.clear()),
      { immediate: true },
    )
    return choices
  }
/**
 * Returns two controls, a start and an end date: `[text('name', '姓名'), ...dateRange()]`. Each limits the other; with
 * `openStart` the end doesn't limit the start. Like `date` they send their placeholders if no date is selected.
 */
export const dateRange = (
  start = 'startDate',
  end = 'endDate',
  { openStart = false, ...options }: Options & { openStart?: boolean } = {},
) => [
  date(start, '请选择开始时间', { side: 'left', to: openStart ? undefined : end, ...options }),
  date(end, '请选择结束时间', { side: 'right', from: start, ...options }),
]

/** Returns the initial values of the controls. */
export const initialValues = (controls: FilterControl[]): ApiRecord =>
  Object.fromEntries(controls.map(({ key, initialValue }) => [key, initialValue?.()]))
/** Returns the values for a request. */
export const queryValues = (controls: FilterControl[], filterValues: ApiRecord): ApiRecord =>
  Object.fromEntries(
    controls.map(({ key, emptyValue, toQuery = value => value }) => [
      key,
      toQuery(filterValues[key] ?? emptyValue),
    ]),
  )
/** Returns the controls with the options that apply after "重置". */
export const afterReset = (controls: FilterControl[]) =>
  controls.map(control => ({ ...control, ...control.afterReset }))
