/*
 * Answers the requests of the engineering desk from data held in memory. The default export passes
 * the sandbox to six functions, which register their routes on the shared app and keep their state
 * in local variables, so changes last until the sandbox restarts. The list of projects links them:
 * contracts, plans, logs and rankings refer to its numbers and names. A few handlers call `next()`
 * to leave a request to routes registered elsewhere, or to observe their answer.
 */
import dayjs from 'dayjs'
import type { Context } from 'hono'
import { addDays, now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { projectScale } from '~/sandbox/projects'
import { htmlPage, existing, listed, seededRandom, ok, paged, refuse } from '~/sandbox/responses'

const picture = (name: string) => `/files/photos/${name}.jpg`
/**
 * Counts back from the current day, so that the sample data stays recent whenever the sandbox
 * runs.
 */
const timeDaysAgo = (days: number, time = '09:20:00') => `${addDays(-days)} ${time}`

/**
 * The number and ids follow from the position: the third project gets XM-2026-103, project id 103
 * and company id 133. The two indexed lists need one entry per project.
 */
const projects = [
  ['云栖科创园A区厂房', '北渚路桥工程有限公司'],
  ['望潮湾人才公寓一期工程', '岚栖置业有限公司'],
  ['北渚大道改造工程', '北渚路桥工程有限公司'],
  ['澄怀实验楼装修工程', '岚栖园区运营有限公司'],
].map(([projectName = '', companyName = ''], i) => ({
  projectName,
  projectNumber: `XM-2026-${101 + i}`,
  pmProjectTypeId: [1, 2, 5, 3][i]!,
  chiefOfficeStatus: ['1', '2', '1', '0'][i]!,
  projectId: 101 + i,
  companyName,
  companyId: 131 + i,
}))
/** Scales a figure to a project. Returns a text, as the forms store texts too. */
const scaleTo = (value: number, projectNumber?: string) =>
  String(Number((value * projectScale(projectNumber).size).toFixed(2)))
const projectByNumber = (number: string) =>
  existing(projects.find(({ projectNumber }) => projectNumber === number))

function desk({ app }: Sandbox) {
  // A page is written relative to the control folder, or with a leading slash if it lies directly
  // under engManage. An empty page marks a tile that has not been opened, and its label is sent in
  // place of an address.
  const tiles: Record<string, [name: string, page: string, icon: string][]> = {
    项目部填报: [
      ['项目信息', 'fill-project-information/fill-project-information', 'building'],
      ['工作日志', 'fill-info-archive/fill-info-archive', 'calendar'],
      ['签证提交', 'fill-project-department/submit-visa-approve/submit-visa-approve', 'contract'],
      [
        '问题建议',
        'fill-project-department/submit-problem-suggest/submit-problem-suggest',
        'suggest',
      ],
      ['安全检查回复', 'reply-safety-check/list-safety-check', 'form'],
    ],
    物资填报: [
      ['物资采购', 'pmTableGcwzcg/pmTableGcwzcg', 'box'],
      ['物资验收', 'pmTableGcwzysb/pmTableGcwzysb', 'form'],
      ['物资入库', 'pmTableGcwzrkd/pmTableGcwzrkd', 'box'],
      ['使用计划', 'pmTableGcwzsyjhb/pmTableGcwzsyjhb', 'report'],
      ['物资调拨', 'pmTableWzdbd/pmTableWzdbd', 'box'],
      ['物资出库', 'constructionOut/constructionOut', 'box'],
      ['物资退货', 'pmTableGcwzthd/pmTableGcwzthd', 'box'],
      ['机械退场', 'machineReturnCreate/machineReturnCreate', 'tools'],
      ['验收登记', 'goodsCheck/goodsCheck', 'form'],
    ],
    造价填报: [
      ['工程预算', 'projectBudget/projectBudget', 'money'],
      ['工程结算', 'projectSettle/projectSettle', 'money'],
    ],
    巡查填报: [
      ['安全检查', 'fill-safety-check/fill-safety-check', 'form'],
      ['质量检查', 'fill-quality-check/fill-quality-check', 'tools'],
      ['图片图像', 'fill-chief-engineer-office/submit-picture/submit-picture', 'city'],
      ['材料检测', '', 'tools'],
    ],
    审核审批: [
      ['签证审批', 'visa-approve/visa-approve-list', 'contract'],
      ['总工办签证', 'visa-approve/visa-approve-chief-list', 'seal'],
      ['进度审核', 'process-approval/processApproval', 'report'],
      ['进度复核', 'process-check/processCheck', 'report'],
    ],
    查看: [
      ['综合排名', '/leaderboard/complex', 'report'],
      ['项目消息', '/information/information', 'mailbox'],
      ['我的', '/mine/mine', 'person'],
    ],
  }
  // 'goodsCheck/goodsCheck' becomes '/pages/modules/engManage/control/goodsCheck/goodsCheck',
  // while '/mine/mine' becomes '/pages/modules/engManage/mine/mine'.
  const addressOf = (page: string) =>
    `/pages/modules/engManage${page.startsWith('/') ? '' : '/control/'}${page}`
  // Flattens the groups into one list in which `pid` points to the group, and 0 marks a group
  // itself. The third tile of the second group gets id 202 and pid 2. Ids stay distinct as long as
  // a group has at most 100 tiles.
  const buttons = Object.entries(tiles).flatMap(([funcName, children], i) => [
    { id: i + 1, pid: 0, funcName },
    ...children.map(([name, page, icon], j) => ({
      id: (i + 1) * 100 + j,
      pid: i + 1,
      funcName: name,
      funcTag: page ? addressOf(page) : '暂未开通',
      imgUrl: `/static/${icon}.png`,
    })),
  ])
  // Another position is passed on, since the same address also serves buttons that don't belong to
  // this desk.
  app.get('/gcgl/api/pmControl/getUserOwerButtons', (c, next) =>
    c.req.query('position') === '1' ? ok(buttons) : next(),
  )

  const notices = [
    ['人才公寓二层结构验收', '验收定于周四上午九点，请监理和施工单位到场。'],
    ['雨季施工提醒', '未来三天有大雨，请检查基坑排水和临时用电。'],
    ['北渚大道夜间封闭施工', '本周五起每晚十点至次日五点封闭东侧两条车道。'],
  ].map(([notice_title = '', notice_content], i) => ({
    notice_title,
    notice_content,
    notice_pic_url: picture(notice_title),
    num: i + 1,
    insert_time: timeDaysAgo(i * 4 + 1),
    jump_url: '/pages/modules/engManage/control/reply-safety-check/list-safety-check',
  }))
  app.get('/gcgl/api/pmProjectNotice/queryListNoticeForApp', c =>
    ok(notices.filter(notice => notice.notice_title.includes(c.req.query('noticeTitle') ?? ''))),
  )
  app.get('/dev-api/system/sysUserDeptPost/getUserDeptPostNameByUserId/:dept/:user', () =>
    ok('工程管理岗'),
  )

  // The fixed seed gives the same figures on each start. They depend on the order of the calls, so
  // an additional call shifts the figures drawn after it.
  const random = seededRandom(7)
  // A function, so that each ranked row draws its own sizes. Dividing by 10 turns whole random
  // numbers into figures with one decimal, such as 124 into 12.4.
  const scale = () => ({
    zhanDiMianJi: random(20, 160),
    jianZhuMianJi: random(20, 400) / 10,
    zongTouZi: random(8000, 90000),
    gongChengTouZi: random(5000, 60000),
    louDongShu: random(1, 24),
    zhuZaiTaoShu: random(0, 900),
    zhuZaiMianJi: random(0, 90) / 10,
    dianMianJianShu: random(0, 60),
    shangYeMianJi: random(0, 30) / 10,
    yuanLuMianJi: random(0, 20) / 10,
    qiaoMuShu: random(40, 900),
    puZhuangMianJi: random(0, 30) / 10,
    liangHuaShu: random(20, 300),
    jingGuanQiao: random(0, 3),
    daoLuChang: random(200, 4000),
    daoLuKuan: random(7, 40),
    renXingDaoKuan: random(2, 5),
    xingCheDaoKuan: random(7, 30),
    huaChiKuan: random(1, 4),
  })
  // The three partial scores add up to the month's score in each row. The first has 38.5 + 29.2 +
  // 28.7 = 96.4, and as the parts drop by 1, 0.8 and 1.35 per rank, the sum drops by 3.15.
  const scores = (i: number) => ({
    orderNum: i + 1,
    benYueDeFen: 96.4 - i * 3.15,
    zhiLiangDeFen: 38.5 - i,
    jinDuDeFen: 29.2 - i * 0.8,
    anQuanDeFen: 28.7 - i * 1.35,
  })
  // The set removes repeated names and keeps the order of first appearance, so four projects give
  // three companies. That order is also their rank.
  const companies = [...new Set(projects.map(({ companyName }) => companyName))]
  const ranks = companies.map((gongSiMingCheng, i) => ({
    ...scores(i),
    gongSiMingCheng,
    zhiLiangKouFen: i * 2,
    jinDuJiXiao: 98 - i * 4,
    duBanShuLiang: i + 1,
    dangAnDeFen: 10 - i,
    xiangMuGeShu: projects.filter(({ companyName }) => companyName === gongSiMingCheng).length,
    ...scale(),
  }))
  // Must stay after `ranks`, as both draw from the same random sequence.
  const projectRanks = projects.map(({ projectName, projectNumber }, i) => ({
    ...scores(i),
    xiangMuMingCheng: projectName,
    projectNumber,
    benYueZhiLiangPingJunKouFen: i * 0.5,
    benYueJiHuaChanZhi: random(800, 6000) * 1000,
    benYueShiJiChanZhi: random(800, 6000) * 1000,
    leiJiChanZhi: random(9000, 60000) * 1000,
    benNianChanZhi: random(9000, 30000) * 1000,
    ...scale(),
  }))
  app.get('/gcgl/api/apiLeadboard/getCompanyRankData', () => ok(ranks))
  app.get('/gcgl/api/apiLeadboard/getProjectRankData', () => ok(projectRanks))
  app.get('/gcgl/leadboard/index', () =>
    htmlPage(
      '综合排名',
      companies.map((name, i) => `<h3>第${i + 1}名　${name}</h3><p>${96 - i * 3}分</p>`).join(''),
    ),
  )
}

function information({ app }: Sandbox) {
  app.get('/gcgl/api/pmProjectInformations/getPmProjectInformationList', c => {
    const name = c.req.query('projectName') ?? ''
    const found = projects.filter(({ projectName }) => projectName.includes(name))
    // Reads the status from the details, because an edit is stored there and not in `projects`.
    // `detailsOf` is declared further down, which works since this runs when a request arrives and
    // not while the routes are registered.
    const statusOf = (number: string) => detailsOf(number).project.chiefOfficeStatus
    return ok(
      found.map(project => ({ ...project, chiefOfficeStatus: statusOf(project.projectNumber) })),
    )
  })
  app.post('/gcgl/api/pmProjectInformations/getPmProjectList', async c => {
    const { projectNumber } = await c.req.json()
    return ok(projects.filter(project => project.projectNumber === projectNumber))
  })
  app.post('/gcgl/api/kestrel/owner/getOwnerProjectList', () => ok(projects.slice(0, 3)))

  // Details are created when first asked for and then kept, so that edits remain visible in later
  // requests.
  const detailsByProject = new Map<string, ReturnType<typeof createDetails>>()
  // The outer index selects the company, leader and phone of each role, so the inner lists must
  // follow the order of the keys. The third key yields `designCompanyName`, `designProjectLeader`
  // and `designPhone`.
  const parties = {
    ...Object.fromEntries(
      ['owner', 'construction', 'design', 'survey'].flatMap((key, i) => [
        [`${key}CompanyName`, `${['岚栖置业', '北渚路桥工程', '澄怀设计', '松筠勘察'][i]}有限公司`],
        [`${key}ProjectLeader`, ['沈砚秋', '方既明', '顾清和', '陆知微'][i]],
        [`${key}Phone`, `1380000118${i}`],
      ]),
    ),
    supervisionCompanyName: '明衡监理有限公司',
    supervisionDirectorName: '许望舒',
    supervisionPhone: '13800001190',
  }
  // The parties are copied into `project` and into a record of their own, as two different
  // requests return them. The copies are independent, so changing one leaves the other as it was.
  // The costs start from 8600, 5500 and 2400 before they are scaled to the project.
  const createDetails = (number: string) => ({
    project: {
      ...projectByNumber(number),
      companyName: '岚栖置业有限公司',
      coverArea: scaleTo(86.5, number),
      totalArea: scaleTo(12.4, number),
      buildSite: '望潮湾新区北渚大道18号',
      buildYear: '2025-2027',
      buildType: 1,
      isExpropriation: 1,
      isDispatch: 0,
      leaderName: '温怀瑾',
      responsibleUnits: '工程管理部',
      biddingType: 1,
      sourcesFund: '自筹',
      annualTarget: '主体结构封顶',
      comparisonAnalyse: '主体进度比计划慢四天，原因是连续降雨；混凝土用量比清单少百分之二。',
      effectPic: picture('效果图'),
      ...parties,
    },
    types: [
      { id: 1, prjTypeName: '厂房层数', prjTypeValue: '4' },
      { id: 2, prjTypeName: '结构形式', prjTypeValue: '框架结构' },
    ],
    parties: { id: 1, prjId: number, ...parties },
    costs: ['建安工程费', '设备购置费', '其他费用'].map((prjCostsName, i) => ({
      id: i + 1,
      prjCostsName,
      prjCostsAtrrVal: scaleTo(8600 - i * 3100, number),
    })),
  })
  const detailsOf = (number = '') => {
    if (!detailsByProject.has(number)) detailsByProject.set(number, createDetails(number))
    return detailsByProject.get(number)!
  }
  app.get('/gcgl/api/getOneRowPjyInfo', c => {
    const { projectNumber } = c.req.query()
    // `scaleTo` returns a text, while these totals are sent as numbers.
    return ok({
      project: detailsOf(projectNumber).project,
      allFunds: Number(scaleTo(8830.5, projectNumber)),
      totalCostsOfProjectNumber: Number(scaleTo(8600, projectNumber)),
    })
  })
  app.get('/gcgl/api/pmProjectTypeAtrr/list', c => listed(detailsOf(c.req.query('prjId')).types))
  app.get('/gcgl/api/pmFivePartyResponsible/list', c =>
    listed([detailsOf(c.req.query('prjId')).parties]),
  )
  app.get('/gcgl/api/projectCostsAttr/list', c => listed(detailsOf(c.req.query('prjId')).costs))
  app.get('/gcgl/api/pmPrjFunds/list', c => {
    const funds = {
      lastYearSocialFunds: 1200,
      lastYearFinancialFunds: 850.5,
      lastYearDistrictFunds: 0,
      curYearSocialFunds: 2400,
      curYearFinancialFunds: 1300,
      curYearDistrictFunds: 260,
      nextYearSocialFunds: 1800,
      nextYearFinancialFunds: 900,
      nextYearDistrictFunds: 120,
    }
    // Scales each fund by the size of the project and rebuilds the object with the same keys. A
    // fund of 0 stays "0" at any size.
    const scaled = Object.entries(funds).map(([key, sum]) => [
      key,
      scaleTo(sum, c.req.query('prjNumber')),
    ])
    return listed([Object.fromEntries(scaled)])
  })
  app.put('/gcgl/api/updateAppPjyBaseInfo', async c => {
    const body = await c.req.json()
    // Searches the details created so far, by project id. A project whose details have not been
    // requested yet is therefore refused; the project list creates them for each project it
    // returns.
    const details = [...detailsByProject.values()].find(
      ({ project }) => project.projectId === Number(body.pmProject?.projectId),
    )
    if (!details) return refuse('项目不存在')
    // `Object.assign` skips a missing part of the body and otherwise merges field by field. The
    // two lists below are replaced as a whole: leaving one out keeps the old list, while an empty
    // list clears it.
    Object.assign(details.project, body.pmProject)
    Object.assign(details.parties, body.pmFivePartyResponsible)
    details.types = body.pmProjectTypeAtrrList ?? details.types
    details.costs = body.projectCostsAttrList ?? details.costs
    return ok()
  })
}

/** The planned and actual progress of each half of a month. */
function progressPlans({ app }: Sandbox) {
  const nodes = '/gcgl/api/pmProcessNodePercent/uniApp'
  app.get(`${nodes}/buildingInfo`, () =>
    ok(
      ['1#楼', '2#楼', '3#楼'].map((name, i) => ({
        name,
        building: {
          buildingCost: 2600 - i * 450,
          buildingArea: 3.2 - i * 0.6,
          buildingFloor: 4 + i,
        },
      })),
    ),
  )
  app.get(`${nodes}/ajaxGetHalfMonthDateList`, () =>
    ok(
      [0, 1, 2].flatMap(monthsAgo => {
        // Each month gives two periods, the later one first, so the list runs from newest to
        // oldest. February 2026 would give 16 to 28 and then 1 to 15.
        const month = dayjs().subtract(monthsAgo, 'month')
        const [name, last] = [month.format('YYYY年M月'), month.daysInMonth()]
        const day = (date: number) => month.date(date).format('YYYY-MM-DD')
        return [
          { labelView: `${name}下半月`, beginDate: day(16), endDate: day(last) },
          { labelView: `${name}上半月`, beginDate: day(1), endDate: day(15) },
        ]
      }),
    ),
  )
  // Holds saved plans by project and first day. Planned and actual figures share one entry, which
  // works because the page sends back the whole tree with both.
  const plans = new Map<string, object>()
  // The order matters for the sample figures: the nodes of the first part are planned at 100 and
  // stand at 100, 80 and 60, and its first node is the completed one. The other parts start empty.
  const parts = {
    基础工程: ['土方开挖', '桩基', '承台及地梁'],
    主体工程: ['一层结构', '二层结构', '屋面结构'],
    装饰工程: ['外墙', '门窗', '室内抹灰'],
  }
  const keyOf = (number: string, begin: string) => `${number} ${begin}`
  app.post(`${nodes}/getPlanPercent`, async c => {
    const { projectNumber, params } = await c.req.json()
    const key = keyOf(projectNumber, params?.beginDate)
    // Compares the starts of the months, so the day has no influence: on 2 April, a period from 16
    // March has age 1, although less than a month has passed.
    const age = dayjs().startOf('month').diff(dayjs(params?.beginDate).startOf('month'), 'month')
    // A saved plan takes precedence and is returned as it was sent, including its approval status.
    // A new one repeats `params`, because the page sends them back on saving and the begin date in
    // them is part of the key.
    return ok(
      plans.get(key) ?? {
        name: '工程进度',
        projectNumber,
        params,
        // This month's plans are open, last month's are under review, older ones are approved.
        approvalStatus: age ? { status: age > 1 ? 3 : 1 } : null,
        childNodes: Object.entries(parts).map(([name, children], i) => ({
          name,
          childNodes: children.map((each, j) => ({
            name: each,
            nodePercent: {
              planPercent: i ? '' : '100',
              actualPercent: i ? '' : String(100 - j * 20),
              params: { completedPct: i || j ? 'N' : 'Y' },
            },
            childNodes: ['A区', 'B区'].map(area => ({ name: `${each}${area}` })),
          })),
        })),
      },
    )
  })
  app.put(nodes, async c => {
    const plan = await c.req.json()
    // Without a number and a begin date there is no key to store the plan under, so the request is
    // refused.
    const isKnown = plan.projectNumber && plan.params?.beginDate
    if (isKnown) plans.set(keyOf(plan.projectNumber, plan.params.beginDate), plan)
    return isKnown ? ok() : refuse('没有这个时段的计划')
  })
}

function visas({ app, world }: Sandbox) {
  world.permissions.push('gcgl:pmVisaApprove:add', 'gcgl:pmVisaApprove:audit')
  // The remainder selects the project and the quotient the kind of work, so that each pairing
  // occurs once. Index 5 gives the second project with the second kind, and id 606. Prices fall
  // from 12,345,678 to 4,025,678.
  const contracts = Array.from({ length: 14 }, (_, i) => {
    const { projectName, projectNumber } = projects[i % projects.length]!
    const [works, builder] = (
      [
        ['施工总承包', i % 2 ? '青麓建设有限公司' : '北渚路桥工程有限公司'],
        ['监理', '明衡监理有限公司'],
        ['幕墙专业分包', '澄怀机电安装有限公司'],
        ['园林绿化', '青麓建设有限公司'],
      ] as const
    )[Math.floor(i / 4)]!
    return {
      id: 601 + i,
      contractName: `${projectName}${works}合同`,
      projectNumber,
      partyaCompanyName: '岚栖置业有限公司',
      partybCompanyName: builder,
      bigPrice: 12_345_678 - i * 640_000,
    }
  })
  // An absent name matches every contract. The complete query goes to `paged`, along with the
  // matches.
  app.get('/gcgl/api/control/initContractList', c => {
    const name = c.req.query('contractName') ?? ''
    return paged(
      contracts.filter(({ contractName }) => contractName.includes(name)),
      c.req.query(),
    )
  })

  // The first three contracts belong to the first three projects, so the same index fits both. The
  // contract price is converted to ten thousands: 12,345,678 becomes "1234.57".
  const filed = ['围挡外移', '增设排水沟', '更换外墙涂料'].map((changeContent, i) => ({
    id: 41 + i,
    project: projects[i],
    contractName: contracts[i]!.contractName,
    developmentUnit: '岚栖置业有限公司',
    constructionUnit: contracts[i]!.partybCompanyName,
    changeNo: `BG-1${i + 3}`,
    visaCode: `QZ-2026-0${i + 7}`,
    changeSite: ['东侧围挡', 'B区道路', '3#楼外立面'][i],
    changeReason: ['市政道路拓宽', '原设计没有考虑山体汇水', '原色号停产'][i],
    changeContent,
    changeProperty: '一般变更',
    contractMoney: (contracts[i]!.bigPrice / 10_000).toFixed(2),
    changeMoney: String(12.5 + i * 8),
    totalChangeMoney: String(30 + i * 8),
    actualizeSituation: i,
    ownerRepresentative: '温怀瑾',
    ownerPhone: '13800001187',
    fileInfoList: ['变更前', '变更后'].map(name => ({ url: picture(name) })),
    applyUserName: '方既明',
    applyTime: timeDaysAgo(3 + i),
    node: 0,
    opinion: '',
  }))
  // `node` of a visa counts the steps it has passed and is the index of the next one. At 2, the
  // length of this list, the visa is finished.
  const steps = ['项目部复核', '总工办审核']
  // Evaluated anew for each request, as visas are added and their `node` changes. The result
  // contains the same objects as `filed`, so a change to one is stored.
  const todo = () => filed.filter(({ node }) => node < steps.length)
  const visa = '/gcgl/api/pmVisaApprove'
  const rowOf = ({ id, contractName, changeMoney }: (typeof filed)[number]) => ({
    businessId: id,
    taskKey: `task-${id}`,
    contractName,
    changeMoney,
  })
  // These names are the second half of the keys in `decisions` and must equal the `approveType`
  // that arrives with a decision.
  const [ownerChain, chiefChain] = ['pmVisaApproveService', 'pmVisaApproveChiefService']
  /** The decisions about visas, by visa and approval chain, made in `project-library`. Status 1 means approved. */
  const decisions = new Map([[`43 ${ownerChain}`, { status: 1, at: timeDaysAgo(1, '15:10:00') }]])
  app.put(visa, async (c, next) => {
    const { id, formFlow } = await c.req.json()
    // Lets the actual handler answer first, and notes the decision if that answer has code 200.
    // The response is cloned because its body can be read once, and the original still has to
    // reach the client. This route has to be registered before the one it observes.
    await next()
    const { code } = await c.res.clone().json()
    if (code !== 200) return
    const at = now()
    decisions.set(`${id} ${formFlow?.approveType}`, { status: formFlow?.approveStatus, at })
  })
  // The owner's list drops a visa as soon as that chain has decided, whether it approved or not.
  // At the start it holds 41 and 42, as 43 has a decision already.
  app.get(`${visa}/todoList`, () =>
    listed(
      todo()
        .filter(({ id }) => !decisions.has(`${id} ${ownerChain}`))
        .map(visa => ({
          ...rowOf(visa),
          applyUserName: visa.applyUserName,
          applyTime: visa.applyTime,
        })),
    ),
  )
  // A visa gets here once the owner chain has approved it, and leaves with the decision of the
  // chief chain. A visa refused by the owner chain appears in neither list. At the start this one
  // holds 43.
  app.get(`${visa}/chiefTodoList`, () =>
    listed(
      todo()
        .filter(
          ({ id }) =>
            decisions.get(`${id} ${ownerChain}`)?.status === 1 &&
            !decisions.has(`${id} ${chiefChain}`),
        )
        .map(visa => ({
          ...rowOf(visa),
          noticeTime: decisions.get(`${visa.id} ${ownerChain}`)?.at,
        })),
    ),
  )
  app.get(`${visa}/:id{[0-9]+}`, c => {
    const visa = filed.find(({ id }) => id === Number(c.req.param('id')))
    return visa ? ok(visa) : refuse('签证不存在')
  })
  app.post(visa, async c => {
    const body = await c.req.json()
    const project = projectByNumber(body.projectNumber)
    const fileInfoList = body.uploadFileResultArray
    // The body comes first, so the fields after it win over values sent by the client. Ids start
    // at 53 with three visas present, and stay distinct because `filed` doesn't shrink.
    filed.push({
      ...body,
      id: 50 + filed.length,
      project,
      fileInfoList,
      applyUserName: world.user.nickName,
      applyTime: now(),
      node: 0,
      opinion: '',
    })
    return ok()
  })
  app.get(`${visa}Flowable/getAuditDetail`, c => {
    const visa = filed.find(({ id }) => id === Number(c.req.query('visaApproveId')))
    if (!visa) return refuse('签证不存在')
    // Undefined for a finished visa, which then has no current node in the answer.
    const step = steps[visa.node]
    // At node 0 there is no earlier step, so the history names the submission, and the current and
    // next steps are the two in `steps`. At node 1 the history shows the first step, the current
    // one has code "2", and no next node follows.
    return ok({
      flowableList: [{ stepName: steps[visa.node - 1] ?? '提交申请', auditOpinion: visa.opinion }],
      currentNode: step && {
        nodeName: step,
        nodeCode: String(visa.node + 1),
        permission: 'gcgl:pmVisaApprove:audit',
        canUploadFile: 1,
        canInputAuditOpinion: true,
        operationSuccess: '审核通过',
        operationFail: '终止流程',
      },
      nextNode: steps[visa.node + 1] && { nodeName: steps[visa.node + 1] },
    })
  })
  // Makes a handler from a function that maps the present node to the new one. It looks among the
  // open visas, so a second decision on a finished visa is refused.
  const decide = (to: (node: number) => number) => async (c: Context) => {
    const { pmVisaApproveId, auditOpinion } = await c.req.json()
    const visa = todo().find(({ id }) => id === Number(pmVisaApproveId))
    if (!visa) return refuse('这个签证已经审核过')
    Object.assign(visa, { node: to(visa.node), opinion: auditOpinion ?? '' })
    return ok()
  }
  const [pass, end] = [decide(node => node + 1), decide(() => steps.length)]
  app.post(`${visa}/audit`, pass)
  app.post(`${visa}/endAudit`, end)
}

function site({ app }: Sandbox) {
  app.get('/gcgl/api/safeCheckContent/list', () =>
    ok(
      [
        '临边洞口防护缺失',
        '配电箱未上锁或无人巡检',
        '脚手架连墙件间距过大',
        '高处作业人员未系安全带',
        '动火作业没有配备灭火器',
        '塔吊限位装置失灵',
        '基坑边堆载超过规定',
        '施工电梯门联锁损坏',
        '临时用电线路拖地',
        '模板支撑立杆间距过大',
        '氧气瓶与乙炔瓶距离不足',
        '安全通道没有防护棚',
        '现场没有设置消防栓',
        '起重吊装没有专人指挥',
      ].map((checkContent, i) => ({
        id: i + 1,
        number: `AQ-${String(i + 1).padStart(2, '0')}`,
        checkContent,
        score: 2,
      })),
    ),
  )
  // Repeats the requested year and month, so there are three plans for whichever month is asked
  // for. Each contains its project, from which the form for the safety check takes the id, number
  // and name.
  app.get('/gcgl/api/safeMonthCheckPlan/list', c => {
    const { year, month } = c.req.query()
    return listed(
      projects.slice(0, 3).map((project, i) => ({
        id: 701 + i,
        companyId: project.companyId,
        year,
        month,
        project,
      })),
    )
  })
}

function logs({ app, world }: Sandbox) {
  // The short names under which a log sends its photo lists. In a stored log, each has the suffix
  // `List`.
  const kinds = ['aqjc', 'zljc', 'sgtz', 'gctp', 'hyjy']
  const places = ['望潮湾新区北渚大道18号', '云栖路66号科创园东门', '澄怀路与松筠街交叉口']
  // The remainders differ so that the filters find varied logs: indexes 5, 12 and 19 are rest
  // days, and 4, 10, 16 and 22 have history 2. The first, third and fifth photo lists have a
  // picture, the others are empty. It is a `let` because deleting replaces the array.
  let filed = Array.from({ length: 23 }, (_, i) => ({
    id: 801 + i,
    ...projects[i % 3]!,
    workType: i % 7 === 5 ? '休' : '班',
    outputValue: i % 4 ? String(36_000 + i * 1250) : '',
    location: places[i % 3],
    history: i % 6 === 4 ? 2 : 1,
    applyUserName: '周青',
    fillTime: timeDaysAgo(i + 1, '17:42:10'),
    jianYanPi: ['二层梁板钢筋', '外墙砌体', ''][i % 3],
    qingDanXiang: ['现浇构件钢筋', '砌块墙', ''][i % 3],
    ...Object.fromEntries(
      kinds.map((kind, nth) => [
        `${kind}List`,
        nth % 2 ? [] : [{ uploadImage: [picture('现场')], desc: '东侧全景', uploadPreView: [] }],
      ]),
    ),
  }))
  // The lists arrive as JSON texts and are stored parsed, so `aqjc` becomes the array `aqjcList`.
  // A missing or empty text gives an empty list, which on an update also replaces the stored one.
  const parseLists = (body: Record<string, string>) =>
    Object.fromEntries(kinds.map(kind => [`${kind}List`, JSON.parse(body[kind] || '[]')]))

  const base = '/dev-api/gcgl/PmInfoArch'
  app.get('/gcgl/api/common/getLocation', () =>
    ok({
      status: 0,
      result: {
        formatted_address_poi: places[0],
        addressComponent: { province: '东澜省', city: '澜州市', district: '青梓区' },
        pois: [{ name: '科创园A区工地', addr: '北渚大道18号' }],
      },
    }),
  )
  app.post(base, async c => {
    const body = await c.req.json()
    const { nickName: applyUserName } = world.user
    const fillTime = now()
    // Puts the new log at the front, as the list runs from newest to oldest. The id, user and time
    // come last and so override the body.
    filed.unshift({
      ...body,
      ...parseLists(body),
      id: 900 + filed.length,
      applyUserName,
      fillTime,
    })
    return ok()
  })
  app.put(base, async c => {
    const body = await c.req.json()
    const log = filed.find(({ id }) => id === body.id)
    if (!log) return refuse('日志不存在')
    // Changes the stored object in place. The author and the time of filing stay, unless the body
    // contains them.
    Object.assign(log, body, parseLists(body))
    return ok()
  })
  app.get(`${base}/:id`, c => {
    const log = filed.find(({ id }) => id === Number(c.req.param('id')))
    return log ? ok(log) : refuse('日志不存在')
  })
  app.get('/gcgl/api/PmInfoArch/appList', (c, next) => {
    if (c.req.query('fillTime')) return next() // handled by `project-library`: the log of a day
    // `rest` keeps the parameters that `paged` receives, and also the two filters read from it
    // next.
    const { startDate, endDate, projectName = '', projectNumber = '', ...rest } = c.req.query()
    const { history, workType } = rest
    // A filter that is absent lets each log pass. Dates are compared as texts by their first ten
    // characters, which includes both ends: with its time attached, a log of the last day would
    // sort after `endDate` and be lost.
    const rows = filed.filter(
      log =>
        log.projectName.includes(projectName) &&
        log.projectNumber.includes(projectNumber) &&
        (!startDate || log.fillTime.slice(0, 10) >= startDate) &&
        (!endDate || log.fillTime.slice(0, 10) <= endDate) &&
        (!history || log.history === Number(history)) &&
        (!workType || log.workType === workType),
    )
    return paged(rows, rest)
  })
  app.delete('/gcgl/api/PmInfoArch/deleteWork', c => {
    // Deleting an unknown id changes nothing and is still answered with success.
    filed = filed.filter(({ id }) => id !== Number(c.req.query('id')))
    return ok()
  })
}

export default function engineeringDesk(sandbox: Sandbox) {
  for (const add of [desk, information, progressPlans, visas, site, logs]) add(sandbox)
}
