/*
 * Defines the read-only progress view of enquiries, as a list and a detail record. Tapping a card
 * hands the whole row to the detail page, which takes both its form and its history from that row.
 */
import { textOf } from '@/backend/response'
import { dateRange } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { defineRecord } from '@/engines/record/record'
import { open } from '@/screens/stack'
import { enquiryApply } from './api'
import { enquiryDetail, enquiryLines, type Enquiry } from './enquiry'
import { stepsWithComments, stateOf } from './procurement'

/** A read-only list of enquiries, for following their progress. */
export const list = defineList<Enquiry>({
  // The empty name and module come after the spread, so they replace values of the same name in
  // the query.
  load: query => enquiryApply({ ...query, name: '', module: '' }),
  pageSize: 0,
  filter: dateRange(),
  heading: count => `当前累计申请(${count}条)`,
  card: row => ({
    title: `${textOf(row.nickName)}的申请`,
    aside: row.createTime,
    lines: [...enquiryLines(row), ['审批状态', stateOf(row.procStatus)]],
  }),
  open: record => open('/pages/home/homeAgency/page/purchase/enquiryApply/detail', { record }),
})

export const application = defineRecord<Enquiry>({
  detail: ({ row }) => enquiryDetail(row),
  history: ({ row }) => row.actTaskCommentDTOList,
  ...stepsWithComments,
})
