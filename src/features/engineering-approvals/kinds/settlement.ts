import { labelAt } from '@/backend/response'
import { rows, section } from '@/engines/record/sections'
import { decideSettlement, settlements } from '../api'
import { completeFormLink } from '../parts'
import { siteForm, type SiteRow } from '../siteForms'

interface Settlement extends SiteRow {
  contractNo: string
  contractor: string
  settlementDate: string
  settlementType: number
}

export default siteForm<Settlement>({
  lists: settlements,
  formType: 'gcgl_form_construction_settlement',
  send: decideSettlement,
  card: row => [
    ['承接单位', row.contractor],
    ['结算日期', row.settlementDate],
  ],
  detail: ({ row }) => [
    section(
      '概况',
      rows(
        ['类别', labelAt(row.settlementType, '', '材料', '劳务', '机械', '专业分包', '其它')],
        ['合同编号', row.contractNo],
        ['工程名称', row.constructionName],
        ['承包单位名称', row.contractor],
        ['结算日期', row.settlementDate],
      ),
    ),
    completeFormLink('constructionSettlementView', row.id),
  ],
})
