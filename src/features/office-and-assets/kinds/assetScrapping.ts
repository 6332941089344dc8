import { date } from '@/engines/list/filter'
import { stepFrom } from '@/engines/record/history'
import { attachments, rows } from '@/engines/record/sections'
import { applicant, fixedAssets, formPreview, statusText, type AssetRow } from '../fixedAssets'

interface AssetScrapping extends AssetRow {
  applyDate: string
  useDepart: string
  usePeople: string
  assetName: string
  assetNum: string
  usedLimit: string
  bookValue: number
  reason: string
}

export default fixedAssets<AssetScrapping>('scrap', {
  noun: '固定资产报废申请',
  filter: [date('applyDate', '请选择申请日期')],
  card: row => [
    ['使用日期', row.applyDate],
    ['使用部门', row.useDepart],
    ['使用人', row.usePeople, 'beside'],
    ['资产编号', row.assetNum],
    ['审批状态', statusText(row)],
  ],
  toStep: stepFrom({ title: 'taskName', time: 'time', outcome: 'type', remark: 'des' }),
  detail: ({ row }) => [
    rows(
      ...applicant(row),
      ['申请日期', row.applyDate],
      ['使用部门', row.useDepart],
      ['使用人', row.usePeople],
      ['资产名称', row.assetName],
      ['资产编号', row.assetNum],
      ['已使用年限', row.usedLimit],
      ['账面价值', row.bookValue],
      ['报废原因', row.reason],
    ),
    attachments(formPreview('/gdzc/api/scrap/exportPdf', row)),
  ],
})
