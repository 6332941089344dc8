import { listOf, textOf } from '@/backend/response'
import { textSection, rows } from '@/engines/record/sections'
import { attachedTo, attendance, type AttendanceRow } from '../attendance'

interface BusinessTrip extends AttendanceRow {
  travelStartDate: string
  travelEndDate: string
  travelDay: number
  transportName: string
  place: string
  userList: { nickName: string }[]
  content: string
}

export default attendance<BusinessTrip>('onBusiness', {
  noun: '出差申请',
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['开始日期', row.travelStartDate],
      ['结束日期', row.travelEndDate],
      ['出差天数', row.travelDay],
      ['交通工具', row.transportName],
    ),
    textSection('出差事由', row.content),
    textSection('出差地点及行程', row.place || '无'),
    attachedTo(row),
    textSection(
      '出差陪同人员',
      listOf(row.userList)
        .map(({ nickName }) => textOf(nickName))
        .join('、') || '无',
    ),
  ],
})
