import { shallowReactive } from 'vue'
import { newestWins } from '@/backend/loading'
import type { Ask } from './kind'

/** The requests that definitions make while they are drawn, each once under its name. */
export function namedAnswers() {
  const answers = shallowReactive<Record<string, unknown>>({})
  const asked = new Map<string, { request: () => Promise<unknown>; first: Promise<unknown> }>()
  let lacksAnswer = false

  const ask: Ask = <Answer>(name: string, request: () => Promise<Answer>) => {
    if (!asked.has(name)) {
      const { run } = newestWins(request, answer => void (answers[name] = answer))
      // A request changes state that others show: it must not start in the middle of a drawing.
      const first = Promise.resolve()
        .then(() => run())
        .finally(() => (answers[name] ??= undefined))
      asked.set(name, { request, first })
    }
    lacksAnswer ||= !(name in answers)
    return answers[name] as Answer | undefined
  }
  return {
    ask,
    async sure<Answer>(name: string) {
      const { request, first } = asked.get(name)!
      await first
      return (answers[name] ??= await request()) as Answer
    },
    /** Draws something, and tells whether an answer to it is still on its way. */
    draw<Drawn>(work: () => Drawn) {
      lacksAnswer = false
      const drawn = work()
      return { drawn, waits: lacksAnswer }
    },
  }
}
