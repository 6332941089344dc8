import { queryOf } from '@/backend/request'
import { isCode, textOf, type Wire } from '@/backend/wire'
import { approvalStep } from '@/engines/approval/history'
import { waitingAndDone, type Application, type Backend } from '@/engines/approval/kind'
import { files, fromRow, oneOf, rows, type Link } from '@/engines/approval/sections'
import { previewForm, previewImg } from '@/widgets/viewing'
import {
  colligateBatchPass,
  commonCheckAgree,
  commonCheckReject,
  getPdfFileList,
  getPdfToImages,
  getStepList,
  getSubList,
  listsOf,
} from './api'
import type { CommonKind } from './lists'

export const pad = { uploadUrl: '/colligate/api/commonRequest/upload' }

/** The back-end of the general-affairs kinds. `heading` is the field that heads a step of the history. */
export const commonRequest = (type: CommonKind, heading: 'taskName' | 'approveName' = 'taskName'): Backend => ({
  type,
  tabs: waitingAndDone(...listsOf(type)),
  title: row => `${textOf(row.deptName)} ${textOf(row.username)}的申请`,
  card: [
    ['申请类型', 'taskName'],
    ['审批状态', oneOf('status', '待审批', '已审批-通过', '已审批-拒绝', '撤销'), 'beside'],
    ['创建时间', 'dateStr'],
  ],
  canDecide: ({ row }) => isCode(row.status, 0),
  form: ({ row, ask }) => ask('form', () => getSubList({ id: row.id, type }))?.data,
  history: ({ row, ask }) => ask('history', () => getStepList({ id: row.uuid }))?.data,
  step: approvalStep(heading),
  decide: ({ agree, comment, signature, extra }, { row }) =>
    (agree ? commonCheckAgree : commonCheckReject)({
      id: row.id,
      approveDesc: comment,
      type,
      imageurl: signature,
      ...extra,
    }),
})

/** Passes the ticked rows of a kind at once, with the same words for all. */
export const passAll = (type: string) => (ticked: Wire[]) =>
  colligateBatchPass(
    ticked.map(({ uuid, id }) => ({
      isPass: true,
      procInstId: uuid,
      applyType: type,
      id,
      approveDesc: '同意。',
      imageurl: '',
      type,
    })),
  )

export const applicant = rows(
  ['申请类型', fromRow('taskName')],
  ['申请人', fromRow('username')],
  ['申请部门', fromRow('deptName')],
)

export const storedFiles = files(
  ({ row, ask }) => ask('files', () => getPdfFileList(row))?.data,
  'filename',
  'fileUrl',
  '图片',
)
/** The one file that some forms carry, and the list of others. */
export const formFile = files(({ form }) => [form], 'filename', 'fileurl')
export const formFiles = files('fileList', 'filename', 'fileUrl')
/** The whole application as the server prints it. */
export const printed = ({ row, type }: Application): Link[] => [
  {
    text: '查看表单记录',
    open: () => previewForm(`/colligate/api/commonRequest/previewByType?${queryOf({ id: row.id ?? '', type })}`),
  },
]
export const pageImages = ({ row, ask }: Application): Link[] => {
  const images = ask('images', () => getPdfToImages({ uuid: row.uuid }))?.data
  return Array.isArray(images) && images.length ? [{ text: '查看图片附件', open: () => previewImg(images) }] : []
}
