import { withOfflineCache } from '@/backend/offlineCache'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { barButton } from '@/screens/hooks'
import { findProjects, type ProjectListItem } from './api'

const findAll = withOfflineCache('projects', () => findProjects({ projectName: '' }))

/**
 * The page on which a project is selected. Offline it shows the cached list, which is enough for forms. Pages that edit
 * the project need its current review status: they set `asItIs`.
 */
const projects = defineList<ProjectListItem>({
  load: (query, _tab, { asItIs }) =>
    query.projectName || asItIs ? findProjects(query) : findAll(),
  pageSize: 0,
  search: text('projectName', '请输入项目名称'),
  card: row => ({ title: row.projectName, lines: [['所属公司', row.companyName]] }),
  picker: true,
})
export default projects
/** The button does nothing, as a tap on a project chooses it already. */
export const withButton = defineList<ProjectListItem>({
  ...projects,
  setup: () => barButton({ text: '确定', tap() {} }),
})
