/*
 * Lists the projects that match a name, with the company of each, and passes the id, name and
 * number of a tapped one to its detail screen.
 */
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { findProjects, type ProjectListItem } from '@/features/engineering-desk/api'
import { open } from '@/screens/stack'

export default defineList<ProjectListItem>({
  load: findProjects,
  pageSize: 0,
  search: text('projectName', '请输入项目名称'),
  card: row => ({ title: row.projectName, lines: [['所属公司', row.companyName]] }),
  open: ({ projectId, projectName, projectNumber }) =>
    open('/pages/modules/engManage/project/projectDetail/projectDetail', {
      projectId,
      projectName,
      projectNumber,
    }),
})
