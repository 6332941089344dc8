import { isNative, runtime } from './runtime'
import { storage } from './storage'

/**
 * Returns true until the user has accepted the privacy policy. The native shell requires it on every system, as the app
 * stores demand; in a browser only iOS does.
 */
export const needsConsent = () =>
  (isNative || runtime.platform === 'ios') && !(Number(storage.get('privacyAggre')) > 0)
