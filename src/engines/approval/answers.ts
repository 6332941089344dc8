import { shallowReactive } from 'vue'
import { answered, newestWins } from '@/backend/loading'
import type { Arrived } from '@/backend/wire'
import type { Ask } from './application'
import { complete, isWaiting, markMissing } from './waiting'

/** The requests that definitions make while they are drawn, each once: under its name, or with what it is asked with. */
export function namedAnswers() {
  const answers = shallowReactive<Record<string, unknown>>({})
  const asked = new Map<string, { request: () => Promise<unknown>; first: Promise<unknown> }>()
  /** Those that got no answer, with the way to make them again. */
  const failed = shallowReactive(new Map<string, () => Promise<unknown>>())
  const functions: unknown[] = []
  let used = new Set<string>()

  function ask(
    what: string | ((...args: unknown[]) => Promise<object | void>),
    ...args: unknown[]
  ) {
    if (typeof what === 'string') return named(what, args[0] as () => Promise<object | void>)
    // What it is asked with has not arrived: this is another request then.
    if (isWaiting() && hasGap(args)) return undefined
    if (!functions.includes(what)) functions.push(what)
    return named(`${functions.indexOf(what)} ${JSON.stringify(args)}`, () => what(...args))
  }
  function named(name: string, request: () => Promise<object | void>) {
    used.add(name)
    if (!asked.has(name)) {
      const { run, failed: hasFailed } = newestWins(
        () => complete(request),
        answer => void (answers[name] = answer),
      )
      async function load() {
        try {
          await run()
        } finally {
          answers[name] ??= undefined
          if (hasFailed.value) failed.set(name, load)
          else failed.delete(name)
        }
      }
      // A request changes state that others show: it must not start in the middle of a drawing.
      asked.set(name, { request, first: Promise.resolve().then(load) })
    }
    if (!(name in answers)) markMissing()
    return answers[name]
  }
  async function sure<Answer>(name: string) {
    const { request, first } = asked.get(name)!
    await first
    answers[name] ??= await answered(request())
    failed.delete(name)
    return answers[name] as Arrived<Answer>
  }
  return {
    ask: ask as Ask,
    failed,
    retry: () => [...failed.values()].forEach(load => void load()),
    sure,
    /** Waits for all that is asked for meanwhile, and asks again for what has not come. */
    async sureOf(read: () => unknown) {
      used = new Set()
      read()
      await Promise.all([...used].map(sure))
    },
  }
}
const isGap = (value: unknown) => value === undefined || value === null
const hasGap = (args: unknown[]) =>
  args.some(arg => isGap(arg) || (typeof arg === 'object' && Object.values(arg!).some(isGap)))
