import type { ApiResponse } from '@/backend/request'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

/** Returns the `done` and `refused` callbacks of a form whose page closes after the submission. */
export function ending(done: string | (() => string), refused = '操作失败!') {
  const { leaveSaying } = useScreen()
  return {
    done: () => leaveSaying(typeof done === 'string' ? done : done(), 1000),
    refused: ({ msg }: ApiResponse) => toast(msg || refused, 2000),
  }
}
