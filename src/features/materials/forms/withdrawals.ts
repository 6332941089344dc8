/*
 * Defines two forms whose materials come from a contract, one for moving them between projects and
 * one for taking them out, and a form for a single material. The selections depend on each other:
 * a project determines the contracts on offer, and a contract is needed to open the page where
 * materials are picked. `useProjects` runs this chain for both forms, each of which tells it which
 * of its fields holds the project.
 */
import { isOk } from '@/backend/response'
import { date, number, select, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { getOwnProjects } from '@/features/engineering-desk/api'
import { now, withoutLeadingZeros } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { openForResult } from '@/screens/stack'
import { choicesFrom, toChoices } from '@/widgets/choices'
import {
  addOutbound,
  addTransfer,
  getContracts,
  type Outbound,
  type PickedListing,
  type Transfer,
} from '../api'
import { materialForm, rowForm } from '../form'

/** Fields that are only needed to select materials, and aren't sent. */
interface ContractSelection {
  /**
   * Optional, because a change of project sets it back to undefined.
   */
  contractId?: string | number
  projectNumber?: string
}

/** Options of both forms, whose rows come from the bill of quantities of a contract. */
const common = {
  rows: 'pmTableListingList',
  columns: [
    ['name', '物资名称'],
    ['specs', '规格型号'],
    ['actualNum', '数量'],
    ['unit', '单位'],
    ['price', '单价（元）'],
    ['remark', '备注'],
  ],
  // Without a contract there is no list to pick from, so this shows a toast, returns undefined and
  // opens no page.
  openEntryPage({ contractId }: ContractSelection) {
    if (!contractId) return void toast('请先选择项目和合同', 2000)
    return openForResult<PickedListing[]>(
      '/pages/modules/engManage/control/listing-check/listing-check',
      { contractId },
    )
  },
  attaches: true,
  steps: ([1, 2, 3] as const).map(n => ({
    applyType: `gcgl_gcwzckd_${n}`,
    nodes: `businessList${n}` as const,
  })),
} as const
/**
 * Makes a new array for each call, so that the two forms never share their rows.
 */
const blank = () => ({
  docDate: now(),
  pmTableListingList: [] as PickedListing[],
})
/**
 * `approveList` has as many empty objects as `common` has steps. The two undefined values stand
 * for the fields of `ContractSelection`; JSON leaves out keys that are undefined.
 */
const sends = ({ docDate }: { docDate: string }) => ({
  procStatus: '0',
  filesObj: '[]',
  docDate: withoutLeadingZeros(docDate),
  approveList: [{}, {}, {}],
  contractId: undefined,
  projectNumber: undefined,
})

function useProjects(record: ContractSelection, projectNumber?: string) {
  const projects = choicesFrom(
    async () => {
      const response = await getOwnProjects()
      // Checks the response as well, so that a failed request isn't reported as having no
      // projects.
      if (!response.data?.length && isOk(response)) void toast('没有以您为业主代表的项目', 2000)
      return response
    },
    toChoices('projectNumber', 'projectName'),
  )
  const contracts = choicesFrom(getContracts, toChoices('id', 'name'))
  void projects.load()
  // Covers a record that already has a project at setup. It loads the contracts directly, because
  // `loadContracts` would also clear the contract that was chosen.
  if (projectNumber) void contracts.load({ projectCode: projectNumber })
  return {
    projects,
    contract: select<ContractSelection>('contractId', '合同名称：', contracts, {
      placeholder: '请选择合同',
    }),
    /** Loads the contracts of the selected project. */
    loadContracts(number: unknown) {
      // A contract belongs to the project it was loaded for, so it is dropped before the new list
      // is requested, and also when the project is deselected.
      record.contractId = undefined
      if (number) void contracts.load({ projectCode: String(number) })
      else contracts.clear()
    },
  }
}

export const transfer = materialForm<Transfer & ContractSelection, PickedListing>({
  ...common,
  initialValues: blank,
  header(record) {
    // Called outside the returned function, so that asking for the fields again doesn't load the
    // projects again. Both project selects share this one list.
    const { projects, contract, loadContracts } = useProjects(record, record.callOutProjectNumber)
    return () => [
      select('callOutProjectNumber', '调出方项目名称：', projects, {
        placeholder: '请选择项目',
        // The select holds the number, so the name is copied here. It becomes undefined if no
        // project is selected.
        onChange(number, project) {
          record.callOutProjectName = project?.text
          loadContracts(number)
        },
      }),
      contract,
      date('callOutDate', '调出日期：'),
      select('callInProjectNumber', '调入方项目名称：', projects, {
        placeholder: '请选择项目',
        // Sets only the name: the contracts depend on the project that gives the materials, so the
        // chosen one stays.
        onChange: (_, project) => (record.callInProjectName = project?.text),
      }),
      date('callInDate', '调入日期：'),
    ]
  },
  toRequest: sends,
  checks: [
    ['callOutProjectNumber', '调出方工程不能为空'],
    ['callInProjectNumber', '调入方工程不能为空'],
    ['pmTableListingList', '物资列表不能为空'],
  ],
  add: addTransfer,
})

export const outbound = materialForm<Outbound & ContractSelection, PickedListing>({
  ...common,
  initialValues: blank,
  header(record) {
    const { projects, contract, loadContracts } = useProjects(record, record.projectNumber)
    return () => [
      select('projectNumber', '工程名称：', projects, {
        placeholder: '请选择项目',
        // `sends` sets `projectNumber` to undefined, so the name copied here is what identifies
        // the project.
        onChange(number, project) {
          record.constructionName = project?.text
          loadContracts(number)
        },
      }),
      contract,
      date('formDate', '日期：'),
      text('orderNo', '单据编号：'),
    ]
  },
  toRequest: sends,
  checks: [['projectNumber', '工程名称不能为空']],
  add: addOutbound,
})

/** A material without a contract. No page links to this one yet. */
export const freeRow = rowForm({
  form: '/pages/modules/engManage/control/constructionOut/constructionOut',
  // Quantity, price and amount are separate inputs; none of them is calculated from the others.
  row: (): Field<Record<string, string>>[] => [
    text('goodsName', '物资名称：'),
    text('model', '规格型号：'),
    text('unit', '单位：'),
    number('qty', '数量：'),
    number('price', '单价（元）：'),
    number('amount', '总价（元）：'),
    text('remark', '备注：'),
  ],
})
