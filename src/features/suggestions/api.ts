import { type ApiResponse, path, post, quiet } from '@/backend/request'

export const conversation =
  '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestDsp'
export const suggestionUpload = '/suggestion/api/file/upload'

export interface SuggestionSubmission {
  /** 1 for a question (咨询), 2 for an opinion (意见). */
  type: number
  appId: 31
  phone: null
  content: string
  imageUrl: string[]
}
export interface SuggestionRecord {
  id: number
  suggestionId: number
  serialNum: string
  type: number
  content?: string
  /** Pictures and voice notes. */
  imageUrl?: string[]
  userId: string | number
  userName: string
  phone?: string | null
  avatar?: string
  createTime: string
  /** 1 when the suggestion is closed. */
  status: number
  /** 1 when the conversation has ended. */
  complete: number
}
export interface SuggestionReply {
  userId: string | number
  username: string
  content?: string
  fileUrl?: string
}
export interface ReplyAttachment {
  suggestionId: number
  /** Marks a reply. */
  userType: 2
  fileUrl: string
  originalName: string
  suggestionReplyId: number
}
export type Conversation = ApiResponse & {
  suggestionRecord?: SuggestionRecord
  suggestionReplies?: SuggestionReply[]
}

export const submitSuggestion = (body: SuggestionSubmission) => post('/suggestion/api/box', body)
export const getSuggestions = (query: object) => quiet.get('/suggestion/api/box/list', query)
export const getReceived = (query: object) => quiet.get('/suggestion/api/inbox/list', query)
export const getRecords = (query: object) => quiet.get('/suggestion/api/records/list', query)

export const seeSuggestion = (id: number) =>
  quiet.get(path`/suggestion/api/records/see/${id}`) as Promise<Conversation>
export const reply = (body: { suggestionId: number; content: string; userType: 2 }) =>
  quiet.post('/suggestion/api/reply', body)
export const replyAttachment = (body: ReplyAttachment) =>
  quiet.post('/suggestion/api/replyAttachment', body)
export const closeSuggestion = (suggestionId: number) =>
  post('/suggestion/api/box/finish', { complete: 1, status: 1, suggestionId })

/** An uploaded picture or voice note. */
export interface StoredNote {
  url: string
}
