import type { DictItem } from './dictionaries'
import type { ApiResponse } from './request'

/** A record with the field names of the back-end. */
export type ApiRecord = Record<string, unknown>

declare const item: unique symbol
/** A list from a back-end, unchecked: it may be anything, so it has no methods. `listOf` returns an array. */
export interface UncheckedList<Item> {
  readonly [item]: Item
}
/**
 * A record from a back-end, unchecked: any field can be missing or null, and a number can arrive as text. So even a
 * field declared as `string` has no `trim`. Read the fields with `textOf`, `isCode` or `Number`, or pass them to a
 * section of a detail.
 */
export type Unchecked<Row> = {
  readonly [Key in keyof Row]?: unknown extends Row[Key]
    ? unknown
    : ArrivedValue<NonNullable<Row[Key]>> | null
}
type ArrivedValue<Value> = Value extends readonly (infer Item)[]
  ? UncheckedList<Item>
  : Value extends object
    ? Unchecked<Value>
    : string | number | boolean

/** What `value && …` returns if the value is missing or 0. */
export type Falsy = false | '' | 0 | null | undefined

/** Returns the text to show for a value: '' for a missing value, an object, or `false` as in `isDone && row.time`. */
export const textOf = (value: unknown) =>
  value === undefined || value === null || value === false || typeof value === 'object'
    ? ''
    : String(value as string | number | true)
/** Compares a code, which may arrive as a number or as text. A missing code doesn't equal 0. */
export const isCode = (value: unknown, code: number) => textOf(value) === String(code)
/** Returns true if the back-end reports success: code 200. */
export const isOk = (response: { code?: unknown } | undefined) => isCode(response?.code, 200)
export const isSessionExpired = (response: { code?: unknown } | undefined) =>
  [1002, 1003].includes(Number(response?.code))
/** Returns the label for a code that counts from 0. */
export const labelAt = (code: unknown, ...labels: string[]) => labels[Number(textOf(code) || -1)]
/** Returns the records of a list, without any texts and numbers in it. Returns [] if the value isn't a list. */
export function listOf<Item>(value: UncheckedList<Item> | null | undefined): Unchecked<Item>[]
export function listOf<Row = ApiRecord>(value: unknown): Row[]
export function listOf(value: unknown) {
  return Array.isArray(value) ? value.filter(recordOf) : []
}
/** Returns the value if it is an object or an array. */
export const recordOf = (value: unknown) =>
  value && typeof value === 'object' ? (value as ApiRecord) : undefined

/** Applies edited texts to a record. Fields that the user hasn't changed keep their original value and type. */
export const withEdits = (before: ApiRecord, edits: object): ApiRecord => ({
  ...before,
  ...Object.fromEntries(
    Object.entries(edits).filter(([key, value]) => value !== textOf(before[key])),
  ),
})

/** Parses a field that contains JSON. Returns undefined if it is invalid. */
export function parseJson(json: unknown): unknown {
  try {
    return JSON.parse(textOf(json))
  } catch {
    return undefined
  }
}

/** Returns the label for a code; undefined until the dictionary has loaded. */
export const labelFor = (
  code: unknown,
  dictionary: Unchecked<ApiResponse<DictItem[]>> | undefined,
) => listOf(dictionary?.data).find(({ dictValue }) => textOf(dictValue) === textOf(code))?.dictLabel

/** Finds the rows and total of a list response, whatever fields the back-end uses. Without a total, counts the rows. */
export function rowsIn<Row = ApiRecord>(response: Partial<ApiResponse> | undefined) {
  const inner = recordOf(response?.data)
  const list =
    response?.rows ?? (Array.isArray(inner) ? inner : (inner?.rows ?? inner?.list ?? inner?.data))
  const rows = listOf<Row>(list)
  return {
    rows,
    total: Number(response?.total ?? inner?.total) || rows.length,
    isList: Array.isArray(list),
  }
}
