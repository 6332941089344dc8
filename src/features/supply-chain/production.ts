import type { Own } from '@/engines/approval/kind'
import { documents, type Document, type DocumentRow } from './documents'
import type { BusinessType } from './api'

export interface ProductionRow extends DocumentRow {
  contractNo: string
  createTime: string
}

/** What the works plan and make is filed by contract. */
export const production = <Form extends Document>(
  type: BusinessType,
  own: Own<ProductionRow, Form>,
) =>
  documents<ProductionRow, Form>(type, {
    resetLoads: true,
    card: row => [
      ['合同编号', row.contractNo],
      ['申请时间', row.createTime],
      ['所属公司', row.deptName],
    ],
    ...own,
  })
