import { approvalKind } from '@/engines/approval/kind'
import { decideContract, getLawContract, type LawContract } from '../api'
import { contractDecision, contractDetail, contractOf, type ContractRow } from '../contracts'

interface OrganizationRow extends ContractRow {
  userName: string
  partyaName: string
  partybName: string
}

/** A contract as the lists and the figures of the organization open it. */
export default approvalKind<OrganizationRow, LawContract>({
  ...contractDecision,
  tabs: [],
  title: () => '',
  card: () => [],
  form: ({ row, ask }) => row.id && contractOf(ask(getLawContract, row.id)),
  // The contract knows better who has applied for it, unless the list has nobody.
  detail: ({ row, form, ask }) =>
    contractDetail(
      { row: { ...row, deptName: row.deptName && (form.deptName ?? row.deptName) }, form, ask },
      {
        applicant: row.userName && (form.userName ?? row.userName),
        parties: [row.partyaName, row.partybName],
        hasTemplate: true,
      },
    ),
  agreeText: '确定',
  decide: ({ agree, comment }, { row: { procInstId, taskName } }) =>
    decideContract({ isPass: agree, procInstId, taskName, comment }),
})
