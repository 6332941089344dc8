import dayjs from 'dayjs'
import type { Context, Hono } from 'hono'
import { refuse, ok } from './responses'
import { applicants } from './staff'
import type { Application, ApplicationStep, WaitingKind, World } from './world'

const remarks = ['同意。', '情况属实，请领导审批。', '已核对，同意办理。']
const time = (minutesAgo: number) =>
  dayjs().subtract(minutesAgo, 'minute').format('YYYY-MM-DD HH:mm:ss')

/** Creates sample applications of a kind: `waiting` for the user's decision, and `decided` already. */
export function inbox(
  world: World,
  kind: Omit<WaitingKind, 'count'>,
  waiting: number,
  decided = 2,
) {
  const { nickName, userId } = world.user
  const start = 100 * (1 + Math.floor((world.applications.at(-1)?.id ?? 4100) / 100))
  const application = (i: number, age: number, isDecided: boolean): Application => {
    const [person, department] = applicants[(start / 100 + i) % applicants.length]!
    const isRefused = i % 3 === 2
    const outcome = isRefused ? 2 : 1
    return {
      id: start + i,
      kind: kind.id,
      index: i,
      uuid: `proc-${start + i}`,
      formId: 100_000 + start + i,
      person,
      department,
      userId: 2000 + i,
      filedAt: time(age + 240),
      status: isDecided ? outcome : 0,
      steps: [
        {
          task: '部门负责人',
          person: '叶知远',
          userId: 2101,
          time: time(Math.max(0, age + 120)),
          agreed: true,
          remark: remarks[i % 3],
        },
        {
          task: '集团综合部负责人',
          person: nickName,
          userId,
          ...(isDecided && {
            time: time(age),
            agreed: !isRefused,
            remark: isRefused ? '请补充说明后重报。' : '同意。',
          }),
        },
      ],
    }
  }
  const all = Array.from({ length: waiting + decided }, (_, i) =>
    application(i, 35 + i * 370, i >= waiting),
  )
  world.addApplication[kind.id] = form => {
    const { dept, nickName: person } = world.user
    const filed = { ...application(all.length, -240, false), person, form }
    all.unshift({ ...filed, department: dept.deptName })
    world.applications.push(all[0]!)
  }
  const list = (isDone: boolean) => all.filter(each => isDone === each.status > 0)
  world.waiting.push({ ...kind, count: () => list(false).length })
  world.applications.push(...all)
  return {
    all,
    list,
    /** Adds the routes of both lists. */
    addLists(
      app: Hono,
      paths: readonly [waiting: string, decided: string],
      respond: (applications: Application[], c: Context) => Response | Promise<Response>,
    ) {
      for (const [i, path] of paths.entries())
        app.on(['GET', 'POST'], path, c => respond(list(i === 1), c))
    },
    find: (id: unknown) => all.find(each => String(each.id) === String(id) || each.uuid === id),
    ofForm: (formId: unknown) => all.find(each => String(each.formId) === String(formId)),
    /** Records the user's decision. Refuses a second one for the same application. */
    decide(id: unknown, agreed: boolean, remark: string) {
      const found = this.find(id)
      if (!found || found.status) return refuse('该申请已处理')
      Object.assign(found.steps.at(-1)!, { time: time(0), agreed, remark })
      found.status = agreed ? 1 : 2
      return ok()
    },
  }
}
/** Returns a step in the format of most services. A step without a time is open, even if it was decided before. */
export const taskComment = ({ task, person, time, agreed, remark }: ApplicationStep) => ({
  taskName: task,
  userName: person,
  time,
  type: time ? agreed : undefined,
  message: remark,
})
/** Returns the steps newest first, as attendance, vehicles and procurement send them. */
export const newestFirst = ({ steps }: Application) => [...steps].reverse()
/** Applies the dates of a filter. The app sends the field's placeholder for a missing date. */
export const isFiledBetween = ({ filedAt }: Application, from = '', to = '') =>
  !(/^\d/.test(from) && filedAt < from) && !(/^\d/.test(to) && filedAt > `${to} 24`)
export const commentTemplates = [
  '同意',
  '已阅',
  '请按制度办理',
  '请补充资料',
  '原则同意，注意控制费用',
]
