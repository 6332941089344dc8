import { textOf } from '@/backend/wire'

/** A row, or the heading over the rows that have it in common. */
export interface Entry<Row> {
  heading?: string
  row?: Row
}

/** Puts rows with the same heading together, in the order in which the headings first come. Closed ones keep theirs. */
export function grouped<Row>(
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
