import type { Sandbox } from '~/sandbox/app'
import { inbox, isBetween, phrases } from '~/sandbox/inbox'
import { ok, paged, refuse } from '~/sandbox/responses'
import type { Filed } from '~/sandbox/world'
import type { Allotment, HandlingDecision, InstructionDecision, IssuedDecision } from '../api'

const here = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'
const arrived = [
  ['关于做好冬季建筑施工安全生产工作的通知', '北渚区住房和建设局', '北住建〔2026〕118号'],
  ['关于开展国有资产年度清查的函', '北渚区国有资产管理中心', '北国资函〔2026〕46号'],
  ['关于报送2027年重点项目投资计划的通知', '云栖市发展和改革委员会', '云发改〔2026〕231号'],
  ['关于组织科技园区消防演练的通知', '北渚区消防救援大队', '北消〔2026〕77号'],
  ['关于征求《城市更新实施办法》意见的函', '云栖市自然资源局', '云自然函〔2026〕152号'],
  ['关于做好春节前农民工工资支付工作的通知', '云栖市人力资源局', '云人社〔2026〕198号'],
  ['关于公布冬季供暖保障方案的通知', '北渚区住房和建设局', '北住建〔2026〕121号'],
  ['关于报送年度统计报表的函', '云栖市统计局', '云统函〔2026〕88号'],
  ['关于加强工地扬尘治理的通知', '云栖市生态环境局', '云环〔2026〕164号'],
  ['关于申报绿色建筑示范项目的通知', '云栖市住房和建设局', '云住建〔2026〕302号'],
  ['关于召开园区招商工作会议的函', '北渚区商务局', '北商函〔2026〕39号'],
] as const
const outgoing = [
  ['关于成立鹭洲体育馆项目指挥部的通知', '岚集〔2026〕62号'],
  ['关于印发《合同管理办法》的通知', '岚集〔2026〕59号'],
  ['关于青麓科创园三期开工的请示', '岚集请〔2026〕17号'],
  ['关于调整集团安全生产委员会成员的通知', '岚集〔2026〕64号'],
] as const
const organs = ['集团各部门', '岚栖建工', '岚栖物业', '青麓科创', '北渚路桥']
const departments = [
  { deptId: 131, deptName: '综合管理部', belongCompany: { deptAlias: '岚栖集团' } },
  { deptId: 132, deptName: '建工综合部', belongCompany: { deptAlias: '岚栖建工' } },
]
const importances = ['一般', '重要', '特急']
const classes = ['公开', '内部', '秘密']
const sampleFor = <Item>(list: readonly Item[], { id }: Filed) => list[id % list.length]!

/** The group's incoming and outgoing documents. */
export function addOfficialDocuments({ app, world }: Sandbox) {
  Object.assign(world.dictionaries, {
    sw_importance: importances,
    sw_security_classification: classes,
    fw_urgency_level: ['平件', '急件', '特急件'],
    fw_security_level: ['普通', '秘密', '机密'],
    fw_approve_shortcut: phrases,
    fw_opinion_collection_shortcuts: ['无意见', '原则同意', '建议补充时间安排'],
  })

  const kind = (id: string, typeName: string, page: string) => ({
    id,
    typeName,
    appUrl: `${here}/${page}`,
  })
  const instructions = inbox(world, kind('sw-check', '收文审批', 'rvCheck'), 6, 3)
  const handling = inbox(world, kind('sw-handle', '收文办理', 'rvHandle'), 3, 2)

  const readers = new Map<number, Set<number>>()
  const readersOf = (swid: unknown) => readers.get(Number(swid)) ?? new Set([2001])
  /** The index of a document's texts. The documents to be handled are those that leaders have already instructed. */
  const letter = (one: Filed) => (one.n + (handling.all.includes(one) ? 6 : 0)) % arrived.length
  const swidOf = (one: Filed) => 901 + letter(one)
  const receiver = (one: Filed) => sampleFor(departments, one)
  const textsOf = (one: Filed) => {
    const [title, receivedOrgName, receivedSn] = arrived[letter(one)]!
    return { title, receivedOrgName, receivedSn, receivedDate: one.filed.slice(0, 10) }
  }
  const classed = (one: Filed) => ({
    importance: String(1 + (one.n % 3)),
    securityClassification: String(1 + (one.n % 2)),
    complete: one.status ? '1' : '2',
  })
  /** Responds with the filtered and sorted documents. `row` adds the fields of the list in question. */
  function findDocuments(all: Filed[], query: Record<string, string>, row: (one: Filed) => object) {
    const { title = '', startDate, endDate, deptId, orderType } = query
    const matching = all
      .filter(one => isBetween(one, startDate, endDate) && textsOf(one).title.includes(title))
      .filter(one => !deptId || receiver(one).deptId === Number(deptId))
      .filter(one =>
        Object.entries(classed(one)).every(([key, value]) => !query[key] || query[key] === value),
      )
      .sort((a, b) => b.filed.localeCompare(a.filed))
    return paged(
      (orderType === 'asc' ? matching.reverse() : matching).map(one => ({
        ...textsOf(one),
        deptId: receiver(one).deptId,
        ...row(one),
      })),
      query,
    )
  }
  function about(one: Filed) {
    const { importance, securityClassification } = classed(one)
    return {
      swReceivingRecords: {
        id: swidOf(one),
        ...textsOf(one),
        attachment: `/files/documents/${textsOf(one).title}.pdf`,
        securityClassificationName: classes[Number(securityClassification) - 1],
        importanceName: importances[Number(importance) - 1],
        swDeptName: receiver(one).belongCompany.deptAlias,
      },
      propose: '请相关部门阅研，并按要求于月底前报送落实情况。',
    }
  }
  const instructed = (one: Filed) =>
    one.steps
      .filter(({ time }) => time)
      .map((step, i) => ({
        deptName: '岚栖集团',
        username: step.person,
        time: step.time,
        content: i ? step.remark : '请相关部门按要求落实，月底前报结果。',
      }))
  const withPhrases = (one: Filed | undefined) =>
    one
      ? ok({
          ...about(one),
          contents: instructed(one),
          shortcuts: phrases.map((dictLabel, i) => ({ dictLabel, dictValue: String(i + 1) })),
        })
      : refuse('文件不存在')

  instructions.answerLists(
    app,
    ['/sw/api/instruction/instructList', '/sw/api/instruction/instructionList'],
    (applications, c) =>
      findDocuments(applications, c.req.query(), one => ({
        id: swidOf(one),
        procId: one.uuid,
        deptName: receiver(one).belongCompany.deptAlias,
      })),
  )
  app.get('/sw/api/instruction/getApproverDept', () => ok(departments))
  app.get('/sw/api/instruction/info', c => withPhrases(instructions.find(c.req.query('procId'))))
  app.post('/sw/api/instruction/action', async c => {
    const { procId, status, content }: InstructionDecision = await c.req.json()
    return instructions.decide(procId, status === 2, content)
  })

  handling.answerLists(
    app,
    [
      '/sw/api/swManage/selectSwManageListByCondition',
      '/sw/api/swManage/selectSwManagedListByCondition',
    ],
    (applications, c) =>
      findDocuments(applications, c.req.query(), one => ({
        swId: swidOf(one),
        manageId: one.id,
        status: Number(one.status > 0),
        manageDeptName: one.department,
      })),
  )
  app.get('/sw/api/swManage/manageInfo/:id', c => withPhrases(handling.find(c.req.param('id'))))
  app.post('/sw/api/swManage/action', async c => {
    const { manageId, content }: HandlingDecision = await c.req.json()
    return handling.decide(manageId, true, content)
  })

  const all = () => {
    const letters = new Map([...handling.all, ...instructions.all].map(one => [letter(one), one]))
    return [...letters.values()]
  }
  for (const path of ['/sw/api/swSee/list', '/sw/api/swReceivingRecords/list'])
    app.get(path, c =>
      findDocuments(all(), c.req.query(), one => ({
        id: swidOf(one),
        createDept: 120,
        deptName: receiver(one).belongCompany.deptAlias,
        ...(path.includes('swSee') && { allotNum: readersOf(swidOf(one)).size }),
      })),
    )
  app.get('/sw/api/swSee/info', c => {
    const one = all().find(each => String(swidOf(each)) === c.req.query('swid'))
    if (!one) return refuse('文件不存在')
    const [time] = instructed(one).map(each => each.time)
    const handled = { username: '许清和', time, content: '已转相关部门落实。', status: 1 }
    const waiting = { deptName: one.department, username: one.person, time: '', status: 0 }
    return ok({
      ...about(one),
      instructionContents: instructed(one),
      manageContents: [{ deptName: '综合管理部', ...handled }, waiting],
    })
  })
  const people = ['林若溪', '陈景行', '苏以宁', '何嘉树', '顾子衿', '江书遥', '温怀瑾']
  app.post('/sw/api/swSee/getAllUsersForAllot', () =>
    ok(people.map((nickName, i) => ({ userId: 2000 + i, nickName, deptId: 200 + i }))),
  )
  app.post('/sw/api/swSee/allotInfo', async c => {
    const { swid }: { swid: string } = await c.req.json()
    return ok([...readersOf(swid)].map(userId => ({ userId })))
  })
  const allot = (items: Allotment[]) => {
    for (const { swid, userId } of items)
      readers.set(Number(swid), new Set([...readersOf(swid), Number(userId)]))
    return ok()
  }
  app.post('/sw/api/swSee/allotSingle', async c => allot([await c.req.json()]))
  app.post('/sw/api/swSee/allotV1', async c =>
    allot((await c.req.json<{ arr: Allotment[] }>()).arr),
  )

  const drafts = inbox(world, kind('fw-approve', '发文审批', 'fwUnapproved'), 4, 2)
  const opinions = inbox(world, kind('fw-opinion', '意见征询', 'fwOpinionCollectionUnapproved'), 2)
  const drafted = (one: Filed) => {
    const [title, documentNumber] = sampleFor(outgoing, one)
    return {
      title,
      documentNumber,
      urgencyLevel: String(1 + (one.n % 3)),
      securityLevel: '1',
    }
  }
  const rowOf = (one: Filed) => {
    const [word, colour] = [
      ['待审批', 'orange'],
      ['已通过', 'green'],
      ['不通过', 'red'],
    ][one.status]!
    return {
      id: one.id,
      uuid: one.uuid,
      ...drafted(one),
      nodeName: one.steps.at(-1)!.task,
      params: {
        approveTypeName: '集团发文',
        currentNode: `<span style="color:${colour}">${word}</span>`,
      },
    }
  }
  const stateOf = ({ status }: Filed) => [1, 2, 3][status]
  const draft = (one: Filed) => ({
    ...rowOf(one),
    state: stateOf(one),
    createTime: one.filed,
    draftDeptId: 131,
  })
  const collection = (one: Filed) => ({
    ...rowOf(one),
    params: {
      ...rowOf(one).params,
      nextNodeName: '法务审核',
      lastNodeName: one.steps[0]!.task,
      lastNodeApproveDesc: one.steps[0]!.remark,
    },
    cutOffTime: '2026-12-31 18:00',
    fwOpinionCollectionId: one.formId,
    version: 1,
  })
  const sheet = (one: Filed) => ({
    ...drafted(one),
    number: 12,
    mainDelivery: '[1,2]',
    carbonCopy: '[3]',
    themeWord: '项目 管理',
    draftDeptName: one.department,
    draftUserName: one.person,
    draftUserPhone: '13800002210',
    printerUserName: '许清和',
    extraInfo: JSON.stringify([{ name: '附件清单.pdf', url: '/files/documents/附件清单.pdf' }]),
    // The steps of a rejected draft belong to its previous version.
    version: one.status === 2 ? 2 : 1,
  })
  const findDrafts = (all: Filed[], query: Record<string, string>, row: (one: Filed) => object) => {
    const { title = '', documentNumber = '', urgencyLevel, securityLevel, orderType } = query
    const matching = all.filter(one => {
      const texts = drafted(one)
      return (
        texts.title.includes(title) &&
        texts.documentNumber.includes(documentNumber) &&
        (!urgencyLevel || texts.urgencyLevel === urgencyLevel) &&
        (!securityLevel || texts.securityLevel === securityLevel)
      )
    })
    return paged((orderType === 'asc' ? matching.reverse() : matching).map(row), query)
  }
  const steps = (one: Filed | undefined) =>
    ok(
      one?.steps.map(step => ({
        name: step.task,
        userName: step.person,
        approveTime: step.time ?? '',
        approveStatus: Number(Boolean(step.agreed)),
        approveDesc: step.remark,
      })),
    )
  for (const [box, row, path, flow] of [
    [drafts, draft, 'swTableApplyRecord', 'swFormFlow'],
    [opinions, collection, 'fwOpinionCollectionApplyRecord', 'fwOpinionCollectionFormFlow'],
  ] as const) {
    box.answerLists(
      app,
      [`/sw/api/${path}/listTodo`, `/sw/api/${path}/listDone`],
      (applications, c) => findDrafts(applications, c.req.query(), row),
    )
    app.get(`/sw/api/${flow}/getProcessHistory`, c => steps(box.find(c.req.query('businessId'))))
    for (const agrees of [true, false])
      app.post(`/sw/api/${path}/${agrees ? 'agree' : 'disagree'}Approval`, async c => {
        const { businessId, approvalOpinion }: IssuedDecision = await c.req.json()
        return box.decide(businessId, agrees, approvalOpinion)
      })
  }
  app.get('/sw/api/swTableApplyRecord/listForFwAdmin', c =>
    findDrafts(drafts.all, c.req.query(), draft),
  )
  app.get('/sw/api/officialDocumentIssuance/getOfficialDocumentIssuanceByBusinessId/:id', c => {
    const one = drafts.find(c.req.param('id'))
    if (!one) return refuse('文件不存在')
    const issuance = { ...sheet(one), state: stateOf(one), fileId: `draft-${one.id}` }
    return ok({ officialDocumentIssuanceList: [issuance] })
  })
  app.get('/sw/api/fwOpinionCollection/:id', c => {
    const one = opinions.ofForm(c.req.param('id'))
    return one ? ok(sheet(one)) : refuse('文件不存在')
  })
  app.get('/sw/api/swOrgan/list', () =>
    ok(undefined, { rows: organs.map((name, i) => ({ code: i + 1, name })) }),
  )
  app.get('/sw/api/swOrgan/getDeptInfoById/:id', () => ok({ deptName: '岚栖建工集团有限公司' }))
}
