import { type ApiResponse, del, get, path, post, quiet, withProfilePrefix } from './request'

export interface LoginForm {
  username: string
  password: string
  phoneAuthCode: string
  uuid: string
  loginType?: string
  header?: Record<string, string>
}
interface UserInfo extends ApiResponse {
  user: {
    userId: string | number
    userName: string
    nickName: string
    deptId: string | number
    dept: { deptName: string } | null
    phonenumber: string
  }
  roles?: string[]
  permissions?: string[]
}

export const login = (form: LoginForm, headers: Record<string, string>) =>
  post<{ access_token?: string }>(withProfilePrefix('/auth/login'), form, {
    header: headers,
    quiet: true,
  })
export const getInfo = (token: string, headers: Record<string, string>) =>
  get(
    withProfilePrefix('/system/user/getInfo'),
    { token },
    { header: headers, quiet: true },
  ) as Promise<UserInfo>
export const logout = () => get(withProfilePrefix('/auth/logout'))
export const cancelAccount = (phoneNumber: string) =>
  del(path`/dev-api/system/user/logout/${phoneNumber}`)
/** Registers this device's push client id for the user. */
export const bindPushId = (body: { appPackageName: string; cid: string }) =>
  quiet.post('/push-service/api/app_user/bind_user', body)
