import { queryOf } from '@/backend/request'
import { isCode, textOf, labelAt, type Unchecked, type ApiRecord } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type KindOverrides,
} from '@/engines/approval/kind'
import { select, dateRange } from '@/engines/list/filter'
import { approvalStep } from '@/engines/record/history'
import type { LoadData } from '@/engines/record/requests'
import { file, files, rows, type Link } from '@/engines/record/sections'
import { previewForm, previewImg } from '@/widgets/preview'
import {
  colligateBatchPass,
  commonCheckAgree,
  commonCheckReject,
  getPdfFileList,
  getPdfToImages,
  getStepList,
  getSubList,
  listRequest,
} from './api'

/** An application in the lists of the general-affairs back-end. */
export interface CommonRow {
  id: number
  uuid: string
  taskName: string
  username: string
  deptName: string
  companyName: string
  dateStr: string
  /** 0 pending, 1 approved, 2 rejected, 3 revoked. */
  status: number
  remarks: string
}
interface CommonRequest {
  /** The endpoints of the pending and of the decided applications. */
  lists: readonly [todo: string, done: string]
  /** The field with the title of a history step. */
  stepTitle?: 'taskName' | 'approveName'
}

/** Defines an approval on the general-affairs back-end. */
export const commonRequest = <Form extends object, Entered extends object = ApiRecord>(
  type: string,
  {
    lists: [todo, done],
    stepTitle = 'taskName',
    ...options
  }: CommonRequest & KindOverrides<CommonRow, Form, Entered>,
) =>
  defineApproval<CommonRow, Form, Entered>({
    type,
    tabs: pendingAndDone(listRequest(type, todo), listRequest(type, done)),
    filter: dateRange(),
    title: row => `${textOf(row.deptName)} ${textOf(row.username)}的申请`,
    card: row => [
      ['申请类型', row.taskName],
      ['审批状态', labelAt(row.status, '待审批', '已审批-通过', '已审批-拒绝', '撤销'), 'beside'],
      ['创建时间', row.dateStr],
    ],
    canDecide: ({ row }) => isCode(row.status, 0),
    checks: decision => [requireComment(decision)],
    form: ({ row, load }) => load(getSubList, { id: row.id, type })?.data,
    history: ({ row, load }) => load(getStepList, { id: row.uuid })?.data,
    toStep: approvalStep(stepTitle),
    decide: ({ agree, comment, signature, entered }, { row }) =>
      (agree ? commonCheckAgree : commonCheckReject)({
        id: row.id,
        approveDesc: comment,
        type,
        imageurl: signature,
        ...entered,
      }),
    ...options,
  })

export const signatureOptions = { uploadUrl: '/colligate/api/commonRequest/upload' }

/** Approves the selected rows of a type in one request, with the same comment. */
export const approveSelected = (type: string) => (selected: Unchecked<CommonRow>[]) =>
  colligateBatchPass(
    selected.map(({ uuid, id }) => ({
      isPass: true,
      procInstId: uuid,
      applyType: type,
      id,
      approveDesc: '同意。',
      imageurl: '',
      type,
    })),
  )

const kinds = [
  { value: 'accept', text: '接待审批' },
  { value: 'card-printing', text: '名片印刷审批' },
  { value: 'seal', text: '印章审批' },
  { value: 'equipment-repair', text: '机械维修审批' },
  { value: 'notification-and-signature', text: '督办通报审批' },
  { value: 'reception-car', text: '接待用车审批' },
  { value: 'reception-wine', text: '接待用酒审批' },
  { value: 'submission-and-signing', text: '督察意见函呈签单审批' },
  { value: 'system-signing', text: '督察制度呈签单审批' },
  { value: 'account-bank', text: '银行账户开立(注销)审批单' },
  { value: 'pre-approval', text: '事前审批' },
  { value: 'email_send', text: '邮件发送申请审批' },
  { value: 'change-program', text: '软件开发项目方案变更审批' },
  { value: 'item-program', text: '软件开发项目方案立项审批' },
  { value: 'member-visit', text: '工会会员探望慰问审批' },
  { value: 'non-standard', text: '不规范管理行为呈签单' },
  { value: 'start-program', text: '项目方案及启动审批对象' },
]
/** Filters by date and by type, though each list contains only one type. */
export const typeFilter = ({ withEmails = false } = {}) => [
  select(
    'type',
    '请选择审批类型',
    kinds.filter(({ value }) => withEmails || value !== 'email_send'),
  ),
  ...dateRange(),
]

export const applicant = (row: Unchecked<CommonRow>) =>
  rows(['申请类型', row.taskName], ['申请人', row.username], ['申请部门', row.deptName])

export const storedFiles = (row: Unchecked<CommonRow>, load: LoadData) =>
  files(load(getPdfFileList, row)?.data, each => file(each.filename || '图片', each.fileUrl))
/** The single attachment of some forms. */
export interface FormFile {
  filename: string
  fileurl: string
}
export const formFile = (form: Unchecked<FormFile>) => file(form.filename, form.fileurl)
/** A link to the application as rendered by the server. */
export const formPreview = ({ id }: Unchecked<CommonRow>, type: string): Link[] => [
  {
    text: '查看表单记录',
    open: () =>
      previewForm(`/colligate/api/commonRequest/previewByType?${queryOf({ id: id ?? '', type })}`),
  },
]
export function pageImages({ uuid }: Unchecked<CommonRow>, load: LoadData): Link[] {
  const images = load(getPdfToImages, { uuid })?.data
  return Array.isArray(images) && images.length
    ? [{ text: '查看图片附件', open: () => previewImg(images) }]
    : []
}
