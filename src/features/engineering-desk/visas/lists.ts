/*
 * Defines two tables of pending visas that differ in their request, columns and approveType.
 * pendingVisas adds what they share: no rotation, and a tap on a row that opens the visa detail
 * page.
 */
import { defineTable, type Table } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { listChiefVisaTodo, listVisaTodo, type VisaTodo } from '../api'

/**
 * The Pick type limits callers to request and columns, so the spread at the end can't replace the
 * shared open or rotation.
 */
const pendingVisas = (
  approveType: string,
  definition: Pick<Table<VisaTodo>, 'request' | 'columns'>,
) =>
  defineTable<VisaTodo>({
    rotation: 'none',
    // The row's businessId travels as id. approveType comes from the table, not the row.
    open: ({ row: { businessId: id, taskKey, changeMoney } }) =>
      open('/pages/modules/engManage/project/data-table/project-detail/visa/visaDetail', {
        id,
        taskKey,
        changeMoney,
        approveType,
      }),
    ...definition,
  })

/** The visas that the user has to approve, for each of the two approval chains. */
export const site = pendingVisas('pmVisaApproveService', {
  request: () => listVisaTodo(),
  columns: [
    ['合同名称', 'contractName', { width: 112 }],
    ['签证金额(万元)', 'changeMoney', { width: 64 }],
    ['申请人', 'applyUserName', { width: 54 }],
    ['申请时间', 'applyTime', { width: 90 }],
  ],
})
export const chief = pendingVisas('pmVisaApproveChiefService', {
  request: () => listChiefVisaTodo(),
  columns: [
    ['合同名称', 'contractName', { width: 150 }],
    ['签证金额(万元)', 'changeMoney', { width: 70 }],
    ['通知时间', 'noticeTime', { width: 90 }],
  ],
})
