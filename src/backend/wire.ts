import type { DictItem } from './dictionaries'
import type { ApiResponse } from './request'

/** A record with the keys it has on the wire. */
export type Wire = Record<string, unknown>

export const textOf = (value: unknown) =>
  value === undefined || value === null || typeof value === 'object' ? '' : String(value as string | number | boolean)
/** Codes come as numbers or as their text. A missing one is no 0. */
export const isCode = (value: unknown, code: number) => textOf(value) === String(code)
export const listOf = <Row = Wire>(value: unknown) => (Array.isArray(value) ? (value.filter(recordOf) as Row[]) : [])
export const recordOf = (value: unknown) => (value && typeof value === 'object' ? (value as Wire) : undefined)

/** The words for a code, once the dictionary that tells them has arrived. */
export const wordFor = (code: unknown, dictionary: ApiResponse<DictItem[]> | undefined) =>
  listOf(dictionary?.data).find(({ dictValue }) => textOf(dictValue) === textOf(code))?.dictLabel

/** The rows of a list and their total, wherever the back-end has put them. */
export function rowsIn(answer: ApiResponse | undefined) {
  const inner = recordOf(answer?.data)
  return {
    rows: listOf(answer?.rows ?? (Array.isArray(inner) ? inner : (inner?.rows ?? inner?.list))),
    total: Number(answer?.total ?? inner?.total) || 0,
  }
}
