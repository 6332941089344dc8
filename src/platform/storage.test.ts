import { expect, test, vi } from 'vitest'
import { checkDigest } from './installer'

test('the token moves into the safe store of the shell and is still read at once', async () => {
  vi.resetModules() // a shell is there for the whole run of the app
  const { getToken, keepTokenIn, removeToken, setToken } = await import('./storage')
  const kept = new Map<string, string>()
  const store = {
    get: async (key: string) => kept.get(key) ?? null,
    set: async (key: string, value: string) => kept.set(key, value),
    remove: async (key: string) => kept.delete(key),
  }
  setToken('of an earlier version')
  await keepTokenIn(store)
  expect([getToken(), kept.get('token'), localStorage.getItem('token')]).toEqual([
    'of an earlier version',
    'of an earlier version',
    null,
  ])
  setToken('new')
  expect([getToken(), kept.get('token'), localStorage.getItem('token')]).toEqual([
    'new',
    'new',
    null,
  ])
  await keepTokenIn(store) // the next start
  expect(getToken()).toBe('new')
  removeToken()
  expect([getToken(), kept.size]).toEqual(['', 0])

  // The app was deleted and is installed anew: an iPhone still has the token.
  kept.set('token', 'of the user before')
  localStorage.clear()
  vi.resetModules()
  const anew = await import('./storage')
  await anew.keepTokenIn(store)
  expect([anew.getToken(), kept.size]).toEqual(['', 0])
  vi.resetModules()
})

test('a package must be the one that was announced', async () => {
  const content = new TextEncoder().encode('abc').buffer
  const digest = 'BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD'
  await checkDigest(content)
  await checkDigest(content, digest)
  await expect(checkDigest(content, digest.replace('BA', 'BB'))).rejects.toThrow('安装包校验不通过')
})
