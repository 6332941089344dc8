import { listOf, textOf } from '@/backend/wire'
import { anyAttachments, file, passage, rows } from '@/engines/approval/sections'
import { attendance, type AttendanceRow } from '../attendance'

interface MissedPunch extends AttendanceRow {
  writeOffDate: string
  writeOffTypeName: string
  address: string
  content: string
  imgs: string[]
}

export default attendance<MissedPunch>('writeoff', {
  noun: '核销申请',
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['核销日期', row.writeOffDate],
      ['核销类型', row.writeOffTypeName],
      row.address && ['定位地址', row.address],
    ),
    passage('核销原因', row.content),
    anyAttachments(
      listOf<string>(row.imgs).flatMap(path =>
        file(textOf(path).split('/').at(-1) || '图片', path),
      ),
    ),
  ],
})
