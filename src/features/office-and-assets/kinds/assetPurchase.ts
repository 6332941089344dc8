import { text } from '@/engines/list/filter'
import { attachments, itemList, rows } from '@/engines/record/sections'
import { assetItems } from '../api'
import { applicant, fixedAssets, formPreview, statusText, type AssetRow } from '../fixedAssets'

interface AssetPurchase extends AssetRow {
  buyReason: string
  remark: string
}
interface WantedAsset {
  assetName?: string
  num?: number
  priceTotal?: number
}

export default fixedAssets<AssetPurchase>('buy', {
  noun: '固定资产采购申请',
  filter: [text('applyPeople', '请输入用户名')],
  card: row => [
    ['购置用途', row.buyReason],
    ['备注', row.remark],
    ['审批状态', statusText(row)],
    ['申请时间', row.createTime],
  ],
  agreeText: '确定',
  detail: ({ row, load }) => [
    rows(...applicant(row), ['购置用途', row.buyReason], ['备注', row.remark]),
    itemList(
      '物品列表',
      load(assetItems<WantedAsset>, 'buy', { id: row.id })?.rows,
      item => [
        ['名称', item.assetName],
        ['数量', item.num],
        ['总价', item.priceTotal],
      ],
      { always: false, collapsed: true },
    ),
    attachments(formPreview('/gdzc/api/buy/exportPdf', row)),
  ],
})
