import { useScreen } from '@/screens/hooks'

/** Returns the `onSuccess` callback of a form whose page closes after the submission, with a toast. */
export function closeWithToast(text: string) {
  const { leaveWithToast } = useScreen()
  return () => leaveWithToast(text, 1000)
}
