import { shallowReactive } from 'vue'
import { answered, newestWins, notRefused } from '@/backend/loading'
import type { Arrived } from '@/backend/wire'
import { complete, isWaiting, markMissing } from './waiting'

/**
 * Asks once for each set of arguments: `ask(getSteps, { id: row.uuid })`. Gives the answer when it is there, undefined
 * until then. As long as an argument has not arrived, nothing is sent.
 */
export type Ask = <Args extends unknown[], Answer extends object | void>(
  request: (...args: Args) => Promise<Answer>,
  ...args: Args
) => Arrived<Answer> | undefined

type Request = (...args: unknown[]) => Promise<object | void>

/** The requests that definitions make while they are drawn, each once for what it is asked with. */
export function namedAnswers() {
  const answers = shallowReactive<Record<string, unknown>>({})
  const asked = new Map<
    string,
    { request: () => Promise<object | void>; load: () => Promise<void>; first: Promise<void> }
  >()
  /** Those that got no answer, with the way to make them again. */
  const failed = shallowReactive(new Map<string, () => Promise<void>>())
  const requests: unknown[] = []
  let used = new Set<string>()

  function ask(request: Request, ...args: unknown[]) {
    // What it is asked with has not arrived: this is another request then.
    if (isWaiting() && hasGap(args)) return undefined
    if (!requests.includes(request)) requests.push(request)
    const name = `${requests.indexOf(request)} ${JSON.stringify(args)}`
    used.add(name)
    if (!asked.has(name)) start(name, () => request(...args))
    if (!(name in answers)) markMissing()
    return answers[name]
  }
  function start(name: string, request: () => Promise<object | void>) {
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
    asked.set(name, { request, load, first: Promise.resolve().then(load) })
  }
  async function arrival(name: string) {
    const { request, first } = asked.get(name)!
    await first
    answers[name] ??= notRefused(await answered(request()))
    failed.delete(name)
  }
  return {
    ask: ask as Ask,
    failed,
    retry: () => [...failed.values()].forEach(load => void load()),
    /** Asks for everything again. What is there stays until the new answers come. */
    refresh: () => asked.forEach(({ load }) => void load()),
    /** Waits for all that is read, and asks again for what has not come. */
    async arrived(read: () => unknown) {
      used = new Set()
      read()
      await Promise.all([...used].map(arrival))
    },
  }
}
const isGap = (value: unknown) => value === undefined || value === null
const hasGap = (args: unknown[]) =>
  args.some(arg => isGap(arg) || (typeof arg === 'object' && Object.values(arg!).some(isGap)))
