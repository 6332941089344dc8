import { appPackageName, versionInfo } from '@/settings'

const userAgent = navigator.userAgent
const { Capacitor: shell } = globalThis as { Capacitor?: { isNativePlatform: () => boolean } }

/** True in the native shell. Its plugins are imported dynamically, to keep them out of the web app. */
export const isNative = Boolean(shell?.isNativePlatform())

function platform(): 'ios' | 'android' | 'web' {
  if (/iPhone|iPad|iPod/.test(userAgent)) return 'ios'
  return /Android/.test(userAgent) ? 'android' : 'web'
}

/** The environment that the app runs in. These are the browser's functions; `native.ts` replaces them. */
export const runtime = {
  platform: platform(),
  appid: appPackageName,
  /** The version of the native shell. That of the app itself is in `versionInfo`. */
  version: versionInfo.version,
  restart() {
    history.replaceState(null, '', location.pathname)
    location.reload()
  },
  quit: () => window.close(),
  /**
   * Registers a handler for Android's back key, which returns false to leave the app. In a browser the back button
   * changes the history instead, and the screens follow that.
   */
  onBackKey(_run: () => boolean) {},
}
