/*
 * Describes an enquiry for display: its row type, the lines of its card and the sections of its
 * detail page. The approval kind and the read-only progress views share these functions, so a
 * change here shows in each of them. Everything is built from the row itself, without a further
 * request.
 */
import { path } from '@/backend/request'
import type { Unchecked } from '@/backend/response'
import { links, rows, section, type Part } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { applicant, attachmentLinks, type Attachment, type ProcurementRow } from './procurement'

export interface Enquiry extends ProcurementRow {
  deptName: string
  typeName: string
  name: string
  purpose: string
  remark: string
  purchaseApplyFileList: Attachment[]
}

export const enquiryLines = (row: Unchecked<Enquiry>) =>
  [
    ['申请类型', '询价申请'],
    ['询价名称', row.name],
  ] as const
export const enquiryDetail = (row: Unchecked<Enquiry>): Part[] => [
  section(
    '询价申请',
    rows(
      ...applicant(row),
      ['类别', row.typeName],
      ['询价名称', row.name],
      ['询价用途', row.purpose],
      ['备注', row.remark],
    ),
  ),
  section(
    '',
    rows([
      '询价申请表',
      [
        {
          text: '点击查看',
          // The export URL is built from the row's id when the link is tapped.
          open: () => previewForm(path`/purchase/api/enquiryApply/exportPDF/${row.id}`),
        },
      ],
    ]),
  ),
  section('附件', links(attachmentLinks(row.purchaseApplyFileList))),
]
