import type { DictItem } from '@/backend/dictionaries'
import { textOf, type ApiRecord, type Unchecked } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type KindOverrides,
} from '@/engines/approval/kind'
import { lazyChoices } from '@/engines/list/filter'
import { outcomeText, type Step } from '@/engines/record/history'
import {
  attachmentsIfAny,
  file,
  textSection,
  section,
  table,
  type Link,
  type Part,
} from '@/engines/record/sections'
import { toChoices } from '@/widgets/choices'
import { previewImg } from '@/widgets/preview'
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

/** The common fields of documents in a list. */
export interface GoodsRow {
  id: number
  createBy: string
  deptName: string
  userName: string
}
/** The common fields of documents on their own page. */
export interface GoodsDocument {
  id: number
  createBy: string
  remark: string
  fileName: string
  fileUrl: string
  applyFileList: { url?: string }[]
}

/** Converts a history step. Its status is 1 (approved) or 2 (rejected), or a boolean in some histories. */
export function psiStep(row: ApiRecord): Step {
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

/** Defines an approval for a type of purchase, sales or stock document. */
export function goodsDocument<Row extends GoodsRow, Form extends GoodsDocument>(
  type: BusinessType,
  options: KindOverrides<Row, Form>,
) {
  const subject = ({ id, createBy }: Unchecked<GoodsRow>) => ({
    businessType: type,
    businessId: id,
    createBy,
  })
  return defineApproval<Row, Form>({
    type,
    tabs: pendingAndDone(
      query => getScTodoList({ businessType: type, ...query }),
      query => getScDoneList({ businessType: type, ...query }),
    ),
    pageSize: 10,
    title: row => `${textOf(row.deptName)} ${textOf(row.userName)}的申请`,
    card: () => [],
    tabParam: 'isView',
    approveBatch: selected =>
      batchApproval(
        selected.map(row => ({ ...subject(row), approvalStatus: '1', approvalDesc: '同意' })),
      ),

    canDecide: ({ query }) => query.isView === '1',
    checks: decision => [requireComment(decision)],
    form: ({ row, load }) => load(getScDetail, { businessType: type, businessId: row.id })?.data,
    history: ({ row, load }) => load(approvalHis, { businessId: row.id, businessType: type })?.data,
    toStep: psiStep,
    currentStep: steps => steps.filter(step => step.state !== '待审批').length,
    decide: ({ agree, comment }, { row, form }) =>
      scAgree({
        ...subject({ id: form.id ?? row.id, createBy: form.createBy ?? row.createBy }),
        approvalStatus: agree ? 1 : 2,
        approvalDesc: comment,
      }),
    closeDelay: accepted => (accepted ? 1000 : undefined),
    ...options,
  })
}

/** The material types to choose from, starting with 所有. */
export const materials = lazyChoices<DictItem>(getSetList, types => [
  { value: '', text: '所有' },
  ...toChoices('dictValue', 'dictLabel')(types),
])

/** The table of goods: a separate section, so that it stays visible when the details above are collapsed. */
export const goodsTable = <Item>(...[items, line]: Parameters<typeof table<Item>>) =>
  section('', table<Item>(items, line))

/** Links to the pictures. `first` returns the index of the one to show first, given the tapped one. */
function pictures({ applyFileList }: Unchecked<GoodsDocument>, first = (tapped: number) => tapped) {
  const addresses = Array.isArray(applyFileList) ? applyFileList.map(each => textOf(each?.url)) : []
  return addresses.map((_, i): Link => ({
    text: `文件${i + 1}`,
    open: () => previewImg(addresses, first(i)),
  }))
}
const voucher = ({ fileName, fileUrl }: Unchecked<GoodsDocument>) =>
  fileUrl ? file(fileName || '凭证', fileUrl) : []

export const filesAndRemark = (form: Unchecked<GoodsDocument>): Part[] => [
  attachmentsIfAny(pictures(form), voucher(form)),
  textSection('备注', form.remark),
]
/** For documents without a voucher. The image viewer always starts at their first picture. */
export const picturesAndRemark = (form: Unchecked<GoodsDocument>): Part[] => [
  attachmentsIfAny(pictures(form, () => 0)),
  textSection('备注', form.remark),
]
