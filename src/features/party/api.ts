/*
 * Declares the rows and records of the party pages and the GET requests that fetch them. In
 * `quiet.get`, the first type argument describes `data` and the second the items of `rows`, so
 * callers have to read the matching part of the response. Ids within a path go through the `path`
 * tag, while filters are passed as a query object.
 */
import { path, quiet, type ApiResponse } from '@/backend/request'

type Id = string | number

/**
 * Serves both lists and the detail, so fields that only some responses have are optional.
 */
export interface PortalNews {
  id: Id
  title: string
  /** The paths of its pictures, separated by commas. */
  picUrl?: string | null
  /** 1 for pinned news. */
  typeTop?: number
  newsTypeName?: string
  params?: { newsSubTypeName?: string }
  newsDate?: string
  /** HTML, in the detail only. */
  content?: string | null
}
export interface NewsType {
  id: Id
  newsTypeName: string
}
export interface PortalActivity {
  id: Id
  activityTitle: string
  /** HTML. */
  activityValue?: string | null
  menuName?: string
  ptDeptName?: string
  /** 1 for a pinned activity. */
  recommendTop?: number
  activityDate?: string
  /** In the detail only. */
  beforeInfoList?: Attachment[] | null
  afterInfoList?: Attachment[] | null
}
/**
 * The title may lack a file extension; `nameOf` in article.ts then takes it from the URL.
 */
export interface Attachment {
  url: string
  title: string
}
/**
 * A link to the activities page gives the position of a menu in this list, not its `menuId`.
 */
export interface ActivityMenu {
  menuId: Id
  menuName: string
}
export interface PartyBranch {
  deptId: Id
  deptName: string
}
export interface PartyMember {
  id: Id
  /** The path of the portrait. */
  url?: string | null
  name: string
  statusName?: string
  ptDeptName?: string
  genderName?: string
  educationBackgroundName?: string
  nativePlace?: string
  regularizationTime?: string | null
}
/**
 * No field is optional: a filter that is not set is sent as an empty string, not left out.
 */
export interface MemberQuery {
  ptDeptId: Id
  status: Id
  name: string
  educationBackground: string
  regularizationTimeSt: string
  regularizationTimeEd: string
}

/**
 * Asks for the first five only, for a short list without further pages.
 */
export const getHotNews = () =>
  quiet.get<unknown, PortalNews>('/pt/api/news/listHotNews?pageNum=1&pageSize=5')
export const getRecommendedNews = () =>
  quiet.get<unknown, PortalNews>('/pt/api/news/listRecommendNews')
export const getNewsTypes = () => quiet.get<unknown, NewsType>('/pt/api/news/listNewsType')
export const getNewsOfType = (id: Id) =>
  quiet.get<unknown, PortalNews>(path`/pt/api/news/listNewsByType/${id}`)
/** The response has its fields next to `code`, not in `data`. So does that of an activity. */
export const getNewsDetail = (id: Id) =>
  quiet.get(path`/pt/api/news/getNewsDetail/${id}`) as Promise<ApiResponse & PortalNews>

export const getLatestActivities = () =>
  quiet.get<unknown, PortalActivity>('/pt/api/activity/listActivity?pageNum=1&pageSize=5')
export const getActivityMenus = () =>
  quiet.get<ActivityMenu[]>('/pt/api/activity/getActivityMenuList')
export const getActivities = (query: { menuId: Id }) =>
  quiet.get<unknown, PortalActivity>('/pt/api/activity/listActivityByMenuId', query)
export const getActivityDetail = (id: Id) =>
  quiet.get(path`/pt/api/activity/getActivityDetail/${id}`) as Promise<ApiResponse & PortalActivity>

export const getBranches = () => quiet.get<PartyBranch[]>('/pt/api/memberInfo/listDept')
export const getMembers = (query: MemberQuery) =>
  quiet.get<unknown, PartyMember>('/pt/api/memberInfo/list', query)
/**
 * Takes an object rather than a bare id, as the record page passes its parameters to the request
 * in one object.
 */
export const getMember = ({ id }: { id: Id }) =>
  quiet.get<PartyMember>(path`/pt/api/memberInfo/getMemberInfo/${id}`)
