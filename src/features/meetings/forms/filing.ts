import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'

/** What the applications to the office share: each leads on to those that were filed, and keeps its contents. */
export function filing(records: string) {
  const { openSaying } = useScreen()
  return {
    submit: '确认提交',
    stays: true,
    buttons: [{ text: '申请记录', tap: () => open(records) }],
    done: () => openSaying('提交成功', records),
  }
}
