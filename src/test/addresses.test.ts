import { readFileSync, readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { pages } from '@/app/features'
import { pages as signIn } from '@/features/sign-in/pages'

/** The addresses in a file; what stands in `${…}` is looked up among its own constants. */
function addressesIn(code: string) {
  const constants = new Map<string, string>()
  const whole = (text: string) =>
    text.replace(/\$\{(\w+)\}/g, (_, name) => constants.get(name) ?? '?')
  for (const [, name, text] of code.matchAll(/const (\w+) = ['`](.*?)['`]/g))
    constants.set(name!, whole(text!))
  return [...code.matchAll(/['`](?=\/pages\/|\$\{)(.*?)['`]/g)].map(([, text]) => whole(text!))
}

test('every address that the code names has a page', () => {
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
  // One that isn't built yet says so when it is tapped.
  expect(lost).toEqual([
    'self-service/Cars.vue: /pages/modules/smartPark/hardware/month-card/month-card',
  ])
})
