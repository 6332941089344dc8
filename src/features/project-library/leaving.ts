import { successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

/** For forms after which there is nothing left to do on their page. */
export function thenBack(text: string) {
  const { leaveAfter } = useScreen()
  return () => {
    void successToast(text, 1000)
    leaveAfter(1000)
  }
}
