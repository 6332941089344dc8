import { post, quiet } from '@/backend/request'

/** The mailbox of the group's secretary, from both sides. */

export interface MailFile {
  name: string
  url?: string
  fileName?: string
}
export interface NewMail {
  title: string
  content: string
  deptId: string | number | []
  deptName: string
  phoneNumber: string
  files: MailFile[]
}
export interface MailboxMail extends NewMail {
  id: number
  /** A reply names the mail by it. */
  uuid: string
  nickName: string
  createTime: string
  /** 1 when it has been answered. */
  status: number
  /** `time` is when the two will meet. */
  replyList?: { time?: string; ack?: string }[]
}
export interface MailQuery {
  startDate?: string
  endDate?: string
  nickName?: string
  pageSize?: number
  pageNum?: number
}

export const add = (body: NewMail) => post('/suggestion/api/mailbox/addMail', body)
export const recordList = (body: { date: string }) =>
  quiet.post<MailboxMail[]>('/suggestion/api/mailbox/recordList', body)
export const todoList = (body: MailQuery) =>
  quiet.post<MailboxMail[]>('/suggestion/api/mailbox/todoList', body)
export const doneList = (body: MailQuery) =>
  quiet.post<MailboxMail[]>('/suggestion/api/mailbox/doneList', body)
export const reply = (body: { mailUuid: string; ack: string; time: string }) =>
  post('/suggestion/api/mailbox/addReply', body)
export const ruleConfig = () =>
  quiet.get<{ secretary?: string | number }>('/suggestion/api/mailbox/ruleConfig')
