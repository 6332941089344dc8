import { shallowReactive } from 'vue'
import { answered, newestWins } from '@/backend/loading'
import type { Ask } from './kind'

/** The requests that definitions make while they are drawn, each once under its name. */
export function namedAnswers() {
  const answers = shallowReactive<Record<string, unknown>>({})
  const asked = new Map<string, { request: () => Promise<unknown>; first: Promise<unknown> }>()
  /** Those that got no answer, with the way to make them again. */
  const failed = shallowReactive(new Map<string, () => Promise<unknown>>())
  let lacksAnswer = false

  const ask: Ask = <Answer extends object | void>(name: string, request: () => Promise<Answer>) => {
    if (!asked.has(name)) {
      const { run, failed: hasFailed } = newestWins(request, answer => void (answers[name] = answer))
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
    lacksAnswer ||= !(name in answers)
    return answers[name] as Answer | undefined
  }
  return {
    ask,
    failed,
    retry: () => [...failed.values()].forEach(load => void load()),
    async sure<Answer>(name: string) {
      const { request, first } = asked.get(name)!
      await first
      return (answers[name] ??= await answered(request())) as Answer
    },
    /** Draws something, and tells whether an answer to it is still on its way. */
    draw<Drawn>(work: () => Drawn) {
      lacksAnswer = false
      const drawn = work()
      return { drawn, waits: lacksAnswer }
    },
  }
}
