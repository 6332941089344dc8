import { shallowRef } from 'vue'
import { getDicList } from '@/backend/dictionaries'
import { takeLatest, throwIfRefused } from '@/backend/loading'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk, listOf, type UncheckedList } from '@/backend/response'

/** An option of a picker. */
export interface Choice<Row = unknown> {
  value: string | number
  text: string
  /** The record that the option was made from. */
  row?: Row
  /** The options below this one in a tree. */
  children?: Choice<Row>[]
}
/** Options that are loaded by a request. */
export interface Choices<Row = unknown> {
  list: Choice<Row>[]
  loading: boolean
  failed: boolean
  retry: () => unknown
}

/** Returns options whose value is their text. */
export const textChoices = (...list: string[]): Choice<never>[] =>
  list.map(text => ({ value: text, text }))
/** Returns options whose values are 1, 2, 3 … */
export const numberedFrom1 = (...list: string[]): Choice<never>[] =>
  list.map((text, i) => ({ value: i + 1, text }))
/** Returns options whose values are 0, 1, 2 … */
export const numberedFrom0 = (...list: string[]): Choice<never>[] =>
  list.map((text, value) => ({ value, text }))
/** Returns a function that turns records into options. `value` and `text` are the fields to use. */
export const toChoices =
  <V extends string, T extends string>(value: V, text: T) =>
  <Row extends Record<V | T, unknown>>(rows: Row[]): Choice<Row>[] =>
    rows
      .filter(row => row[value] != null)
      .map(row => ({ value: row[value] as string, text: String(row[text] ?? ''), row }))
/** Like `toChoices`, for records with `children`. A record without a value is replaced by its children. */
export const toChoiceTree =
  <V extends string, T extends string>(value: V, text: T) =>
  <Row extends Record<V | T, unknown>>(rows: Row[]): Choice<Row>[] =>
    rows.flatMap(row => {
      const below = listOf((row as { children?: UncheckedList<Row> }).children) as Row[]
      const children = toChoiceTree(value, text)(below)
      const [choice] = toChoices(value, text)([row])
      if (!choice) return children
      return children.length ? { ...choice, children } : choice
    })
/** Returns the path to an option in a tree, from the top level down to the option itself. */
export function pathTo<Row>(
  choices: Choice<Row>[],
  matches: (choice: Choice<Row>) => boolean,
): Choice<Row>[] {
  for (const choice of choices) {
    if (matches(choice)) return [choice]
    const path = pathTo(choice.children ?? [], matches)
    if (path.length) return [choice, ...path]
  }
  return []
}
/** Returns all options of a tree. `under` holds the names of the levels above. */
export const flattenChoices = <Row>(
  choices: Choice<Row>[],
  under = '',
): { choice: Choice<Row>; under: string }[] =>
  choices.flatMap(choice => [
    { choice, under },
    ...flattenChoices(choice.children ?? [], under ? `${under} / ${choice.text}` : choice.text),
  ])
/** Returns the options themselves, whether or not a request loads them. */
export const choiceList = <Row>(choices: Choice<Row>[] | Choices<Row>) =>
  Array.isArray(choices) ? choices : choices.list
/** Returns the text to show for a selected value while its options are loading, or when that has failed. */
export function pendingText(choices: Choice[] | Choices) {
  if (Array.isArray(choices)) return undefined
  if (choices.loading) return '加载中'
  return choices.failed ? '没有加载出来' : undefined
}
/** Options that are still loading, to use until the response that they depend on has arrived. */
export const loadingChoices: Choices<never> = { list: [], loading: true, failed: false, retry() {} }

/** Returns the records of a response. Throws if it is a refusal, so that the user can retry. */
export function recordsFrom<Row>(response: ApiResponse) {
  const { code, msg, data, rows } = throwIfRefused(response)
  const list = data ?? rows
  if (!list && !isOk({ code })) throw new RequestFailure(msg ?? '')
  return Array.isArray(list) ? (list.filter(row => row !== null) as Row[]) : []
}

/** The type of the records in a response. */
type RowOf<Result> =
  Result extends ApiResponse<infer Data, infer Row>
    ? unknown extends Row
      ? Data extends readonly (infer Item)[]
        ? Item
        : never
      : Row
    : never

/**
 * Loads the options of a picker with `request` and turns them into options with `toOptions`. Only the response to the
 * latest request counts. The picker shows a spinner while loading, and a button to retry.
 */
export function choicesFrom<
  Result extends ApiResponse,
  Args extends unknown[],
  Row = RowOf<Result>,
>(
  request: (...args: Args) => Promise<Result>,
  toOptions: (rows: Row[]) => Choice<Row>[],
  /** The options on offer until the response arrives. */
  initialList: Choice<Row>[] = [],
) {
  const list = shallowRef(initialList)
  let lastArgs = [] as unknown as Args
  const { run, cancel, loading, failed } = takeLatest(
    () => request(...lastArgs),
    response => {
      list.value = toOptions(recordsFrom(response))
    },
  )
  return {
    get list() {
      return list.value
    },
    get loading() {
      return loading.value
    },
    get failed() {
      return failed.value
    },
    load(...args: Args) {
      // Don't offer the options for the previous arguments while the new ones load.
      if (JSON.stringify(args) !== JSON.stringify(lastArgs)) list.value = initialList
      lastArgs = args
      return run()
    },
    retry: run,
    clear() {
      cancel()
      list.value = []
    },
  }
}
/** Loads a dictionary, and returns its entries as options. In a list's filter, write `() => dictionary('…')`. */
export function dictionary(type: string, request: typeof getDicList = getDicList) {
  const choices = choicesFrom(request, toChoices('dictValue', 'dictLabel'))
  void choices.load(type)
  return choices
}
