import { onUnmounted } from 'vue'
import { turnScreen } from '@/platform/orientation'
import { barButton, onHide, onShow } from '@/screens/hooks'

/** A wide table is read better on its side. The button in the title bar turns the screen; whoever leaves finds it upright. */
export function useTurning() {
  let isUpright = true
  function turn(upright: boolean) {
    isUpright = upright
    void turnScreen(upright ? 'portrait-primary' : 'landscape-primary')
  }
  onShow(() => turn(true))
  onHide(() => turn(true))
  barButton({ text: '旋转', icon: 'turn', tap: () => turn(!isUpright) })
  onUnmounted(() => turn(true))
}
