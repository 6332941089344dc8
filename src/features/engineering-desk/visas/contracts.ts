/*
 * Loads contracts with findContracts, searchable by name, and shows each as a card that can be
 * picked.
 */
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { findContracts, type ContractListItem } from '../api'

/** The page on which a contract is selected. */
export default defineList<ContractListItem>({
  load: findContracts,
  search: text('contractName', '请输入合同名称'),
  // The price appears here as it arrives, whereas the visa form converts it to 万元 (ten thousands).
  card: row => ({
    title: row.contractName,
    lines: [
      ['项目编号', row.projectNumber],
      ['甲方', row.partyaCompanyName],
      ['乙方', row.partybCompanyName],
      ['中标价', row.bigPrice],
    ],
  }),
  picker: true,
})
