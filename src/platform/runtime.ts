import { appPackageName, versionInfo } from '@/settings'

const agent = navigator.userAgent
const { Capacitor: shell } = globalThis as { Capacitor?: { isNativePlatform: () => boolean } }

/** True in the native shell. What needs its plugins imports them only then. */
export const isNative = Boolean(shell?.isNativePlatform())

function platform(): 'ios' | 'android' | 'web' {
  if (/iPhone|iPad|iPod/.test(agent)) return 'ios'
  return /Android/.test(agent) ? 'android' : 'web'
}

/** The shell that the app runs in. Here it is the browser; `native.ts` puts the phone's own functions in their place. */
export const runtime = {
  platform: platform(),
  appid: appPackageName,
  /** That of the shell. The app's own version stands in `versionInfo`. */
  version: versionInfo.version,
  restart() {
    history.replaceState(null, '', location.pathname)
    location.reload()
  },
  quit: () => window.close(),
  /**
   * `run` gives false when the key should leave the app. The browser's back button needs none of this: it moves in
   * the history, and the screens follow.
   */
  onBackKey(_run: () => boolean) {},
}
