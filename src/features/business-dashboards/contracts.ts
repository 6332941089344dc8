import { decided } from '@/engines/approval/useDecision'
import { idsOf, startFromQuery, type Board } from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkWindowLock } from '@/engines/chart/periods'
import { toFixed, inTenThousandsShort, sum } from '@/platform/figures'
import { open } from '@/screens/stack'
import {
  contractCompanies,
  contractCounts,
  contractsOf,
  contractSums,
  contractTypes,
  type ContractRow,
  type LawContract,
} from './api'
import { drillDownQuery, approvalStates } from './choices'

export const contracts = (): Board<ContractRow> => ({
  label: '类型',
  all: '全集团',
  members: contractCompanies,
  lock: checkWindowLock,
  note: '(据实结算合同金额为0)',
  metrics: approvalStates.map(([name, status], dataIndex) => ({
    name,
    heading: `${name}合同`,
    member: 'companyId',
    value: ['totalNum', 'totalNum'],
    unit: '合同份数',
    load: choice =>
      contractCounts('findContractStatisList', choice, status, { companyIdList: idsOf(choice) }),
    loadRows: (choice, period) => contractSums(choice, status, period),
    columns: [
      ['时间', 'date', 60],
      ['公司名称', 'name', 120],
      ['累计金额\n(万元)', 'totalAmount', 78],
      ['合同份数', 'totalNum', 62],
    ],
    cells: ({ totalAmount }) => ({ totalAmount: inTenThousandsShort(totalAmount) }),
    summary: rows =>
      `累计合同金额${toFixed(sum(rows, 'totalAmount'), 2)}万元，累计合同份数${sum(rows, 'totalNum')}`,
    open: tap =>
      open('/pages/home/statisticalReport/compts/contractDetail', drillDownQuery(tap, dataIndex)),
  })),
})

interface SingleContractRow extends ContractRow {
  contract?: LawContract
}
/** The contracts of one company, by type. */
export const contractsOfCompany = defineBoard<SingleContractRow>(query => ({
  title: query.companyName,
  label: '类型',
  all: '所有类型',
  members: () => contractTypes(query.companyId),
  start: startFromQuery(query),
  lock: checkWindowLock,
  // Update the table after a decision: the old row would still offer it.
  setup: reloadRows => decided.on(reloadRows),
  metrics: approvalStates.map(([name, status]) => ({
    name,
    heading: `${name}合同`,
    member: 'type',
    value: ['totalNum', 'totalNum'],
    unit: '',
    load: choice =>
      contractCounts('findContractStatisListGroupByType', choice, status, {
        companyId: query.companyId,
        typeList: idsOf(choice),
      }),
    loadRows: async (choice, date) =>
      (await contractsOf(query.companyId, choice, status, date)).map(contract => ({
        date,
        contract,
        type: contract.type,
        totalAmount: contract.amount,
      })),
    rankedBy: ['totalAmount'],
    columns: [
      ['时间', 'date', 54],
      ['公司', 'company', 64],
      ['合同名称', 'contractName', 84],
      ['合同类型', 'typeName', 56],
      ['合同金额\n(万元)', 'totalAmount', 62],
    ],
    colorColumn: 'company',
    cells: ({ contract, totalAmount }) => ({
      company: query.companyName,
      contractName: contract?.name,
      typeName: contract?.typeName,
      totalAmount: inTenThousandsShort(totalAmount),
    }),
    open: ({ row }) => open('/pages/modules/organization/power/cappDsp', { record: row.contract }),
  })),
}))
