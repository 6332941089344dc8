import type { ApiResponse } from '@/backend/request'
import { isCode, textOf, wordAt, type Arrived } from '@/backend/wire'
import { assignedStep } from '@/engines/approval/history'
import { approvalKind, waitingAndDone, type ApprovalKind, type Own } from '@/engines/approval/kind'
import { anyAttachments, file, files, passage, type Line } from '@/engines/approval/sections'
import { decideParkRecord, parkDoneList, parkHistory, parkTodoList, type ParkBusiness } from './api'

/** A record in the lists of what a park has to approve. */
export interface ParkRow {
  id: number
  /** 0 waits for the user, 1 agreed, 2 refused, 3 revoked */
  status: number | string
  deptName: string
  companyName: string
  /** One of the two, depending on the kind. */
  username: string
  userName: string
  createTime: string
}
export interface ParkForm {
  id: number
  attachedFileList: { name: string; url: string }[]
}
interface ParkRecord<Form> {
  get: (id: unknown) => Promise<ApiResponse<Form>>
}

/** A kind of record on the back-end of the parks. All are listed, decided and told about at one place. */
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
  return approvalKind<Row, Form>({
    type: businessType,
    tabs: waitingAndDone(
      () => parkTodoList(query),
      () => parkDoneList(query),
    ),
    // Either list may hold rows of the other.
    keeps: (row, tab) => isCode(row.status, 0) === (tab === 1),
    title: row => `${textOf(row.deptName)} ${textOf(row.username)}`,
    canDecide: ({ row }) => isCode(row.status, 0),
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
export const money = (value: unknown) => `￥${textOf(value)}`

/** Who takes or leaves premises, and what is looked at then. */
export interface HandOver extends ParkForm {
  customerName: string
  rentalLocation: string
  telephone: string
  idCard: string
  leaseStartTime: string
  leaseEndTime: string
  inspectionTime: string
  bodyHouse: string
  door: string
  doorLock: string
  window: string
  bathroom: string
  faucet: string
  lamps: string
  ground: string
  rmarks: string
}
export const tenant = (form: Arrived<HandOver>): Line[] => [
  ['租户名称', form.customerName],
  ['租赁位置', form.rentalLocation],
  ['租户联系方式', form.telephone],
  ['租户身份证号', form.idCard],
]
export const premises = (form: Arrived<HandOver>): Line[] => [
  ['主体是否完好', form.bodyHouse],
  ['门是否完好', form.door],
  ['门锁是否完好', form.doorLock],
  ['窗是否完好', form.window],
  ['蹲便器是否完好', form.bathroom],
  ['水龙头是否完好', form.faucet],
  ['灯具是否完好', form.lamps],
  ['地面是否完好', form.ground],
]
