import { computed, shallowReactive } from 'vue'

type Take = (answer: Promise<never>) => unknown
/** Who gets the answer, by the name of what it is about. */
const underWay = shallowReactive(new Map<string, Take | undefined>())
export const isUnderWay = (name: string) => underWay.has(name)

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
