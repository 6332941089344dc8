import type { Sandbox } from '~/sandbox/app'
import { printedForm } from '~/sandbox/documents'
import { inbox, newestFirst, phrases, taskComment } from '~/sandbox/inbox'
import { ok, pageOf } from '~/sandbox/responses'
import type { Filed } from '~/sandbox/world'
import type { FiledRoom, MeetingDecision, MeetingModule } from '../api'
import { addMeetings } from './meetings'

const modules: MeetingModule[] = ['partyMeet', 'partGmom', 'meetApply']

export default function meetings(sandbox: Sandbox) {
  const { app, world } = sandbox
  addMeetings(sandbox)
  world.dictionaries.meet_approval_quick_data = phrases
  const appUrl = '/pages/home/homeAgency/page/issue/issue'
  const box = inbox(world, { id: 'meeting-topic', typeName: '议题审批', appUrl }, 12, 3)
  const stepsOf = (one: Filed) => newestFirst(one).map(taskComment)
  const roomOf = ({ form }: Filed) => {
    if (!form) return undefined
    const { meetRoomName: meetName, tmeetsName, startTime, stopTime } = form.booking as FiledRoom
    return { meetName, tmeetsName, startTime, stopTime }
  }
  const row = (one: Filed) => ({
    id: one.id,
    procInstId: one.uuid,
    module: one.form ? 'meetApply' : modules[one.n % modules.length],
    procStatus: one.status,
    applyDeptName: one.department,
    applyNickName: one.person,
    createTime: one.filed,
    actTaskCommentDTOList: stepsOf(one),
    tmeetsName: '2026年第24次会议',
    name: '关于鹭洲体育馆项目分包方案的议题',
    typeName: '重大项目',
    thingName: '工程建设',
    thingDetailName: '专业分包',
    reportName: one.person,
    isGmom: one.n % 2,
    isParty: '1',
    isBoard: 0,
    otherMeet: '',
    thingDetailRemark: '',
    context: '钢结构专业分包拟采用公开招标，控制价 2860 万元，请审议。',
    meetName: '集团三楼第一会议室',
    startTime: '2026-12-28 09:00',
    stopTime: '2026-12-28 11:30',
    ...roomOf(one),
  })
  for (const [path, isDone] of [
    ['/dev-api/meet/meetApproval/todoList', false],
    ['/meet/api/meetApproval/doneList', true],
  ] as const)
    app.get(path, c => {
      const { module, startDate = '', ...page } = c.req.query()
      const rows = box
        .list(isDone)
        .filter(({ filed }) => !/^\d/.test(startDate) || filed.startsWith(startDate))
        .map(row)
        .filter(each => !module || each.module === module)
      return isDone ? ok(pageOf(rows, page)) : ok(undefined, pageOf(rows, page))
    })
  app.get('/meet/api/meetApproval/getProcessHistory', c => {
    const one = box.find(c.req.query('procInstId'))
    return ok(one && stepsOf(one))
  })
  app.post('/meet/api/meetApproval/deal', async c => {
    const { procInstId, isPass, comment }: MeetingDecision = await c.req.json()
    return box.decide(procInstId, isPass, comment)
  })
  for (const name of ['getFileSee', 'getGmomFileSee', 'processHistoryFile'])
    app.get(`/dev-api/meet/meet/api/meetApproval/${name}`, c =>
      printedForm(
        name === 'processHistoryFile' ? '议题审批单' : '议题材料',
        box.find(c.req.query('procInstId')),
      ),
    )
}
