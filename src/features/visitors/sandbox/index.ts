import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import type { VisitTodoEntry } from '../api'

const guests = [
  ['陈默', '13900002231', '澜石建材', '洽谈三季度砂石供应', 0],
  ['吴若溪', '13700005518', '启明检测', '幕墙样板现场检测', 0],
  ['赵一川', '13600007742', '云帆软件', '系统上线培训', 0],
  ['林小满', '13500003306', '青禾园林', '园区绿化方案汇报', 1],
  ['许立', '13800009153', '宏远劳务', '结算对账', 2],
] as const

export default function visitors({ app, world }: Sandbox) {
  const visits: VisitTodoEntry[] = guests.map(
    ([vistorsName, vistorsTel, vistorsCompany, des, status], i) => ({
      detail: {
        id: 500 + i,
        vistorsName,
        vistorsTel,
        vistorsCompany,
        byVisitorName: world.user.nickName,
        byVisitorCompany: world.user.dept.deptName,
        validDate: status === 1 ? `${addDays(2)} 18:00:00` : undefined,
        des,
        byVisitorTime: `${addDays(1 + (i % 3))} ${9 + i}:30`,
      },
      todo_message: { id: 900 + i, status },
    }),
  )
  const find = (id: string) => visits.find(({ todo_message }) => String(todo_message.id) === id)
  const service = '/dev-api/lq-smart-park/api/oa'

  world.waiting.push({
    id: 'visitor',
    typeName: '访客预约',
    appUrl: '/pages/home/homeAgency/page/visitor_history/visitor_history',
    count: () => visits.filter(({ todo_message }) => todo_message.status === 0).length,
  })
  app.get(`${service}/todo_message/list`, c => {
    const status = c.req.query('status')
    return ok(
      visits.filter(
        ({ todo_message }) => status === undefined || todo_message.status === Number(status),
      ),
    )
  })
  app.get(`${service}/todo_message/detail/:id`, c => {
    const visit = find(c.req.param('id'))
    return visit ? ok(visit) : refuse('该预约不存在')
  })
  app.post(`${service}/todo_message/update/:id`, async c => {
    const visit = find(c.req.param('id'))
    const { status } = await c.req.json<{ status: number }>()
    if (!visit || visit.todo_message.status !== 0) return refuse('该预约已处理')
    visit.todo_message.status = status
    if (status === 1) visit.detail.validDate = `${visit.detail.byVisitorTime.slice(0, 10)} 18:00:00`
    return ok()
  })
}
