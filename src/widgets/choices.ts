import { shallowRef } from 'vue'
import { getDicList } from '@/backend/dictionaries'
import { newestWins, notRefused } from '@/backend/loading'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk, listOf, type Sent } from '@/backend/wire'

export interface Choice<Row = unknown> {
  value: string | number
  text: string
  /** The record behind the choice. */
  row?: Row
  /** What stands below it in a tree. */
  children?: Choice<Row>[]
}
/** The choices of a picker that a request brings. */
export interface Choices<Row = unknown> {
  list: Choice<Row>[]
  loading: boolean
  failed: boolean
  again: () => unknown
}

/** Choices that stand for themselves. */
export const texts = (...list: string[]): Choice<never>[] =>
  list.map(text => ({ value: text, text }))
/** Choices that travel as their number, from 1. */
export const numbered = (...list: string[]): Choice<never>[] =>
  list.map((text, i) => ({ value: i + 1, text }))
/** Choices that travel as their number, from 0. */
export const numberedFrom0 = (...list: string[]): Choice<never>[] =>
  list.map((text, value) => ({ value, text }))
/** Makes choices of records, by the keys of what travels and what is shown. */
export const named =
  <V extends string, T extends string>(value: V, text: T) =>
  <Row extends Record<V | T, unknown>>(rows: Row[]): Choice<Row>[] =>
    rows
      .filter(row => row[value] != null)
      .map(row => ({ value: row[value] as string, text: String(row[text] ?? ''), row }))
/** The same for a tree, whose records have their "children". What lies below one without a value takes its place. */
export const nested =
  <V extends string, T extends string>(value: V, text: T) =>
  <Row extends Record<V | T, unknown>>(rows: Row[]): Choice<Row>[] =>
    rows.flatMap(row => {
      const below = listOf((row as { children?: Sent<Row> }).children) as Row[]
      const children = nested(value, text)(below)
      const [choice] = named(value, text)([row])
      if (!choice) return children
      return children.length ? { ...choice, children } : choice
    })
/** The choices on the way to one in a tree, that one last. */
export function wayTo<Row>(
  choices: Choice<Row>[],
  isMeant: (choice: Choice<Row>) => boolean,
): Choice<Row>[] {
  for (const choice of choices) {
    if (isMeant(choice)) return [choice]
    const way = wayTo(choice.children ?? [], isMeant)
    if (way.length) return [choice, ...way]
  }
  return []
}
/** All choices of a tree, each with the names of those above it. */
export const everyChoice = <Row>(
  choices: Choice<Row>[],
  under = '',
): { choice: Choice<Row>; under: string }[] =>
  choices.flatMap(choice => [
    { choice, under },
    ...everyChoice(choice.children ?? [], under ? `${under} / ${choice.text}` : choice.text),
  ])
export const listIn = <Row>(choices: Choice<Row>[] | Choices<Row>) =>
  Array.isArray(choices) ? choices : choices.list
/** Stands in place of the name of something chosen, whose list has not come. */
export function pendingIn(choices: Choice[] | Choices) {
  if (Array.isArray(choices)) return undefined
  if (choices.loading) return '加载中'
  return choices.failed ? '没有加载出来' : undefined
}
/** Stands in for choices that depend on an answer which is still to come. */
export const awaited: Choices<never> = { list: [], loading: true, failed: false, again() {} }

/** The records of an answer. A refusal counts as no answer, so that the user can try again. */
export function choicesIn<Row>(answer: ApiResponse) {
  const { code, msg, data, rows } = notRefused(answer)
  const list = data ?? rows
  if (!list && !isOk({ code })) throw new RequestFailure(msg ?? '')
  return Array.isArray(list) ? (list.filter(row => row !== null) as Row[]) : []
}

/** The records that a request promises. */
type RowOf<Answer> =
  Answer extends ApiResponse<infer Data, infer Row>
    ? unknown extends Row
      ? Data extends readonly (infer Item)[]
        ? Item
        : never
      : Row
    : never

/** Loads the choices of a picker, newest answer first. The picker shows that it waits, and offers to try again. */
export function choicesFrom<
  Answer extends ApiResponse,
  Args extends unknown[],
  Row = RowOf<Answer>,
>(
  ask: (...args: Args) => Promise<Answer>,
  take: (rows: Row[]) => Choice<Row>[],
  /** What can be chosen until the others have come. */
  first: Choice<Row>[] = [],
) {
  const list = shallowRef(first)
  let asked = [] as unknown as Args
  const { run, drop, loading, failed } = newestWins(
    () => ask(...asked),
    answer => void (list.value = take(choicesIn(answer))),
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
      // Those of another department are no choice while its own are on their way.
      if (JSON.stringify(args) !== JSON.stringify(asked)) list.value = first
      asked = args
      return run()
    },
    again: run,
    clear() {
      drop()
      list.value = []
    },
  }
}
/** The choices of a dictionary, which are asked for at once. The filter of a list takes `() => dictionary('…')`. */
export function dictionary(type: string, ask: typeof getDicList = getDicList) {
  const choices = choicesFrom(ask, named('dictValue', 'dictLabel'))
  void choices.load(type)
  return choices
}
