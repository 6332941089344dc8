import type { ApiResponse } from '@/backend/request'
import { isCode, textOf, wordAt, type Arrived } from '@/backend/wire'
import { assignedStep } from '@/engines/record/history'
import {
  defineApproval,
  lacksWords,
  waitingAndDone,
  type ApprovalKind,
  type Own,
} from '@/engines/approval/kind'
import { anyAttachments, file, files, passage } from '@/engines/record/sections'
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
export const parkRecord = <Form extends ParkForm, Row extends ParkRow = ParkRow>(
  businessType: ParkBusiness,
  { get, ...own }: ParkRecord<Form> & Own<Row, Form> & Pick<ApprovalKind<Row, Form>, 'card'>,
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
    tabs: waitingAndDone(
      () => parkTodoList(query),
      () => parkDoneList(query),
    ),
    // Each of the two lists may contain rows that belong to the other.
    keeps: (row, tab) => isCode(row.status, 0) === (tab === 1),
    title: row => `${textOf(row.deptName)} ${textOf(row.username)}`,
    canDecide: ({ row }) => isCode(row.status, 0),
    checks: decision => [lacksWords(decision)],
    form: ({ row, ask }) => ask(get, row.id)?.data,
    history: ({ row, ask }) => ask(parkHistory, { businessType, businessId: row.id })?.data,
    step: row => ({
      ...assignedStep(row),
      state: wordAt(row.approvalStatus, '待审批', '审批中', '已同意', '已拒绝') ?? '',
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
    ...own,
  })
}

export const stateOf = ({ status }: Arrived<ParkRow>) =>
  wordAt(status, '待审批', '已审批-通过', '已审批-拒绝', '已撤销')
export const attachedFiles = ({ attachedFileList }: Arrived<ParkForm>) =>
  anyAttachments(files(attachedFileList, ({ name, url }) => file(name || '附件', url)))
export const anyPassage = (title: string, value: unknown) => textOf(value) && passage(title, value)
export const money = (value: unknown) => textOf(value) && `￥${textOf(value)}`
