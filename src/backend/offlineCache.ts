import { storage } from '@/platform/storage'
import { expectJson } from './loading'
import { RequestFailure, type ApiResponse } from './request'
import { isOk } from './response'
import { storedUserId } from './user'

function store(key: string, response: unknown) {
  try {
    storage.set(key, response)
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
  <Result extends ApiResponse, Args extends (string | number)[]>(
    name: string,
    request: (...args: Args) => Promise<Result>,
  ) =>
  async (...args: Args): Promise<Result> => {
    const userId = storedUserId()
    if (!userId) return expectJson(request(...args)) // the user isn't known yet
    const key = ['remembered', userId, name, ...args].join('-')
    try {
      const response = await expectJson(request(...args))
      if (isOk(response)) store(key, response)
      return response
    } catch (failure) {
      const cached = failure instanceof RequestFailure && storage.get<Result>(key)
      if (!cached) throw failure
      return { ...cached, isCached: true }
    }
  }
