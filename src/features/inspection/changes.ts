import { event } from '@/screens/events'
import { useScreen } from '@/screens/hooks'
import { back, currentStack } from '@/screens/stack'
import { leave } from '@/screens/tabs'
import { successToast } from '@/platform/notices'

/** A record has moved on, wherever that was done. */
export const inspectionMoved = event()

/** After a step that was accepted: all lists follow, and the user is back where they came from. */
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
