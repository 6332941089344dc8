import type { RecordDefinition } from '@/engines/record/record'
import { rows, table } from '@/engines/record/sections'

/** A test for the type checker: the fields of a record from a back-end can be shown, but have no methods. */
export const promised: RecordDefinition<{ name: string; items: { sum: number }[] }> = {
  detail: ({ row }) => [
    // @ts-expect-error a number may arrive instead of text
    rows(['', () => row.name?.trim()]),
    // @ts-expect-error text may arrive instead of a list
    rows(['', () => row.items?.map(String)]),
    table(row.items, item => [['', item.sum]]),
  ],
}
