import { isNative } from './runtime'

/**
 * Turns the screen and keeps it so. A browser doesn't let a page turn the device: there the app itself lies down
 * (`.across` in theme.css).
 */
export async function turnScreen(to: 'portrait-primary' | 'landscape-primary') {
  if (isNative) {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation')
    await ScreenOrientation.lock({ orientation: to }).catch(() => {})
  }
  document.documentElement.classList.toggle('across', to === 'landscape-primary')
}
