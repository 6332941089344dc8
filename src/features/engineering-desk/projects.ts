import { remembered } from '@/backend/remembered'
import { defineList } from '@/engines/list/list'
import { text } from '@/engines/list/filter'
import { barButton } from '@/screens/hooks'
import { findProjects, type ProjectListItem } from './api'

const findAll = remembered('projects', () => findProjects({ projectName: '' }))

/**
 * Where other screens have a project chosen. On a site without a network that of last time will do for a form, but not for
 * who may change the project: that goes by its review state, so the hubs want it `asItIs`.
 */
const projects = defineList<ProjectListItem>({
  load: (query, _tab, { asItIs }) =>
    query.projectName || asItIs ? findProjects(query) : findAll(),
  pageSize: 0,
  search: text('projectName', '请输入项目名称'),
  card: row => ({ title: row.projectName, lines: [['所属公司', row.companyName]] }),
  picks: true,
})
export default projects
/** The button does nothing, as a tap on a project chooses it already. */
export const withButton = defineList<ProjectListItem>({
  ...projects,
  setup: () => barButton({ text: '确定', tap() {} }),
})
