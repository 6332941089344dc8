import type { ApiResponse } from '@/backend/request'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

/** How a form tells what has become of it: after a success there is nothing left to do on its page. */
export function ending(done: string | (() => string), refused = '操作失败!') {
  const { leaveSaying } = useScreen()
  return {
    done: () => leaveSaying(typeof done === 'string' ? done : done(), 1000),
    refused: ({ msg }: ApiResponse) => toast(msg || refused, 2000),
  }
}
