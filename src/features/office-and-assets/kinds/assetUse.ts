import { date } from '@/engines/list/filter'
import { attachments, itemList, rows } from '@/engines/record/sections'
import { assetItems } from '../api'
import { applicant, fixedAssets, formPreview, statusText, type AssetRow } from '../fixedAssets'

interface AssetUse extends AssetRow {
  billNum: string
  billDate: string
  type: string
}
interface UsedAsset {
  assetName?: string
  assetNum?: string
  modelTypeName?: string
  brand?: string
  norm?: string
  num?: number
  unit?: string
  bookValue?: number
  priceTotal?: number
  userName?: string
  remark?: string
}

export default fixedAssets<AssetUse>('use', {
  noun: '固定资产领用申请',
  filter: [date('applyDate', '请选择领用日期')],
  card: row => [
    ['单据号', row.billNum],
    ['类型', row.type, 'beside'],
    ['验收日期', row.billDate],
    ['审批状态', statusText(row), 'beside'],
    ['申请时间', row.createTime],
  ],
  detail: ({ row, load }) => [
    rows(
      ...applicant(row),
      ['单据号', row.billNum],
      ['类型', row.type],
      ['验收日期', row.billDate],
    ),
    itemList(
      '物品列表',
      load(assetItems<UsedAsset>, 'use', { id: row.id })?.rows,
      item => [
        ['资产名称', item.assetName],
        ['资产编号', item.assetNum],
        ['固定/低耗', item.modelTypeName],
        ['品牌', item.brand],
        ['规格型号', item.norm],
        ['领用数量', item.num],
        ['单位', item.unit],
        ['价值', item.bookValue],
        ['总价', item.priceTotal],
        ['使用人', item.userName],
        ['备注', item.remark],
      ],
      { always: false },
    ),
    attachments(formPreview('/gdzc/api/use/exportPdf', row)),
  ],
})
