/*
 * Defines the searchable list of party members and the detail record of one member. The values of
 * the filter become the query of `getMembers`, and a tap on a card passes the member's id to the
 * detail page, where `member` loads the full record.
 */
import { textOf } from '@/backend/response'
import { chips } from '@/engines/list/fields'
import { lazyChoices, select, dateRange, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { defineRecord } from '@/engines/record/record'
import { rows } from '@/engines/record/sections'
import { open } from '@/screens/stack'
import { toChoices, textChoices } from '@/widgets/choices'
import { getBranches, getMember, getMembers, type MemberQuery, type PartyMember } from './api'

/**
 * The numbers are what the `status` parameter sends: 流动党员 requests `status=6`. The chips appear in
 * the order written here.
 */
const states = {
  正式党员: 5,
  预备党员: 4,
  流动党员: 6,
  入党申请人: 1,
  入党积极分子: 2,
  发展对象: 3,
}

/**
 * The empty value keeps both date parameters in the query when no date is chosen.
 */
const [from, to] = dateRange('regularizationTimeSt', 'regularizationTimeEd', { emptyValue: '' })

export const members = defineList<PartyMember>({
  // The cast is unchecked, so the names in `filter` must match the fields of `MemberQuery`. The
  // query has these fields only, without a page number.
  load: query => getMembers(query as unknown as MemberQuery),
  pageSize: 0,
  loadOnce: true,
  filterText: '筛选',
  reloadOnReset: 'closed',
  filter: [
    text('name', '请输入党员姓名'),
    select('ptDeptId', '全部支部', lazyChoices(getBranches, toChoices('deptId', 'deptName'))),
    select(
      'educationBackground',
      '文化程度',
      textChoices('研究生', '本科', '大专', '中专', '高中', '初中', '小学'),
    ),
    { ...from!, prompt: '转正时间从' },
    { ...to!, prompt: '转正时间到' },
    chips(
      'status',
      '党员状态',
      Object.entries(states).map(([name, value]) => ({ text: name, value })),
    ),
  ],
  // `??` replaces only a null or missing date with 暂无.
  card: row => ({
    avatar: [row.name, row.url],
    title: row.name,
    aside: row.statusName,
    summary: row.ptDeptName,
    meta: [[row.genderName], [row.educationBackgroundName], [row.nativePlace]],
    lines: [['转正时间', row.regularizationTime ?? '暂无']],
  }),
  open: ({ id }) => open('/pages/modules/pt/member/detail/detail', { id }),
})

export const member = defineRecord<PartyMember>({
  // `load` can return nothing, hence the `?.`; the form then has no data.
  form: ({ query: { id = '' }, load }) => load(getMember, { id })?.data,
  detail: ({ form }) => [rows(['所属支部', textOf(form.ptDeptName)])],
})
