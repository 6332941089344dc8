import { computed, onUnmounted, ref } from 'vue'
import { isInFlight, trackSubmission } from '@/backend/inFlight'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk } from '@/backend/response'
import { onSignedOut } from '@/backend/user'
import { toast } from '@/platform/notices'
import type { useDraft } from './drafts'
import type { Form } from './form'

/** Sends a form and handles the response, even if the form was closed and opened again before it arrived. */
export function useSubmission(
  address: string,
  record: object,
  form: Form<Record<string, unknown>>,
  draft: Pick<ReturnType<typeof useDraft>, 'markAsSent' | 'settle'>,
) {
  const hasNoResponse = ref(false)
  /** The record that was last sent, as JSON. */
  let sentContent = ''
  /** The record that was last accepted, as JSON. */
  const acceptedContent = ref<string>()
  /** True from sending until the response has been handled. At a sign-out `isSending` is already false. */
  let isPending = isInFlight(address)
  function markAsSent() {
    isPending = true
    sentContent = JSON.stringify(record)
    draft.markAsSent()
  }
  const { running: isSending, send } = trackSubmission<ApiResponse | void>(
    address,
    async pendingResponse => {
      if (isJoined.value) markAsSent()
      isJoined.value = false
      try {
        const response = await pendingResponse
        // When a back-end is down, the gateway responds with an empty page or one of its own, which has no code.
        if (response !== undefined && response.code === undefined)
          throw new RequestFailure('error page')
        const isRefused = response !== undefined && !isOk(response)
        draft.settle(!isRefused)
        if (isRefused) return void (form.onRefused ?? showRefusal)(response)
        acceptedContent.value = sentContent
        if (response) void form.onSuccess?.(response)
      } catch (failure) {
        hasNoResponse.value = failure instanceof RequestFailure
        throw failure
      } finally {
        isPending = false
      }
    },
  )
  const isJoined = ref(isSending.value)
  // A request that finds the session expired stays pending, and was not accepted.
  onUnmounted(onSignedOut(() => isPending && draft.settle(false)))
  return {
    isSending,
    /** True if the form was reopened while its submission was in flight, until the response arrives. */
    isJoined,
    /** True if the last submission got no response. */
    hasNoResponse,
    /** True if the record was accepted. With `staysOpen`, a change makes it false again. */
    isClosed: computed(
      () =>
        acceptedContent.value !== undefined &&
        (!form.staysOpen || acceptedContent.value === JSON.stringify(record)),
    ),
    send: (agreed: boolean) =>
      send(() => {
        markAsSent()
        return form.send(agreed)
      }),
  }
}
const showRefusal = ({ msg }: ApiResponse) => toast(msg || '提交失败，请重试')
