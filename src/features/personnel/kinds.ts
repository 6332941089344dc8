import { textOf, type Wire } from '@/backend/wire'
import { approvalKind } from '@/engines/approval/kind'
import { anyAttachments, files, rows, text, type Part } from '@/engines/approval/sections'
import { countChild, countOthers, countYear } from './api'
import { applicantAndDates, attendance } from './attendance'

/** How much leave of the same kind the applicant has had. Two kinds are counted in a way of their own. */
const counters = {
  年假: {
    count: ({ userId }: Wire) => countYear({ userId }),
    lines: [
      ['该员工本年度年假总天数', 'totalAnnualDays'],
      ['已休天数', 'takenAnnualDays'],
      ['已请次数', 'annualTimes'],
    ],
    none: 0,
  },
  育儿假: {
    count: ({ userId, leaveStartDate, leaveChildBirthday }: Wire) =>
      countChild({ userId, startDate: leaveStartDate, childBirthday: leaveChildBirthday }),
    lines: [
      ['可休总天数', 'totalChildDays'],
      ['已休天数', 'takenChildDays'],
      ['已请次数', 'childTimes'],
    ],
    none: 0,
  },
  其他: {
    count: ({ userId, leaveType }: Wire) => countOthers({ userId, leaveType: textOf(leaveType) }),
    lines: [
      ['已休天数', 'takenDays'],
      ['已休次数', 'times'],
    ],
    none: '',
  },
}
const taken: Part = application => {
  const { row, ask } = application
  const { count, lines, none } = counters[row.leaveTypeName as keyof typeof counters] ?? counters.其他
  const answer = ask('taken', () => count(row))
  return { rows: lines.map(([label, key]) => [label!, textOf(answer?.data && (answer.data[key!] ?? none))]) }
}

export const leave = approvalKind({
  backend: attendance('blocLeave'),
  noun: '请假申请',
  filter: applicantAndDates,
  detail: [
    rows(
      ['申请人', 'nickName'],
      ['申请部门', 'deptName'],
      ['请假类型', 'leaveTypeName'],
      ['开始日期', 'leaveStartDate'],
      ['结束日期', 'leaveEndDate'],
      ['请假时间', 'halfDayName', (_, { row }) => Number(row.leaveDay) === 0.5],
      ['小孩出生日期', 'leaveChildBirthday', (_, { row }) => row.leaveTypeName === '育儿假'],
    ),
    taken,
    rows(['本次请假天数', 'leaveDay']),
    text('请假原因', 'content'),
    anyAttachments(files('files', 'fileName', 'url', '附件')),
  ],
})
