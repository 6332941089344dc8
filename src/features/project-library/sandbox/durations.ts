/*
 * Seeds and serves a project's contract period, its batches of work and its delays, all held in
 * arrays inside one closure that the handlers change. Batches take their price from the schedule,
 * and delays are matched to batches by date on each read, so neither link is stored. Batches and
 * delays carry the same approval codes, and a delay adds to the days of its batch once it has a
 * first approval.
 */
import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { listed, ok, refuse } from '~/sandbox/responses'
import { contractSumOf } from './contracts'
import { timeDaysAgo, projectNumberAt, rowsOfProject, projects, total } from './site'

/**
 * The position in this list is the `projectEffecType` of a delay, so type 2 is 台风. Delays store
 * only the number, and reordering the list would relabel them.
 */
const reasons = [
  '连续降雨',
  '停水停电',
  '台风',
  '重污染天气停工',
  '考试期间限制施工',
  '设计变更',
  '其他原因',
]
const firstProject = 'XM-2026-101'

/**
 * `approvalState` runs 2, then 1, then 3, or ends in 4. New batches begin at 2, so the numbers do
 * not follow the order of the steps.
 */
interface Started {
  startProjectManageId: number
  projectNumber: string
  startProjectRemark: string
  startProjectTime: string
  startProjectPriceRatio: number
  approvalState: number
  refuseReson?: string
}
interface Effect {
  projectEffectId: number
  projectNumber: string
  projectEffecType: number
  projectEffecTimeStrs: string[]
  projectEffecTime: string
  projectEffecTypeDescription: string
  approvalState: number
}

/** Contract periods and delays: submitted in `engineering-desk`, shown and reviewed in the project library. */
export function durations({ app, world }: Sandbox) {
  world.dictionaries.gcgl_approval_state = {
    1: '待复核',
    2: '待初核',
    3: '审核通过',
    4: '已拒绝',
  }
  world.dictionaries.gcgl_project_effect_reason = reasons
  // Shared by schedules, batches and delays. It starts above the seeded ids (1, 31 to 33 and 59 to
  // 65), and the first new record gets 901.
  let nextId = 900

  interface Schedule {
    projectManageId: number
    projectNumber: string
    projectManageTime: number
    projectCreatePrice: number
  }
  const schedules: Schedule[] = [
    {
      projectManageId: 1,
      projectNumber: firstProject,
      projectManageTime: 540,
      projectCreatePrice: contractSumOf(firstProject),
    },
  ]
  const schedule = '/gcgl/api/PmScheduleManage'
  app.get(`${schedule}/getPmScheduleManageByProjectNumber/:number`, c => {
    const projectNumber = c.req.param('number')
    // The back-end returns a record even if none has been submitted yet.
    return ok(
      rowsOfProject(schedules, projectNumber)[0] ?? { projectNumber, projectManageTime: null },
    )
  })
  app.on(['POST', 'PUT'], schedule, async c => {
    const body = await c.req.json()
    // A body without a known `projectManageId` matches nothing and is added as a new schedule. The
    // new id comes after the spread, so it wins over one in the body.
    const existingSchedule = schedules.find(
      ({ projectManageId }) => projectManageId === body.projectManageId,
    )
    if (existingSchedule) Object.assign(existingSchedule, body)
    else schedules.push({ ...body, projectManageId: ++nextId })
    return ok()
  })

  // Seeds batches begun 240, 150 and 60 days ago with shares of 25, 55 and 20, which make up 100
  // percent. The variable is reassigned on deletion, so handlers must read it afresh rather than
  // keep a reference.
  let starts = ['土方及基础', '主体结构', '室外道路'].map((startProjectRemark, i): Started => ({
    startProjectManageId: 31 + i,
    projectNumber: firstProject,
    startProjectRemark,
    startProjectTime: timeDaysAgo(240 - i * 90).slice(0, 10),
    startProjectPriceRatio: [25, 55, 20][i]!,
    approvalState: [3, 2, 4][i]!,
    refuseReson: i === 2 ? '开工时间早于施工许可证' : undefined,
  }))
  const start = '/gcgl/api/PmStartProjectInformation'
  /** The batches of work of a project, each with its share of the contract price. */
  function startsOf(number?: string) {
    // Only the first schedule of the project counts. Without one, or without a price in it, the
    // price is 0, which keeps the batch prices from becoming NaN.
    const price = Number(rowsOfProject(schedules, number)[0]?.projectCreatePrice ?? 0)
    // Works on copies, so the computed price never ends up in `starts` and follows later changes
    // of the schedule.
    return rowsOfProject(starts, number).map(started => ({
      ...started,
      startProjectPrice: total([(price * Number(started.startProjectPriceRatio)) / 100]),
    }))
  }
  app.get(`${start}/list`, c => listed(startsOf(c.req.query('projectNumber'))))
  app.post(start, async c => {
    // The id and state 2 follow the spread, so a submitter cannot choose them.
    starts.push({ ...(await c.req.json()), startProjectManageId: ++nextId, approvalState: 2 })
    return ok()
  })
  app.delete(`${start}/:id`, c => {
    starts = starts.filter(start => start.startProjectManageId !== Number(c.req.param('id')))
    return ok()
  })
  // States 3 and 4 are final. An unknown id gets the same refusal as a batch that has been
  // decided.
  const review = (id: unknown, state: Partial<Started>) => {
    const found = starts.find(start => start.startProjectManageId === Number(id))
    if (!found || ![1, 2].includes(found.approvalState)) return refuse('这个批次已经审核过')
    Object.assign(found, state)
    return ok()
  }
  // First approval, from 2 to 1. The route below gives the second one, which ends in 3.
  app.put(`${start}/aggreStartProjectInformation/:id`, c =>
    review(c.req.param('id'), { approvalState: 1 }),
  )
  app.put(`${start}/aggreCheckedStartProjectInformation/:id`, c =>
    review(c.req.param('id'), { approvalState: 3 }),
  )
  app.put(`${start}/refusePmStartProjectInformation`, async c => {
    const { startProjectManageId, refuseReson } = await c.req.json()
    return review(startProjectManageId, { approvalState: 4, refuseReson })
  })

  // Each row holds the type, the description, the first and last day counted back from today, and
  // the state. The larger number comes first because it is the earlier day.
  let effects = (
    [
      [0, '连续降雨，基坑积水', 200, 198, 3],
      [1, '变电站检修停电', 120, 119, 3],
      [0, '连续降雨，基坑积水', 140, 138, 2],
      [1, '停电检修', 126, 125, 2],
      [3, '重污染天气停工', 112, 109, 2],
      [4, '考试期间夜间禁止施工', 98, 96, 2],
      [2, '台风', 84, 82, 2],
    ] as const
  ).map(([projectEffecType, projectEffecTypeDescription, from, to, approvalState], i): Effect => {
    // Cuts off the time of day, as delays are compared and counted by whole dates.
    const projectEffecTimeStrs = [from, to].map(each => timeDaysAgo(each).slice(0, 10))
    return {
      projectEffectId: 59 + i,
      projectNumber: firstProject,
      projectEffecType,
      projectEffecTimeStrs,
      projectEffecTime: projectEffecTimeStrs.join(' 至 '),
      projectEffecTypeDescription,
      approvalState,
    }
  })
  const effect = '/gcgl/api/pmProjectEffect'
  app.get(`${effect}/list`, c => listed(rowsOfProject(effects, c.req.query('projectNumber'))))
  app.post(`${effect}/preAppAddChecked`, async c => {
    // Any range that includes the day 10 days ago is reported as a conflict, for example 12 to 9
    // days ago. With no dates, `to` is empty, the second comparison fails and the range passes.
    const { projectEffecTimeStrs: [from = '', to = ''] = [] } = await c.req.json()
    const errDate = timeDaysAgo(10).slice(0, 10)
    return ok(from <= errDate && errDate <= to ? { flag: false, errDate } : { flag: true })
  })
  app.post(`${effect}/Add`, async c => {
    const body = await c.req.json()
    // `projectEffecTime` must begin with the first date, because `effectsBetween` compares that
    // text. `projectEffecType` has to be a number, since the grouping by reason uses strict
    // equality.
    effects.push({
      ...body,
      projectEffectId: ++nextId,
      projectEffecTime: body.projectEffecTimeStrs.join(' 至 '),
      projectEffecTypeDescription:
        body.projectEffecTypeDescription || reasons[body.projectEffecType],
      approvalState: 2,
    })
    return ok()
  })
  app.delete(`${effect}/:id`, c => {
    effects = effects.filter(effect => effect.projectEffectId !== Number(c.req.param('id')))
    return ok()
  })
  // Takes comma-separated ids and skips those that match no delay. It refuses only if none match,
  // as with an empty list.
  const decide = (approvalState: number) => (ids: string) => {
    const selected = effects.filter(effect =>
      ids.split(',').includes(String(effect.projectEffectId)),
    )
    if (!selected.length) return refuse('没有选择影响')
    for (const effect of selected) effect.approvalState = approvalState
    return ok()
  }
  app.put(`${effect}/aggrePmProjectEffect/:ids{.*}`, c => decide(1)(c.req.param('ids')))
  app.put(`${effect}/aggreCheckedPmProjectEffect/:ids{.*}`, c => decide(3)(c.req.param('ids')))
  app.put(`${effect}/refusePmProjectEffects/:ids{[^/]*}/:reason`, c =>
    decide(4)(c.req.param('ids')),
  )

  /** Adds to each batch its delays until the next one started. */
  const worksOf = (number?: string) =>
    startsOf(number)
      .sort((a, b) => a.startProjectTime.localeCompare(b.startProjectTime))
      .map((work, i, all) => {
        // The list is sorted by now, so the following entry is the next batch to start. The last
        // batch has none, and its span stays open.
        const next = all[i + 1]?.startProjectTime
        const delays = effectsBetween(number, work.startProjectTime, next)
        return { ...work, nextStartProjectTime: next, delays }
      })
  // Compares text that starts with the first date of the delay. A delay beginning on the day the
  // next batch starts sorts after that bare date, so it belongs to the next batch. One that runs
  // past that day stays whole with the batch in which it began.
  const effectsBetween = (number?: string, from = '', to = '') =>
    rowsOfProject(effects, number).filter(
      ({ projectEffecTime }) => projectEffecTime >= from && (!to || projectEffecTime < to),
    )
  const isPending = ({ approvalState }: Effect) => approvalState === 2
  const base = '/gcgl/api/pmProjectInformations'
  // Lists batches that still have a delay in state 2. With the seeds this is only 主体结构: its span
  // from 150 to 60 days ago holds six delays, five of them pending.
  app.get(`${base}/getStartProjectByCompanyId/:company?`, () =>
    ok(
      projects.flatMap((projectName, at) =>
        worksOf(projectNumberAt(at))
          .filter(({ delays }) => delays.some(isPending))
          .map(({ startProjectRemark, startProjectTime, nextStartProjectTime }) => ({
            projectStartName: `${projectName}：${startProjectRemark}`,
            projectNumber: projectNumberAt(at),
            startProjectTime,
            nextStartProjectTime,
          })),
      ),
    ),
  )
  // Expects the two times handed out by the route above. For the last batch the next start is
  // missing, which leaves the end open.
  app.get(`${base}/selectPmProjectEffectListByTime`, c => {
    const { projectNumber, startProjectTime, nextStartProjectTime } = c.req.query()
    return ok(
      effectsBetween(projectNumber, startProjectTime, nextStartProjectTime).filter(isPending),
    )
  })
  // Both ends count, hence the 1: from 200 to 198 days ago is a difference of 2 but gives 3 dates.
  const daysOf = ({ projectEffecTimeStrs: [from, to] }: Effect) =>
    Array.from({ length: dayjs(to).diff(from, 'day') + 1 }, (_, i) => addDays(i, from))
  // The `XM` prefix in the pattern keeps this route from matching the named paths under the same
  // base.
  app.get(`${base}/:number{XM.+}`, c => {
    const number = c.req.param('number')
    return ok({
      pmScheduleManage: rowsOfProject(schedules, number)[0],
      pmStartProjectInformationDtos: worksOf(number).map(({ delays, ...work }) => {
        // A first approval is enough for a delay to count. In the seeds, 土方及基础 gets 3 days and
        // 主体结构 gets 2.
        const agreed = delays.filter(({ approvalState }) => [1, 3].includes(approvalState))
        return {
          ...work,
          pmProjectEffectAllDate: agreed.flatMap(daysOf).length,
          pmProjectEffectCTOList: reasons.map((name, type) => ({
            name,
            dates: agreed
              .filter(effect => effect.projectEffecType === type)
              .flatMap(daysOf)
              .sort(),
          })),
        }
      }),
    })
  })
}
