import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { setProjectTitle, projectOf } from '../shownProject'

const samples = [
  { name: '望潮湾公园台阶砌筑报验', commitTime: '2022-01-02' },
  { name: '望潮湾公园乔木进场及树穴报验', commitTime: '2022-01-02' },
]
interface Sample {
  name: string
  commitTime: string
  projectNumber: string
}
/** Sample data: there is no endpoint for these rows yet. Each opens the quality page of the whole project. */
export default defineList<Sample>({
  setup: () => setProjectTitle('质量检查'),
  heading: () => '数据尚未接入，以下为示例',
  pageSize: 0,
  loadOnce: true,
  async load(_query, _tab, screenQuery) {
    const { projectNumber } = projectOf(screenQuery)
    return { code: 200, rows: samples.map(sample => ({ ...sample, projectNumber })) }
  },
  card: ({ name, commitTime }) => ({ title: name, aside: commitTime }),
  open: ({ projectNumber }) =>
    open('/pages/modules/engManage/project/quality-issues/quality-issues', { projectNumber }),
})
