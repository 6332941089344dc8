import type { DictItem } from './dictionaries'
import type { ApiResponse } from './request'

/** A record with the keys it has on the wire. */
export type Wire = Record<string, unknown>

declare const item: unique symbol
/** What should be a list of such items. It may be anything, so nothing can be called on it: `listOf` gives the list. */
export interface Sent<Item> {
  readonly [item]: Item
}
/**
 * A record as it may really arrive: anything can be missing or null, and a number can come as text. What was promised to
 * be a `string` has no `trim` here: `textOf`, `isCode`, `Number` and the sections of a detail take whatever it is.
 */
export type Arrived<Row> = {
  readonly [Key in keyof Row]?: unknown extends Row[Key]
    ? unknown
    : ArrivedValue<NonNullable<Row[Key]>> | null
}
type ArrivedValue<Value> = Value extends readonly (infer Item)[]
  ? Sent<Item>
  : Value extends object
    ? Arrived<Value>
    : string | number | boolean

/** What stands on the screen for a value. `false` is left of a condition that doesn't hold: `isDone && row.time`. */
export const textOf = (value: unknown) =>
  value === undefined || value === null || value === false || typeof value === 'object'
    ? ''
    : String(value as string | number | true)
/** Codes come as numbers or as their text. A missing one is no 0. */
export const isCode = (value: unknown, code: number) => textOf(value) === String(code)
/** The back-end has done what it was asked to. */
export const isOk = (answer: { code?: unknown } | undefined) => isCode(answer?.code, 200)
/** The word for a code that counts from 0. */
export const wordAt = (code: unknown, ...words: string[]) => words[Number(textOf(code) || -1)]
/** The records of what should be a list of them. */
export function listOf<Item>(value: Sent<Item> | null | undefined): Arrived<Item>[]
export function listOf<Row = Wire>(value: unknown): Row[]
export function listOf(value: unknown) {
  return Array.isArray(value) ? value.filter(recordOf) : []
}
export const recordOf = (value: unknown) =>
  value && typeof value === 'object' ? (value as Wire) : undefined

/** A record as it came, but for the texts that were typed in place of its values. */
export const withTyped = (before: Wire, typed: object): Wire => ({
  ...before,
  ...Object.fromEntries(
    Object.entries(typed).filter(([key, value]) => value !== textOf(before[key])),
  ),
})

/** What a text field holds as JSON; undefined when it is none. */
export function parsed(json: unknown): unknown {
  try {
    return JSON.parse(textOf(json))
  } catch {
    return undefined
  }
}

/** The words for a code, once the dictionary that tells them has arrived. */
export const wordFor = (code: unknown, dictionary: Arrived<ApiResponse<DictItem[]>> | undefined) =>
  listOf(dictionary?.data).find(({ dictValue }) => textOf(dictValue) === textOf(code))?.dictLabel

/** The rows of a list and their total, wherever the back-end has put them. Without a total they are all there are. */
export function rowsIn<Row = Wire>(answer: Partial<ApiResponse> | undefined) {
  const inner = recordOf(answer?.data)
  const list =
    answer?.rows ?? (Array.isArray(inner) ? inner : (inner?.rows ?? inner?.list ?? inner?.data))
  const rows = listOf<Row>(list)
  return {
    rows,
    total: Number(answer?.total ?? inner?.total) || rows.length,
    isList: Array.isArray(list),
  }
}
