import { sampleTables } from '../statistics'

export const promotion = sampleTables('promotion', {
  heading: '招商引资管理统计表',
  columns: ['主办部门', '洽谈部门'],
  parts: ['已签约', '有意向', '无意向'],
  companies: 2,
  figures: {
    part: i => [i < 2 ? 100 : 333, i ? 5 : 15],
    inPeriod: (i, n) => (n || i > 1 ? [1, 1] : [100, i ? 5 : 15]),
  },
  leads: 'period',
  green: ['year', 'month', 'day'],
})

export const publicity = sampleTables('publicity', {
  heading: '招商宣传管理统计表',
  columns: ['主办部门', '招商宣传'],
  parts: ['政策宣传', '产业宣传', '园区宣传', '走访企业'],
  companies: 2,
  periods: 1,
  green: [],
})
