import { path, post, quiet } from '@/backend/request'

interface VisitRecord {
  id: string | number
  vistorsName: string
  vistorsTel: string
  vistorsCompany: string
  byVisitorName: string
  byVisitorCompany: string
  /** The end of the visitor's door access (门禁有效时间). */
  validDate?: string
  des: string
  byVisitorTime: string
}
interface TodoMessage {
  id: string | number
  status: number
}
export interface VisitTodoEntry {
  detail: VisitRecord
  todo_message: TodoMessage
}
const service = '/dev-api/lq-smart-park/api/oa'

export const getVisits = (query: { messageType: number; status?: number }) =>
  quiet.get<VisitTodoEntry[]>(`${service}/todo_message/list`, query)
export const getVisit = ({ id }: { id: string | number }) =>
  quiet.get<VisitTodoEntry>(service + path`/todo_message/detail/${id}`)
export const decideVisit = (body: { id: string | number; status: number }) =>
  post(service + path`/todo_message/update/${body.id}`, body)

/** Indexed by `status`. */
export const statusTexts = ['待审批', '同意', '拒绝']
export const statusColors = ['var(--orange)', 'var(--green)', 'var(--red)']
