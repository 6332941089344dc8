import { toast } from '@/platform/notices'
import { RequestFailure, type ApiResponse } from './request'

/** True when the back-end has done what it was asked to; otherwise the user has been told why not. */
export async function accepted(request: Promise<ApiResponse>, refusal = '操作失败') {
  try {
    const { code, msg } = await request
    if (Number(code) === 200) return true
    void toast(msg || refusal)
  } catch (failure) {
    if (!(failure instanceof RequestFailure)) throw failure
    void toast('没有收到答复，请检查网络后重试')
  }
  return false
}
