import { get, path, post, quiet } from '@/backend/request'
import type { TodoTypeItem } from '@/features/todo/api'
import { event } from '@/screens/events'
import type { TodaysTask } from './tab'

type Id = string | number
export interface Notice {
  id?: Id
  title: string
  appUrl?: string
}
export interface ToolEntry {
  id: Id
  name: string
  /** The URL of its picture, or a path on the gateway. */
  url?: string
  /** The page that it opens. */
  localAddress?: string
  /** The id of its group. Only in search results. */
  groupId?: Id
}
/** The names of the groups by id. Ids start at 1. */
export type ToolGroups = Record<string, string>

export const getWaitingKinds = () => quiet.get<TodoTypeItem[]>('/wx/api/app/todo/list')
export const getUnreadNotices = (query: { receiver: Id }) =>
  quiet.get<Notice[]>('/msg/api/notifyContent/getUnreadNotifyListByReceiver', query)

export const getToolGroups = () =>
  quiet.get<ToolGroups>(
    '/dev-api/system/api/dict/data/selectDictLabelByType?dictType=app_entry_group',
  )
export const getOwnTools = (query: { groupId: Id }) =>
  quiet.get<ToolEntry[]>('/wx/api/wechat/app_entry/person_list', query)
/** Loads the tools of a group, by heading. */
export const getAllTools = (query: { groupId: Id }) =>
  quiet.get<Record<string, ToolEntry[]>>('/wx/api/wechat/app_entry/all_list', query)
export const searchTools = (query: { name: string }) =>
  quiet.get<ToolEntry[]>('/wx/api/wechat/app_entry/find_entry', query)
export const addTool = (query: { app_id: Id }) => get('/wx/api/wechat/app_entry/add_entry', query)
export const removeTool = (query: { app_id: Id }) =>
  get('/wx/api/wechat/app_entry/sub_entry', query)
export const toolsChanged = event()

/** The states of a share, which is one person's part of a task. */
export const stateNames: Record<string, string> = {
  0: '待办',
  1: '完成',
  2: '取消',
  3: '拒绝',
  4: '进行中',
}
/** The fields of a task that everyone with a share in it sees. */
interface Contents {
  work_type: number
  work_type_name: string
  /** The day on which it starts. */
  task_time: string
  title: string
  des?: string | null
  /** URLs. */
  voice_urls?: string[]
  image_urls?: string[]
  status_str: string
}
export interface Handler {
  /** The person's id. */
  value: Id
  label: string
  status: number
  status_str: string
  completion_rate: number
  /** The id of the person's share. */
  appPendingUserId?: Id
}
export interface Task extends Contents {
  user_list: Handler[]
}
export interface TaskBody {
  id?: Id
  workTypeId?: number
  handleUserIds: Id[]
  startTaskTime: string
  title: string
  des: string
  voiceUrls: string[]
  imageUrls: string[]
}
export interface LogEntry {
  id: Id
  content: string
  createBy: string
  createTime: string
}
/** A field of the custom form that a task can have. */
export interface TaskField {
  type: string
  label: string
  placeholder?: string
  disabled?: boolean
  rules: { name: string; value?: unknown; label?: unknown; verify?: boolean; fileList?: unknown }
  list?: unknown
  title?: string
  accept?: string
  maxCount?: number
  maxSize?: number
  oneKeyPhone?: boolean
}
/** One person's share in a task. */
export interface Share extends Contents {
  user_id: Id
  assign_user: string
  status: number
  taskEndTime?: string
  dutyId?: number
  completionRate?: number
  follow?: LogEntry[]
  json?: TaskField[]
  /** The answers to the form, by field name. */
  app_peding_reply?: Record<string, unknown>
  /** The page for the work, with "{id}" as the placeholder for the share's id. */
  work_detail_land_address?: string
}
export interface ShareBody {
  id: Id
  status: number
  taskEndTime?: string
  dutyId?: number
  completionRate?: number
}
/** A page of a list: the rows of some days, the latest first. */
export interface Days {
  latest_date: string
  /** The oldest day with rows. */
  last_date: string
  /** The oldest day in this response. */
  cursor_date: string
  data: Record<string, TodaysTask[]>
}
const daysOf = (list: string, status: string, before?: string) =>
  quiet.get<Days>(`/wx/api/pending/${list}`, {
    'params[status]': status,
    'params[cursor_date]': before && `${before} 23:59:59`,
  })
export const getShares = (status: string, before?: string) => daysOf('list', status, before)
export const getAssignedTasks = (status: string, before?: string) =>
  daysOf('sent_list', status, before)

const base = '/wx/api/pending'
export const getTask = (id: Id) => quiet.get<Task>(base + path`/get_pending/${id}`)
export const createTask = (body: TaskBody) => post<{ id: Id }>(`${base}/creat_pending`, body)
export const updateTask = (body: TaskBody) => post(`${base}/update_pending`, body)
/** 1: end the task, 2: cancel it. */
export const closeTask = (id: Id, status: 1 | 2) =>
  post(base + path`/update_pending_status/${id}`, { status })
export const getWorkTypes = () =>
  quiet.get<{ id: number; name: string }[]>(`${base}/get_work_type_list`)
export const getShare = (id: Id) => quiet.get<Share>(base + path`/get_pending_user/${id}`)
export const updateShare = (body: ShareBody) =>
  post(base + path`/update_pending_user/${body.id}`, body)
export const addLogEntry = (body: { appPendingUserId: Id; content: string }) =>
  post(`${base}/store_app_pending_user_follow/`, body)
export const removeLogEntry = (id: Id) => post(base + path`/del_follow/${id}`)
/** Emitted when a task is new or has changed its state, so that it may belong to another list. */
export const taskChanged = event()
export const sendAnswers = (id: Id, answers: object) =>
  post(base + path`/store_form_detail/${id}`, answers)

export interface Colleague {
  userId: Id
  nickName: string
}
export const getDepartments = () =>
  quiet.get<{ deptId: Id; name: string }[]>('/wx/api/wechat/common/getManageDeptList')
export const getStaffOf = (deptId: Id) =>
  quiet.get<Colleague[]>(path`/dev-api/system/api/user/selectUserByParentDeptDown/${deptId}`)
export const findStaff = (nickname: string) =>
  quiet.get<Colleague[]>('/wx/api/wechat/common/getUserInfoByNicknameNoLeader', { nickname })
