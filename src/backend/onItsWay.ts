import { reactive } from 'vue'
import { textOf, type Wire } from './wire'

/**
 * What is on its way belongs to the record, not to one opening of its screen: who goes back and opens it again must not
 * send it a second time.
 */
const onTheirWay = reactive(new Set<string>())

/** Names a record by its page. Where records have no id, all that they hold tells them apart. */
export const recordOn = (path: string, record: Wire) =>
  `${path}#${textOf(record.id) || JSON.stringify({ ...record, checked: undefined })}`

export const isOnItsWay = (name: string) => onTheirWay.has(name)

/** Holds all that is named until the work has ended. */
export async function holding<Result>(names: string[], work: () => Promise<Result>) {
  for (const name of names) onTheirWay.add(name)
  try {
    return await work()
  } finally {
    for (const name of names) onTheirWay.delete(name)
  }
}
