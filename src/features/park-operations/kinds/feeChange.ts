/*
 * Defines the approval of changes to the fees of a contract. The form brings the bills concerned,
 * and a dictionary turns the type code of each bill into a label. The rest of the process comes
 * from the shared park approval.
 */
import { getDicList } from '@/backend/dictionaries'
import { textOf, labelFor } from '@/backend/response'
import { rows, section, table } from '@/engines/record/sections'
import { getFeeChange } from '../api'
import {
  textSectionIfAny,
  attachedFiles,
  defineParkApproval,
  stateOf,
  type ParkForm,
} from '../approvals'

export interface FeeChange extends ParkForm {
  contractNum: string
  companyName: string
  remark: string
  billList: {
    billId: number
    type: string
    yearMonths: string
    shouldFree: number
    realityFree: number
    tradeTime: string
  }[]
}

export default defineParkApproval<FeeChange>('feeUpdate', {
  get: getFeeChange<FeeChange>,
  noun: '合同费用变更申请',
  // Replaces the shared title, which reads username; for this kind the applicant is in userName.
  // It takes effect because the shared definition spreads these options last.
  title: row => `申请人 ${textOf(row.userName)}`,
  card: row => [
    ['申请公司', row.companyName],
    ['创建时间', row.createTime],
    ['审批状态', stateOf(row)],
  ],
  detail: ({ form, load }) => {
    // Loaded once for the whole table, not per bill.
    const types = load(getDicList, 'freeDetail')
    // Contract number and company are tested first, so an empty one doesn't leave a label without
    // a value.
    return [
      rows(
        textOf(form.contractNum) && ['合同编号', form.contractNum],
        textOf(form.companyName) && ['申请公司', form.companyName],
      ),
      section(
        '费用变更信息',
        table(form.billList, bill => [
          ['序号', bill.billId],
          ['类型', labelFor(bill.type, types)],
          ['年月', bill.yearMonths],
          ['当月应收费用', bill.shouldFree],
          ['当月实收费用', bill.realityFree],
          ['本次收取费用时间', bill.tradeTime],
        ]),
      ),
      textSectionIfAny('描述', form.remark),
      attachedFiles(form),
    ]
  },
})
