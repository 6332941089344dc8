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
/** A meeting as the office sees it. */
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
/** The kind of a topic. Its `value` is also the service that takes it. */
export interface TopicKind {
  id: number
  name: string
  value: string
}
/** Decided by the approvals of topics: waits, agreed, refused, withdrawn. */
export const states = ['待审批', '审批通过', '审批拒绝', '审批撤销']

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
  /** The server's path of the file, or nothing. */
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
  /** The meeting's. */
  name: string
  /** 0 is yes. */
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
  /** "0" is yes. */
  isHelp: string
  isNoticeLeader: string
  procStatus: number
  remark?: string
}
export interface MeetingRequest {
  typeId: Id
  name: string
  context: string
  /** Ids, joined by commas. */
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
/** The list lies one level deeper than elsewhere. */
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

/** A meeting as its own people see it. */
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
  /** User ids and their names, joined by commas. */
  meetLeader: string
  leaderNames: string
  remark: string
  /** The phone number of who has created it. */
  createBy: string
}
export type MeetingBody = Omit<BenchMeeting, 'id' | 'typeName' | 'leaderNames' | 'createBy'> & {
  id?: Id
}
/** "0" is yes. */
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
