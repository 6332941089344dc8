/*
 * Lists the visas of one contract and opens the detail page for the tapped row, handing over the
 * row's `id`, with which that page loads the visa itself.
 */
import { defineTable } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { listVisas, type VisaRow } from '../api'

/** The visas of a contract. */
export default defineTable<VisaRow>({
  rotation: 'none',
  request: ({ contractId = '' }) => listVisas(contractId),
  loadOnce: true,
  columns: [
    ['施工单位', 'constructionUnit', { width: 110 }],
    ['工程变更号', 'changeNo', { width: 90 }],
    ['签证编号', 'visaCode', { width: 90 }],
    ['本次变更金额', 'changeMoney', { width: 70 }],
  ],
  open: ({ row }) =>
    open('/pages/modules/engManage/project/data-table/project-detail/visa/visaDetail', {
      id: row.id,
    }),
})
