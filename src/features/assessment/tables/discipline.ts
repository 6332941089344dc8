import { sampleTables } from '../statistics'

export const literature = sampleTables('literature', {
  heading: '文宣管理统计表',
  columns: ['主办部门', '文宣总数'],
  parts: ['对内', '对外'],
  figures: { inPeriod: i => [i ? 30 : 100, 15] },
  leads: 'row',
})

export const party = sampleTables('party', {
  heading: '党建工作统计表',
  columns: ['主办部门', '文宣总数'],
  parts: ['党员发展', '党费上缴', '党日活动', '教育培训'],
  leads: 'row',
})
