import { computed, ref, shallowReactive } from 'vue'
import { ask } from '@/platform/notices'
import { accepted } from './accepted'
import { oneAtATime } from './loading'
import type { ApiResponse } from './request'
import { onSignedOut } from './user'

interface Submission {
  /** Receives the response. */
  onResponse?: (response: Promise<never>) => unknown
}
/** The submissions in flight, by the name of their subject. */
const inFlight = shallowReactive(new Map<string, Submission>())
/** Returns true while a submission for this subject is in flight. */
export const isInFlight = (name: string) => inFlight.has(name)
// Requests that find the session expired never settle.
onSignedOut(() => inFlight.clear())

/**
 * Tracks a submission by its subject, such as an application, and not by the screen that sent it. When the user leaves
 * and opens the same subject again, the new screen still sees it as `running`, and its `onResponse` receives the
 * response.
 */
export function trackSubmission<Result>(
  name: string,
  onResponse: (response: Promise<Result>) => unknown,
) {
  const previous = inFlight.get(name)
  if (previous) previous.onResponse = onResponse
  return {
    running: computed(() => isInFlight(name)),
    async send(request: () => Promise<Result>) {
      if (!isInFlight(name)) await submit(new Map([[name, { onResponse }]]), request)
    },
  }
}
/** Submits for several subjects at once, as from a list. A screen that shows one of them gets the response too. */
export const submitForAll = <Result>(names: string[], request: () => Promise<Result>) =>
  submit(new Map(names.map(name => [name, {}])), request)

async function submit<Result>(
  submissions: Map<string, Submission>,
  request: () => Promise<Result>,
) {
  for (const [name, submission] of submissions) inFlight.set(name, submission)
  const response = (async () => request())()
  await response.catch(() => {})
  // After a new sign-in the same name may belong to another submission, which waits for its own response.
  const current = [...submissions].filter(([name, submission]) => inFlight.get(name) === submission)
  for (const [name] of current) inFlight.delete(name)
  await Promise.all(current.map(([, { onResponse }]) => onResponse?.(response as Promise<never>)))
  return response
}

/**
 * Creates an action on a record, such as withdrawing it: asks the `question`, sends the request, and tells the user
 * when it is refused. It is sent only once, even if the record is closed and opened again before the response.
 * `onSuccess` may return true to keep the action disabled while the screen closes.
 */
export function createAction<Args extends unknown[]>(
  name: string,
  {
    question,
    request,
    refusal,
    onSuccess,
  }: {
    question?: string | ((...args: Args) => string | undefined)
    request: (...args: Args) => Promise<ApiResponse>
    refusal?: string
    onSuccess: (...args: Args) => unknown
  },
) {
  const isDone = ref(false)
  const { running: isSending, send } = trackSubmission<Args | undefined>(name, async request => {
    const args = await request
    if (!args) return
    isDone.value = true
    isDone.value = (await onSuccess(...args)) === true
  })
  const { run, running: isAsking } = oneAtATime(async (...args: Args) => {
    const content = typeof question === 'function' ? question(...args) : question
    if (content && !(await ask({ content }))) return
    await send(async () => ((await accepted(request(...args), refusal)) ? args : undefined))
  })
  const running = computed(() => isAsking.value || isSending.value || isDone.value)
  return {
    running,
    run: async (...args: Args) => {
      if (!running.value) await run(...args)
    },
  }
}
