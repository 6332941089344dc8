import { textSection, rows } from '@/engines/record/sections'
import { attendance, type AttendanceRow } from '../attendance'

interface Outing extends AttendanceRow {
  epidemicStartDate: string
  epidemicEndDate: string
  locus: string
  content: string
}

export default attendance<Outing>('epidemicReporting', {
  noun: '外出审批申请',
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['开始日期', row.epidemicStartDate],
      ['结束日期', row.epidemicEndDate],
    ),
    textSection('活动轨迹(出发地-交通方式-途径地点-到达地点)', row.locus),
    textSection('事由描述', row.content),
  ],
})
