import { defineList } from '@/engines/list/list'
import { storedUser } from '@/platform/storage'
import { open } from '@/screens/stack'
import { listStartedWorks, type StartedWork } from '../api'

export default defineList<StartedWork>({
  pageSize: 0,
  load: () => listStartedWorks(storedUser('deptId')),
  card: ({ projectStartName }) => ({ title: projectStartName }),
  open: work =>
    open(
      '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
      { pmStartProjectInformation: work },
    ),
})
