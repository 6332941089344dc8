import type { Sandbox } from '~/sandbox/app'
import { inbox, isBetween, newestFirst } from '~/sandbox/inbox'
import { existing, ok, pageOf, refuse } from '~/sandbox/responses'
import type { Filed } from '~/sandbox/world'
import type { KqDecision, KqModule } from '../api'
import { attendanceKinds } from './attendance'
import { addStaffApplications } from './staff'

export const home = '/pages/home/homeAgency/page'
const stepsOf = (one: Filed) =>
  newestFirst(one).map(({ task, person, time, agreed, remark }) => ({
    taskName: task,
    userName: person,
    time,
    type: agreed ? 'agree' : '',
    message: remark,
  }))

export default function personnel(sandbox: Sandbox) {
  const { app, world } = sandbox
  const boxes = Object.entries(attendanceKinds).map(([module, { name, page, waiting, form }]) => {
    const box = inbox(world, { id: module, typeName: name, appUrl: `${home}/${page}` }, waiting, 3)
    const row = (one: Filed) => ({
      id: one.id,
      procInstId: one.uuid,
      module,
      nickName: one.person,
      deptName: one.department,
      userId: one.userId,
      createTime: one.filed,
      currentAssigneeIsApproval: one.status ? 1 : 0,
      actTaskCommentDTOList: stepsOf(one),
      ...form(one),
    })
    return { module: module as KqModule, box, row }
  })
  for (const isDone of [false, true])
    app.get(`/kq/api/kqApproval/${isDone ? 'doneList' : 'todoList'}`, c => {
      const { module, nickName = '', startDate, endDate, ...page } = c.req.query()
      const { box, row } = existing(boxes.find(each => each.module === module))
      const found = box
        .list(isDone)
        .filter(one => one.person.includes(nickName) && isBetween(one, startDate, endDate))
      return ok(pageOf(found.map(row), page))
    })

  const wages = addStaffApplications(sandbox)
  const decide = ({ procInstId, isPass, comment }: KqDecision) =>
    [...boxes.map(({ box }) => box), wages]
      .find(box => box.find(procInstId))
      ?.decide(procInstId, isPass, comment) ?? refuse('申请不存在')
  app.post('/kq/api/kqApproval/deal', async c => decide(await c.req.json()))
  app.post('/kq/api/kqApproval/batchPass', async c => {
    for (const item of (await c.req.json()) as KqDecision[]) decide({ ...item, comment: '同意。' })
    return ok()
  })

  app.post('/kq/api/leave/countOthers', () => ok({ takenDays: 1.5, times: 2 }))
}
