import { path, post, put, quiet } from '@/backend/request'

export type MeetingModule = 'partyMeet' | 'partGmom' | 'meetApply'
export interface MeetingDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  applyType: unknown
}
export const meetTodoList = (query: object) =>
  quiet.get('/dev-api/meet/meetApproval/todoList', query)
export const meetDoneList = (query: object) => quiet.get('/meet/api/meetApproval/doneList', query)
export const meetProcessList = (query: { procInstId: unknown }) =>
  quiet.get<object[]>('/meet/api/meetApproval/getProcessHistory', query)
export const meetCheck = (body: MeetingDecision) => post('/meet/api/meetApproval/deal', body)

type Id = string | number
/** A meeting in the forms and lists of 智慧办公. */
export interface Meeting {
  id: Id
  name: string
  typeName?: string
  address?: string
}
/** A meeting type or a room. */
export interface NamedItem {
  id: Id
  name: string
}
/** A kind of topics. `value` is also the path segment of its endpoints. */
export interface TopicKind {
  id: number
  name: string
  value: string
}
/** The names of the approval states, by code: pending, approved, rejected, withdrawn. */
export const topicStates = ['待审批', '审批通过', '审批拒绝', '审批撤销']

export interface TopicApplication {
  name: string
  context: string
  /** All three are the meeting's id. */
  tmeetsId: Id
  meetsId: Id
  typeId: Id
  remark: string
  reportId: Id
  procStatus: 0
  urlType: string
  /** The file's path on the server, or ''. */
  url: string
}
export interface FiledTopic {
  id: Id
  name: string
  context: string
  reportName: string
  createTime: string
  procStatus: number
  remark?: string
}
export interface RoomApplication {
  peopleNumber: string
  remark: string
  startTime: string
  stopTime: string
  /** Both are the meeting's id. */
  tmeetsId: Id
  meetTopicsId: Id
  /** The room's id. */
  meetId: Id
  /** The name of the meeting. */
  name: string
  /** 0: yes, 1: no. */
  isHelp: 0 | 1
  isNoticeLeader: 0 | 1
}
export interface FiledRoom {
  id: Id
  meetRoomName: string
  tmeetsName: string
  peopleNumber: string
  startTime: string
  stopTime: string
  createTime: string
  /** "0": yes, "1": no. */
  isHelp: string
  isNoticeLeader: string
  procStatus: number
  remark?: string
}
export interface MeetingRequest {
  typeId: Id
  name: string
  context: string
  /** Department ids, comma-separated. */
  visitedDept: string
  remark: string
  address: string
}
export interface ApprovedTopic {
  id: Id
  name: string
  remark?: string
  reportName: string
  deptName: string
  url?: string
  tmeetsId: Id
}
export interface DeptNode {
  id: Id
  label: string
  children?: DeptNode[]
}

export const getMeetList = () => quiet.get<unknown, Meeting>('/meet/api/tmeets/list')
/** The response has the list in `data.data`. */
export const getReporters = () =>
  quiet.get<{ data?: { userId: Id; nickName: string }[] }>('/meet/api/gmom/user/list')
export const applyTopic = (body: TopicApplication) => post(path`/meet/api/${body.urlType}`, body)
export const getTopics = (query: { createTime: string; urlType: string }) =>
  quiet.get<unknown, FiledTopic>(path`/meet/api/${query.urlType}/list`, query)
export const getRoomList = () => quiet.get<unknown, NamedItem>('/meet/api/room/list')
export const bookRoom = (body: RoomApplication) => post('/meet/api/meetapply', body)
export const getBookings = (query: { createTime: string }) =>
  quiet.get<unknown, FiledRoom>('/meet/api/meetapply/list', query)
export const getMeetTypes = () => quiet.get<unknown, NamedItem>('/meet/api/tmeet_type/allList')
export const getDeptTree = () => quiet.get<DeptNode[]>('/meet/api/dept/treeselect')
export const requestMeeting = (body: MeetingRequest) => post('/meet/api/tmeets', body)
export const getApprovedMeetings = (kind: TopicKind) =>
  quiet.post<unknown, Meeting>('/dev-api/meet/meet/api/show/approvalList', kind)
export const getApprovedTopics = (id: Id) =>
  quiet.get<unknown, ApprovedTopic>(path`/dev-api/meet/meet/api/show/appMeetTopics/${id}`)

/** A meeting in the schedule of the tab 工作台. */
export interface BenchMeeting {
  id: Id
  typeId: Id
  typeName: string
  name: string
  context: string
  address: string
  /** When it starts. */
  tradeTime: string
  moderator: string
  meetDept: string
  meetVisitor: string
  /** User ids and, below, their names, both comma-separated. */
  meetLeader: string
  leaderNames: string
  remark: string
  /** The phone number of the creator. */
  createBy: string
}
export type MeetingBody = Omit<BenchMeeting, 'id' | 'typeName' | 'leaderNames' | 'createBy'> & {
  id?: Id
}
/** A booking from the tab 工作台. For `isHelp` and `isNoticeLeader`, "0" means yes. */
export interface BenchRoomApplication {
  /** The room's id. */
  meetId: Id
  startTime: string
  stopTime: string
  peopleNumber: string
  isHelp: string
  isNoticeLeader: string
  remark: string
  tmeetsId: Id
}
const meetings = '/dev-api/meet/meet/api/tmeets'
export const getMeetingsOn = (date: string) =>
  quiet.get<BenchMeeting[]>(`${meetings}/getTMeetsByDate`, { date })
export const getMeeting = (id: Id) => quiet.get<BenchMeeting>(meetings + path`/getTmeetsById/${id}`)
export const addMeeting = (body: MeetingBody) => post(meetings, body)
export const changeMeeting = (body: MeetingBody) => put(meetings, body)
export const getBenchMeetTypes = () =>
  quiet.get<unknown, NamedItem>('/dev-api/meet/tmeet_type/allList')
export const getBenchMeetings = () => quiet.get<unknown, NamedItem>('/dev-api/meet/tmeets/allList')
export const getBenchRooms = () => quiet.get<unknown, NamedItem>('/dev-api/meet/room/list')
export const bookBenchRoom = (body: BenchRoomApplication) => post('/dev-api/meet/meetapply', body)
export const getLeaders = () =>
  quiet.get<{ userId: Id; nickName: string }[]>('/kq/api/out/userList')
