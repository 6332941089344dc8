import type { DictItem } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { listOf, textOf, wordFor, type Wire } from '@/backend/wire'
import type { Step } from '@/engines/approval/history'
import { waitingAndDone, type Application, type Backend } from '@/engines/approval/kind'
import { files, type Link } from '@/engines/approval/sections'
import { previewImg } from '@/widgets/viewing'
import {
  approvalHis,
  batchApproval,
  getScDetail,
  getScDoneList,
  getScTodoList,
  scAgree,
  type BusinessType,
} from './api'

/** 1 agreed, 2 refused; a flag in the histories that have no codes. */
export function psiStep(row: Wire): Step {
  const status = row.approvalStatus ?? row.approveStatus
  const time = textOf(row.approvalTime ?? row.approveTime)
  const isDecided = Boolean(time || Number(status))
  const agreed = isDecided && (status === true || Number(status) === 1)
  return {
    title: textOf(row.taskName),
    person: textOf(row.assigneeName),
    time,
    state: isDecided ? (agreed ? '同意' : '拒绝') : '待审批',
    remark: textOf(row.approvalDesc),
    agreed,
  }
}

/** The back-end of purchase, sales and stock. It pages its lists, and a refused decision leaves the screen open. */
export const documents = (type: BusinessType): Backend => {
  const subject = ({ id, createBy }: Wire) => ({ businessType: type, businessId: id, createBy })
  return {
    type,
    tabs: waitingAndDone(
      query => getScTodoList({ businessType: type, ...query }),
      query => getScDoneList({ businessType: type, ...query }),
    ),
    pageSize: 10,
    title: row => `${textOf(row.deptName)} ${textOf(row.userName)}的申请`,
    card: [],
    tabAs: 'isView',
    batch: ticked => batchApproval(ticked.map(row => ({ ...subject(row), approvalStatus: '1', approvalDesc: '同意' }))),

    canDecide: ({ query }) => query.isView === '1',
    form: ({ row, ask }) => ask('form', () => getScDetail({ businessType: type, businessId: row.id }))?.data,
    history: ({ row, ask }) => ask('history', () => approvalHis({ businessId: row.id, businessType: type }))?.data,
    step: psiStep,
    current: steps => steps.filter(step => step.state !== '待审批').length,
    decide: ({ agree, comment }, { row, form }) =>
      scAgree({ ...subject({ ...row, ...form }), approvalStatus: agree ? 1 : 2, approvalDesc: comment }),
    leave: accepted => (accepted ? 1000 : undefined),
  }
}

/** The label of a code, once the dictionary has arrived. */
export const label =
  (key: string, dictionary: () => Promise<ApiResponse<DictItem[]>>) =>
  ({ form, ask }: Application) =>
    wordFor(form[key], ask(key, dictionary))

export const pictures = ({ form }: Application): Link[] => {
  const addresses = listOf(form.applyFileList).map(({ url }) => textOf(url))
  return addresses.map((_, i) => ({ text: `文件${i + 1}`, open: () => previewImg(addresses, i) }))
}
export const voucher = files(({ form }) => (form.fileUrl ? [form] : []), 'fileName', 'fileUrl', '凭证')
