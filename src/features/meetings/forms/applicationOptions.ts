import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'

/** Options shared by the applications of 智慧办公: they keep their contents and open the records after a submission. */
export function applicationOptions(records: string) {
  const { openAfterToast } = useScreen()
  return {
    submitText: '确认提交',
    staysOpen: true,
    buttons: [{ text: '申请记录', tap: () => open(records) }],
    onSuccess: () => openAfterToast('提交成功', records),
  }
}
