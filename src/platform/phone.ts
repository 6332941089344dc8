import { isNative } from './runtime'

/** Opens the phone's dialer with a number filled in. */
export const callPhone = (number: string | number) =>
  void location.assign(`tel:${String(number).replace(/[^\d+*#]/g, '')}`)

export type BiometricMode = 'facial' | 'fingerPrint'

/** Returns the biometric methods that the device offers; none in a browser. */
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
