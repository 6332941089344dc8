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
    try {
      const answer = await answered(ask(...args))
      if (isOk(answer) && answer.data) keep(place, answer.data)
      return answer
    } catch (failure) {
      const data = storage.get<Row[]>(place)
      if (data) return { code: 200, data }
      throw failure
    }
  }
