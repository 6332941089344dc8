import { storage } from '@/platform/storage'
import { expectJson } from './loading'
import { RequestFailure, type ApiResponse } from './request'
import { storedUserId } from './user'
import { isOk } from './response'

function store(key: string, answer: unknown) {
  try {
    storage.set(key, answer)
  } catch (error) {
    console.warn('Could not cache the options', error)
  }
}

/**
 * Caches the options of a form, so that it can be filled in without a network. `name` identifies the request. The
 * cached response is used only when there is none from the server, however slow; a refusal is a response too. It has
 * `isCached` set and counts as a failed load, so that the screen says so and retries.
 */
export const withOfflineCache =
  <Answer extends ApiResponse, Args extends (string | number)[]>(
    name: string,
    ask: (...args: Args) => Promise<Answer>,
  ) =>
  async (...args: Args): Promise<Answer> => {
    const userId = storedUserId()
    if (!userId) return expectJson(ask(...args)) // the user isn't known yet
    const key = ['remembered', userId, name, ...args].join('-')
    try {
      const answer = await expectJson(ask(...args))
      if (isOk(answer)) store(key, answer)
      return answer
    } catch (failure) {
      const cached = failure instanceof RequestFailure && storage.get<Answer>(key)
      if (!cached) throw failure
      return { ...cached, isCached: true }
    }
  }
