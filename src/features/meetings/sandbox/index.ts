/*
 * Simulates the service behind the approval of topics and rooms. It first adds the meetings, rooms
 * and topics, then an inbox of applications, and maps these to the rows that the client expects. A
 * room booked through the form joins the same inbox, so deciding it here also changes the state of
 * the booking.
 */
import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, newestFirst, commentTemplates, taskComment } from '~/sandbox/inbox'
import { ok, pageOf } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { FiledRoom, MeetingDecision, MeetingModule } from '../api'
import { addMeetings } from './meetings'

const modules: MeetingModule[] = ['partyMeet', 'partGmom', 'meetApply']

export default function meetings(sandbox: Sandbox) {
  const { app, world } = sandbox
  addMeetings(sandbox)
  world.dictionaries.meet_approval_quick_data = commentTemplates
  const appUrl = '/pages/home/homeAgency/page/issue/issue'
  // Booking a room looks up world.addApplication by this same id, so the two must stay equal.
  const box = inbox(world, { id: 'meeting-topic', typeName: '议题审批', appUrl }, 12, 3)
  const stepsOf = (application: Application) => newestFirst(application).map(taskComment)
  // Only an application made by booking a room has a form. For the others this returns undefined,
  // and spreading that into the row changes nothing.
  const roomOf = ({ form }: Application) => {
    if (!form) return undefined
    const { meetRoomName: meetName, tmeetsName, startTime, stopTime } = form.booking as FiledRoom
    return { meetName, tmeetsName, startTime, stopTime }
  }
  // The sample values come first and the real booking last, so that the booking wins. Without a
  // form the module rotates by index: 4 % 3 is 1, which gives partGmom.
  const row = (application: Application) => ({
    id: application.id,
    procInstId: application.uuid,
    module: application.form ? 'meetApply' : modules[application.index % modules.length],
    procStatus: application.status,
    applyDeptName: application.department,
    applyNickName: application.person,
    createTime: application.filedAt,
    actTaskCommentDTOList: stepsOf(application),
    tmeetsName: '2026年第24次会议',
    name: '关于鹭洲体育馆项目分包方案的议题',
    typeName: '重大项目',
    thingName: '工程建设',
    thingDetailName: '专业分包',
    reportName: application.person,
    isGmom: application.index % 2,
    isParty: '1',
    isBoard: 0,
    otherMeet: '',
    thingDetailRemark: '',
    context: '钢结构专业分包拟采用公开招标，控制价 2860 万元，请审议。',
    meetName: '集团三楼第一会议室',
    startTime: '2026-12-28 09:00',
    stopTime: '2026-12-28 11:30',
    ...roomOf(application),
  })
  for (const [path, isDone] of [
    ['/dev-api/meet/meetApproval/todoList', false],
    ['/meet/api/meetApproval/doneList', true],
  ] as const)
    app.get(path, c => {
      // An untouched date filter sends its placeholder text, so startDate counts only if it begins
      // with a digit.
      const { module, startDate = '', ...page } = c.req.query()
      // The module exists only after mapping, so its filter follows the map. Paging comes last,
      // which makes the total count the filtered rows.
      const rows = box
        .list(isDone)
        .filter(({ filedAt }) => !/^\d/.test(startDate) || filedAt.startsWith(startDate))
        .map(row)
        .filter(each => !module || each.module === module)
      return isDone ? ok(pageOf(rows, page)) : ok(undefined, pageOf(rows, page))
    })
  app.get('/meet/api/meetApproval/getProcessHistory', c => {
    const application = box.find(c.req.query('procInstId'))
    // An unknown id gives no data, and the client then shows the steps from the row.
    return ok(application && stepsOf(application))
  })
  app.post('/meet/api/meetApproval/deal', async c => {
    const { procInstId, isPass, comment }: MeetingDecision = await c.req.json()
    return box.decide(procInstId, isPass, comment)
  })
  // The approval detail opens these three documents by name; only the last is the approval sheet.
  for (const name of ['getFileSee', 'getGmomFileSee', 'processHistoryFile'])
    app.get(`/dev-api/meet/meet/api/meetApproval/${name}`, c =>
      applicationPdf(
        name === 'processHistoryFile' ? '议题审批单' : '议题材料',
        box.find(c.req.query('procInstId')),
      ),
    )
}
