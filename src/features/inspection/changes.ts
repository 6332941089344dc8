import { successToast } from '@/platform/notices'
import { event } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import { back, currentStack } from '@/screens/stack'
import { backHome } from '@/screens/tabs'

/** Emitted when the status of a record has changed, on any screen. */
export const inspectionChanged = event()

/** Returns the `onSuccess` callback of a step. It reloads all lists, and goes back by `screens`, or home if there are fewer. */
export function useStepDone(screens = 1) {
  const { isVisible } = useScreen()
  return () => {
    inspectionChanged.emit()
    void successToast('提交成功')
    if (!isVisible.value) return
    if (currentStack().ids.value.length > screens) back(screens)
    else backHome()
  }
}
