import { isOk } from './response'
import { toast } from '@/platform/notices'
import { reportNoResponse } from './loading'
import type { ApiResponse } from './request'

/** Waits for a request and returns whether it succeeded. If not, tells the user why. */
export async function accepted(request: Promise<ApiResponse>, refusal = '操作失败', tell = toast) {
  const answer = await request.catch(reportNoResponse)
  if (isOk(answer)) return true
  if (answer) void tell(answer.msg || refusal)
  return false
}
