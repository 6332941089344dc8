import { type ApiResponse, del, get, path, post, quiet, switching } from './request'

export interface LoginForm {
  username: string
  password: string
  phoneAuthCode: string
  uuid: string
  loginType?: string
  header?: Record<string, string>
}
export interface UserInfo extends ApiResponse {
  user: {
    userId: string | number
    userName: string
    nickName: string
    deptId: string | number
    dept: { deptName: string }
    phonenumber: string
  }
  roles?: string[]
  permissions?: string[]
}

export const login = (form: LoginForm, headers: Record<string, string>) =>
  post<{ access_token?: string }>(switching('/auth/login'), form, { header: headers, quiet: true })
export const getInfo = (token: string, headers: Record<string, string>) =>
  get(
    switching('/system/user/getInfo'),
    { token },
    { header: headers, quiet: true },
  ) as Promise<UserInfo>
export const logout = () => get(switching('/auth/logout'))
export const signout = (phoneNumber: string) =>
  del(path`/dev-api/system/user/logout/${phoneNumber}`)
export const getCodeImg = () =>
  quiet.get(switching('/code')) as Promise<ApiResponse & { img?: string; uuid?: string }>
export const getMessCodeApi = (query: { phoneNumber: string }) =>
  get('/dev-api/auth/getPhoneAuthCode', query)
export const bindUser = (body: { appPackageName: string; cid: string }) =>
  quiet.post('/push-service/api/app_user/bind_user', body)
export const webLogin = (query: { loginType: string; key: string }) =>
  get('/wx/api/wechat/qrLogin', query)
export const getUserDeptPostNameByUserId = (deptId: string | number, userId: string | number) =>
  get<string>(
    switching(path`/system/sysUserDeptPost/getUserDeptPostNameByUserId/${deptId}/${userId}`),
  )

export const bindUserAndPhone = (clientId: string) =>
  quiet.post(path`/gcgl/api/pmProjectNoticeUserPhone/bindUserAndPhone?appClientId=${clientId}`)
export const sendNotice = () => quiet.post('/gcgl/api/pmProjectNotice/sendNotice')
export const queryListNoticeForApp = (title: string) =>
  get<{ jump_url: string }[]>(
    path`/gcgl/api/pmProjectNotice/queryListNoticeForApp?noticeTitle=${title}`,
  )
