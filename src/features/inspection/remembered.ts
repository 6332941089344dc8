import { answered } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { storedUserId } from '@/backend/user'
import { isOk } from '@/backend/wire'
import { storage } from '@/platform/storage'

function keep(place: string, rows: unknown) {
  try {
    storage.set(place, rows)
  } catch (full) {
    console.warn('No room for choices', full)
  }
}
/** On a weak network nobody waits longer than this for what he has had before. */
const patience = 3000

/**
 * On many a site there is no network: what could be chosen there last time can be chosen again. `name` tells the list
 * from all others.
 */
export const remembered =
  <Row, Args extends (string | number)[]>(
    name: string,
    ask: (...args: Args) => Promise<ApiResponse<Row[]>>,
  ) =>
  async (...args: Args): Promise<ApiResponse<Row[]>> => {
    const place = ['inspection', storedUserId(), name, ...args].join('-')
    const asked = answered(ask(...args)).then(answer => {
      if (isOk(answer) && answer.data) keep(place, answer.data)
      return answer
    })
    const data = storage.get<Row[]>(place)
    if (!data) return asked
    const known = { code: 200, data }
    return Promise.race([
      asked.then(
        answer => (answer.data ? answer : known),
        () => known,
      ),
      new Promise<typeof known>(resolve => setTimeout(resolve, patience, known)),
    ])
  }
