import { event } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import { back, currentStack } from '@/screens/stack'
import { leave } from '@/screens/tabs'
import { successToast } from '@/platform/notices'

/** Emitted when the status of a record has changed, on any screen. */
export const inspectionMoved = event()

/** Returns the `done` callback of a step, which reloads all lists and goes back by `screens`. */
export function useStepTaken(screens = 1) {
  const { shown } = useScreen()
  return () => {
    inspectionMoved.tell()
    void successToast('提交成功')
    if (!shown.value) return
    if (currentStack().ids.value.length > screens) back(screens)
    else leave()
  }
}
