import { sampleTables } from '../statistics'

export const pay = sampleTables('pay', {
  heading: '支付管理统计表',
  columns: ['使用单位', '使用金额'],
  parts: ['征拆', '工程', '管理', '业务'],
  leads: 'row',
})

export const income = sampleTables('income', {
  heading: '收入管理统计表',
  columns: ['收款单位', '收款金额'],
  parts: ['上级资金', '财政资金', '融资资金', '市场资金'],
  leads: 'row',
})

export const tax = sampleTables('tax', {
  heading: '税务管理统计表',
  columns: ['缴纳部门', '缴纳金额'],
  parts: ['企业所得', '个人所得', '增值税', '印发附加'],
  leads: 'row',
})
