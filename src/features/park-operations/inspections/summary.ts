import { defineTable } from '@/engines/table/table'
import { formatDate } from '@/platform/dates'
import { remaining } from '@/platform/figures'
import { open } from '@/screens/stack'
import { listInspectShow, type InspectionRow } from '../api'

/** With this width all six columns fit on the smallest phones. */
const width = 53

/** The inspections of a village, with the numbers of fixed and open problems. */
export default defineTable<InspectionRow>({
  title: ({ villageName = '' }) => `巡查情况(${villageName})`,
  request: ({ villageId }) => (villageId ? listInspectShow(villageId) : undefined),
  loadOnce: true,
  columns: [
    [
      '巡查日期',
      'inspectDay',
      { width, template: ({ inspectDay }) => formatDate(inspectDay).slice(5) },
    ],
    ['问题数量', 'inspectNum', { width }],
    ['总扣分', 'inspectScore', { width }],
    [
      '整改时间',
      'updateTime',
      { width, template: ({ updateTime }) => formatDate(updateTime).slice(5) },
    ],
    ['整改数', 'downNum', { width }],
    [
      '未整改',
      'id',
      {
        width,
        template: ({ inspectNum, downNum }) => remaining(inspectNum, downNum),
      },
    ],
  ],
  open: ({ row: { id } }) =>
    open('/pages/modules/smartPark/index/parkDynamics/inspectReplyShow/inspectReplyShow', { id }),
})
