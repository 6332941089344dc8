import { get } from '@/backend/request'
import { several } from '@/engines/list/fields'
import { asked, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { named } from '@/widgets/choices'

interface Suggestion {
  content: string
  userName: string
}
const suggestionList = (query: object) => get('/suggestion/list', query)
const getDepartments = () => get<{ id: number; label: string }[]>('/system/departments')

export default defineList<Suggestion>({
  load: query => suggestionList(query), // gets the filter as it stands, with the page
  filter: [
    text('content', '请输入问题描述'),
    several('deptId', '请选择部门', asked(getDepartments, named('id', 'label'))),
  ],
  tabs: [
    { text: '待回复', query: { complete: 0 } },
    { text: '已回复', query: { complete: 1 } },
  ],
  heading: count => `共${count}条`,
  card: row => ({ title: row.content, lines: [['填报人', row.userName]] }),
  open: record => open('/pages/tools/suggestion', { record }),
})
