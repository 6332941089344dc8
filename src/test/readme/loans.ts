import { lazyChoices, select, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { toChoices } from '@/widgets/choices'
import { getLoans, getStores, type Loan } from './api'

export default defineList<Loan>({
  load: query => getLoans(query), // pageNum, pageSize, and the values of the filter and the tab
  filter: [
    text('borrower', '请输入借用人'),
    select('storeId', '请选择仓库', lazyChoices(getStores, toChoices('id', 'name'))),
  ],
  tabs: [
    { text: '借用中', query: { returned: 0 } },
    { text: '已归还', query: { returned: 1 } },
  ],
  heading: count => `共${count}条`,
  card: row => ({ title: row.reason, lines: [['借用人', row.borrower]] }),
  open: ({ id }) => open('/pages/tools/loan', { id }),
})
