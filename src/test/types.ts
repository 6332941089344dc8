import type { RecordDefinition } from '@/engines/record/record'
import { rows, table } from '@/engines/record/sections'

/** What a back-end has promised can be shown, but nothing can be called on it. Only the type checker reads this. */
export const promised: RecordDefinition<{ name: string; items: { sum: number }[] }> = {
  detail: ({ row }) => [
    // @ts-expect-error a number may come in place of a text
    rows(['', () => row.name?.trim()]),
    // @ts-expect-error a text may come in place of a list
    rows(['', () => row.items?.map(String)]),
    table(row.items, item => [['', item.sum]]),
  ],
}
