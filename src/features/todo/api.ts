import { prefetchable, get, post, quiet } from '@/backend/request'

/** A kind of task with the number of pending ones, or a category of messages with the number of unread ones. */
export interface TodoTypeItem {
  id: string | number
  typeName: string
  /** Text for the extra kinds. */
  count: number | string
  pic?: string
  des?: string
  /** The page with the kind's list. Empty if it doesn't exist yet. */
  appUrl?: string
}

export const getTodoKinds = prefetchable(() =>
  quiet.get<TodoTypeItem[]>('/wx/api/wechat/todo/list?state=1'),
)
export const getExtraKinds = () =>
  quiet.get<TodoTypeItem[]>('/dev-api/lq-smart-park/api/oa/todo_message/get_todo_count')

/** Loads the kinds that the user has pinned to the work bench. */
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
  /** 1 for a page of the app, 2 for a web page of the server. */
  linkType?: number | string
  /** Parameters of the page, as JSON. */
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
