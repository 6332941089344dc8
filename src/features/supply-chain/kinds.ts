import type { DictItem } from '@/backend/dictionaries'
import { listOf, textOf } from '@/backend/wire'
import { approvalKind } from '@/engines/approval/kind'
import { anyAttachments, rows, section, table, text } from '@/engines/approval/sections'
import { named } from '@/engines/form/choices'
import { asked, choice, date, text as typed } from '@/engines/list/filter'
import { getClinetList, getPaymentTypeList, getSetList } from './api'
import { documents, label, pictures, voucher } from './documents'

const materials = asked<DictItem>(getSetList, types => [
  { value: '', text: '所有' },
  ...named<DictItem>('dictValue', 'dictLabel')(types),
])

export const purchase = approvalKind({
  backend: documents('purchase'),
  noun: '采购单',
  filter: [
    choice('type', '所有物资类型', materials),
    typed('purchaseSn', '请输入采购订单号'),
    date('tradeTime', '采购时间', { unset: '' }),
  ],
  card: [
    ['采购单编号', 'purchaseSn'],
    ['采购时间', 'tradeTime'],
    ['应收金额', 'shouldAmount'],
    ['实收金额', 'realityAmount', 'beside'],
  ],
  detail: [
    rows(
      ['采购单编号', 'purchaseSn'],
      ['项目名称', 'projectName'],
      [
        '销售客户',
        ({ form, ask }) =>
          listOf(ask('clients', getClinetList)?.rows).find(({ id }) => textOf(id) === textOf(form.saleClientId))?.name,
      ],
      ['物料类型', label('materialType', getSetList)],
      ['支付状态', label('paymentState', getPaymentTypeList)],
      ['折扣金额', 'discountAmount'],
      ['采购日期', 'tradeTime'],
    ),
    section(
      '',
      table('purchaseDetails', [
        ['商品类型', 'typeName'],
        ['原料名称', 'commodityName'],
        ['规格型号', 'specType'],
        ['计量单位', 'measureUnit'],
        ['供应商', 'supplierName'],
        ['原料数量', 'purchaseNum'],
        ['原料单价', 'price'],
      ]),
    ),
    anyAttachments(pictures, voucher),
    text('备注', 'remark'),
  ],
})
