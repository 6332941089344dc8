import { storage } from '@/platform/storage'
import { answered } from './loading'
import { RequestFailure, type ApiResponse } from './request'
import { storedUserId } from './user'
import { isOk } from './wire'

function keep(place: string, answer: unknown) {
  try {
    storage.set(place, answer)
  } catch (full) {
    console.warn('No room for choices', full)
  }
}

/**
 * On many a site there is no network: what could be chosen there last time can be chosen again. `name` tells the answer
 * from all others. That of last time stands in only where none comes, and counts as failed, so that the screen says so and
 * asks again. A late answer is still the right one, and so is a refusal.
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
    try {
      const answer = await answered(ask(...args))
      if (isOk(answer)) keep(place, answer)
      return answer
    } catch (failure) {
      const known = failure instanceof RequestFailure && storage.get<Answer>(place)
      if (!known) throw failure
      return { ...known, isRemembered: true }
    }
  }
