import { defineApproval } from '@/engines/approval/kind'
import { decideContract, getLawContract, type LawContract } from '../api'
import { contractDecision, contractDetail, contractOf, type ContractRow } from '../contracts'

interface OrganizationRow extends ContractRow {
  userName: string
  partyaName: string
  partybName: string
}

/** Prefers the contract's own value to that of the list, unless the list has null, which means "none". */
const preferKnown = <Value>(listed: Value, loaded: Value) =>
  listed === null ? listed : (loaded ?? listed)

/** A contract opened from the organization's lists and statistics. */
export default defineApproval<OrganizationRow, LawContract>({
  ...contractDecision,
  tabs: [],
  title: () => '',
  card: () => [],
  form: ({ row, load }) => row.id && contractOf(load(getLawContract, row.id)),
  detail: ({ row, form, load }) =>
    contractDetail(
      { row: { ...row, deptName: preferKnown(row.deptName, form.deptName) }, form, load },
      {
        applicant: preferKnown(row.userName, form.userName),
        parties: [row.partyaName, row.partybName],
        hasTemplate: true,
      },
    ),
  agreeText: '确定',
  decide: ({ agree, comment }, { row: { procInstId, taskName } }) =>
    decideContract({ isPass: agree, procInstId, taskName, comment }),
})
