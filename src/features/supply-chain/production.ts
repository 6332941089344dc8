import type { KindOverrides } from '@/engines/approval/kind'
import type { BusinessType } from './api'
import { goodsDocument, type GoodsDocument, type GoodsRow } from './goodsDocument'

export interface ProductionRow extends GoodsRow {
  contractNo: string
  createTime: string
}

/** Defines an approval for a production document. Its card shows the contract. */
export const production = <Form extends GoodsDocument>(
  type: BusinessType,
  options: KindOverrides<ProductionRow, Form>,
) =>
  goodsDocument<ProductionRow, Form>(type, {
    reloadOnReset: true,
    card: row => [
      ['合同编号', row.contractNo],
      ['申请时间', row.createTime],
      ['所属公司', row.deptName],
    ],
    ...options,
  })
