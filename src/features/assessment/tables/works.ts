import { openTable, liveTable, sampleTables } from '../statistics'

export const safe = {
  ...sampleTables('safe', {
    heading: '安全管理统计表',
    columns: ['被检部门', '平均扣分'],
    parts: ['检查', '会议'],
    companies: 2,
    periods: 3,
    leads: 'period',
  }),
  ...liveTable('安全管理统计表', 'safeDetail', {
    columns: [
      ['主办部门', 'deptName'],
      ['累计检查', 'totalNum'],
    ],
    periods: [
      ['检查', 'safeNum'],
      ['会议', 'trzNum'],
    ],
    open: openTable('period', 'safe/month'),
  }),
}

export const visa = {
  ...sampleTables('visa', {
    heading: '签证管理统计表',
    columns: ['签证部门', '签证金额'],
    parts: ['报审金额', '集团审核', '区财审核'],
    companies: 2,
    periods: 1,
    leads: 'period',
  }),
  ...liveTable('签证管理统计表', 'visaDetail', {
    columns: [
      ['主办部门', 'deptName'],
      ['累计检查', 'totalNum'],
    ],
    periods: [
      ['签证', 'visaNum'],
      ['金额', 'trzNum'],
    ],
    open: openTable('period', 'visa/month'),
  }),
}
