/*
 * Checks when a cached response stands in for the server's. Each case first caches a good
 * response, then sends a refusal that must not replace it, and finally gives the reply under test.
 */
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { withOfflineCache } from './offlineCache'
import { RequestFailure, type ApiResponse } from './request'

const last = { code: 200, data: ['旧'] }
const lastAgain = { ...last, isCached: true }
const now = { code: 200, data: ['新'] }
const refusal = { code: 500, msg: '没有权限' }
const late = (ms: number, answer: ApiResponse) =>
  new Promise<ApiResponse>(resolve => setTimeout(resolve, ms, answer))

test.each<[string, () => Promise<unknown>, object]>([
  ['a late response', () => late(25_000, now), now],
  ['a refusal', async () => refusal, refusal],
  ['no network', () => Promise.reject(new RequestFailure('request:fail')), lastAgain],
  ['an HTML error page', async () => '<html>', lastAgain],
])('%s: the cached response is used only if the server sends none', async (_, reply, expected) => {
  // Fake timers let the 25 seconds of the late response pass at once.
  vi.useFakeTimers()
  // The cache key contains the user id; without one, nothing would be cached.
  for (const [key, value] of Object.entries({ token: 't', userId: 7 })) storage.set(key, value)
  const ask = vi.fn<() => Promise<ApiResponse>>()
  ask.mockResolvedValueOnce(last).mockResolvedValueOnce(refusal)
  const getChoices = withOfflineCache('choices', ask)
  await getChoices()
  await getChoices() // a refusal must not replace the cached response
  ask.mockImplementation(reply as typeof ask)
  const answer = getChoices()
  await vi.advanceTimersByTimeAsync(25_000)
  expect(await answer).toEqual(expected)
})
