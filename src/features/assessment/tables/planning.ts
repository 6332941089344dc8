import { liveTable, reviewTable, sampleTables } from '../statistics'

export const projectFunds = {
  ...sampleTables('projectFunds', {
    heading: '工程款审核管理统计表',
    columns: ['申报部门', '审减率'],
    parts: ['审核金额', '申报金额', '工程费用', '中介费用'],
    leads: 'row',
  }),
  ...liveTable('款项审核统计表', 'moneyCheckDetail', {
    columns: [
      ['主办部门', 'deptName'],
      ['金额总数', 'totalNum'],
    ],
    periods: [
      ['审核', 'checkCount'],
      ['申报', 'moneyNum'],
    ],
  }),
}

export const purchase = {
  ...sampleTables('purchase', {
    heading: '招标采购统计表',
    columns: ['招采单位', '中标金额'],
    parts: ['招标金额', '中标金额'],
    periods: 3,
    leads: 'row',
  }),
  ...reviewTable('招标采购统计表', 'purchaseDetail'),
}

const byYears = liveTable(({ date = '' }) => `${date}月考核工作`, 'assessDetail', {
  empty: undefined,
  columns: [
    ['部门', 'deptName'],
    ['立项总数', 'totalProjectCount'],
    ['开工总数', 'totalStartCount'],
    ['竣工总数', 'totalCompletionCount'],
  ],
  periods: [
    ['立项', 'projectCount'],
    ['开工', 'startCount'],
    ['竣工', 'completionCount'],
  ],
})
const works = sampleTables('assessmentWork', {
  heading: '工程款审核管理统计表',
  columns: ['主办部门', '项目总数'],
  parts: ['已立项', '已开工', '已竣工', '已结算'],
  figures: { inPeriod: () => [30, 30] },
  leads: 'row',
})
export const assessmentWork = {
  ...byYears,
  month: works.month,
  day: { ...works.day, rotation: undefined },
}
