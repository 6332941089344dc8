import { shallowReactive } from 'vue'
import { newestWins } from '@/backend/loading'

/** The requests that definitions make while they are drawn, each once under its name. */
export function namedAnswers() {
  const answers = shallowReactive<Record<string, unknown>>({})
  const requests = new Map<string, () => Promise<unknown>>()
  let lacksAnswer = false

  function ask<Answer>(name: string, request: () => Promise<Answer>) {
    if (!requests.has(name)) {
      requests.set(name, request)
      const { run } = newestWins(request, answer => void (answers[name] = answer))
      // A request changes state that others show: it must not start in the middle of a drawing.
      void Promise.resolve()
        .then(() => run())
        .finally(() => (answers[name] ??= undefined))
    }
    lacksAnswer ||= !(name in answers)
    return answers[name] as Answer | undefined
  }
  return {
    ask,
    sure: async <Answer>(name: string) => (answers[name] ??= await requests.get(name)!()) as Answer,
    /** Draws something, and tells whether an answer to it is still on its way. */
    draw<Drawn>(work: () => Drawn) {
      lacksAnswer = false
      const drawn = work()
      return { drawn, waits: lacksAnswer }
    },
  }
}
