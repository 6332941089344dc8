/*
 * Declares a filterable list of contracts, with one card for a contract. getContracts supplies the
 * rows, and setup connects two ways of renewing them: a decision event runs refresh, the bar
 * button runs reload. A tap hands the whole row to the detail page as `record`.
 */
import { labelAt } from '@/backend/response'
import { decided } from '@/engines/approval/useDecision'
import { chips } from '@/engines/list/fields'
import { dateRange, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { barButton, homeButton } from '@/screens/hooks'
import { open } from '@/screens/stack'
import { numberedFrom1 } from '@/widgets/choices'
import { getContracts, type Contract } from './api'

/**
 * The position is the category's code, counted from 1, so 工程 is 3. Reordering the names changes
 * what the filter sends and what the cards show.
 */
const categories = ['办公', '园区', '工程', '产业']

export default defineList<Contract>({
  load: getContracts,
  loadOnce: true,
  filter: [
    chips('contractCategory', '合同分类', numberedFrom1(...categories), { clears: true }),
    text('deptName', '请输入申请单位'),
    text('name', '请输入合同名称'),
    text('number', '请输入合同编号'),
    text('partyaName', '请输入甲方名称'),
    text('partybName', '请输入乙方名称'),
    text('userName', '请输入申请人'),
    ...dateRange('startTime', 'endTime', { emptyValue: '' }),
  ],
  applyText: '搜索',
  setup({ reload, refresh }) {
    // Update the list after a decision: the old row would still offer it.
    decided.on(refresh)
    homeButton()
    barButton({ text: '刷新', tap: reload })
  },
  card({ name, deptName, number, partyaName, partybName, userName, contractCategory, typeName }) {
    // The empty label fills position 0, so that code 1 gives 办公, as in the filter. An empty label
    // later drops out of the 类型 line together with its slash.
    const category = labelAt(contractCategory, '', ...categories)
    return {
      title: name,
      lines: [
        ['申请单位', deptName],
        ['合同编号', number],
        ['甲方', partyaName],
        ['乙方', partybName],
        ['申请人', userName],
        ['类型', [category, typeName].filter(Boolean).join(' / ')],
      ],
    }
  },
  open: record => open('/pages/modules/organization/power/cappDsp', { record }),
})
