import { early, get, post, quiet } from '@/backend/request'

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

export const getTodoKinds = early(() =>
  quiet.get<TodoTypeItem[]>('/wx/api/wechat/todo/list?state=1'),
)
export const getExtraKinds = () =>
  quiet.get<TodoTypeItem[]>('/dev-api/lq-smart-park/api/oa/todo_message/get_todo_count')

/** The kinds that the user has put on their work bench. */
export const getPinned = () => quiet.get<TodoTypeItem['id'][]>('/wx/api/app/todo/get_todo_id_list')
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

export const getMessageKinds = (query: Receiver) =>
  quiet.get<TodoTypeItem[]>('/msg/api/bizCategory/getBizCategoryCount', query)
export const getMessages = (
  query: Receiver & { category: string | number; pageNum: number; pageSize: number },
) => quiet.get<MessageItem[]>('/msg/api/notifyContent/getUnreadNotifyListByCategory', query)
export const readKind = (body: Receiver & { bizCategory: string | number }) =>
  post('/msg/api/notifyContent/clearMsg', body)
export const readMessages = (body: Receiver & { uuids: string[] }) =>
  post('/msg/api/notifyContent/updateStatus', body)
