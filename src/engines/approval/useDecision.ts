import { computed, reactive, ref, toRef, watch, type Ref } from 'vue'
import { trackSubmission } from '@/backend/inFlight'
import { expectJson, takeLatest, oneAtATime } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { isOk, textOf, type ApiRecord } from '@/backend/response'
import { placeholderIds, useInputDraft } from '@/engines/form/drafts'
import { ask, successToast, toast } from '@/platform/notices'
import { event } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import { applicationKey, type Application, type DecisionForm, type Decision } from './application'
import { defaults, type ApprovalKind } from './kind'

/** Emitted with the key of the application when a decision was accepted. The user may be back in the list by then. */
export const decided = event<string | void>()

/** The state behind the decision bar of an open application. */
export function useDecision(
  kind: ApprovalKind,
  application: Application,
  arrived: (read: () => unknown) => Promise<void>,
): DecisionForm {
  const { screen, leaveAfter } = useScreen()
  const name = applicationKey(screen.path, application.row)
  // Saved on the device until the decision is accepted, so that neither a refusal nor a restart loses the comment.
  const draft = useInputDraft({ comment: '', signature: '' }, name)
  const { entered, fill, inputDraft } = useEnteredValues(kind, application, `${name} entered`)
  const {
    signature,
    sign,
    loadIfMissing,
    failed: signatureFailed,
  } = useSignature(kind.sign, toRef(draft.record, 'signature'))

  /** Loads what `requiredData` reads. Requests that have failed are sent again. */
  const { run: loadRequiredData, failed: requiredDataFailed } = takeLatest(
    () => arrived(() => kind.requiredData?.(application)),
    () => {},
  )
  const { run, running: isAsking } = oneAtATime(async (agree: boolean, extraValues?: ApiRecord) => {
    if (!agree && !kind.skipConfirmation && !(await confirmRefusal())) return
    await Promise.all([loadRequiredData(), agree && loadIfMissing()])
    if (requiredDataFailed.value) return void toast('申请内容没有加载成功，请稍后重试')
    const decision = {
      agree,
      comment: draft.record.comment,
      signature: kind.sign && signature.value,
      entered: { ...entered.value, ...extraValues },
    }
    // Few kinds require a signature for a rejection. The others needn't wait for it.
    if (!agree && findFailedCheck(decision)?.[2] === 'signature') {
      await loadIfMissing()
      decision.signature = signature.value
    }
    if (placeholderIds(decision.entered).length) return void toast('有附件没有传完，请稍候或移除')
    const [, message, field] = findFailedCheck(decision) ?? []
    if (message) {
      errors.clear()
      if (field) errors.set(field, '')
      // Without `save` a new signature would be loaded from the server too, so don't ask for one.
      const isUnknown = field === 'signature' && signatureFailed.value && !kind.sign?.save
      return void toast(isUnknown ? '签名没有加载成功，请稍后重试' : message)
    }
    await send(() => expectJson(kind.decide(decision, application)))
  })
  /** True from the response until the screen closes. */
  const isClosing = ref(false)
  const { running: isSending, send } = trackSubmission<ApiResponse | undefined>(
    name,
    async pending => {
      const response = await pending
      if (!response) return
      const accepted = isOk(response)
      if (accepted) {
        draft.discard()
        inputDraft.discard()
        decided.emit(name)
        void successToast(kind.successText ?? (response.msg || '操作成功'))
      } else void toast(response.msg || '操作失败')
      const delay = (kind.closeDelay ?? defaults.closeDelay)(accepted)
      isClosing.value = accepted || delay !== undefined
      if (delay !== undefined) leaveAfter(delay)
    },
  )
  const sending = computed(() => isSending.value || isClosing.value)
  const running = computed(() => isAsking.value || sending.value)

  const findFailedCheck = (decision: Decision) =>
    kind.checks(decision, application).find(([isInvalid]) => isInvalid)
  const errors = reactive(new Map<string, string>())
  watch([draft.record, signature, inputDraft.record], () => errors.clear())

  return reactive({
    comment: toRef(draft.record, 'comment'),
    entered,
    fill,
    signature,
    running,
    sending,
    decide: async (agree: boolean, extraValues?: ApiRecord) => {
      if (!running.value) await run(agree, extraValues)
    },
    sign,
    errors,
  })
}

const confirmRefusal = () => ask({ content: '你将拒绝此次申请，您确定要这样操作吗？' })

/** Holds what the approver fills in besides the comment. */
function useEnteredValues(kind: ApprovalKind, application: Application, address: string) {
  const initialValues = () => ({ ...kind.initialValues?.() }) as ApiRecord
  const inputDraft = useInputDraft(initialValues(), address)
  /** What users who can't decide see: the values of the application, not their own draft from an earlier day. */
  const readOnlyValues = reactive(initialValues())
  return {
    inputDraft,
    entered: computed(() => (kind.canDecide(application) ? inputDraft.record : readOnlyValues)),
    fill(values: ApiRecord) {
      const present = Object.fromEntries(
        Object.entries(values).filter(([, value]) => value !== null && value !== undefined),
      )
      inputDraft.fill(present)
      Object.assign(readOnlyValues, present)
    },
  }
}

/** Holds the approver's signature: the one that the server stores for the user, or else that of the draft. */
function useSignature(options: ApprovalKind['sign'], drafted: Ref<string>) {
  const { loadStored, save } = options ?? {}
  const signature = loadStored ? ref('') : drafted
  const {
    run: load,
    cancel: cancelLoading,
    failed,
  } = takeLatest(
    async () => ({ picture: await loadStored?.() }),
    ({ picture }) => {
      signature.value = textOf(picture)
    },
  )
  if (loadStored) void load()
  const { run: store } = takeLatest(
    async (path: string) => save?.(path),
    () => {},
  )
  return {
    signature,
    failed,
    /** Loads the stored signature again, if it hasn't arrived yet. */
    async loadIfMissing() {
      if (loadStored && !signature.value) await load()
    },
    sign({ url = '' }: { url?: string }) {
      if (loadStored && !save) return void load()
      cancelLoading()
      signature.value = url
      if (url) void store(url)
    },
  }
}
