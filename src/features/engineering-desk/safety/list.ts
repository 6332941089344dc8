/*
 * Lists the safety checks by page, with a search by number and filters by village and day, and
 * opens one page for both reading and replying.
 */
import { isCode } from '@/backend/response'
import { select, date, text, lazyChoices } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { listVillage } from '@/features/park-operations/api'
import type { SafetyCheck } from '@/features/project-library/api'
import { formatDate } from '@/platform/dates'
import { open } from '@/screens/stack'
import { toChoices } from '@/widgets/choices'
import { findSafetyChecks } from '../api'

const reply = '/pages/modules/engManage/control/reply-safety-check/reply-safety-check'
/**
 * The presence of `isDetail` makes that page show the details instead of the reply form.
 */
const read = ({ id }: { id?: unknown }) => open(reply, { id, isDetail: 'true' })

/** The safety checks, to which the sites have to reply. */
export default defineList<SafetyCheck>({
  load: query => findSafetyChecks(query),
  pageSize: 20,
  search: text('inspectNo', '请输入巡查编号', { emptyValue: undefined }),
  filterText: '更多筛选',
  filter: [
    select('villageId', '请选择小区', lazyChoices(listVillage, toChoices('id', 'name'))),
    date('inspectDay', '请选择日期', { emptyValue: '' }),
  ],
  card({ id, commitTime, projectName, problemNum, score, status }) {
    // Status 1 alone counts as waiting for a reply; it sets the label and adds the reply button.
    // Any other status reads as replied.
    const isPending = isCode(status, 1)
    return {
      title: projectName,
      lines: [
        ['检查日期', formatDate(commitTime)],
        ['问题数量', problemNum],
        ['检查扣分', score],
        ['检查状态', isPending ? '待回复' : '已回复'],
      ],
      buttons: [
        { text: '详情', tap: () => read({ id }) },
        ...(isPending ? [{ text: '回复', tap: () => open(reply, { id }) }] : []),
      ],
    }
  },
  open: read,
})
