import { readFileSync, readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { pages } from '@/app/features'
import { pages as signIn } from '@/features/sign-in/pages'

/** Returns the addresses in a file. Resolves `${…}` with the constants of the same file. */
function addressesIn(code: string) {
  const constants = new Map<string, string>()
  const whole = (text: string) =>
    text.replace(/\$\{(\w+)\}/g, (_, name) => constants.get(name) ?? '?')
  for (const [, name, text] of code.matchAll(/const (\w+) = ['`](.*?)['`]/g))
    constants.set(name!, whole(text!))
  return [...code.matchAll(/['`](?=\/pages\/|\$\{)(.*?)['`]/g)].map(([, text]) => whole(text!))
}

test('every page address in the code exists', () => {
  const known = [...pages, ...signIn].map(({ path }) => path)
  const files = (readdirSync('src/features', { recursive: true }) as string[]).filter(file =>
    /(?<!\.test)\.(ts|vue)$/.test(file),
  )
  const named = files.flatMap(file =>
    addressesIn(readFileSync(`src/features/${file}`, 'utf8'))
      .filter(address => /^\/pages\/[\w/-]+$/.test(address))
      .map(address => `${file}: ${address}`),
  )
  const lost = named.filter(each => !known.some(path => path.startsWith(each.split(': ')[1]!)))
  // A page that doesn't exist yet: the user is told so.
  expect(lost).toEqual([
    'self-service/Cars.vue: /pages/modules/smartPark/hardware/month-card/month-card',
  ])
})
