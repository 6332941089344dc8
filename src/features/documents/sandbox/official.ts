/*
 * Simulates the back-end for official documents, both those received from authorities and those
 * the group issues itself. Each side creates two inboxes in the shared world, derives texts and
 * codes from an application's id and index, and passes its lists through a common filter before
 * paging. Received documents have an identity of their own, computed from their position in the
 * sample list, which joins the instruction, handling and reading routes. Decisions go to the
 * inboxes, while the readers allotted to a document live in a map created at registration.
 */
import type { Sandbox } from '~/sandbox/app'
import { inbox, isFiledBetween, commentTemplates } from '~/sandbox/inbox'
import { ok, paged, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { Allotment, HandlingDecision, InstructionDecision, IssuedDecision } from '../api'

const basePath = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'
/**
 * The position in this list is the identity of a document: swidOf adds it to 901, so the eleven
 * entries have the ids 901 to 911. Inserting or reordering entries moves ids to other texts, and a
 * new length also changes where documentIndex wraps.
 */
const incoming = [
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
/**
 * Codes are positions counted from 1, and contentOf subtracts 1 to get back to the label. The
 * order here therefore has to match the codes from classificationOf.
 */
const importances = ['一般', '重要', '特急']
const classes = ['公开', '内部', '秘密']
/**
 * Selection is by id, not by index, so an application with id 131 gets entry 1 of the two
 * departments. An empty list would yield undefined despite the assertion.
 */
const sampleFor = <Item>(list: readonly Item[], { id }: Application) => list[id % list.length]!

const kind = (id: string, typeName: string, page: string) => ({
  id,
  typeName,
  appUrl: `${basePath}/${page}`,
})

export function addOfficialDocuments(sandbox: Sandbox) {
  addIncomingDocuments(sandbox)
  addOutgoingDocuments(sandbox)
}

/** Documents from authorities (收文): leaders instruct departments, which then handle them. */
function addIncomingDocuments({ app, world }: Sandbox) {
  // Assigning into the existing object keeps the dictionaries that other features have put there.
  Object.assign(world.dictionaries, {
    sw_importance: importances,
    sw_security_classification: classes,
  })
  const instructions = inbox(world, kind('sw-check', '收文审批', 'rvCheck'), 6, 3)
  const handling = inbox(world, kind('sw-handle', '收文办理', 'rvHandle'), 3, 2)

  // Holds entries only for documents to which readers have been added; the others get the default
  // from readersOf. Keys are numbers.
  const readers = new Map<number, Set<number>>()
  // Converting the id lets '903' from a request and 903 from swidOf reach the same entry. The
  // default set with user 2001 is created anew on each call and not stored.
  const readersOf = (swid: unknown) => readers.get(Number(swid)) ?? new Set([2001])
  /** The index of a document's texts. The documents to be handled are those that leaders have already instructed. */
  const documentIndex = (application: Application) =>
    (application.index + (handling.all.includes(application) ? 6 : 0)) % incoming.length
  // An application in handling with index 0 has document index 6 and thus id 907; with index 5 it
  // wraps around to 901. Applications of the two inboxes that share a document index share this id
  // too.
  const swidOf = (application: Application) => 901 + documentIndex(application)
  const receiverOf = (application: Application) => sampleFor(departments, application)
  const textsOf = (application: Application) => {
    const [title, receivedOrgName, receivedSn] = incoming[documentIndex(application)]!
    return { title, receivedOrgName, receivedSn, receivedDate: application.filedAt.slice(0, 10) }
  }
  // The keys double as query parameters: findDocuments compares each of them with the query, so a
  // field added here becomes a filter as well. Index 4 gives importance '2' and classification
  // '1'. The modulo of 2 means that the third class is not used by any sample.
  const classificationOf = (application: Application) => ({
    importance: String(1 + (application.index % 3)),
    securityClassification: String(1 + (application.index % 2)),
    complete: application.status ? '1' : '2',
  })
  /** Responds with the filtered and sorted documents. `row` adds the fields of the list in question. */
  function findDocuments(
    all: Application[],
    query: Record<string, string>,
    row: (application: Application) => object,
  ) {
    const { title = '', startDate, endDate, deptId, orderType } = query
    // An absent or empty parameter lets everything through. Filtering creates a new array, so
    // sorting here and reversing below leave the inbox's own list untouched. The newest come first
    // by plain text comparison, which needs filedAt to start with the year and keep a fixed width.
    const matching = all
      .filter(
        application =>
          isFiledBetween(application, startDate, endDate) &&
          textsOf(application).title.includes(title),
      )
      .filter(application => !deptId || receiverOf(application).deptId === Number(deptId))
      .filter(application =>
        Object.entries(classificationOf(application)).every(
          ([key, value]) => !query[key] || query[key] === value,
        ),
      )
      .sort((a, b) => b.filedAt.localeCompare(a.filedAt))
    // Ascending order is the descending result reversed. The fields from row come last and win
    // over the shared ones, and paged receives all matches together with the query.
    return paged(
      (orderType === 'asc' ? matching.reverse() : matching).map(application => ({
        ...textsOf(application),
        deptId: receiverOf(application).deptId,
        ...row(application),
      })),
      query,
    )
  }
  function contentOf(application: Application) {
    const { importance, securityClassification } = classificationOf(application)
    return {
      swReceivingRecords: {
        id: swidOf(application),
        ...textsOf(application),
        attachment: `/files/documents/${textsOf(application).title}.pdf`,
        securityClassificationName: classes[Number(securityClassification) - 1],
        importanceName: importances[Number(importance) - 1],
        swDeptName: receiverOf(application).belongCompany.deptAlias,
      },
      propose: '请相关部门阅研，并按要求于月底前报送落实情况。',
    }
  }
  // Steps without a time are dropped before the mapping, so `i` counts only those already dealt
  // with. The first gets the fixed instruction and later ones their own remark; with no timed step
  // the list is empty.
  const instructionsOf = (application: Application) =>
    application.steps
      .filter(({ time }) => time)
      .map((step, i) => ({
        deptName: '岚栖集团',
        username: step.person,
        time: step.time,
        content: i ? step.remark : '请相关部门按要求落实，月底前报结果。',
      }))
  // Takes undefined so that routes can pass on the result of find directly, and an unknown id ends
  // in a refusal.
  const respondWithDocument = (application: Application | undefined) =>
    application
      ? ok({
          ...contentOf(application),
          contents: instructionsOf(application),
          shortcuts: commentTemplates.map((dictLabel, i) => ({
            dictLabel,
            dictValue: String(i + 1),
          })),
        })
      : refuse('文件不存在')

  // Each row carries two ids: the document's, which applications can share, and procId, the
  // application's uuid, which the info and action routes below use for their lookup.
  instructions.addLists(
    app,
    ['/sw/api/instruction/instructList', '/sw/api/instruction/instructionList'],
    (applications, c) =>
      findDocuments(applications, c.req.query(), application => ({
        id: swidOf(application),
        procId: application.uuid,
        deptName: receiverOf(application).belongCompany.deptAlias,
      })),
  )
  app.get('/sw/api/instruction/getApproverDept', () => ok(departments))
  app.get('/sw/api/instruction/info', c =>
    respondWithDocument(instructions.find(c.req.query('procId'))),
  )
  app.post('/sw/api/instruction/action', async c => {
    const { procId, status, content }: InstructionDecision = await c.req.json()
    // Only the number 2 counts as agreement; any other status, including the string '2', is
    // recorded as a rejection.
    return instructions.decide(procId, status === 2, content)
  })

  // Here manageId is the application's own id, and the action route hands it back to decide. The
  // swId identifies the document and would not find the application.
  handling.addLists(
    app,
    [
      '/sw/api/swManage/selectSwManageListByCondition',
      '/sw/api/swManage/selectSwManagedListByCondition',
    ],
    (applications, c) =>
      findDocuments(applications, c.req.query(), application => ({
        swId: swidOf(application),
        manageId: application.id,
        status: Number(application.status > 0),
        manageDeptName: application.department,
      })),
  )
  app.get('/sw/api/swManage/manageInfo/:id', c =>
    respondWithDocument(handling.find(c.req.param('id'))),
  )
  app.post('/sw/api/swManage/action', async c => {
    const { manageId, content }: HandlingDecision = await c.req.json()
    // Handling has no rejection: each submission completes the task with the given content.
    return handling.decide(manageId, true, content)
  })

  // Merges both inboxes into one application per document. Later map entries replace earlier ones,
  // so where both inboxes hold a document the instruction application represents it. This runs on
  // each request, so the result follows the current state of the inboxes.
  const all = () => {
    const byDocument = new Map(
      [...handling.all, ...instructions.all].map(application => [
        documentIndex(application),
        application,
      ]),
    )
    return [...byDocument.values()]
  }
  // Both lists show the same documents, but only the swSee one adds the number of readers. A
  // document without allotments counts 1, for the default reader.
  for (const path of ['/sw/api/swSee/list', '/sw/api/swReceivingRecords/list'])
    app.get(path, c =>
      findDocuments(all(), c.req.query(), application => ({
        id: swidOf(application),
        createDept: 120,
        deptName: receiverOf(application).belongCompany.deptAlias,
        ...(path.includes('swSee') && { allotNum: readersOf(swidOf(application)).size }),
      })),
    )
  app.get('/sw/api/swSee/info', c => {
    // The query carries a document id, which the inboxes don't know, so the search runs over the
    // merged documents. The id is compared as text because query values are strings; a missing
    // swid matches nothing.
    const application = all().find(each => String(swidOf(each)) === c.req.query('swid'))
    if (!application) return refuse('文件不存在')
    // Takes the time of the first completed step. If there is none, time is undefined and
    // disappears from the JSON.
    const [time] = instructionsOf(application).map(each => each.time)
    const handled = { username: '许清和', time, content: '已转相关部门落实。', status: 1 }
    const waiting = {
      deptName: application.department,
      username: application.person,
      time: '',
      status: 0,
    }
    return ok({
      ...contentOf(application),
      instructionContents: instructionsOf(application),
      manageContents: [{ deptName: '综合管理部', ...handled }, waiting],
    })
  })
  // User ids are 2000 plus the position, so the second person is the default reader 2001 in
  // readersOf. Reordering the names changes who that is.
  const people = ['林若溪', '陈景行', '苏以宁', '何嘉树', '顾子衿', '江书遥', '温怀瑾']
  app.post('/sw/api/swSee/getAllUsersForAllot', () =>
    ok(people.map((nickName, i) => ({ userId: 2000 + i, nickName, deptId: 200 + i }))),
  )
  app.post('/sw/api/swSee/allotInfo', async c => {
    const { swid }: { swid: string } = await c.req.json()
    return ok([...readersOf(swid)].map(userId => ({ userId })))
  })
  // Readers are only ever added. Starting from readersOf keeps the default, so allotting 2003 to
  // an untouched document gives 2001 and 2003. The set absorbs repeated allotments, and since each
  // round reads the result of the previous one, several items for one document add up.
  const addReaders = (items: Allotment[]) => {
    for (const { swid, userId } of items)
      readers.set(Number(swid), new Set([...readersOf(swid), Number(userId)]))
    return ok()
  }
  // The body is a single allotment here, whereas allotV1 wraps its list in `arr`.
  app.post('/sw/api/swSee/allotSingle', async c => addReaders([await c.req.json()]))
  app.post('/sw/api/swSee/allotV1', async c =>
    addReaders((await c.req.json<{ arr: Allotment[] }>()).arr),
  )
}

/** The group's own documents (发文): drafts to approve, and drafts on which opinions are collected. */
function addOutgoingDocuments({ app, world }: Sandbox) {
  Object.assign(world.dictionaries, {
    fw_urgency_level: ['平件', '急件', '特急件'],
    fw_security_level: ['普通', '秘密', '机密'],
    fw_approve_shortcut: commentTemplates,
    fw_opinion_collection_shortcuts: ['无意见', '原则同意', '建议补充时间安排'],
  })
  const drafts = inbox(world, kind('fw-approve', '发文审批', 'fwUnapproved'), 4, 2)
  const opinions = inbox(world, kind('fw-opinion', '意见征询', 'fwOpinionCollectionUnapproved'), 2)
  // The text depends on the id but the urgency on the index, so drafts with the same title can
  // differ in urgency. The security level is '1' throughout, and a filter for another level finds
  // nothing.
  const textsOfDraft = (application: Application) => {
    const [title, documentNumber] = sampleFor(outgoing, application)
    return {
      title,
      documentNumber,
      urgencyLevel: String(1 + (application.index % 3)),
      securityLevel: '1',
    }
  }
  const rowOf = (application: Application) => {
    // The status is the position in this table: 0 pending, 1 approved, 2 rejected. Any other value
    // would make the destructuring throw, so a new status needs an entry here and in stateOf.
    const [label, colour] = [
      ['待审批', 'orange'],
      ['已通过', 'green'],
      ['不通过', 'red'],
    ][application.status]!
    return {
      id: application.id,
      uuid: application.uuid,
      ...textsOfDraft(application),
      nodeName: application.steps.at(-1)!.task,
      params: {
        approveTypeName: '集团发文',
        currentNode: `<span style="color:${colour}">${label}</span>`,
      },
    }
  }
  const stateOf = ({ status }: Application) => [1, 2, 3][status]
  const draftRow = (application: Application) => ({
    ...rowOf(application),
    state: stateOf(application),
    createTime: application.filedAt,
    draftDeptId: 131,
  })
  // The new params object replaces the one from rowOf entirely, so its fields are spread in again;
  // without that, approveTypeName and currentNode would be lost.
  const opinionRow = (application: Application) => ({
    ...rowOf(application),
    params: {
      ...rowOf(application).params,
      nextNodeName: '法务审核',
      lastNodeName: application.steps[0]!.task,
      lastNodeApproveDesc: application.steps[0]!.remark,
    },
    cutOffTime: '2026-12-31 18:00',
    fwOpinionCollectionId: application.formId,
    version: 1,
  })
  // The delivery lists and extraInfo are JSON in string form, not arrays, so a reader has to parse
  // them.
  const formOf = (application: Application) => ({
    ...textsOfDraft(application),
    number: 12,
    mainDelivery: '[1,2]',
    carbonCopy: '[3]',
    themeWord: '项目 管理',
    draftDeptName: application.department,
    draftUserName: application.person,
    draftUserPhone: '13800002210',
    printerUserName: '许清和',
    extraInfo: JSON.stringify([{ name: '附件清单.pdf', url: '/files/documents/附件清单.pdf' }]),
    // The steps of a rejected draft belong to its previous version.
    version: application.status === 2 ? 2 : 1,
  })
  // Title and number match as substrings, urgency and security exactly. Unlike findDocuments this
  // does not sort: results keep the order of the given list, and 'asc' reverses it.
  const findDrafts = (
    all: Application[],
    query: Record<string, string>,
    row: (application: Application) => object,
  ) => {
    const { title = '', documentNumber = '', urgencyLevel, securityLevel, orderType } = query
    const matching = all.filter(application => {
      const texts = textsOfDraft(application)
      return (
        texts.title.includes(title) &&
        texts.documentNumber.includes(documentNumber) &&
        (!urgencyLevel || texts.urgencyLevel === urgencyLevel) &&
        (!securityLevel || texts.securityLevel === securityLevel)
      )
    })
    return paged((orderType === 'asc' ? matching.reverse() : matching).map(row), query)
  }
  // An unknown application gives a successful response without data, not a refusal. approveStatus
  // is 0 both for a rejected step and for an open one; the open one shows by its empty
  // approveTime.
  const respondWithSteps = (application: Application | undefined) =>
    ok(
      application?.steps.map(step => ({
        name: step.task,
        userName: step.person,
        approveTime: step.time ?? '',
        approveStatus: Number(Boolean(step.agreed)),
        approveDesc: step.remark,
      })),
    )
  // Both kinds share the same set of routes under different path names. `as const` preserves the
  // tuples, so each part keeps its own type when destructured.
  for (const [box, row, path, flow] of [
    [drafts, draftRow, 'swTableApplyRecord', 'swFormFlow'],
    [opinions, opinionRow, 'fwOpinionCollectionApplyRecord', 'fwOpinionCollectionFormFlow'],
  ] as const) {
    box.addLists(app, [`/sw/api/${path}/listTodo`, `/sw/api/${path}/listDone`], (applications, c) =>
      findDrafts(applications, c.req.query(), row),
    )
    app.get(`/sw/api/${flow}/getProcessHistory`, c =>
      respondWithSteps(box.find(c.req.query('businessId'))),
    )
    // The verdict lies in the path, agreeApproval or disagreeApproval, and not in the body. Each
    // handler keeps the value of its own loop round.
    for (const agrees of [true, false])
      app.post(`/sw/api/${path}/${agrees ? 'agree' : 'disagree'}Approval`, async c => {
        const { businessId, approvalOpinion }: IssuedDecision = await c.req.json()
        return box.decide(businessId, agrees, approvalOpinion)
      })
  }
  // Searches all drafts of the inbox, whereas the listTodo and listDone routes get their selection
  // from addLists.
  app.get('/sw/api/swTableApplyRecord/listForFwAdmin', c =>
    findDrafts(drafts.all, c.req.query(), draftRow),
  )
  app.get('/sw/api/officialDocumentIssuance/getOfficialDocumentIssuanceByBusinessId/:id', c => {
    const application = drafts.find(c.req.param('id'))
    if (!application) return refuse('文件不存在')
    const issuance = {
      ...formOf(application),
      state: stateOf(application),
      fileId: `draft-${application.id}`,
    }
    return ok({ officialDocumentIssuanceList: [issuance] })
  })
  app.get('/sw/api/fwOpinionCollection/:id', c => {
    // The id is the formId that opinionRow publishes as fwOpinionCollectionId, hence ofForm here
    // and find for drafts.
    const application = opinions.ofForm(c.req.param('id'))
    return application ? ok(formOf(application)) : refuse('文件不存在')
  })
  app.get('/sw/api/swOrgan/list', () =>
    ok(undefined, { rows: organs.map((name, i) => ({ code: i + 1, name })) }),
  )
  app.get('/sw/api/swOrgan/getDeptInfoById/:id', () => ok({ deptName: '岚栖建工集团有限公司' }))
}
