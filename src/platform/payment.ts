/** The signed parameters of a payment, prepared by the payment service. */
export interface Payment {
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

/** Opens the system's payment sheet and returns whether the user has paid. Requires the PaymentSheet plugin. */
export async function pay(payment: Payment) {
  const { Capacitor, registerPlugin } = await import('@capacitor/core')
  if (!Capacitor.isPluginAvailable('PaymentSheet')) return false
  const sheet = registerPlugin<{ pay: (payment: Payment) => Promise<void> }>('PaymentSheet')
  return sheet.pay(payment).then(
    () => true,
    () => false,
  )
}
