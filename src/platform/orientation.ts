import { isNative } from './runtime'

const { classList } = document.documentElement
/** Whether the app lies on its side, whoever has turned it. */
export const isAcross = () => classList.contains('across')

/**
 * Turns the screen and keeps it so. A browser doesn't let a page turn the device: there the app itself lies down
 * (`.across` in theme.css).
 */
export async function turnScreen(to: 'portrait-primary' | 'landscape-primary') {
  if (isNative) {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation')
    await ScreenOrientation.lock({ orientation: to }).catch(() => {})
  }
  classList.toggle('across', to === 'landscape-primary')
}
