import { textSection, rows } from '@/engines/record/sections'
import { attendance, type AttendanceRow } from '../attendance'

interface LeadersOuting extends AttendanceRow {
  outStartDate: string
  outEndDate: string
  outStartPlace: string
  outRoutePlace: string
  outEndPlace: string
  outTransport: string
  outMeals: string
  outReason: string
}

export default attendance<LeadersOuting>('out', {
  filter: undefined,
  extraParams: { startDate: '请选择开始时间', endDate: '请选择结束时间', nickName: '' },
  agreeText: '通过',
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['外出出发时间', row.outStartDate],
      ['外出返回时间', row.outEndDate],
      ['出发地点', row.outStartPlace],
      ['途径地点', row.outRoutePlace],
      ['到达地点', row.outEndPlace],
      ['交通方式', row.outTransport],
      ['用餐方式', row.outMeals],
    ),
    textSection('外出具体事由', row.outReason),
  ],
})
