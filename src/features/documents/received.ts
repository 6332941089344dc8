/*
 * Holds what the screens for received documents have in common: list options, card lines, the head
 * of a document, remarks and the options for a comment. A list spreads `receivedList` and may then
 * replace single options, such as the heading. A detail page passes its answer to `receivedCover`
 * and `instructions`. Missing parts of an answer leave gaps instead of stopping the page.
 */
import { getDicList, type DictItem } from '@/backend/dictionaries'
import { textOf, type Unchecked } from '@/backend/response'
import { requireComment, type ApprovalKind } from '@/engines/approval/kind'
import { chips } from '@/engines/list/fields'
import { lazyChoices, dateRange, text } from '@/engines/list/filter'
import type { ListDefinition } from '@/engines/list/list'
import { documentTitle, remarks, type Remark } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { dictionary, toChoices, numberedFrom1 } from '@/widgets/choices'
import { previewSwPdf } from '@/widgets/preview'
import type { Instructed, Opinion, ReceivedDetail } from './api'

/** A row of the lists of received documents (收文). Not every list has all fields. */
export interface ReceivedRow {
  /**
   * The lists of documents to read and of records pass this on as `swid`.
   */
  id: number
  swId: number
  manageId: number
  deptId: number
  procId: string
  /**
   * Goes to the detail page under another name, `createDeptId`.
   */
  createDept: number
  /** 0: still to be handled. */
  status: number
  title: string
  receivedSn: string
  receivedOrgName: string
  receivedDate: string
  deptName: string
  manageDeptName: string
  /**
   * The number of people the document was given to; shown in the list of documents to read.
   */
  allotNum: number
}

/** The labels of this dictionary are codes. The first five characters of the remarks are readable labels. */
const labelledByRemark = (rows: (DictItem & { remark?: string })[]) =>
  toChoices(
    'dictValue',
    'dictLabel',
  )(rows.map(row => ({ ...row, dictLabel: textOf(row.remark).slice(0, 5) || row.dictLabel })))

/** Options that all lists of received documents share. `sentColumn` is the back-end's column for sorting by 来文日期. */
export const receivedList = (sentColumn: string) =>
  ({
    pageSize: 10,
    loadOnce: true,
    resetFilterOnTab: true,
    // With the tab 待办理 and one document this reads 当前累计待办理文件(条):1.
    heading: (count, tab) => `当前累计${tab}文件(条):${count}`,
    sortOptions: [
      { text: '来文日期', name: sentColumn },
      { text: '收文日期', name: 'rr.received_date', isDefault: true },
    ],
    filter: [
      text('title', '请输入文章标题'),
      ...dateRange('startDate', 'endDate', { emptyValue: '' }),
      chips('importance', '重要程度', () => dictionary('sw_importance')),
      chips(
        'securityClassification',
        '秘密等级',
        lazyChoices(() => getDicList('sw_security_classification'), labelledByRemark),
      ),
      chips('complete', '归档', numberedFrom1('已归档', '未归档')),
    ],
  }) satisfies Partial<ListDefinition<ReceivedRow>>

/**
 * The caller supplies the receiver, as it depends on the list which field names it.
 */
export const receivedLines = (row: Unchecked<ReceivedRow>, receiver: unknown) =>
  [
    ['来文字号', row.receivedSn],
    ['来文单位', row.receivedOrgName],
    ['收文日期', row.receivedDate],
    ['收文单位', receiver],
  ] as const

/** The head of a received document. Leaders also see the receiving company. */
export function receivedCover(
  { swReceivingRecords, propose }: Unchecked<Instructed | ReceivedDetail>,
  isLeader = false,
) {
  // Without a record all fields are undefined, and the head is still built.
  const { id, title, attachment, ...about } = swReceivingRecords ?? {}
  return documentTitle(
    title,
    {
      text: '查看正文',
      // The attachment is looked at when the link is tapped, so the link is there even without a
      // file and then only shows a notice.
      open: () =>
        attachment
          ? previewSwPdf(
              { id: textOf(id), title: textOf(title) },
              textOf(attachment),
              'network',
              true,
            )
          : toast('未找到相应的文件'),
    },
    ['来文字号', about.receivedSn],
    ['来文单位', about.receivedOrgName],
    isLeader && ['收文单位', about.swDeptName, 'accent'],
    ['收文日期', about.receivedDate],
    ['秘密等级', about.securityClassificationName],
    ['重要程度', about.importanceName],
    ['拟办意见', propose],
  )
}
/**
 * `text` replaces the content where a remark needs other words, such as 未办理. The default steps in
 * for undefined, not for null.
 */
export const opinion = (
  { deptName, username, time, content }: Unchecked<Opinion>,
  text: unknown = content,
): Remark => ({
  from: textOf(deptName),
  person: textOf(username),
  time: textOf(time),
  text: textOf(text),
})
/**
 * The arrow function passes on the remark alone; a further argument would otherwise end up as its
 * `text`.
 */
export const instructions = (list: Unchecked<Instructed>['contents']) =>
  remarks('领导批示', list, each => opinion(each))

/** Options shared by 收文审批 and 收文办理. */
export const commentOptions = {
  commentTitle: '作出批示',
  skipConfirmation: true,
  checks: decision => [requireComment(decision, '请填写批示内容！')],
  successText: '提交成功',
  // Only an accepted decision has a delay. After a refusal the page stays open, with the comment
  // still in it.
  closeDelay: accepted => (accepted ? 1500 : undefined),
} satisfies Partial<ApprovalKind>
