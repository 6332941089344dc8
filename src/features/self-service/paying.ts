import type { ApiResponse } from '@/backend/request'
import { isOk } from '@/backend/wire'
import { successToast, toast } from '@/platform/notices'
import { pay } from '@/platform/payment'
import type { Prepay } from './api'

/** Pays for an order that the back-end has taken. For a refused one no payment sheet opens. */
export async function payFor(answer: ApiResponse, prepay: Prepay | undefined) {
  if (!isOk(answer) || !prepay) {
    void toast(answer.msg || '下单失败，请重试', 2000)
    return false
  }
  const { timeStamp, nonceStr, packageValue, signType, paySign } = prepay
  const isPaid = await pay({ timeStamp, nonceStr, package: packageValue, signType, paySign })
  if (!isPaid) void toast('支付失败', 2000)
  return isPaid
}
/** What has been paid for takes a moment to begin. */
export function tellProgress(first: string, then: string) {
  void successToast(first, 2000)
  setTimeout(() => successToast(then, 1000), 2000)
}
