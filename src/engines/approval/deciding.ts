import { reactive, ref, toRef } from 'vue'
import { answered, newestWins, oneAtATime } from '@/backend/loading'
import { isOk, textOf, type Wire } from '@/backend/wire'
import { keepDraft } from '@/engines/form/drafts'
import { ask, successToast, toast } from '@/platform/notices'
import { emit } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import type { Application, Deciding } from './application'
import type { ApprovalKind } from './kind'

/** Tells the lists that an application was decided: the user may have gone back to one before the answer came. */
export const decided = 'approvalDecided'

export function useDeciding(
  kind: ApprovalKind,
  application: Application,
  arrived: (read: () => unknown) => Promise<void>,
): Deciding {
  const { screen, leaveAfter } = useScreen()
  // Kept on the device until the decision is accepted: a refusal, a file or a dead battery must not cost the words. Where
  // rows have no id, all that was handed over tells them apart, so that no words turn up under another application.
  const draft = keepDraft(
    { comment: '' },
    `${screen.path}#${textOf(application.row.id) || (application.query.record ?? '')}`,
  )
  const signature = ref('')
  const { run: fetchSignature } = newestWins(
    async () => ({ picture: await kind.sign?.stored?.() }),
    ({ picture }) => void (signature.value = textOf(picture)),
  )
  if (kind.sign?.stored) void fetchSignature()

  async function send(agree: boolean, extra?: Wire) {
    if (kind.needs) await arrived(() => kind.needs!(application))
    const decision = {
      agree,
      comment: draft.record.comment,
      signature: kind.sign && signature.value,
      extra: { ...application.extra, ...extra },
    }
    const checks = kind.checks?.(decision, application) ?? [
      [!decision.comment.trim(), '请输入批示内容！'],
    ]
    const fault = checks.find(([isFault]) => isFault)
    if (fault) return void toast(fault[1])
    return answered(kind.decide(decision, application))
  }
  const { run: decide, running } = oneAtATime(async (agree: boolean, extra?: Wire) => {
    if (
      !agree &&
      !kind.refusesAtOnce &&
      !(await ask({ content: '你将拒绝此次申请，您确定要这样操作吗？' }))
    )
      return
    const answer = await send(agree, extra)
    if (!answer) return
    const accepted = isOk(answer)
    if (accepted) {
      draft.drop()
      emit(decided)
      void successToast(kind.done ?? (answer.msg || '操作成功'))
    } else void toast(answer.msg || '操作失败')
    const wait = kind.leave ? kind.leave(accepted) : 1000
    if (wait === undefined) return accepted
    leaveAfter(wait)
    // Who has opened a file in the meantime comes back to a screen that he can use.
    if (!accepted) await new Promise(resolve => setTimeout(resolve, wait))
    return accepted
  })
  return reactive({
    comment: toRef(draft.record, 'comment'),
    signature,
    running,
    decide,
    sign: (stored: { url?: string }) => {
      if (kind.sign?.stored) void fetchSignature()
      else signature.value = stored.url ?? ''
    },
  })
}
