import { get, queryOf, quietly } from '@/backend/request'
import { isCode, listOf, textOf, type Wire } from '@/backend/wire'
import { approvalStep } from '@/engines/approval/history'
import { waitingAndDone, type Application, type Backend } from '@/engines/approval/kind'
import { oneOf, rows, type Link } from '@/engines/approval/sections'
import { previewFile, previewForm, previewImg } from '@/widgets/viewing'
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
export const commonRequest = (type: CommonKind, heading: 'taskName' | 'approveName' = 'taskName'): Backend => {
  const [todo, done] = listsOf(type)
  return {
    type,
    tabs: waitingAndDone(
      query => get(todo, query, ...quietly),
      query => get(done, query, ...quietly),
    ),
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
  }
}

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

export const fromRow =
  (key: string) =>
  ({ row }: Application) =>
    row[key]
export const applicant = rows(
  ['申请类型', fromRow('taskName')],
  ['申请人', fromRow('username')],
  ['申请部门', fromRow('deptName')],
)

const link = (name: unknown, address: unknown): Link => ({
  text: textOf(name) || '图片',
  open: () => previewFile(textOf(address)),
})
export const storedFiles = ({ row, ask }: Application): Link[] =>
  listOf(ask('files', () => getPdfFileList(row))?.data).map(({ filename, fileUrl }) => link(filename, fileUrl))
/** The one file that some forms carry, and the list of others. */
export const formFile = ({ form }: Application): Link[] =>
  textOf(form.filename) ? [link(form.filename, form.fileurl)] : []
export const formFiles = ({ form }: Application): Link[] =>
  listOf(form.fileList)
    .filter(({ filename }) => textOf(filename))
    .map(({ filename, fileUrl }) => link(filename, fileUrl))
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
