import { isCode, type Unchecked } from '@/backend/response'
import { select, text } from '@/engines/list/filter'
import { defineList, type ListDefinition } from '@/engines/list/list'
import { formatDate } from '@/platform/dates'
import { open } from '@/screens/stack'
import { numberedFrom1, numberedFrom0 } from '@/widgets/choices'
import { conversation, getReceived, getSuggestions, getRecords, type SuggestionRecord } from './api'

export const typeName = (type?: unknown) => (Number(type) === 1 ? '咨询' : '意见')
const titleOf = ({ content }: Unchecked<SuggestionRecord>) => content || '【图片或语音请点击查看】'

const filter = [
  text('content', '请输入问题描述'),
  select('complete', '请选择完成状态', numberedFrom0('未完成', '已完成')),
  select('type', '请选择类型', numberedFrom1('咨询', '意见'), { emptyValue: undefined }),
]
const fixedParams = { status: '', appId: '' }

/** Creates a list of suggestions. `from` tells the conversation which list has opened it. */
const box = (request: typeof getSuggestions, from: 0 | 1): ListDefinition<SuggestionRecord> => ({
  load: query => request({ ...fixedParams, ...query }),
  pageSize: 0,
  filter,
  tabs: [
    { text: '待回复', has: ({ status }) => isCode(status, 0) },
    { text: '已结单', has: ({ status }) => isCode(status, 1) },
  ],
  heading: (count, tab) => `当前累计${tab}意见反馈(${count}条)`,
  card: row => ({
    title: titleOf(row),
    aside: formatDate(row.createTime),
    lines: [[`【${typeName(row.type)}】`, row.userName ?? '']],
  }),
  open: (record, tab) => open(conversation, { record, isView: tab, type: from }),
})
export const suggestBox = box(getSuggestions, 0)
export const receivedBox = box(getReceived, 1)

export const suggestRecords = defineList<SuggestionRecord>({
  load: query => getRecords({ ...fixedParams, startDate: '', endDate: '', ...query }),
  loadOnce: true,
  filter,
  heading: count => `当前累计意见反馈(${count}条)`,
  card: row => ({
    title: titleOf(row),
    lines: [
      ['结单状态', Number(row.status) ? '已结单' : '未结单'],
      ['提交时间', formatDate(row.createTime)],
      ['类型', typeName(row.type)],
      ['填报人', row.userName],
    ],
  }),
  open: record => open(conversation, { record, isView: 1, type: 2 }),
})
