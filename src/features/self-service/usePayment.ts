import { computed, ref } from 'vue'
import { trackSubmission } from '@/backend/inFlight'
import { oneAtATime } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { isOk } from '@/backend/response'
import { successToast, toast } from '@/platform/notices'
import { pay } from '@/platform/payment'
import { useScreen } from '@/screens/hooks'
import type { Prepay } from './api'

/**
 * Places an order and, if it is accepted, opens the payment sheet. `about` identifies the order while it is in flight:
 * a user who closes the page and opens the same item again can't order twice, and pays there.
 */
export function usePayment(
  about: string,
  order: () => Promise<ApiResponse<Prepay | undefined>>,
  paid: () => unknown,
) {
  const { isVisible } = useScreen()
  async function payFor({ code, msg, data }: ApiResponse<Prepay | undefined>) {
    // Don't open the payment sheet on another page.
    if (!isVisible.value) return false
    if (!isOk({ code }) || !data) {
      void toast(msg || '下单失败，请重试', 2000)
      return false
    }
    const { timeStamp, nonceStr, packageValue, signType, paySign } = data
    const isPaid = await pay({ timeStamp, nonceStr, package: packageValue, signType, paySign })
    if (isPaid) paid()
    else void toast('支付失败', 2000)
    return isPaid
  }
  /** Stays true after a successful payment, so that a late tap doesn't pay again. */
  const isPaying = ref(false)
  const { running: isOrdering, send } = trackSubmission<ApiResponse<Prepay | undefined>>(
    about,
    async response => {
      let isPaid = false
      isPaying.value = true
      try {
        isPaid = await payFor(await response)
      } finally {
        isPaying.value = isPaid
      }
    },
  )
  const { run } = oneAtATime(async () => {
    await send(order)
  })
  const running = computed(() => isOrdering.value || isPaying.value)
  return {
    running,
    pay: async () => {
      if (!running.value) await run()
    },
  }
}
/** Shows two messages in turn, as a paid service takes a moment to start. */
export function showProgress(first: string, then: string) {
  void successToast(first, 2000)
  setTimeout(() => successToast(then, 1000), 2000)
}
