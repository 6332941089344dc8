import { accepted } from '@/backend/accepted'
import { ask, successToast, toast } from '@/platform/notices'
import { requestCameraPermission, nativeScanner } from '@/platform/scanner'
import { storage } from '@/platform/storage'
import { open, openForResult } from '@/screens/stack'
import { signInOnComputer } from './api'

/** Scans a code. `explain` shows and hides the reason for the camera permission. */
export async function scan(explain: (isShown: boolean) => void) {
  if (storage.get('camera') !== true) explain(true)
  const granted = await requestCameraPermission()
  storage.set('camera', granted)
  explain(false)
  // The native scanner would show this message in English.
  if (nativeScanner && !granted)
    return void ask({
      content: '相机没有打开。请在手机的“设置”中允许岚栖云使用相机，然后重试。',
      confirmText: '知道了',
      cancel: false,
    })
  return nativeScanner ? nativeScanner() : openForResult<string>('/pages/home/homeMine/scan')
}

/** Handles a scanned code. "…anti…:uid:…" is that of an exported form, any other that of the web sign-in page. */
export async function handleCode(text: string) {
  if (text.includes('anti')) {
    const uid = text.split(':')[1]
    if (uid) open('/pages/common/pages/formAntiFake/formAntiFake', { uid })
    else void toast('这不是完整的防伪码')
    return
  }
  if (!(await ask({ content: '确定要授权登录澜州岚栖云吗？' }))) return
  if (await accepted(signInOnComputer(text))) void successToast('操作成功')
}
