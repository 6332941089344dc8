import type { ApiResponse } from '@/backend/request'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

/** Returns the `onSuccess` and `onRefused` callbacks of a form whose page closes after the submission. */
export function closeOnSuccess(done: string | (() => string), refused = '操作失败!') {
  const { leaveWithToast } = useScreen()
  return {
    onSuccess: () => leaveWithToast(typeof done === 'string' ? done : done(), 1000),
    onRefused: ({ msg }: ApiResponse) => toast(msg || refused, 2000),
  }
}
