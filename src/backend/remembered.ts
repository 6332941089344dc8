import { storage } from '@/platform/storage'
import { answered } from './loading'
import type { ApiResponse } from './request'
import { storedUserId } from './user'
import { isOk } from './wire'

function keep(place: string, answer: unknown) {
  try {
    storage.set(place, answer)
  } catch (full) {
    console.warn('No room for choices', full)
  }
}
/** On a weak network nobody waits longer than this for what he has had before. */
const patience = 3000

/**
 * On many a site there is no network: what could be chosen there last time can be chosen again. `name` tells the answer
 * from all others.
 */
export const remembered =
  <Answer extends ApiResponse, Args extends (string | number)[]>(
    name: string,
    ask: (...args: Args) => Promise<Answer>,
  ) =>
  async (...args: Args): Promise<Answer> => {
    const who = storedUserId()
    if (!who) return answered(ask(...args)) // nobody knows yet whose it would be
    const place = ['remembered', who, name, ...args].join('-')
    const asked = answered(ask(...args)).then(answer => {
      if (isOk(answer)) keep(place, answer)
      return answer
    })
    const known = storage.get<Answer>(place)
    if (!known) return asked
    return Promise.race([
      asked.then(
        answer => (isOk(answer) ? answer : known),
        () => known,
      ),
      new Promise<Answer>(resolve => setTimeout(resolve, patience, known)),
    ])
  }
