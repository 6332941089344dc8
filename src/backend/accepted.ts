import { isOk } from './wire'
import { toast } from '@/platform/notices'
import { unanswered } from './loading'
import type { ApiResponse } from './request'

/** True when the back-end has done what it was asked to; otherwise the user has been told why not. */
export async function accepted(request: Promise<ApiResponse>, refusal = '操作失败', tell = toast) {
  const answer = await request.catch(unanswered)
  if (isOk(answer)) return true
  if (answer) void tell(answer.msg || refusal)
  return false
}
