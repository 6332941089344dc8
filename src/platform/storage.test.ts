/*
 * Follows the token through `storage` as `keepTokenIn` moves it from `localStorage` to an
 * encrypted store, here a map, and then checks package digests. The module keeps the store and
 * token in variables, so a restart is imitated by importing it again.
 */
import { expect, test, vi } from 'vitest'
import { checkDigest } from './installer'

test('the token moves to the secure storage of the shell, and can still be read synchronously', async () => {
  vi.resetModules() // an encrypted store stays in use until a restart
  const { getToken, keepTokenIn, removeToken, setToken } = await import('./storage')
  const secrets = new Map<string, string>()
  const store = {
    get: async (key: string) => secrets.get(key) ?? null,
    set: async (key: string, value: string) => secrets.set(key, value),
    remove: async (key: string) => secrets.delete(key),
  }
  // Also writes the timestamp without which `keepTokenIn` would delete the stored token.
  setToken('of an earlier version')
  await keepTokenIn(store)
  expect([getToken(), secrets.get('token'), localStorage.getItem('token')]).toEqual([
    'of an earlier version',
    'of an earlier version',
    null,
  ])
  // No wait is needed: the fake store changes its map before its promise is returned.
  setToken('new')
  expect([getToken(), secrets.get('token'), localStorage.getItem('token')]).toEqual([
    'new',
    'new',
    null,
  ])
  await keepTokenIn(store) // the next start
  expect(getToken()).toBe('new')
  removeToken()
  expect([getToken(), secrets.size]).toEqual(['', 0])

  // After the app was deleted and installed again, iOS still has the token.
  secrets.set('token', 'of the user before')
  // Removes the timestamp too, as deleting the app would.
  localStorage.clear()
  vi.resetModules()
  const anew = await import('./storage')
  await anew.keepTokenIn(store)
  expect([anew.getToken(), secrets.size]).toEqual(['', 0])
  vi.resetModules()
})

test('a package with an unexpected digest is rejected', async () => {
  const content = new TextEncoder().encode('abc').buffer
  const digest = 'BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD'
  await checkDigest(content)
  await checkDigest(content, digest)
  // `replace` changes the first match only, so a single digit differs.
  await expect(checkDigest(content, digest.replace('BA', 'BB'))).rejects.toThrow('安装包校验不通过')
})
