/*
 * Configures a month list: the month and userId become a request for score rows, which then feed
 * both the total and one card each.
 */
import { isCode, textOf, labelAt } from '@/backend/response'
import { defineMonthList } from '@/engines/list/monthList'
import { sum, withUnit } from '@/platform/figures'
import { open } from '@/screens/stack'
import { daysOfMonth, getScoreRankDetailList, type ScoreDetail } from './api'

/** A person's applications for points in a month, with the total of the approved ones. */
export default defineMonthList<ScoreDetail>({
  load: (month, { userId = '' }) => getScoreRankDetailList({ userId, ...daysOfMonth(month) }),
  loadOnce: true,
  total: {
    of(rows) {
      // Rows that are pending or refused stay listed but add nothing: approved scores of 2 and 3
      // beside a pending 5 give 5分. A month with no rows shows 待核算.
      const agreed = rows.filter(({ approvalStatus }) => isCode(approvalStatus, 1))
      return rows.length ? `${sum(agreed, 'score')}分` : '待核算'
    },
    caption: '当月累计积分',
  },
  card: row => ({
    title: `积分日期 ${textOf(row.businessDate)}`,
    lines: [
      ['审核状态', labelAt(row.approvalStatus, '待审批', '审批通过', '审批不通过')],
      ['申请时间', row.createTime],
      ['积分大类', row.optionType],
      ['积分子类', row.optionSubType],
      ['积分', withUnit(row.score, '分')],
    ],
  }),
  open: record => open('/pages/modules/officeAuto/scoreRank/scoreRankDetail', { record }),
})
