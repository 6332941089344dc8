import dayjs from 'dayjs'
import { inbox, isBetween, newestFirst } from '~/sandbox/inbox'
import type { Filed } from '~/sandbox/world'
import { ok, pageOf } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import type { KqDecision } from './api'

const leaves = [
  [2, '年假', 3, '回老家探望父母，工作已交接给同事。'],
  [1, '事假', 0.5, '上午办理房产过户手续。'],
  [3, '病假', 2, '感冒发烧，医生建议休息两天。'],
  [9, '育儿假', 1, '孩子幼儿园亲子活动。'],
] as const

export default function personnel({ app, world }: Sandbox) {
  const requests = inbox(
    world,
    { id: 'leave', typeName: '请假审批', appUrl: '/pages/home/homeAgency/page/leave/leave' },
    9,
    3,
  )
  const row = (one: Filed) => {
    const [leaveType, leaveTypeName, leaveDay, content] = leaves[one.id % leaves.length]!
    const start = dayjs(one.filed).add(3, 'day')
    return {
      id: one.id,
      procInstId: one.uuid,
      module: 'blocLeave',
      applyType: leaveTypeName,
      nickName: one.person,
      deptName: one.department,
      userId: one.userId,
      createTime: one.filed,
      currentAssigneeIsApproval: one.status ? 1 : 0,
      leaveType,
      leaveTypeName,
      leaveStartDate: start.format('YYYY-MM-DD'),
      leaveEndDate: start.add(Math.ceil(leaveDay) - 1, 'day').format('YYYY-MM-DD'),
      leaveDay,
      halfDayName: leaveDay === 0.5 ? '上午' : '',
      leaveChildBirthday: leaveType === 9 ? '2024-05-18' : '',
      content,
      files:
        leaveType === 3 ? [{ fileName: '诊断证明.jpg', url: '/files/documents/诊断证明.jpg' }] : [],
      actTaskCommentDTOList: newestFirst(one).map(({ task, person, time, agreed, remark }) => ({
        taskName: task,
        userName: person,
        time,
        type: agreed ? 'agree' : '',
        message: remark,
      })),
    }
  }
  requests.answerLists(
    app,
    ['/kq/api/kqApproval/todoList', '/kq/api/kqApproval/doneList'],
    (those, c) => {
      const { module, nickName = '', startDate, endDate, ...page } = c.req.query()
      const found = those.filter(
        one =>
          module === 'blocLeave' &&
          one.person.includes(nickName) &&
          isBetween(one, startDate, endDate),
      )
      return ok(pageOf(found.map(row), page))
    },
  )
  const decide = ({ procInstId, isPass, comment }: KqDecision) =>
    requests.decide(procInstId, isPass, comment)
  app.post('/kq/api/kqApproval/deal', async c => decide(await c.req.json()))
  app.post('/kq/api/kqApproval/batchPass', async c => {
    for (const item of (await c.req.json()) as KqDecision[]) decide({ ...item, comment: '同意。' })
    return ok()
  })

  app.post('/kq/api/leave/countYear', () =>
    ok({ totalAnnualDays: 10, takenAnnualDays: 4, annualTimes: 2 }),
  )
  app.post('/kq/api/leave/countChild', () =>
    ok({ totalChildDays: 10, takenChildDays: 3, childTimes: 3 }),
  )
  app.post('/kq/api/leave/countOthers', () => ok({ takenDays: 1.5, times: 2 }))
  for (const path of ['listTodo', 'listDone'])
    app.get(`/hr/api/hrFormDimissionApply/${path}`, () => ok(undefined, { rows: [] }))
}
