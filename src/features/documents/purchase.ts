import dayjs from 'dayjs'
import { isCode, textOf, type Arrived, type Sent, type Wire } from '@/backend/wire'
import { afterLastAgreed } from '@/engines/record/history'
import {
  defineApproval,
  lacksWords,
  waitingAndDone,
  type Load,
  type Own,
} from '@/engines/approval/kind'
import { file, files, type Link } from '@/engines/record/sections'
import { days, text } from '@/engines/list/filter'
import type { GrowingList } from '@/engines/list/list'
import { toast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { openSignedIn } from '@/widgets/viewing'
import type { BidFileDecision } from './api'

export interface StoredFile {
  name: string
  url: string
}
/** An application of the purchase back-end. */
export interface PurchaseRow {
  id: number
  procInstId: string
  taskName: string
  deptName: string
  nickName: string
  companyName: string
  createTime: string
  /** 0 while the user has to decide */
  currentAssigneeIsApproval: number
  actTaskCommentDTOList: object[]
  purchaseApplyFileList: StoredFile[]
  reason: string
  bidName: string
}
export const mayDecide = (row: { currentAssigneeIsApproval?: unknown }) =>
  isCode(row.currentAssigneeIsApproval, 0)

interface PurchaseKind {
  lists: readonly [waiting: Load, decided: Load]
  /** What is applied for. */
  subject: string
  /** Some have no name to search for. */
  isNamed?: boolean
  /** What the back-end calls the days of the filter. */
  days?: readonly [first: string, last: string]
  deal: (decision: BidFileDecision) => ReturnType<Load>
}
export function purchase<
  Row extends PurchaseRow,
  Form extends object = Row,
  Entered extends object = Wire,
>(
  {
    lists,
    subject,
    isNamed = true,
    days: [first, last] = ['startDate', 'endDate'],
    deal,
  }: PurchaseKind,
  own: Own<Row, Form, Entered>,
) {
  return defineApproval<Row, Form, Entered>({
    tabs: waitingAndDone(...lists),
    filter: [
      ...(isNamed ? [text('bidName', '请输入招标名称')] : []),
      ...days(first, last, { unset: '' }),
    ],
    title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
    card: row => [
      ['申请类型', subject],
      isNamed && ['招标名称', row.bidName],
      ['创建时间', row.createTime],
      ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
    ],
    history: ({ row }) => row.actTaskCommentDTOList,
    // After a step back somebody is asked again, behind the step that was refused.
    current(steps) {
      const waiting = steps.findIndex(({ time, agreed }) => !time && !agreed)
      return waiting < 0 ? afterLastAgreed(steps) : waiting
    },
    canDecide: ({ row }) => mayDecide(row),
    checks: decision => [lacksWords(decision)],
    decide: ({ agree, comment }, { row: { procInstId, taskName } }) =>
      deal({ procInstId, taskName, isPass: agree, comment }),
    leave: accepted => (accepted ? 1500 : undefined),
    ...own,
  })
}

/** Nobody looks for what he has decided long ago, if he doesn't say so. */
export const lastDays =
  (days: number, load: Load): Load =>
  query => {
    if (query.searchStartDate || query.searchEndDate) return load(query)
    const [searchStartDate, searchEndDate] = [dayjs().subtract(days, 'day'), dayjs()].map(day =>
      day.format('YYYY-MM-DD'),
    )
    return load({ ...query, searchStartDate, searchEndDate })
  }

/** Whoever looks for an older one must know that. */
export const toldLastDays =
  (days: number): GrowingList['note'] =>
  (tab, { searchStartDate, searchEndDate }) =>
    tab > 1 && !searchStartDate && !searchEndDate && `最近${days}天的申请，更早的请选择时间`

/** A file that may be there by its name only. */
export function stored(name: unknown, url: unknown): Link[] {
  const text = textOf(name) || '文件查看'
  return url ? file(text, url) : [{ text, open: () => toast('未找到相关文件') }]
}
export const storedAs = (label: string, list: Sent<StoredFile> | null | undefined) =>
  files(list, ({ name, url }) => stored(`${label}(${textOf(name)})`, url))

interface Online {
  wpsFileId: string
  wpsAssertUrl: string
}
/** A text in the online editor, with what was entered in its template and how it differs from that. */
export function onlineDocument(
  { wpsFileId, wpsAssertUrl }: Arrived<Online>,
  [text, parameters, differences]: readonly [string, string, string],
  type?: 'zc',
): Link[] {
  const editor = '/pages/home/wps/wpsWorkflowComponent'
  const inputParam: Wire = {
    fileId: wpsFileId,
    assertUrl: wpsAssertUrl,
    permission: 'read',
    type,
  }
  return [
    { text, open: () => open(`${editor}/wpsView`, { inputParam }) },
    { text: parameters, open: () => open(`${editor}/wpsParamsView`, { wpsFileId, type }) },
    {
      text: differences,
      open: () => openSignedIn('/law/contractApprovedWpsView', { wpsFileId }),
    },
  ]
}
/** Something that the back-end draws. */
export const view = (page: string, params: object, text = '点击查看'): Link[] => [
  { text, open: () => openSignedIn(page, params) },
]
