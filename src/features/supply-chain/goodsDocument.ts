import type { DictItem } from '@/backend/dictionaries'
import { textOf, type Wire, type Arrived } from '@/backend/wire'
import { outcomeText, type Step } from '@/engines/record/history'
import { defineApproval, lacksWords, waitingAndDone, type Own } from '@/engines/approval/kind'
import {
  anyAttachments,
  file,
  passage,
  section,
  table,
  type Link,
  type Part,
} from '@/engines/record/sections'
import { asked } from '@/engines/list/filter'
import { named } from '@/widgets/choices'
import { previewImg } from '@/widgets/viewing'
import {
  approvalHis,
  batchApproval,
  getScDetail,
  getScDoneList,
  getScTodoList,
  getSetList,
  scAgree,
  type BusinessType,
} from './api'

/** A document in the lists, and what all of them have in common when they are open. */
export interface GoodsRow {
  id: number
  createBy: string
  deptName: string
  userName: string
}
export interface GoodsDocument {
  id: number
  createBy: string
  remark: string
  fileName: string
  fileUrl: string
  applyFileList: { url?: string }[]
}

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
    state: isDecided ? outcomeText(agreed) : '待审批',
    remark: textOf(row.approvalDesc),
    agreed,
  }
}

/** A kind of document of purchase, sales and stock. Its lists are paged, and a refused decision leaves the screen open. */
export function goodsDocument<Row extends GoodsRow, Form extends GoodsDocument>(
  type: BusinessType,
  own: Own<Row, Form>,
) {
  const subject = ({ id, createBy }: Arrived<GoodsRow>) => ({
    businessType: type,
    businessId: id,
    createBy,
  })
  return defineApproval<Row, Form>({
    type,
    tabs: waitingAndDone(
      query => getScTodoList({ businessType: type, ...query }),
      query => getScDoneList({ businessType: type, ...query }),
    ),
    pageSize: 10,
    title: row => `${textOf(row.deptName)} ${textOf(row.userName)}的申请`,
    card: () => [],
    tabAs: 'isView',
    batch: ticked =>
      batchApproval(
        ticked.map(row => ({ ...subject(row), approvalStatus: '1', approvalDesc: '同意' })),
      ),

    canDecide: ({ query }) => query.isView === '1',
    checks: decision => [lacksWords(decision)],
    form: ({ row, ask }) => ask(getScDetail, { businessType: type, businessId: row.id })?.data,
    history: ({ row, ask }) => ask(approvalHis, { businessId: row.id, businessType: type })?.data,
    step: psiStep,
    current: steps => steps.filter(step => step.state !== '待审批').length,
    decide: ({ agree, comment }, { row, form }) =>
      scAgree({
        ...subject({ id: form.id ?? row.id, createBy: form.createBy ?? row.createBy }),
        approvalStatus: agree ? 1 : 2,
        approvalDesc: comment,
      }),
    leave: accepted => (accepted ? 1000 : undefined),
    ...own,
  })
}

/** The kinds of material, with all of them at first. */
export const materials = asked<DictItem>(getSetList, types => [
  { value: '', text: '所有' },
  ...named('dictValue', 'dictLabel')(types),
])

/** What a document is about. It stands on its own, so that it stays when the details above are folded. */
export const goodsTable = <Item>(...[items, line]: Parameters<typeof table<Item>>) =>
  section('', table<Item>(items, line))

/** `first` names the picture that is shown at first when one is tapped. */
function pictures({ applyFileList }: Arrived<GoodsDocument>, first = (tapped: number) => tapped) {
  const addresses = Array.isArray(applyFileList) ? applyFileList.map(each => textOf(each?.url)) : []
  return addresses.map((_, i): Link => ({
    text: `文件${i + 1}`,
    open: () => previewImg(addresses, first(i)),
  }))
}
const voucher = ({ fileName, fileUrl }: Arrived<GoodsDocument>) =>
  fileUrl ? file(fileName || '凭证', fileUrl) : []

export const filesAndRemark = (form: Arrived<GoodsDocument>): Part[] => [
  anyAttachments(pictures(form), voucher(form)),
  passage('备注', form.remark),
]
/** Of documents without a voucher. Their pictures are looked through from the beginning. */
export const picturesAndRemark = (form: Arrived<GoodsDocument>): Part[] => [
  anyAttachments(pictures(form, () => 0)),
  passage('备注', form.remark),
]
