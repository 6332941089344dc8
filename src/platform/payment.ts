/** What the payment service has prepared for one payment. */
export interface Payment {
  timeStamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

/**
 * Opens the device's payment sheet, and tells whether the user has paid. That takes the payment service's own plugin in
 * the shell.
 */
export async function pay(payment: Payment) {
  const { Capacitor, registerPlugin } = await import('@capacitor/core')
  if (!Capacitor.isPluginAvailable('PaymentSheet')) return false
  const sheet = registerPlugin<{ pay: (payment: Payment) => Promise<void> }>('PaymentSheet')
  return sheet.pay(payment).then(
    () => true,
    () => false,
  )
}
