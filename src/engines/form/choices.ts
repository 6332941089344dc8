import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'

export interface Choice<Row = unknown> {
  value: string | number
  text: string
  /** The record behind the choice. */
  row?: Row
}
/** The choices of a picker that a request brings. */
export interface Choices<Row = unknown> {
  list: Choice<Row>[]
  loading: boolean
  failed: boolean
  again: () => unknown
}

/** Choices that stand for themselves. */
export const texts = (...list: string[]): Choice<never>[] => list.map(text => ({ value: text, text }))
/** Choices that travel as their number, from 1. */
export const numbered = (...list: string[]): Choice<never>[] => list.map((text, i) => ({ value: i + 1, text }))
/** Makes choices of records, by the keys of what travels and what is shown. */
export const named =
  <Row extends object>(value: keyof Row, text: keyof Row) =>
  (rows: Row[]): Choice<Row>[] =>
    rows.map(row => ({ value: row[value] as string, text: String(row[text] ?? ''), row }))

/** Loads the choices of a picker, newest answer first. The picker shows that it waits, and offers to try again. */
export function choicesFrom<Row, Args extends unknown[]>(
  ask: (...args: Args) => Promise<ApiResponse>,
  take: (rows: Row[]) => Choice<Row>[],
) {
  const list = shallowRef<Choice<Row>[]>([])
  let asked: Args | undefined
  const { run, drop, loading, failed } = newestWins(
    () => ask(...asked!),
    answer => {
      const rows = answer.data ?? answer.rows
      if (rows || answer.code === 200) list.value = take(Array.isArray(rows) ? (rows as Row[]) : [])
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
