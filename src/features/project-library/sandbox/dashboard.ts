/*
 * Answers the requests behind a project's dashboard: counts, supervision items, inspections,
 * schedule and the tiles of the menu. Supervisions and inspections are samples made once, of which
 * later projects see fewer. Checks and plans come from the caller and are read at each request, so
 * changes to those arrays show up here. Contract and production figures come from the neighbouring
 * modules, which keeps them in line with the other pages.
 */
import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { projectScale } from '~/sandbox/projects'
import { ok } from '~/sandbox/responses'
import { contractSumOf } from './contracts'
import { production } from './output'
import { timeDaysAgo, projectNumberAt, photo, projectIndexOf, projects, sum, total } from './site'

const projectPages = '/pages/modules/engManage/project'
const detail = `${projectPages}/data-table/project-detail`
/** Sections with their tiles: label, icon and page. */
const tools = {
  质量安全: [
    ['质量检查', 'form', `${detail}/quality-check/quality-check`],
    ['安全检查', 'tools', `${detail}/security-check/security-check`],
    ['问题建议', 'suggest', `${detail}/problem-suggest-info/list`],
  ],
  工期进度: [
    ['工期信息', 'clock', `${projectPages}/data-table/duration-info/duration-info`],
    [
      '工期信息审核',
      'calendar',
      `${projectPages}/data-table/duration-info/duration-examine-project/duration-examine-project`,
    ],
    ['形象进度', 'building', '暂未开通'],
  ],
} as const

/** The same contacts as in the sandbox of `engineering-desk`. */
const parties = {
  ownerProjectLeader: '沈砚秋',
  ownerPhone: '13800001180',
}
/**
 * Goes from number to position and back, so the returned fields belong to one project even if the
 * number is missing. Ids start at 101, and the two companies alternate.
 */
const projectFor = (number = '') => {
  const at = projectIndexOf(number)
  return {
    projectId: 101 + at,
    projectName: projects[at],
    projectNumber: projectNumberAt(at),
    companyName: at % 2 ? '岚栖置业有限公司' : '北渚路桥工程有限公司',
    ...parties,
  }
}

/**
 * Checks are matched by project number but plans by project id, so a request needs both from
 * `projectFor`.
 */
interface Shared {
  checks: { projectNumber: string; commitTime: string; score: number; debit: number }[]
  plans: { projectId: number; status: number; existProblem: string; department: string }[]
}
export function dashboard({ app }: Sandbox, { checks, plans }: Shared) {
  // The deadlines run from `i * 9 - 15`: the first two are 15 and 6 days ahead, the last two 3 and
  // 12 days past.
  const supervisions = [
    ['基坑监测数据每周上报', 6, '已办结'],
    ['农民工工资专户整改', 3, '办理中'],
    ['扬尘在线监测设备恢复运行', 1, '待签收'],
    ['塔吊检测报告补交', 8, '已归档'],
  ].map(([dbTitle, dbStatus, dbStatusName], i) => ({
    dbSerialNum: 2026031 + i,
    dbTitle,
    dbSource: '集团安委会会议纪要',
    dbLwContent: `关于${dbTitle}的通知`,
    dbContentRequest: '按要求整改，并把结果报工程管理部',
    dbAskFinaltime: timeDaysAgo(i * 9 - 15).slice(0, 10),
    dbStatus,
    dbStatusName,
  }))
  // An inspection takes its problems from the start of this list, so `problemNum` can't usefully
  // exceed its length of 2.
  const found = ['保护层垫块缺失', '箍筋间距过大']
  // Status 0 means not yet inspected: spreading 0 adds nothing, so the examiner, the verdict and
  // the problems are absent. Each problem counts for 2 points, which gives scores of 4, 2, 0 and
  // 0. The applications are 1, 21, 41 and 61 days old.
  const inspections = (
    [
      ['独立基础钢筋', 2, 4, '现场检查合格'],
      ['二层梁板模板', 1, 5, '等待复查'],
      ['外墙砌体', 0, 4, '现场检查合格'],
      ['屋面防水层', 0, 0, '已报验'],
    ] as const
  ).map(([itemName, problemNum, status, statusString], i) => ({
    id: 880 + i,
    importanceFlowNo: `ZYGX20260${880 + i}`,
    applyTime: timeDaysAgo(i * 20 + 1),
    isStopWork: 2,
    itemLists: [{ itemName, itemCode: `01-0${i + 1}`, completePercentage: '30%' }],
    needSpotCheckFlag: 1,
    ...(status && {
      examinerId: 12,
      examinerName: '沈砚秋',
      onSiteInspectionQualified: problemNum ? 0 : 1,
      problemLists: found.slice(0, problemNum).map((desc, at) => ({
        problemCode: `ZL-01${at + 7}`,
        desc,
        uploadImage: '/files/documents/检查现场.jpg',
      })),
      reExaminerName: '沈砚秋',
    }),
    problemNum,
    totalScore: problemNum * 2,
    status,
    statusString,
  }))
  const base = '/gcgl/api/projectDetail'
  const inspectionBase = '/gcgl/api/kestrel/common'
  const flow = '/dev-api/gcgl/kesImpProcessFlow'

  app.get(`${base}/getnum`, c => {
    const { projectId, projectNumber } = projectFor(c.req.query('projectNumber'))
    const ownPlans = plans.filter(plan => plan.projectId === projectId)
    // Skips as many items as the position of the project: the first project has all four, the
    // second three, and from the fifth on there are none.
    const items = supervisions.slice(projectIndexOf(projectNumber))
    // A plan with status 0 is still waiting; any other status counts as checked.
    const waiting = ownPlans.filter(({ status }) => !status).length
    return ok({
      curMonthPlan: { content: '完成五层梁板浇筑，开始二层砌体；外架搭设到六层。' },
      dblist: { code: 200, data: { total: items.length, rows: items } },
      noCheckProblemNum: waiting,
      checkedProblemNum: ownPlans.length - waiting,
      safeCheckList: checks
        .filter(check => check.projectNumber === projectNumber)
        .map(({ commitTime: createTime, score, debit }) => ({ createTime, score, debit })),
    })
  })
  app.get(`${flow}/getInvestmentManage`, c => {
    const { projectNumber } = c.req.query()
    const dayProduction = total([12.6 * projectScale(projectNumber).size])
    // `dayProduction` comes last, so it wins over a field of that name from `production`.
    return ok({ ...production(projectNumber), dayProduction })
  })
  app.get(`${flow}/getFourQualityStatistic`, c => {
    // Cut in the same way as the list of inspections below, so the scores fit what that list
    // shows.
    const ownInspections = inspections.slice(projectIndexOf(c.req.query('projectNumber')))
    const scores = ownInspections.map(({ totalScore }) => totalScore)
    // An empty list is divided by 1 instead of 0. Scores of 2, 0 and 0 give 0.67.
    const average = (values: number[]) => Number((sum(values) / (values.length || 1)).toFixed(2))
    // Goes by calendar month, not by the last 30 days. On the first of a month the newest
    // application is from yesterday, so nothing is left.
    const recent = ownInspections
      .filter(({ applyTime }) => dayjs(applyTime).isSame(dayjs(), 'month'))
      .map(({ totalScore }) => totalScore)
    return ok({
      totalScoreMonth: total(recent),
      avgScoreMonth: average(recent),
      totalScore: total(scores),
      avgScore: average(scores),
    })
  })
  // `minDate` is 240 days ago, in step with `useDate`. The "T" replaces the space between date and
  // time.
  app.get(`${flow}/getFourScheduleInfo`, c =>
    ok({
      planDate: projectScale(c.req.query('projectNumber')).days,
      minDate: timeDaysAgo(240).replace(' ', 'T'),
      postponeDate: 5,
      useDate: 240,
    }),
  )
  // The samples don't name a project, so its name, company and contacts are added to each one
  // here.
  app.get(`${inspectionBase}/getAllInspectionByProjectNumber`, c => {
    const { projectName, companyName } = projectFor(c.req.query('projectNumber'))
    const { ownerProjectLeader, ownerPhone } = parties
    const project = { projectName, companyName, ownerProjectLeader, ownerPhone }
    return ok(
      inspections
        .slice(projectIndexOf(c.req.query('projectNumber')))
        .map(inspection => ({ ...inspection, ...project })),
    )
  })
  app.get(`${inspectionBase}/getFourInspectionPicture`, () =>
    ok(['钢筋绑扎', '模板支撑'].map(name => ({ url: photo(name) }))),
  )
  app.get('/dev-api/gcgl/PmSjt/getFourSjt', () =>
    ok(['东立面', '西立面', '塔吊作业'].map(name => ({ sjtImgUrl: photo(name) }))),
  )

  // Sends sections and tiles as one flat list, linked by `pid`. The sections have ids 1 and 2,
  // their tiles 10 to 12 and 20 to 22. More than ten tiles in the first section would run into the
  // ids of the second.
  app.get('/gcgl/api/pmControl/getUserOwerButtons', () =>
    ok(
      Object.entries(tools).flatMap(([funcName, tiles], at) => [
        { id: at + 1, pid: 0, funcName },
        ...tiles.map(([name, drawing, funcTag], i) => ({
          id: 10 * (at + 1) + i,
          pid: at + 1,
          funcName: name,
          funcTag,
          imgUrl: `${drawing}.png`,
        })),
      ]),
    ),
  )
  app.get('/gcgl/api/pmProjectInformations/getPmProjectDetailInformations/:number', async c => {
    const projectCreatePrice = contractSumOf(c.req.param('number'))
    const query = `token=sandbox&projectNumber=${c.req.param('number')}`
    // Calls another route of the same app without a network, so that the project's data has a
    // single source. That route has to be registered by the time a request arrives here.
    const response = await app.request(`/gcgl/api/getOneRowPjyInfo?${query}`)
    const { project: pmProject } = (await response.json()).data
    return ok({
      pmProject,
      pmFivePartyResponsible: pmProject,
      pmScheduleManage: { projectCreatePrice },
      pmProblemPlan: plans.find(({ projectId }) => projectId === pmProject.projectId),
    })
  })
}
