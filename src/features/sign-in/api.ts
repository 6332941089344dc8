import { type ApiResponse, get, path, quiet, withProfilePrefix } from '@/backend/request'

export const getCaptcha = () =>
  quiet.get(withProfilePrefix('/code')) as Promise<ApiResponse & { img?: string; uuid?: string }>
export const sendCode = (query: { phoneNumber: string }) =>
  get('/dev-api/auth/getPhoneAuthCode', query)

/** Registers the phone for project notices, which have a separate id. `sendNotices` triggers the pending ones. */
export const bindPhone = (clientId: string) =>
  quiet.post(path`/gcgl/api/pmProjectNoticeUserPhone/bindUserAndPhone?appClientId=${clientId}`)
export const sendNotices = () => quiet.post('/gcgl/api/pmProjectNotice/sendNotice')
