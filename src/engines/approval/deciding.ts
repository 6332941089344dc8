import { computed, reactive, ref, shallowRef, toRef, watch } from 'vue'
import { answered, newestWins, oneAtATime } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { sendingOf } from '@/backend/underWay'
import { isOk, textOf, type Wire } from '@/backend/wire'
import { keptIn, useWords } from '@/engines/form/drafts'
import { ask, successToast, toast } from '@/platform/notices'
import { event } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import { nameOfApplication, type Application, type Deciding, type Decision } from './application'
import { defaults, type ApprovalKind } from './kind'

/** An application was decided, by its name: the user may have gone back to the list before the answer came. */
export const decided = event<string | void>()

export function useDeciding(
  kind: ApprovalKind,
  application: Application,
  arrived: (read: () => unknown) => Promise<void>,
): Deciding {
  const { screen, leaveAfter } = useScreen()
  const name = nameOfApplication(screen.path, application.row)
  // Kept on the device until the decision is accepted: a refusal, a file or a dead battery must not cost the words.
  const draft = useWords({ comment: '', signature: '' }, name)
  const blank = () => ({ ...kind.blank?.() }) as Wire
  const filledIn = useWords(blank(), `${name} entered`)
  /** Whoever only reads must see the figures of the application, not their own of another day. */
  const read = reactive(blank())
  const entered = computed(() => (kind.canDecide(application) ? filledIn.record : read))
  function fill(values: Wire) {
    const known = Object.fromEntries(
      Object.entries(values).filter(([, value]) => value !== null && value !== undefined),
    )
    filledIn.fill(known)
    Object.assign(read, known)
  }
  // One that the server keeps for each user comes from there.
  const signature = kind.sign?.stored ? ref('') : toRef(draft.record, 'signature')
  const { run: fetchSignature, drop: dropFetched } = newestWins(
    async () => ({ picture: await kind.sign?.stored?.() }),
    ({ picture }) => void (signature.value = textOf(picture)),
  )
  if (kind.sign?.stored) void fetchSignature()
  const { run: keepSignature } = newestWins(
    async (path: string) => kind.sign?.keep?.(path),
    () => {},
  )
  function sign({ url = '' }: { url?: string }) {
    if (kind.sign?.stored && !kind.sign.keep) return void fetchSignature()
    dropFetched()
    signature.value = url
    if (url) void keepSignature(url)
  }

  /** Asks again for what has not come. */
  const { run: fetchNeeds, failed: lacksNeeds } = newestWins(
    () => arrived(() => kind.needs?.(application)),
    () => {},
  )
  const faultOf = (decision: Decision) =>
    kind.checks(decision, application).find(([isFault]) => isFault)?.[1]
  /** The attempt that a check has stopped, until something is entered. */
  const failed = shallowRef<{ decision: Decision; text: string }>()
  watch([draft.record, signature, filledIn.record], () => (failed.value = undefined))
  /** Between the answer and the moment when the screen goes. */
  const isOver = ref(false)
  const { running: isSending, send } = sendingOf<ApiResponse | undefined>(name, async answer => {
    const given = await answer
    if (!given) return
    const accepted = isOk(given)
    if (accepted) {
      draft.drop()
      filledIn.drop()
      decided.tell(name)
      void successToast(kind.done ?? (given.msg || '操作成功'))
    } else void toast(given.msg || '操作失败')
    const wait = (kind.leave ?? defaults.leave)(accepted)
    isOver.value = accepted || wait !== undefined
    if (wait !== undefined) leaveAfter(wait)
  })
  const { run, running: isAsking } = oneAtATime(async (agree: boolean, more?: Wire) => {
    if (
      !agree &&
      !kind.refusesAtOnce &&
      !(await ask({ content: '你将拒绝此次申请，您确定要这样操作吗？' }))
    )
      return
    // The signature that the server keeps may still be on its way.
    const lacksStored = agree && kind.sign?.stored && !signature.value
    await Promise.all([fetchNeeds(), lacksStored && fetchSignature()])
    if (lacksNeeds.value) return void toast('申请内容没有加载成功，请稍后重试')
    const decision = {
      agree,
      comment: draft.record.comment,
      signature: kind.sign && signature.value,
      entered: { ...entered.value, ...more },
    }
    if (keptIn(decision.entered).length) return void toast('有附件没有传完，请稍候或移除')
    const text = faultOf(decision)
    if (text) {
      failed.value = { decision, text }
      return void toast(text)
    }
    await send(() => answered(kind.decide(decision, application)))
  })
  const running = computed(() => isAsking.value || isSending.value || isOver.value)
  return reactive({
    comment: toRef(draft.record, 'comment'),
    entered,
    fill,
    signature,
    running,
    decide: async (agree: boolean, more?: Wire) => {
      if (!running.value) await run(agree, more)
    },
    sign,
    lacks(filled: Partial<Decision>) {
      const { decision, text } = failed.value ?? {}
      return decision !== undefined && faultOf({ ...decision, ...filled }) !== text
    },
  })
}
