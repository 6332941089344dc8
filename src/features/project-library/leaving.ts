import { useScreen } from '@/screens/hooks'

/** Returns the `done` callback of a form whose page closes after the submission, with a toast. */
export function thenBack(text: string) {
  const { leaveSaying } = useScreen()
  return () => leaveSaying(text, 1000)
}
