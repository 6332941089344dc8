import { defineList } from '@/engines/list/list'
import { text } from '@/engines/list/filter'
import { findProjects, type ProjectListItem } from './api'

/** Where other screens have a project chosen. */
export default defineList<ProjectListItem>({
  load: findProjects,
  pageSize: 0,
  search: text('projectName', '请输入项目名称'),
  card: row => ({ title: row.projectName, lines: [['所属公司', row.companyName]] }),
  picks: true,
})
