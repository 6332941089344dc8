import { isNative } from './runtime'

/** Opens the phone's keypad with a number in it. */
export const callPhone = (number: string | number) =>
  void location.assign(`tel:${String(number).replace(/[^\d+*#]/g, '')}`)

export type BiometricMode = 'facial' | 'fingerPrint'

/** How the phone can recognise its owner. */
export async function biometricModes(): Promise<BiometricMode[]> {
  if (!isNative) return []
  const { BiometricAuth, BiometryType } = await import('@aparajita/capacitor-biometric-auth')
  const names: Partial<Record<number, BiometricMode>> = {
    [BiometryType.faceId]: 'facial',
    [BiometryType.faceAuthentication]: 'facial',
    [BiometryType.touchId]: 'fingerPrint',
    [BiometryType.fingerprintAuthentication]: 'fingerPrint',
  }
  const { biometryTypes } = await BiometricAuth.checkBiometry()
  return biometryTypes.flatMap(type => names[type] ?? [])
}
