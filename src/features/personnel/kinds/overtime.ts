import { textSection, rows } from '@/engines/record/sections'
import { attachedTo, attendance, type AttendanceRow } from '../attendance'

interface Overtime extends AttendanceRow {
  overTimeDate: string
  content: string
}

export default attendance<Overtime>('overtime', {
  noun: '加班申请',
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['加班类型', row.applyType],
      ['加班日期', row.overTimeDate],
    ),
    textSection('加班原因', row.content),
    attachedTo(row),
  ],
})
