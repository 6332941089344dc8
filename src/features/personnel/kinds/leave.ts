import { textOf, type Unchecked } from '@/backend/response'
import type { LoadData } from '@/engines/record/requests'
import { textSection, rows } from '@/engines/record/sections'
import { countAnnualLeave, countChildLeave } from '@/features/attendance/api'
import { countOthers } from '../api'
import { attachedTo, attendance, type AttendanceRow } from '../attendance'

interface LeaveRow extends AttendanceRow {
  leaveType: number | string
  leaveTypeName: string
  leaveStartDate: string
  leaveEndDate: string
  leaveDay: number | string
  halfDayName: string
  leaveChildBirthday: string
  content: string
}

/** The leave of the same type already taken. Annual and childcare leave have their own endpoints. */
function leaveTaken(row: Unchecked<LeaveRow>, load: LoadData) {
  const {
    userId,
    leaveTypeName,
    leaveType,
    leaveStartDate: startDate,
    leaveChildBirthday: childBirthday,
  } = row
  if (leaveTypeName === '年假') {
    const year = load(countAnnualLeave, { userId })?.data
    return rows(
      ['该员工本年度年假总天数', year && (year.totalAnnualDays ?? 0)],
      ['已休天数', year && (year.takenAnnualDays ?? 0)],
      ['已请次数', year && (year.annualTimes ?? 0)],
    )
  }
  if (leaveTypeName === '育儿假') {
    const child = load(countChildLeave, { userId, startDate, childBirthday })?.data
    return rows(
      ['可休总天数', child && (child.totalChildDays ?? 0)],
      ['已休天数', child && (child.takenChildDays ?? 0)],
      ['已请次数', child && (child.childTimes ?? 0)],
    )
  }
  const others = load(countOthers, { userId, leaveType: textOf(leaveType) })?.data
  return rows(['已休天数', others?.takenDays], ['已休次数', others?.times])
}

export default attendance<LeaveRow>('blocLeave', {
  noun: '请假申请',
  detail: ({ row, load }) => [
    rows(
      ['申请人', row.nickName],
      ['申请部门', row.deptName],
      ['请假类型', row.leaveTypeName],
      ['开始日期', row.leaveStartDate],
      ['结束日期', row.leaveEndDate],
      Number(row.leaveDay) === 0.5 && ['请假时间', row.halfDayName],
      row.leaveTypeName === '育儿假' && ['小孩出生日期', row.leaveChildBirthday],
    ),
    leaveTaken(row, load),
    rows(['本次请假天数', row.leaveDay]),
    textSection('请假原因', row.content),
    attachedTo(row),
  ],
})
