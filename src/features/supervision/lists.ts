import { several } from '@/engines/list/fields'
import { asked, pick, text, type Control } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { named } from '@/widgets/choices'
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
const filter: Control[] = [
  text('dbTitle', '请输入督办标题'),
  text('dbSource', '请输入事项来源'),
  several('deptId', '请选择部门名称', asked(getDepartmentTree, named('id', 'label'))),
  several('projectName', '请选择项目名称', asked(getProjects, named('projectName', 'projectName'))),
  pick('dbLevel', '请选择重要程度', asked(getLevels, named('id', 'name'))),
  pick('dbStatus', '请选择督办状态', asked(getStates, named('dictValue', 'dictLabel'), [overdue]), {
    start: () => overdue.value,
  }),
]

const items = (load: typeof getOwnItems, heading: string) =>
  defineList<SupervisionItem>({
    load,
    once: true,
    filter,
    heading: count => heading + count,
    open: ({ id }) =>
      open('/pages/modules/officeAuto/homeCollaborate/page/supervise/spDet', { id }),
  })
export const mine = items(getOwnItems, '当前累计督办条数:')
export const all = items(getAllItems, '当前累计督办条数：')
