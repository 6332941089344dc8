import { get } from '@/backend/request'

/** Signs the user in on the computer that shows the code. */
export const signInOnComputer = (key: string) =>
  get('/wx/api/wechat/qrLogin', { loginType: 'web_login_user:', key })
