/*
 * Sets up the approval of tender changes and clarifications on top of the shared procurement
 * defaults. Card and detail both read the row directly.
 */
import { dateRange } from '@/engines/list/filter'
import { links, rows, section } from '@/engines/record/sections'
import {
  applicant,
  attachmentLinks,
  procurement,
  type Attachment,
  type ProcurementRow,
} from '../procurement'

/** A change or clarification of a tender. */
interface TenderNotice extends ProcurementRow {
  deptName: string
  bidContentName: string
  title: string
  content: string
  reason: string
  purchaseApplyFileList: Attachment[]
}

/**
 * This endpoint names its dates searchStartDate and searchEndDate. The default extra parameters
 * stay, so an empty name and module are sent too.
 */
export default procurement<TenderNotice>('postscript', {
  filter: dateRange('searchStartDate', 'searchEndDate'),
  card: row => [
    ['招标内容类型', row.bidContentName],
    ['标题', row.title],
  ],
  detail: ({ row }) => [
    section(
      '招标变更、澄清补遗申请',
      rows(
        ...applicant(row),
        ['招标内容类型', row.bidContentName],
        ['标题', row.title],
        ['发布内容', row.content],
        ['申请原因', row.reason],
      ),
    ),
    section('附件', links(attachmentLinks(row.purchaseApplyFileList))),
  ],
})
