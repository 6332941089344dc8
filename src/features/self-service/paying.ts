import { computed, ref } from 'vue'
import { oneAtATime } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { sendingOf } from '@/backend/underWay'
import { isOk } from '@/backend/wire'
import { successToast, toast } from '@/platform/notices'
import { pay } from '@/platform/payment'
import { useScreen } from '@/screens/hooks'
import type { Prepay } from './api'

/**
 * Orders something and pays for it. The order belongs to what it is about: who goes back and opens the same again finds it
 * still on its way, and pays there. For a refused one no payment sheet opens.
 */
export function usePayment(
  about: string,
  order: () => Promise<ApiResponse<Prepay | undefined>>,
  paid: () => unknown,
) {
  const { shown } = useScreen()
  async function payFor({ code, msg, data }: ApiResponse<Prepay | undefined>) {
    // A payment sheet has no business on another page.
    if (!shown.value) return false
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
  /** It stays so after a success: a late tap must not pay again. */
  const isPaying = ref(false)
  const { running: isOrdering, send } = sendingOf<ApiResponse<Prepay | undefined>>(
    about,
    async answer => {
      let isPaid = false
      isPaying.value = true
      try {
        isPaid = await payFor(await answer)
      } finally {
        isPaying.value = isPaid
      }
    },
  )
  const { run } = oneAtATime(async () => void (await send(order)))
  const running = computed(() => isOrdering.value || isPaying.value)
  return { running, pay: async () => void (running.value || (await run())) }
}
/** What has been paid for takes a moment to begin. */
export function tellProgress(first: string, then: string) {
  void successToast(first, 2000)
  setTimeout(() => successToast(then, 1000), 2000)
}
