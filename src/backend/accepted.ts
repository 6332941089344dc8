import { toast } from '@/platform/notices'
import { reportNoResponse } from './loading'
import type { ApiResponse } from './request'
import { isOk } from './response'

/** Waits for a request and returns whether it succeeded. If not, tells the user why. */
export async function accepted(
  request: Promise<ApiResponse>,
  refusal = '操作失败',
  showMessage = toast,
) {
  const response = await request.catch(reportNoResponse)
  if (isOk(response)) return true
  if (response) void showMessage(response.msg || refusal)
  return false
}
