import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'

/** Options shared by the applications of 智慧办公: they keep their contents and open the records after a submission. */
export function filing(records: string) {
  const { openSaying } = useScreen()
  return {
    submit: '确认提交',
    stays: true,
    buttons: [{ text: '申请记录', tap: () => open(records) }],
    done: () => openSaying('提交成功', records),
  }
}
