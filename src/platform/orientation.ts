import { isNative } from './runtime'

const { classList } = document.documentElement
/** Returns true while the app is in landscape. */
export const isLandscape = () => classList.contains('across')

/** Locks the screen orientation. Browsers don't allow that, so there CSS rotates the app (`.across` in theme.css). */
export async function lockOrientation(to: 'portrait-primary' | 'landscape-primary') {
  if (isNative) {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation')
    await ScreenOrientation.lock({ orientation: to }).catch(() => {})
  }
  classList.toggle('across', to === 'landscape-primary')
}
