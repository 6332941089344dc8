import type { Unchecked } from '@/backend/response'
import { itemList, rows } from '@/engines/record/sections'
import { applicant, type CommonRow } from '../commonRequest'

/** The application form for the group's and the subsidiaries' seals. */
export interface SealForm {
  dataList: {
    sealuse?: {
      extendLable2?: number
      extendLable?: string
      sealName?: string
      event?: string
      number?: number
    }
  }[]
}

export const sealApplicant = (row: Unchecked<CommonRow>) => [
  applicant(row),
  rows(['经办人', row.username], ['备注', row.remarks]),
]
export const sealLines = ({ dataList }: Unchecked<SealForm>, always: boolean) =>
  itemList(
    '印章申请表',
    dataList,
    ({ sealuse }) => [
      ['序号', sealuse?.extendLable2],
      ['日期', sealuse?.extendLable],
      ['印章名称', sealuse?.sealName],
      ['用章事由', sealuse?.event],
      ['份数', sealuse?.number],
    ],
    { always },
  )
