import { multiSelect } from '@/engines/list/fields'
import { lazyChoices, select, text, type FilterControl } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { toChoices } from '@/widgets/choices'
import {
  getLevels,
  getProjects,
  getStates,
  getDepartmentTree,
  getAllItems,
  getOwnItems,
  type SupervisionItem,
} from './api'

/** The initial state filter. It needs a label before the states have loaded. */
const overdue = { value: 9, text: '已过期' }
const filter: FilterControl[] = [
  text('dbTitle', '请输入督办标题'),
  text('dbSource', '请输入事项来源'),
  multiSelect('deptId', '请选择部门名称', lazyChoices(getDepartmentTree, toChoices('id', 'label'))),
  multiSelect(
    'projectName',
    '请选择项目名称',
    lazyChoices(getProjects, toChoices('projectName', 'projectName')),
  ),
  select('dbLevel', '请选择重要程度', lazyChoices(getLevels, toChoices('id', 'name'))),
  select(
    'dbStatus',
    '请选择督办状态',
    lazyChoices(getStates, toChoices('dictValue', 'dictLabel'), [overdue]),
    {
      initialValue: () => overdue.value,
    },
  ),
]

const items = (load: typeof getOwnItems, heading: string) =>
  defineList<SupervisionItem>({
    load,
    loadOnce: true,
    filter,
    heading: count => heading + count,
    open: ({ id }) =>
      open('/pages/modules/officeAuto/homeCollaborate/page/supervise/spDet', { id }),
  })
export const mine = items(getOwnItems, '当前累计督办条数:')
export const all = items(getAllItems, '当前累计督办条数：')
