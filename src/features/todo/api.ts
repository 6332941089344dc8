import { get, post, quietly } from '@/backend/request'

/** A kind of work with the number of pieces that wait, or a category of messages with those unread. */
export interface TodoTypeItem {
  id: string | number
  typeName: string
  /** The extra kinds give it as text. */
  count: number | string
  pic?: string
  des?: string
  /** The page that lists the kind; empty while it has none. */
  appUrl?: string
}

export const todoList = () => get<TodoTypeItem[]>('/wx/api/wechat/todo/list?state=1', undefined, ...quietly)
export const todoListExt = () =>
  get<TodoTypeItem[]>('/dev-api/lq-smart-park/api/oa/todo_message/get_todo_count', undefined, ...quietly)

/** The kinds that the user has put on his work bench. */
export const getPinned = () => get<TodoTypeItem['id'][]>('/wx/api/app/todo/get_todo_id_list', undefined, ...quietly)
export const setPinned = (todo_id: TodoTypeItem['id'], pinned: boolean) =>
  get('/wx/api/app/todo/set_todo_status', { todo_id, status: pinned ? 1 : 2 })

export interface MessageItem {
  uuid: string
  bizTypeName: string
  sendTime: string
  title: string
  content: string
  link?: string
  /** 1 opens a page of the app, 2 one of the server. */
  linkType?: number | string
  /** A record as JSON text. */
  linkParam?: string
}
type Receiver = { receiver: string | number }

export const getMsgMenu = (query: Receiver) =>
  get<TodoTypeItem[]>('/msg/api/bizCategory/getBizCategoryCount', query, ...quietly)
export const getMsgList = (query: Receiver & { category: string | number; pageNum: number; pageSize: number }) =>
  get<MessageItem[]>('/msg/api/notifyContent/getUnreadNotifyListByCategory', query, ...quietly)
export const msgClearMsg = (body: Receiver & { bizCategory: string | number }) =>
  post('/msg/api/notifyContent/clearMsg', body)
export const msgUpdateStatus = (body: Receiver & { uuids: string[] }) =>
  post('/msg/api/notifyContent/updateStatus', body)
