/*
 * Seeds and serves safety checks with their rectification replies, problem plans and quality
 * figures, and starts the other parts of the sandbox. A check and its latest reply move together:
 * a reply puts the check on hold for an audit, and the audit writes its verdict to both. The
 * arrays of checks and plans are also handed to the dashboard, so handlers change them in place
 * and never replace them.
 */
import { now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { idOf, listed, ok, paged, refuse } from '~/sandbox/responses'
import { archive } from './archive'
import { contractsAndGoods } from './contracts'
import { dashboard } from './dashboard'
import { durations } from './durations'
import { outputValues } from './output'
import { timeDaysAgo, rowsOfProject, photo, picture, projects } from './site'
import { visas } from './visas'

/**
 * `answerStatus` is 1 while the reply waits for an audit, then 3 if accepted or 4 if rejected. The
 * opinion and auditor are set only by the audit.
 */
interface Reply {
  id: number
  safeCheckId: number
  reply: string
  answer: string
  answerStatus: number
  auditOpinion?: string
  auditor?: string
}

function safetyChecks({ app, world }: Sandbox) {
  // Each project gets one check per row. The list of states below is read by the same index, so a
  // new row needs a state there too.
  const problemsByCheck = [
    ['三层东侧临边防护缺失', '二级配电箱未上锁'],
    ['塔吊限位器未按期检测'],
    ['基坑南侧堆载过近', '上下通道缺少扶手', '夜间警示灯不亮'],
    ['脚手架连墙件间距过大'],
    ['动火作业没有配备灭火器', '氧气瓶与乙炔瓶间距不足'],
    ['施工电梯门联锁失灵'],
    ['高处作业人员未系安全带'],
    ['模板支撑体系缺少扫地杆'],
  ]
  const replies: Reply[] = []
  const checks = projects.flatMap((_, at) =>
    problemsByCheck.map((problems, i) => {
      // Ids run on across projects: with eight rows, the first project has 501 to 508 and the
      // second starts at 509.
      const id = 501 + at * problemsByCheck.length + i
      // 1 has no reply yet, 2 has a reply waiting for its audit, 3 is accepted and 4 is rejected.
      const status = [1, 2, 3, 1, 2, 4, 1, 3][i]!
      // Every check past state 1 needs a matching reply, or its reply list would be empty.
      // Spreading `false` adds no keys, so a waiting reply has no opinion or auditor.
      if (status > 1)
        replies.push({
          id: 700 + id,
          safeCheckId: id,
          reply: '已按要求整改完毕，并对班组重新做了安全交底。',
          answer: '方既明',
          answerStatus: status === 2 ? 1 : status,
          ...(status === 3 && { auditOpinion: '现场复核合格。', auditor: '温怀瑾' }),
          ...(status === 4 && { auditOpinion: '照片看不出联锁已修复。', auditor: '温怀瑾' }),
        })
      // The deadline falls 7 days after submission: for `i` = 0 the check was submitted 2 days ago
      // and is due in 5 days. `downNum` counts all problems while a reply waits or is accepted,
      // and none otherwise. The problem images are JSON text, not arrays.
      return {
        id,
        projectId: 101 + at,
        projectNumber: `XM-2026-${101 + at}`,
        projectName: projects[at]!,
        status,
        submitter: '沈砚秋',
        commitTime: timeDaysAgo(2 + i * 5),
        updateTime: status > 1 ? timeDaysAgo(1 + i * 4, '16:40:00') : undefined,
        finalTime: timeDaysAgo(i * 5 - 5, '18:00:00'),
        description: problems.join('@'),
        score: problems.length * 2,
        debit: problems.length * 500,
        fileUrl: i % 3 === 1 ? undefined : [photo('检查现场'), picture('整改通知单')].join(),
        problemNum: problems.length,
        downNum: status === 2 || status === 3 ? problems.length : 0,
        safeCheckedProblemOnSites: problems.map((problem, nth) => ({
          problem,
          problemImg: JSON.stringify([{ url: photo(`问题${nth + 1}`) }]),
          ...(status > 1 && {
            problemReply: '已整改，并重新交底。',
            problemImgReply: JSON.stringify(
              ['整改中', '整改后'].map(name => ({ url: photo(name) })),
            ),
          }),
        })),
      }
    }),
  )

  const base = '/gcgl/api/safeCheck'
  app.get(`${base}/list`, c => {
    const { projectNumber, status, requestType } = c.req.query()
    // With `requestType`, the checks of all projects go to `paged` without the project and status
    // filters below.
    if (requestType) return paged(checks, c.req.query())
    const rows = rowsOfProject(checks, projectNumber).filter(
      check => !status || check.status === Number(status),
    )
    return listed(rows)
  })
  app.post(base, async c => {
    const body = await c.req.json()
    const problemNum = body.safeCheckedProblemOnSites.length
    // Fields after the spread override the body. The id uses the length before insertion, so the
    // first new check is 632 after 32 seeded ones. Checks are never removed, so these ids do not
    // repeat. A `projectId` outside the known projects gives an empty name.
    checks.unshift({
      ...body,
      id: 600 + checks.length,
      projectName: projects[body.projectId - 101] ?? '',
      submitter: world.user.nickName,
      commitTime: now(),
      debit: problemNum * 500,
      problemNum,
      downNum: 0,
    })
    return ok()
  })
  app.get(`${base}/selectCountByStatus`, c => {
    const ownChecks = rowsOfProject(checks, c.req.query('projectNumber'))
    const counts = [1, 2, 3, 4].map(status => ({
      status,
      status_num: ownChecks.filter(check => check.status === status).length,
    }))
    // States without checks are left out rather than sent with a count of 0.
    return ok(counts.filter(({ status_num }) => status_num))
  })
  // Stays below the fixed paths, because `:id` would also match `list` and `selectCountByStatus`.
  app.get(`${base}/:id`, c => {
    const id = Number(c.req.param('id'))
    const check = checks.find(each => each.id === id)
    return check ? ok(check) : refuse('检查记录不存在')
  })
  app.get(`${base}AnswerInfo/list`, c => {
    const { safeCheckId, answerStatus } = c.req.query()
    // Both parameters are needed. A missing one becomes NaN, which equals nothing, and the list is
    // empty.
    const rows = replies.filter(
      reply =>
        reply.safeCheckId === Number(safeCheckId) && reply.answerStatus === Number(answerStatus),
    )
    return listed(rows)
  })
  app.post(`${base}AnswerInfo`, async c => {
    const { safeCheckId, reply, safeCheckedProblemOnSites } = await c.req.json()
    const check = checks.find(({ id }) => id === safeCheckId)
    // Only one reply may wait at a time, as the audit result is written to the check as a whole.
    // An unknown check gets the same refusal.
    if (!check || check.status === 2) return refuse('这次检查已有整改回复等待审核')
    // Counts every problem as dealt with until the audit, which may set the number back to 0.
    Object.assign(check, {
      status: 2,
      updateTime: now(),
      downNum: check.problemNum,
      // `engineering-desk` sends the rectification of each problem, with photos.
      safeCheckedProblemOnSites: safeCheckedProblemOnSites ?? check.safeCheckedProblemOnSites,
    })
    const answer = world.user.nickName
    // The latest first: after another rejection the page shows the first rejected reply in the list.
    replies.unshift({ id: 900 + replies.length, safeCheckId, reply, answer, answerStatus: 1 })
    return ok()
  })
  app.post(`${base}AnswerInfo/changeAuditStatus`, async c => {
    const { id, status, content }: { id: number; status: number; content: string } =
      await c.req.json()
    const reply = replies.find(each => each.id === id)
    // An unknown id leaves `reply` undefined and is refused here too, so the code below can rely
    // on a waiting reply.
    if (reply?.answerStatus !== 1) return refuse('这条回复已经审核过')
    Object.assign(reply, {
      answerStatus: status,
      auditOpinion: content,
      auditor: world.user.nickName,
    })
    // The check exists because replies are only made for known checks, and checks are not deleted.
    // For a check with two problems, 3 keeps `downNum` at 2, while 4 resets it to 0 and lets a new
    // reply in.
    const check = checks.find(each => each.id === reply.safeCheckId)!
    Object.assign(check, { status, downNum: status === 3 ? check.problemNum : 0 })
    return ok()
  })
  return checks
}

function problemPlans({ app }: Sandbox) {
  const texts = [
    ['地下管线与设计图不符，桩位无法施工', '请设计单位现场复核，调整三根桩位', '设计部、工程部'],
    ['雨季基坑积水，土方外运受阻', '增设两台水泵，改由北门出土', '工程部'],
    ['幕墙样板确认迟缓，影响下料', '本周内组织样板评审会', '设计部、招采部'],
    ['临时用电容量不足', '向供电部门申请增容至800千伏安', '工程部、综合部'],
  ] as const
  // Every project gets the same four plans, with ids from 301 to 316 and deadlines 7, 10, 13 and
  // 16 days ahead. Plans with an odd index have no photos.
  const plans = projects.flatMap((projectName, at) =>
    texts.map(([existProblem, solution, department], i) => ({
      id: 301 + at * texts.length + i,
      projectId: 101 + at,
      projectName,
      existProblem,
      solution,
      department,
      timeLimit: timeDaysAgo(-7 - i * 3, '00:00:00'),
      status: [0, 0, 1, 2][i]!,
      listPhoto: i % 2 ? [] : ['问题部位', '周边情况'].map(name => ({ thumbnail: photo(name) })),
    })),
  )
  const base = '/gcgl/api/pmProblemPlan'
  app.post(base, async c => {
    const body = await c.req.json()
    // Keeps only the address of each upload, in the shape of the seeded photos. The upload list
    // must be an array, even if empty.
    const listPhoto = body.imgUploadResult.map(({ url }: { url: string }) => ({ thumbnail: url }))
    plans.unshift({ ...body, id: 400 + plans.length, status: 0, listPhoto })
    return ok()
  })
  app.get(`${base}/list`, c => {
    const { projectId, status } = c.req.query()
    // `status` is query text, so "0" is truthy and still filters for undecided plans. Only a
    // missing or empty value lists all.
    const rows = plans.filter(
      plan => plan.projectId === idOf(projectId) && (!status || plan.status === Number(status)),
    )
    return listed(rows)
  })
  app.get(`${base}/:id`, c => {
    const plan = plans.find(({ id }) => id === Number(c.req.param('id')))
    return plan ? ok(plan) : refuse('问题建议不存在')
  })
  app.put(base, async c => {
    const body = await c.req.json()
    const plan = plans.find(({ id }) => id === body.id)
    // A plan can be changed only in state 0. The body may carry a new state, and once that is
    // stored, further changes are refused. A missing plan is refused as well.
    if (plan?.status !== 0) return refuse('这条问题建议已经审核过')
    Object.assign(plan, body)
    return ok()
  })
  return plans
}

function quality({ app }: Sandbox) {
  const parts = ['独立基础钢筋', '二层梁板模板', '外墙砌体', '屋面防水层', '台阶砌筑']
  // The five parts are used twice: indexes 0 to 4 give 段 1 and indexes 5 to 9 give 段 2.
  const items = Array.from({ length: 10 }, (_, i) => ({
    comment: `${parts[i % 5]}报验${1 + Math.floor(i / 5)}段`,
    status: [0, 2, 4, 1, 5, 3, 4, 4, 2, 4][i],
  }))
  app.get('/gcgl/api/projectDetail/getSpotPic', c =>
    c.json(['主体结构', '基坑全景', '材料堆场', '塔吊'].map(name => ({ picUrl: photo(name) }))),
  )
  // The answer is the same for every project. In `tenCheck`, `status` follows the spread and
  // replaces that of the item with 4 for odd and 3 for even indexes, while `tenInspection` keeps
  // the item's own.
  app.get('/gcgl/api/projectDetail/getProjectQualityDetailInfo', () =>
    ok({
      tenInspection: items.map((item, i) => ({
        ...item,
        applyTime: timeDaysAgo(i * 2, '08:15:40'),
        costTotal: `${(18.6 + i * 3.4).toFixed(1)}万元`,
        examinerName: i % 3 ? '' : '沈砚秋',
      })),
      tenCheck: items.map((item, i) => ({
        ...item,
        dataExamTime: timeDaysAgo(i * 3, '14:05:10'),
        onSiteInspectionDesc: i % 2 ? '无' : '保护层垫块缺失三处',
        finalScore: i % 2 ? 0 : 4,
        status: i % 2 ? 4 : 3,
      })),
      commonProblem: [
        ['钢筋工程', '钢筋安装', '保护层厚度', '垫块缺失或间距过大'],
        ['混凝土工程', '现浇结构外观', '表面平整度', '梁底蜂窝、露筋'],
        ['砌体工程', '填充墙砌体', '灰缝饱满度', '竖向灰缝不饱满'],
        ['防水工程', '卷材防水层', '搭接宽度', '阴角处没有附加层'],
      ].map(([segmentPartName, lot, keyIndicator, problemDesc], i) => ({
        problemCodeNum: 23 - i * 5,
        problemCode: `ZL-0${i + 1}${7 - i}`,
        segmentPartName,
        inspectionLotAndKeyProcess: lot,
        keyIndicator,
        problemDesc,
      })),
    }),
  )
}

export default function projectLibrary(sandbox: Sandbox) {
  sandbox.world.permissions.push(
    'gcgl:safeCheckAnswerInfo:add',
    'gcgl:safeCheckAnswerInfo:audit',
    'gcgl:pmProblemPlan:audit',
  )
  for (const add of [quality, visas, durations, outputValues, contractsAndGoods, archive])
    add(sandbox)
  // The arguments are evaluated first, so the check and plan routes are registered before the
  // dashboard receives the live arrays.
  dashboard(sandbox, { checks: safetyChecks(sandbox), plans: problemPlans(sandbox) })
}
