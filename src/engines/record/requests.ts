import { shallowReactive } from 'vue'
import { expectJson, takeLatest, throwIfRefused } from '@/backend/loading'
import type { Unchecked } from '@/backend/response'
import { startRequest, hasPendingMark, markPending } from './pendingMark'

/**
 * Requests data for a definition: `load(getSteps, { id: row.uuid })?.data`. Returns the response, or undefined until it
 * has arrived. The definition is evaluated again then; the request is sent only once for the same arguments.
 *
 * Nothing is sent while an argument from a pending response is missing. A converted argument never is, so guard the
 * request: `form.id && load(getSteps, textOf(form.id))`.
 */
export type LoadData = <Args extends unknown[], Result extends object | void>(
  request: (...args: Args) => Promise<Result>,
  ...args: Args
) => Unchecked<Result> | undefined

type Request = (...args: unknown[]) => Promise<object | void>

/** Sends and caches the requests that a definition makes while it is rendered. */
export function useRequests() {
  const answers = shallowReactive<Record<string, unknown>>({})
  /** The requests by function and arguments. `first` resolves when the first attempt has ended. */
  const requestsByKey = new Map<
    string,
    { request: () => Promise<object | void>; send: () => Promise<void>; first: Promise<void> }
  >()
  /** The failed requests, with a function that repeats them. */
  const failed = shallowReactive(new Map<string, () => Promise<void>>())
  /** Gives each request function a number for its key. */
  const functions: unknown[] = []
  /** The keys of the requests since `waitFor` was called. */
  let usedKeys = new Set<string>()

  function load(request: Request, ...args: unknown[]) {
    // An argument comes from a pending response.
    if (hasPendingMark() && hasMissing(args)) return undefined
    if (!functions.includes(request)) functions.push(request)
    const key = `${functions.indexOf(request)} ${JSON.stringify(args)}`
    usedKeys.add(key)
    if (!requestsByKey.has(key)) start(key, () => request(...args))
    if (!(key in answers)) markPending()
    return answers[key]
  }
  function start(key: string, request: () => Promise<object | void>) {
    const { run, failed: hasFailed } = takeLatest(
      () => startRequest(request),
      response => {
        answers[key] = response
      },
    )
    async function send() {
      try {
        await run()
      } finally {
        answers[key] ??= undefined
        if (hasFailed.value) failed.set(key, send)
        else failed.delete(key)
      }
    }
    // Requests change reactive state, so they must not start during rendering.
    requestsByKey.set(key, { request, send, first: Promise.resolve().then(send) })
  }
  async function waitForResponse(key: string) {
    const { request, first } = requestsByKey.get(key)!
    await first
    answers[key] ??= throwIfRefused(await expectJson(request()))
    failed.delete(key)
  }
  return {
    load: load as LoadData,
    failed,
    retry: () => [...failed.values()].forEach(send => void send()),
    /** Repeats all requests. The previous responses stay until the new ones have arrived. */
    refresh: () => requestsByKey.forEach(({ send }) => void send()),
    /** Waits for the responses that `read` uses, and repeats the requests that have failed. */
    async waitFor(read: () => unknown) {
      usedKeys = new Set()
      read()
      await Promise.all([...usedKeys].map(waitForResponse))
    },
  }
}
const isMissing = (value: unknown) => value === undefined || value === null
const hasMissing = (args: unknown[]) =>
  args.some(
    arg => isMissing(arg) || (typeof arg === 'object' && Object.values(arg!).some(isMissing)),
  )
