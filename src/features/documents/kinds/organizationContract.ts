import { defineApproval } from '@/engines/approval/kind'
import { decideContract, getLawContract, type LawContract } from '../api'
import { contractDecision, contractDetail, contractOf, type ContractRow } from '../contracts'

interface OrganizationRow extends ContractRow {
  userName: string
  partyaName: string
  partybName: string
}

/** The contract knows better who has applied for it, unless the list says that there is nobody. */
const better = <Value>(listed: Value, known: Value) =>
  listed === null ? listed : (known ?? listed)

/** A contract as the lists and the figures of the organization open it. */
export default defineApproval<OrganizationRow, LawContract>({
  ...contractDecision,
  tabs: [],
  title: () => '',
  card: () => [],
  form: ({ row, ask }) => row.id && contractOf(ask(getLawContract, row.id)),
  detail: ({ row, form, ask }) =>
    contractDetail(
      { row: { ...row, deptName: better(row.deptName, form.deptName) }, form, ask },
      {
        applicant: better(row.userName, form.userName),
        parties: [row.partyaName, row.partybName],
        hasTemplate: true,
      },
    ),
  agreeText: '确定',
  decide: ({ agree, comment }, { row: { procInstId, taskName } }) =>
    decideContract({ isPass: agree, procInstId, taskName, comment }),
})
