import { textOf } from '@/backend/response'
import { attachmentsIfAny, textSection, rows } from '@/engines/record/sections'
import { previewImg } from '@/widgets/preview'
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
    textSection('核销原因', row.content),
    attachmentsIfAny(
      (Array.isArray(row.imgs) ? row.imgs : []).map(textOf).map(path => ({
        text: path.split('/').at(-1) || '图片',
        open: () => previewImg(path),
      })),
    ),
  ],
})
