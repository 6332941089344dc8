import type { Sandbox } from '~/sandbox/app'
import { inbox, isFiledBetween, newestFirst } from '~/sandbox/inbox'
import { existing, ok, pageOf, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { KqDecision, KqModule } from '../api'
import { attendanceKinds } from './attendance'
import { addStaffApplications } from './staff'

export const home = '/pages/home/homeAgency/page'
const stepsOf = (application: Application) =>
  newestFirst(application).map(({ task, person, time, agreed, remark }) => ({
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
    const row = (application: Application) => ({
      id: application.id,
      procInstId: application.uuid,
      module,
      nickName: application.person,
      deptName: application.department,
      userId: application.userId,
      createTime: application.filedAt,
      currentAssigneeIsApproval: application.status ? 1 : 0,
      actTaskCommentDTOList: stepsOf(application),
      ...form(application),
    })
    return { module: module as KqModule, box, row }
  })
  for (const isDone of [false, true])
    app.get(`/kq/api/kqApproval/${isDone ? 'doneList' : 'todoList'}`, c => {
      const { module, nickName = '', startDate, endDate, ...page } = c.req.query()
      const { box, row } = existing(boxes.find(each => each.module === module))
      const found = box
        .list(isDone)
        .filter(
          application =>
            application.person.includes(nickName) &&
            isFiledBetween(application, startDate, endDate),
        )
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
