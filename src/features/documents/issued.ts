import { getDicList } from '@/backend/dictionaries'
import {
  listOf,
  parseJson,
  textOf,
  labelFor,
  type Unchecked,
  type ApiRecord,
} from '@/backend/response'
import type { Application } from '@/engines/approval/application'
import { requireComment, type ApprovalKind } from '@/engines/approval/kind'
import { chips } from '@/engines/list/fields'
import { text } from '@/engines/list/filter'
import { stepFrom } from '@/engines/record/history'
import type { LoadData } from '@/engines/record/requests'
import {
  documentTitle,
  file,
  links,
  section,
  type Line,
  type Link,
  type Part,
} from '@/engines/record/sections'
import { dictionary } from '@/widgets/choices'
import { listSwOrgan, type IssuedDocument } from './api'

/** A row of the lists of outgoing documents (发文). Some fields exist only where opinions are collected (意见征询). */
export interface IssuedRow {
  id: number
  uuid: string
  title: string
  nodeName: string
  /** `currentNode` is HTML. */
  params: {
    approveTypeName: string
    currentNode: string
    nextNodeName: string
    lastNodeName: string
    lastNodeApproveDesc: string
  }
  state: number
  documentNumber: string
  urgencyLevel: string
  securityLevel: string
  createTime: string
  draftDeptId: number
  fwOpinionCollectionId: number
  version: number
  cutOffTime: string
}

const urgency = 'fw_urgency_level'
const security = 'fw_security_level'
const wordOf = (code: unknown, dictType: string, load: LoadData) =>
  labelFor(code, load(getDicList, dictType))
/** Returns the text of a state that comes as coloured HTML. The app chooses its own colour by that text. */
const withoutTags = (markup: unknown) =>
  new DOMParser().parseFromString(textOf(markup), 'text/html').body.textContent

export const issuedList = {
  pageSize: 10,
  resetFilterOnTab: true,
  heading: (count, tab) => `当前累计${tab}文件(条):${count}`,
  sortOptions: [{ text: '申请时间', name: 'har.create_time' }],
  filter: [
    text('title', '请输入文件标题'),
    text('documentNumber', '请输入文件编号'),
    chips('urgencyLevel', '紧急程度', () => dictionary(urgency)),
    chips('securityLevel', '安全程度', () => dictionary(security)),
  ],
  extraParams: { startDate: '', endDate: '' },
  title: row => textOf(row.title),
  card: (row, load) => issuedLines(row, load, ['申请时间', row.createTime]),
} satisfies Partial<ApprovalKind<IssuedRow>>

export const issuedLines = (
  row: Unchecked<IssuedRow>,
  load: LoadData,
  last: Line,
  state: unknown = withoutTags(row.params?.currentNode),
) => [
  ['审批类型', row.params?.approveTypeName] as const,
  ['审批节点', row.nodeName] as const,
  ['审批状态', state] as const,
  ['文件编号', row.documentNumber] as const,
  ['紧急程度', wordOf(row.urgencyLevel, urgency, load)] as const,
  ['安全程度', wordOf(row.securityLevel, security, load)] as const,
  last,
]

/** Returns the names of the organs whose codes are in the given JSON array. */
function receivers(codes: unknown, load: LoadData) {
  const list = parseJson(codes)
  if (!Array.isArray(list)) return ''
  const receiverCodes = list.map(textOf)
  const organs = listOf(load(listSwOrgan)?.rows)
  const names = organs
    .filter(({ code }) => receiverCodes.includes(textOf(code)))
    .map(({ name }) => name)
  return names.map(textOf).join(',') || '未知部门'
}

/** `drafters` is the line with the drafting company, which not every page has. */
export function issuedDetail(
  { form, load }: Application<IssuedRow, IssuedDocument>,
  { link, drafters }: { link?: Link; drafters?: Line } = {},
): Part[] {
  const attached = listOf(parseJson(form.extraInfo))
  return [
    section(
      '',
      documentTitle(
        form.title,
        link,
        ['文件编号', form.documentNumber],
        ['份数', form.number],
        ['紧急程度', wordOf(form.urgencyLevel, urgency, load)],
        ['安全等级', wordOf(form.securityLevel, security, load)],
        ['主送', receivers(form.mainDelivery, load)],
        ['抄送', receivers(form.carbonCopy, load)],
        ['主题词', form.themeWord],
        drafters,
        ['拟稿部门', form.draftDeptName],
        ['拟稿人', form.draftUserName],
        ['拟稿人电话', form.draftUserPhone],
        ['打印员', form.printerUserName],
      ),
    ),
    section(
      `附件信息(${attached.length})`,
      links(attached.flatMap(({ name, url }, i) => file(`${i + 1}: ${textOf(name)}`, url))),
    ),
  ]
}

export const issuedStep = stepFrom({
  title: 'name',
  time: 'approveTime',
  outcome: 'approveStatus',
  remark: 'approveDesc',
})
/** Returns the index of the first pending step, or else of the last step. */
function currentIndex(history: ApiRecord[]) {
  const waiting = history.findIndex(({ approveStatus }) => textOf(approveStatus) === '0')
  return waiting < 0 ? history.length - 1 : waiting
}

export const issuedDecision = {
  historyCollapsed: true,
  toStep: issuedStep,
  currentStep: (_steps, { history }) => currentIndex(history),
  recordParam: 'selectRow',
  canDecide: ({ query }) => query.isView !== '1',
  commentTitle: '作出批示',
  checks: decision => [requireComment(decision, '请填写批示内容！')],
  successText: '操作成功',
} satisfies Partial<ApprovalKind<IssuedRow>>
