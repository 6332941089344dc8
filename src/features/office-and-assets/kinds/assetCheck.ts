import { date } from '@/engines/list/filter'
import { attachments, itemList, rows } from '@/engines/record/sections'
import { assetItems } from '../api'
import { applicant, fixedAssets, formPreview, statusText, type AssetRow } from '../fixedAssets'

interface AssetCheck extends AssetRow {
  billNum: string
  billDate: string
}
interface CheckedAsset {
  modelTypeName?: string
  assetName?: string
  brand?: string
  norm?: string
  unit?: string
  priceUnit?: number
  num?: number
  priceTotal?: number
  assetNum?: string
  totalNum?: number
  remark?: string
}

export default fixedAssets<AssetCheck>('check', {
  noun: '固定资产验收申请',
  filter: [date('billDate', '请选择领用日期')],
  card: row => [
    ['单据号', row.billNum],
    ['验收日期', row.billDate],
    ['审批状态', statusText(row), 'beside'],
    ['申请时间', row.createTime],
  ],
  agreeText: '确定',
  detail: ({ row, load }) => [
    rows(...applicant(row), ['单据号', row.billNum], ['验收日期', row.billDate]),
    itemList(
      '物品列表',
      load(assetItems<CheckedAsset>, 'check', { id: row.id })?.rows,
      item => [
        ['固定/低耗', item.modelTypeName],
        ['名称', item.assetName],
        ['品牌', item.brand],
        ['规格型号', item.norm],
        ['单位', item.unit],
        ['单价', item.priceUnit],
        ['数量', item.num],
        ['金额', item.priceTotal],
        ['资产编号', item.assetNum],
        ['合计库存量', item.totalNum],
        ['备注', item.remark],
      ],
      { always: false },
    ),
    attachments(formPreview('/gdzc/api/check/exportPdf', row)),
  ],
})
