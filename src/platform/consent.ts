import { isNative, runtime } from './runtime'
import { storage } from './storage'

/** The native shell asks on every system, as the shops for apps want it; in the browser only iPhones do. */
export const lacksConsent = () =>
  (isNative || runtime.platform === 'ios') && !(Number(storage.get('privacyAggre')) > 0)
