import { post, quiet } from '@/backend/request'

// The mailbox of the group's party secretary (书记信箱), for staff and for the secretary.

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
  /** Identifies the mail in a reply. */
  uuid: string
  nickName: string
  createTime: string
  /** 1 when it has been answered. */
  status: number
  /** `time` is that of the meeting (会面时间). */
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
