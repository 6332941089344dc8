import { computed, ref, shallowReactive } from 'vue'
import { ask } from '@/platform/notices'
import { accepted } from './accepted'
import { oneAtATime } from './loading'
import type { ApiResponse } from './request'
import { onSignedOut } from './user'

interface Sending {
  /** Who gets the answer. */
  take?: (answer: Promise<never>) => unknown
}
/** By the names of what they are about. */
const underWay = shallowReactive(new Map<string, Sending>())
export const isUnderWay = (name: string) => underWay.has(name)
// What has found the sign-in ended gets no answer any more.
onSignedOut(() => underWay.clear())

/**
 * What a user has sent off belongs to what it is about, such as an application, and not to the screen that has sent it:
 * who goes back and opens the same again finds it still on its way, and gets the answer there.
 */
export function sendingOf<Answer>(name: string, take: (answer: Promise<Answer>) => unknown) {
  const before = underWay.get(name)
  if (before) before.take = take
  return {
    running: computed(() => isUnderWay(name)),
    async send(request: () => Promise<Answer>) {
      if (!isUnderWay(name)) await answerTo(new Map([[name, { take }]]), request)
    },
  }
}
/** The same for several at once, as from a list. Who has opened one of them meanwhile gets the answer too. */
export const sendAbout = <Answer>(names: string[], request: () => Promise<Answer>) =>
  answerTo(new Map(names.map(name => [name, {}])), request)

async function answerTo<Answer>(sendings: Map<string, Sending>, request: () => Promise<Answer>) {
  for (const [name, sending] of sendings) underWay.set(name, sending)
  const answer = (async () => request())()
  await answer.catch(() => {})
  // After a new sign-in the same may be on its way once more, and waits for an answer of its own.
  const waiting = [...sendings].filter(([name, sending]) => underWay.get(name) === sending)
  for (const [name] of waiting) underWay.delete(name)
  await Promise.all(waiting.map(([, { take }]) => take?.(answer as Promise<never>)))
  return answer
}

/**
 * What one tap does to a record, such as withdrawing it: it goes out once, also when the record is left and opened again
 * before the answer. A refusal is told. `done` may give true to keep it closed, because the screen is about to go.
 */
export function actionOn<Args extends unknown[]>(
  name: string,
  {
    question,
    request,
    refusal,
    done,
  }: {
    question?: string | ((...args: Args) => string | undefined)
    request: (...args: Args) => Promise<ApiResponse>
    refusal?: string
    done: (...args: Args) => unknown
  },
) {
  const isOver = ref(false)
  const { running: isSending, send } = sendingOf<Args | undefined>(name, async sent => {
    const args = await sent
    if (!args) return
    isOver.value = true
    isOver.value = (await done(...args)) === true
  })
  const { run, running: isAsking } = oneAtATime(async (...args: Args) => {
    const content = typeof question === 'function' ? question(...args) : question
    if (content && !(await ask({ content }))) return
    await send(async () => ((await accepted(request(...args), refusal)) ? args : undefined))
  })
  const running = computed(() => isAsking.value || isSending.value || isOver.value)
  return { running, run: async (...args: Args) => void (running.value || (await run(...args))) }
}
