import { chromium, type Browser, type BrowserContext } from 'playwright-core'
import { afterAll, beforeAll, inject } from 'vitest'
// @ts-expect-error plain JavaScript, as it must run before packages are installed
import { findBrowser } from '../scripts/browser.mjs'

export const phone = {
  viewport: { width: 360, height: 700 },
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
}
export let browser: Browser
export const origin = inject('origin')

export const launch = () =>
  chromium.launch({
    executablePath: findBrowser(),
    args: [
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      '--disable-quic',
    ],
  })
beforeAll(async () => {
  browser = await launch()
})
afterAll(() => browser?.close())

/** Removes functions that the oldest supported web views lack. */
function removeNewFunctions() {
  const since: [object, string][] = [
    [Array.prototype, 'at findLast findLastIndex toReversed toSorted toSpliced with'],
    [String.prototype, 'at isWellFormed toWellFormed'],
    [Object, 'hasOwn groupBy'],
    [Map, 'groupBy'],
    [Set.prototype, 'union intersection difference isSubsetOf isSupersetOf isDisjointFrom'],
    [Promise, 'withResolvers try'],
    [AbortSignal, 'timeout any'],
    [URL, 'canParse parse'],
    [Crypto.prototype, 'randomUUID'],
    [self, 'structuredClone'],
  ]
  for (const [owner, names] of since)
    for (const name of names.split(' ')) Reflect.deleteProperty(owner, name)
}

/** Creates the browser context of an old phone, with a signed-in user. */
export async function signedIn(by = browser): Promise<BrowserContext> {
  const context = await by.newContext(phone)
  await context.addInitScript(removeNewFunctions)
  // Skip iframes, which may have no access to the storage.
  await context.addInitScript(
    () => void (self === top && localStorage.setItem('token', '"sandbox"')),
  )
  return context
}
