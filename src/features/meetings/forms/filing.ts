import { onUnmounted } from 'vue'
import { successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'

/** What the applications to the office share: each leads on to those that were filed, and keeps its contents. */
export function filing(records: string) {
  const { shown } = useScreen()
  let timer: ReturnType<typeof setTimeout> | undefined
  onUnmounted(() => clearTimeout(timer))
  return {
    submit: '确认提交',
    stays: true,
    buttons: [{ text: '申请记录', tap: () => open(records) }],
    done() {
      void successToast('提交成功')
      timer = setTimeout(() => shown.value && open(records), 1500)
    },
  }
}
