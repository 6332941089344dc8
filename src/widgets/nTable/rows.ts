import { sum, toRounded } from '@/platform/figures'
import type { Leaf } from './columns'

/** A row of the host with its position in the tree. */
export interface Entry<Row> {
  row: Row
  level: number
  parent?: Entry<Row>
  /** The number of its children. */
  hasChildren: number
  isSum?: boolean
}
type Nested<Row> = Row & { children?: Row[] }
const childrenOf = <Row>(row: Row) => {
  const { children } = row as Nested<Row>
  return Array.isArray(children) ? children : []
}

/** Returns each row followed by all its descendants. */
export function flatten<Row>(rows: Row[], level = 0, parent?: Entry<Row>, into: Entry<Row>[] = []) {
  for (const row of rows) {
    const children = childrenOf(row)
    const entry = { row, level, parent, hasChildren: children.length }
    into.push(entry)
    if (children.length) flatten(children, level + 1, entry, into)
  }
  return into
}
export const rowsWithChildren = <Row>(rows: Row[]) => rows.filter(row => childrenOf(row).length)

/** Returns the row that `onClick` emits: a copy that includes its position in the tree. */
export function displayRow<Row>(
  { row, level, parent, hasChildren, isSum }: Entry<Row>,
  idKey: string,
): Row {
  const parentIds: string[] = []
  for (let above = parent; above; above = above.parent)
    parentIds.unshift(String((above.row as Record<string, unknown>)[idKey] ?? ''))
  if (isSum) return { ...row }
  const id = (row as Record<string, unknown>)[idKey]
  return { ...row, level, parentIds, hasChildren, ...(id ? { [idKey]: String(id) } : {}) }
}

/** Returns the numeric value, or NaN. */
function readNumber(value: unknown) {
  if (value === null) return 0
  return ['number', 'boolean', 'string'].includes(typeof value) ? Number(value) : NaN
}
/** Shortens a number with 万 or 亿: 1234567 becomes 123.5万. */
export function numTransform(value: unknown) {
  const number = readNumber(value)
  if (Number.isNaN(number)) return value
  const size = Math.abs(number)
  if (size < 1e4) return String(number)
  const [unit, name] = size < 1e8 ? [1e4, '万'] : [1e8, '亿']
  return toRounded(number / unit, 1) + name
}

/** Returns the sum row of a page. Columns that don't consist of numbers show "-". */
export function sumRow<Row, C extends { isImage?: boolean; noSum?: boolean; formatNum?: boolean }>(
  entries: Entry<Row>[],
  leaves: Leaf<C>[],
  idKey: string,
): Entry<Row> {
  const row: Record<string, unknown> = {
    [idKey]: 'sum-row',
    parentIds: [],
    level: 0,
    hasChildren: false,
    isSum: true,
  }
  for (const [i, { key, column }] of leaves.entries()) {
    if (i === 0) row[key] = '总计'
    else if (!column.isImage) row[key] = column.noSum ? '-' : total(key, column.formatNum)
  }
  function total(key: string, short = false) {
    const values = entries.map(({ row }) => readNumber((row as Record<string, unknown>)[key]))
    if (values.some(Number.isNaN)) return '-'
    return short ? numTransform(sum(values)) : sum(values)
  }
  return { row: row as Row, level: 0, hasChildren: 0, isSum: true }
}

const collator = new Intl.Collator('zh-CN', { numeric: true })
/**
 * Sorts rows by a field: numbers by value, including texts such as "1,200" and "35%", then other texts, then empty
 * values. The last two come at the end in both directions.
 */
export function sortList<Row>({
  list,
  sortBy,
  sortOrder,
}: {
  list: Row[]
  sortBy: string
  sortOrder: 'asc' | 'desc'
}) {
  const direction = sortOrder === 'desc' ? -1 : 1
  const keyed = list.map(row => {
    const value = (row as Record<string, unknown>)[sortBy]
    const text = String(value ?? '').trim()
    return { row, text, number: text ? Number(text.replace(/,|%$/g, '')) : NaN }
  })
  keyed.sort((a, b) => {
    if (!a.text || !b.text) return Number(!a.text) - Number(!b.text)
    const [textA, textB] = [Number.isNaN(a.number), Number.isNaN(b.number)]
    if (textA !== textB) return Number(textA) - Number(textB)
    return direction * (textA ? collator.compare(a.text, b.text) : a.number - b.number)
  })
  return keyed.map(({ row }) => row)
}
