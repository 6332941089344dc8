/*
 * Lists the inspections with a search by number and filters for village and date. Each card opens
 * the details, and a pending one also offers the reply screen. A submitted reply emits an event to
 * which this list listens, so the answered inspection doesn't remain shown as pending.
 */
import { isCode } from '@/backend/response'
import { lazyChoices, select, date, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { toChoices } from '@/widgets/choices'
import { inspectionReplied, listInspect, listVillage, type InspectionRow } from '../api'

const pages = '/pages/modules/smartPark/operate'
export default defineList<InspectionRow>({
  load: listInspect,
  pageSize: 20,
  loadOnce: true,
  search: text('inspectNo', '请输入巡查编号', { emptyValue: undefined }),
  filterText: '更多筛选',
  filter: [
    select('villageId', '请选择小区', lazyChoices(listVillage, toChoices('id', 'name'))),
    date('inspectDay', '请选择日期', { emptyValue: '' }),
  ],
  card(row) {
    // Pending is 1 here, unlike in the parks' approval lists, where it is 0. Every other status
    // counts as replied.
    const isPending = isCode(row.status, 1)
    const { id } = row
    return {
      title: row.villageName,
      aside: row.inspectDay,
      lines: [
        ['巡查编号', row.inspectNo],
        ['巡查情况', row.inspectSituation],
        ['问题数量', row.inspectNum],
        ['巡查扣分', row.inspectScore],
        ['巡查状态', isPending ? '待回复' : '已回复'],
      ],
      buttons: [
        { text: '详情', tap: () => open(`${pages}/inspectDetail/inspectDetail`, { id }) },
        ...(isPending
          ? [
              {
                text: '回复',
                tap: () => open(`${pages}/inspectReplyEdit/inspectReplyEdit`, { id }),
              },
            ]
          : []),
      ],
    }
  },
  // Needed because the reply is sent from another screen, which has no access to this list.
  setup: ({ reload }) => inspectionReplied.on(reload),
})
