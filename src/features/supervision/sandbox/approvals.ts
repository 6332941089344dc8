import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { pdfPage } from '~/sandbox/documents'
import { inbox, taskComment } from '~/sandbox/inbox'
import { ok, pageOf, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { SpvDecision, SupervisionItem } from '../api'
import type { SupervisionForm, SupervisionRow } from '../kinds/supervision'

const reasons = [
  '',
  '需等待主管部门复核，申请顺延十天。',
  '整改已完成并经现场复查。',
  '事项已并入年度计划。',
]
const procStatus = [3, 1, 2]

/** Adds the applications to create, extend, complete and cancel supervised tasks. */
export function addSupervisionApprovals({ app, world }: Sandbox, items: SupervisionItem[]) {
  const appUrl = '/pages/home/homeAgency/page/supervise/supervise'
  const box = inbox(world, { id: 'supervision', typeName: '督办审批', appUrl }, 12)
  const typeOf = ({ index }: Application) => 1 + (index % 4)
  const stepsOf = ({ steps }: Application) => steps.map(taskComment)
  const row = (application: Application): SupervisionRow => ({
    procInstId: application.uuid,
    deptName: application.department,
    nickName: application.person,
    module: typeOf(application),
    createTime: application.filedAt,
    procStatus: procStatus[application.status]!,
    actTaskCommentDTOList: stepsOf(application),
  })
  const todo = '/db/api/todoItem'
  box.addLists(app, [`${todo}/list`, `${todo}/doneList`], (applications, c) => {
    const type = Number(c.req.query('type')) // "null" if none is selected, 0 for all
    const found = applications.filter(application => !type || typeOf(application) === type)
    return ok(pageOf(found.map(row), c.req.query()))
  })
  app.post(`${todo}/detail`, async c => {
    const { params }: { params: SupervisionRow } = await c.req.json()
    const application = box.find(params.procInstId)
    if (!application) return refuse('申请不存在')
    const procType = typeOf(application)
    const form: SupervisionForm = {
      ...items[application.index % items.length]!,
      procType,
      adjustTime: procType === 2 ? addDays(10, application.filedAt) : '',
      reason: reasons[procType - 1]!,
      actualFinishTime: procType === 3 ? application.filedAt.slice(0, 10) : '',
      generalManagement: procType === 2 ? 1 : 0,
      attachment: procType === 3 ? '/files/documents/办结报告.pdf' : '',
    }
    return ok(form)
  })
  app.get(`${todo}/getProcessHistory`, c => {
    const application = box.find(c.req.query('procInstId'))
    return ok(application && stepsOf(application))
  })
  app.post(`${todo}/deal`, async c => {
    const { procInstId, isPass, comment }: SpvDecision = await c.req.json()
    return box.decide(procInstId, isPass, comment)
  })
  app.post(`${todo}/approvalSelect`, async c => {
    const { procInstId, comment }: SpvDecision = await c.req.json()
    for (const id of procInstId as string[]) box.decide(id, true, comment)
    return ok()
  })
  app.get('/db/api/dbRecord/review', c => {
    const { dbSerialNum, reason } = c.req.query()
    return pdfPage('督办事项审批表', [`督办编号：${dbSerialNum}`, `理由：${reason}`])
  })
}
