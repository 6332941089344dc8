import { computed, ref, shallowReactive } from 'vue'
import { ask } from '@/platform/notices'
import { accepted } from './accepted'
import { oneAtATime } from './loading'
import type { ApiResponse } from './request'
import { onSignedOut } from './user'

type Take = (answer: Promise<never>) => unknown
/** Who gets the answer, by the name of what it is about. */
const underWay = shallowReactive(new Map<string, Take | undefined>())
export const isUnderWay = (name: string) => underWay.has(name)
// What has found the sign-in ended gets no answer any more.
onSignedOut(() => underWay.clear())

/**
 * What a user has sent off belongs to what it is about, such as an application, and not to the screen that has sent it:
 * who goes back and opens the same again finds it still on its way, and gets the answer there.
 */
export function sendingOf<Answer>(name: string, take: (answer: Promise<Answer>) => unknown) {
  if (isUnderWay(name)) underWay.set(name, take)
  return {
    running: computed(() => isUnderWay(name)),
    async send(request: () => Promise<Answer>) {
      if (isUnderWay(name)) return
      underWay.set(name, take)
      await answerTo([name], request)
    },
  }
}
/** The same for several at once, as from a list. Who has opened one of them meanwhile gets the answer too. */
export async function sendAbout<Answer>(names: string[], request: () => Promise<Answer>) {
  for (const name of names) underWay.set(name, undefined)
  return answerTo(names, request)
}
async function answerTo<Answer>(names: string[], request: () => Promise<Answer>) {
  const answer = (async () => request())()
  await answer.catch(() => {})
  const takers = names.map(name => underWay.get(name))
  for (const name of names) underWay.delete(name)
  await Promise.all(takers.map(take => take?.(answer as Promise<never>)))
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
