import { useScreen } from '@/screens/hooks'

/** For forms after which there is nothing left to do on their page. */
export function thenBack(text: string) {
  const { leaveSaying } = useScreen()
  return () => leaveSaying(text, 1000)
}
