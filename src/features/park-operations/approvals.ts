import type { ApiResponse } from '@/backend/request'
import { isCode, textOf, labelAt, type Unchecked } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type ApprovalKind,
  type KindOverrides,
} from '@/engines/approval/kind'
import { assignedStep } from '@/engines/record/history'
import { attachmentsIfAny, file, files, textSection } from '@/engines/record/sections'
import { decideParkRecord, parkDoneList, parkHistory, parkTodoList, type ParkBusiness } from './api'

/** A row of the parks' approval lists. */
export interface ParkRow {
  id: number
  /** 0: pending, 1: approved, 2: rejected, 3: revoked. */
  status: number | string
  deptName: string
  companyName: string
  /** The applicant. Which of the two fields is filled depends on the kind. */
  username: string
  userName: string
  createTime: string
}
export interface ParkForm {
  id: number
  attachedFileList: { name: string; url: string }[]
}
export interface ParkRecord<Form> {
  get: (id: unknown) => Promise<ApiResponse<Form>>
}

/** Defines the approval of a kind of park records. All kinds share the endpoints for lists, history and decisions. */
export const defineParkApproval = <Form extends ParkForm, Row extends ParkRow = ParkRow>(
  businessType: ParkBusiness,
  {
    get,
    ...options
  }: ParkRecord<Form> & KindOverrides<Row, Form> & Pick<ApprovalKind<Row, Form>, 'card'>,
) => {
  const query = {
    pageNum: 1,
    pageSize: 100,
    companyId: null,
    userId: null,
    status: null,
    businessType,
  }
  return defineApproval<Row, Form>({
    type: businessType,
    tabs: pendingAndDone(
      () => parkTodoList(query),
      () => parkDoneList(query),
    ),
    // Each of the two lists may contain rows that belong to the other.
    includeRow: (row, tab) => isCode(row.status, 0) === (tab === 1),
    title: row => `${textOf(row.deptName)} ${textOf(row.username)}`,
    canDecide: ({ row }) => isCode(row.status, 0),
    checks: decision => [requireComment(decision)],
    form: ({ row, load }) => load(get, row.id)?.data,
    history: ({ row, load }) => load(parkHistory, { businessType, businessId: row.id })?.data,
    toStep: row => ({
      ...assignedStep(row),
      state: labelAt(row.approvalStatus, '待审批', '审批中', '已同意', '已拒绝') ?? '',
      agreed: isCode(row.approvalStatus, 2),
    }),
    decide: ({ agree, comment }, { row: { id } }) =>
      decideParkRecord({
        businessId: id,
        businessType,
        id,
        approvalStatus: agree ? 1 : 2,
        approvalDesc: comment,
      }),
    ...options,
  })
}

export const stateOf = ({ status }: Unchecked<ParkRow>) =>
  labelAt(status, '待审批', '已审批-通过', '已审批-拒绝', '已撤销')
export const attachedFiles = ({ attachedFileList }: Unchecked<ParkForm>) =>
  attachmentsIfAny(files(attachedFileList, ({ name, url }) => file(name || '附件', url)))
export const textSectionIfAny = (title: string, value: unknown) =>
  textOf(value) && textSection(title, value)
export const money = (value: unknown) => textOf(value) && `￥${textOf(value)}`
