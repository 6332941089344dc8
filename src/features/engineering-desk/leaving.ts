import type { ApiResponse } from '@/backend/request'
import { successToast, toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

/**
 * How a form tells what has become of it: after a success there is nothing left to do on its page. `refused` stands in
 * place of the server's words, but not of the form's own, which have the code 0.
 */
export function ending(done: string | (() => string), refused = '') {
  const { leaveAfter } = useScreen()
  return {
    done() {
      void successToast(typeof done === 'string' ? done : done(), 1000)
      leaveAfter(1000)
    },
    refused: ({ code, msg }: ApiResponse) => toast((code && refused) || msg || '操作失败!', 2000),
  }
}
