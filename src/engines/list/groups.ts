import { textOf } from '@/backend/response'

/** A row, or the heading of a group of rows. */
export interface Entry<Row> {
  heading?: string
  row?: Row
}

/** Groups rows by their headings, in the order of first occurrence. Closed groups only have their heading. */
export function groupRows<Row>(
  rows: Row[],
  headingOf: ((row: Row) => unknown) | undefined,
  isOpen: (heading: string) => boolean,
): Entry<Row>[] {
  if (!headingOf) return rows.map(row => ({ row }))
  const groups = new Map<string, Row[]>()
  for (const row of rows) {
    const heading = textOf(headingOf(row))
    const group = groups.get(heading)
    if (group) group.push(row)
    else groups.set(heading, [row])
  }
  return [...groups].flatMap(([heading, group]) => [
    { heading },
    ...(isOpen(heading) ? group.map(row => ({ row })) : []),
  ])
}
