/*
 * Imitates the server for inspections, keeping its records in memory for as long as the sandbox
 * lives. Endpoints for steps find a record by its number, check its status and change it in place,
 * so the lists, details and pending counts that read the same arrays follow at once. Submissions
 * add records at the front. Checks and replies of deliveries are also copied into separate
 * histories, because the record itself keeps only the latest ones. One user, `me`, plays all the
 * roles, so a step taken in one role turns up as pending work in another.
 */
import type { Context } from 'hono'
import type { Sandbox } from '~/sandbox/app'
import { ok, paged, refuse } from '~/sandbox/responses'
import type { GoodsLine, Problem } from '../api'
import {
  codes,
  contracts,
  createRecords,
  importantStates,
  inspectors,
  me,
  projects,
  randomStates,
  supplyStates,
} from './records'

type Row = Record<string, unknown>
const base = '/gcgl/api/kestrel'
const states = { important: importantStates, random: randomStates, supply: supplyStates }
type Kind = keyof typeof states

/**
 * Gives the time at UTC+8 without a zone: 02:00:00 UTC becomes 10:00:00. The cut after 19
 * characters removes the milliseconds and the 'Z', which would wrongly mark the shifted time as
 * UTC.
 */
const now = () => new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 19)
/**
 * Each problem costs two points, so three problems give 6.
 */
const pointsOf = (problems: unknown) => (problems as Problem[]).length * 2
const reExaminer = { reExaminerId: me.id, reExaminerName: me.name }

/** The three kinds of inspections, and how each step changes them. */
export default function inspection({ app }: Sandbox) {
  const all = createRecords() as unknown as Record<Kind, Row[]>
  // Deliveries beyond status 0 start with one check in their history. The rows are copied, so
  // later steps don't alter what the history shows.
  const checks: Row[] = all.supply
    .filter(row => row.status)
    .map(row => ({ ...row, onSiteInspectTime: row.applyTime }))
  const replies: Row[] = []

  // Works for records as well as for queries and bodies. The delivery number comes first, as
  // deliveries created here have an empty `importanceFlowNo`.
  const numberOf = (row: Row) => row.supplyFlowNo ?? row.importanceFlowNo
  const find = (kind: Kind, numbers: Row) =>
    all[kind].find(row => numberOf(row) === numberOf(numbers))
  const withStatus = (kind: Kind, ...status: number[]) =>
    all[kind].filter(row => status.includes(Number(row.status)))
  const ownRows = (rows: Row[], key = 'examinerId') => rows.filter(row => row[key] === me.id)
  const detail = (kind: Kind) => (c: Context) => {
    const row = find(kind, c.req.query())
    return row ? ok(row) : refuse('未查询到记录')
  }

  /** Adds the endpoint of a step. It refuses records whose status isn't in `allowedStates`. */
  const addStep = (
    path: string,
    kind: Kind,
    allowedStates: number[],
    changesOf: (row: Row, body: Row) => Row,
  ) =>
    app.post(`${base}/${path}`, async c => {
      // The number may come in the body or in the query, and the query wins. Its values are
      // strings, so flags that may arrive there need a conversion.
      const body = { ...((await c.req.json()) as Row), ...c.req.query() }
      const row = find(kind, body)
      if (!row || !allowedStates.includes(Number(row.status)))
        return refuse('该记录已被处理，请刷新后重试')
      // `changesOf` still sees the old row, because its result is merged afterwards. Changing the
      // same object keeps its place in the list.
      Object.assign(row, changesOf(row, body))
      // Has to follow the merge, or the text would describe the previous status.
      row.statusString = states[kind][Number(row.status)]
      return ok()
    })
  // Claiming leaves the status at 0. Only the examiner is set, which moves the record from the
  // free list to that inspector's pending ones.
  addStep('exam/examClaimFlow', 'important', [0], () => ({
    examinerId: me.id,
    examinerName: me.name,
  }))
  // `Number` matters here: the string '0' is truthy and would otherwise count as a pass.
  addStep('exam/checkInspecInfoExam', 'important', [0], (_, body) => ({
    examinerId: me.id,
    examinerName: me.name,
    applyDataQuestionDesc: body.applyDataQuestionDesc,
    status: Number(body.applyDataQualified) ? 2 : 1,
  }))
  addStep('exam/checkOnSiteInspection', 'important', [2, 3, 4], (_, body) => ({
    ...body,
    totalScore: pointsOf(body.problemLists),
    status: body.onSiteInspectionQualified ? 4 : 3,
  }))
  // Starts the loop of rectification: 3 becomes 5, and the recheck below leads to 4, or back to 3
  // for another reply. Random checks do the same with 2 in place of 5.
  addStep('owner/reOnSiteApplyFlow', 'important', [3], (_, body) => ({
    ...body,
    ...reExaminer,
    status: 5,
  }))
  addStep('exam/reExam', 'important', [5], (_, body) => ({
    ...body,
    status: body.reviewQualified ? 4 : 3,
  }))
  addStep('owner/reRandomOnSiteApplyFlow', 'random', [1, 3], (_, body) => ({
    ...body,
    ...reExaminer,
    status: 2,
  }))
  addStep('exam/reExamRandom', 'random', [2], (_, body) => ({
    ...body,
    status: body.reviewQualified ? 4 : 3,
  }))
  // A check leads to status 1 whatever its result, since the office confirms both. It also removes
  // an earlier confirmation, so that the detail page doesn't show one for the new check.
  addStep('exam/checkOnSiteSupply', 'supply', [0, 1, 2], (row, body) => {
    const check = { ...body, examinerName: me.name, totalScore: pointsOf(body.problemLists) }
    checks.unshift({ ...row, ...check, onSiteInspectTime: now() })
    return { ...check, status: 1, enginnerQualified: undefined }
  })
  addStep('exam/engineSupplyConfirm', 'supply', [1], (_, body) => ({
    ...body,
    enginnerName: me.name,
    status: 2,
  }))
  // A reply puts the delivery back to 0, where the round of check and confirmation begins again.
  addStep('owner/reOnSiteApplySupplyFlow', 'supply', [2], (row, body) => {
    const reply = { ...body, ownerRectifyTime: now() }
    replies.unshift({ ...row, ...reply })
    return { ...reply, status: 0 }
  })

  /** New records start with the first status, late declarations with the last one. */
  const applicantFields = {
    applyUserName: me.name,
    applyUserPhone: me.phone,
    ownerProjectLeader: me.name,
  }
  app.post(`${base}/owner/submitInspectionInfo`, async c => {
    const body = (await c.req.json()) as Row
    const previous = find('important', body)
    // Status 0 and 1 may still be corrected: not yet examined, or returned because of the
    // documents.
    if (previous && Number(previous.status) > 1) return refuse('该报验已检查，不能修改')
    const isLate = Number(body.history) === 2
    const status = isLate ? 4 : 0
    // `projectNumber` has to be one of the known projects, as the destructuring fails on
    // undefined. The project's `companyId` is left out of the record.
    const { companyId: _, ...project } = projects.find(
      ({ projectNumber }) => projectNumber === body.projectNumber,
    )!
    // The order of the spreads matters: what the form sends replaces the defaults, but the fields
    // after `body` can't be set by it. A correction keeps its number and id. A new record is
    // numbered by the length of the list, so with 4 records the number ends in 1005.
    const row = {
      ...applicantFields,
      ...project,
      ...body,
      ownerPhone: me.phone,
      importanceFlowNo: previous?.importanceFlowNo ?? `ZYGX2026${1001 + all.important.length}`,
      id: previous?.id ?? all.important.length + 1,
      applyTime: String(body.applyTime || now()).slice(0, 19),
      needSpotCheckFlag: 1,
      status,
      statusString: importantStates[status],
    }
    // Fields that the form doesn't send, such as `examinerId`, survive a correction. The record
    // thus returns to the inspector who had it, not to the free list.
    if (previous) Object.assign(previous, row)
    else all.important.unshift(row)
    return ok()
  })
  app.post(`${base}/exam/submitExamCheckRandom`, async c => {
    const body = (await c.req.json()) as Row
    all.random.unshift({
      ...body,
      importanceFlowNo: `SJJC2026${2001 + all.random.length}`,
      status: 1,
      statusString: randomStates[1],
      examinerId: me.id,
      examinerName: me.name,
      applyTime: now(),
      totalScore: pointsOf(body.problemLists),
    })
    return ok()
  })
  app.post(`${base}/owner/submitSupplyInfo`, async c => {
    const body = (await c.req.json()) as Row
    // A late delivery starts with status 2 and skips both the check and the confirmation.
    const status = Number(body.history) === 2 ? 2 : 0
    all.supply.unshift({
      ...applicantFields,
      ...body,
      supplyFlowNo: `JGC2026${3001 + all.supply.length}`,
      importanceFlowNo: '', // the form sends null
      status,
      statusString: supplyStates[status],
      applyTime: now(),
    })
    return ok()
  })

  const lists: [path: string, kind: Kind][] = [
    ['exam/examCheckPage', 'important'],
    ['owner/getOwnerInspectionPage', 'important'],
    ['exam/examRandomCheckPage', 'random'],
    ['owner/ownerRandomCheckPage', 'random'],
    ['exam/examSupplyCheckPage', 'supply'],
    ['exam/engineSupplyCheckPage', 'supply'],
    ['owner/getOwnerSupplyPage', 'supply'],
  ]
  for (const [path, kind] of lists)
    app.get(`${base}/${path}`, c => {
      // What remains after taking out the paging and the period is treated as filters, with the
      // parameter names as field names.
      const { pageNum, pageSize, inspectionBeginTimeStr, inspectionEndTimeStr, ...filterValues } =
        c.req.query()
      // By default inspectors get the pending records.
      if (path === 'exam/examSupplyCheckPage') filterValues.status ||= '0'
      // An empty filter matches everything. Status, history and stop of work must be equal,
      // whereas other fields only need to contain the text. The period is compared in
      // milliseconds, and a missing end leaves it open.
      const matches = (row: Row) =>
        Object.entries(filterValues).every(
          ([key, value]) =>
            !value ||
            (/^(status|history|isStopWork)$/.test(key)
              ? String(row[key]) === value
              : String(row[key] ?? '').includes(value)),
        ) &&
        +new Date(String(row.applyTime)) >= Number(inspectionBeginTimeStr || 0) &&
        +new Date(String(row.applyTime)) <= Number(inspectionEndTimeStr || Infinity)
      return paged(all[kind].filter(matches), { pageNum, pageSize })
    })
  app.get(`${base}/exam/getKesImpProcessFlowInfoDetail`, detail('important'))
  app.get(`${base}/exam/getKesRandomFlowInfoDetail`, detail('random'))
  app.get(`${base}/exam/getKesSupplyFlowInfoDetail`, detail('supply'))
  const historyOf = (rows: Row[]) => (c: Context) =>
    ok(rows.filter(row => row.supplyFlowNo === c.req.query('supplyFlowNo')))
  app.get(`${base}/exam/getExamSupplyHistory`, historyOf(checks))
  app.get(`${base}/owner/getOwnerSupplyHistory`, historyOf(replies))

  app.post(`${base}/exam/getAllExamPendingNum`, () =>
    ok({
      examPendingInfo: ownRows(withStatus('important', 0)),
      examPendingFirst: ownRows(withStatus('important', 2)),
      examPendingRe: ownRows(withStatus('important', 5), 'reExaminerId'),
      examRandomPending: ownRows(withStatus('random', 2), 'reExaminerId'),
      examSupplyPending: withStatus('supply', 0),
    }),
  )
  // The strict comparison with 0 leaves out deliveries without a site check, such as late ones.
  // This is the condition that `failed` expresses in `rights.ts`.
  app.post(`${base}/owner/getAllOwnerPendingNum`, () =>
    ok({
      ownerPending1: withStatus('important', 3),
      ownerPending2: withStatus('important', 1),
      ownerRandomPending: withStatus('random', 1, 3),
      ownerSupplyPending: withStatus('supply', 2).filter(
        row => row.onSiteInspectionQualified === 0,
      ),
    }),
  )
  app.post(`${base}/exam/getAllEnginePendingNum`, () =>
    ok({ engineSupplyPending: withStatus('supply', 1) }),
  )
  app.post(`${base}/exam/getAllExamFree`, () =>
    ok(withStatus('important', 0).filter(row => !row.examinerId)),
  )
  app.post(`${base}/exam/getProblemCodeList`, () => ok(codes))

  // Each entry is an endpoint followed by the statuses it returns. The pending list lacks 4, the
  // status of a passed check.
  const managerLists: [endpoint: string, ...status: number[]][] = [
    ['getAllExamManagerPending', 0, 1, 2, 3, 5],
    ['allExamManagerCheck', 0, 1, 2, 3, 4, 5],
    ['firstExamManagerCheck', 2, 3, 4],
    ['reExamManagerCheck', 5],
  ]
  for (const [endpoint, ...status] of managerLists)
    app.post(`${base}/exam-manager/${endpoint}`, c => {
      const id = Number(c.req.query('examerId'))
      // A negative id selects the records of all inspectors. Without an id the value is NaN, which
      // matches no record.
      return ok(withStatus('important', ...status).filter(row => id < 0 || row.examinerId === id))
    })
  app.post(`${base}/exam-manager/getExamerUsers`, () => ok(inspectors))

  app.post('/law/api/lawContractProject/pageContract', async (c, next) => {
    if (!c.req.query('pageNum')) return next() // the project library requests all contracts
    const { name = '', number = '' } = (await c.req.json()) as Record<string, string>
    return paged(
      contracts.filter(row => row.name.includes(name) && row.number.includes(number)),
      c.req.query(),
    )
  })
  app.get('/dev-api/law/common/findFileList/:uuid', c =>
    ok(
      c.req.param('uuid') === 'c-503'
        ? []
        : [{ name: '合同正文.pdf', url: '/files/documents/合同正文.pdf' }],
    ),
  )
  /** The latest delivery of a material contains the total so far. */
  app.get(`${base}/owner/selectLawContractListsByContractId`, c => {
    // New deliveries are put at the front, so the first one found for a code is the latest, and
    // older ones are skipped. With sums of 30 and then 12 for a material, `lastSum` is 30.
    const delivered = new Map<string, Row>()
    for (const row of all.supply.filter(
      each => String(each.contractId) === c.req.query('contractId'),
    ))
      for (const { code, count, sum } of row.goodsLists as GoodsLine[])
        if (!delivered.has(code)) delivered.set(code, { code, lastCount: count, lastSum: sum })
    return ok([...delivered.values()])
  })

  addFormOptions(app)

  // The user gets the next role each time they open the module.
  const roles = [1, 2, 5, 3]
  // Moves the first role to the end and returns it, so the answers run 1, 2, 5, 3 and then start
  // again with 1.
  app.post(`${base}/common/verifyUserType`, () => {
    roles.push(roles.shift()!)
    return ok({ type: roles.at(-1) })
  })
}

/** Adds what the forms offer to select: suppliers, parts of a project, projects. */
function addFormOptions(app: Sandbox['app']) {
  app.post(`${base}/owner/getHistorySupplier`, () =>
    ok([
      {
        companyName: '澄怀建材有限公司',
        uniformSocialCreditCode: '91330100MA0000001X',
        contactName: '陆川',
        contactPhone: '13900002001',
      },
    ]),
  )
  // The field for the code depends on `key`. With 'name' the first item is `{ id: 1, code:
  // 'name-1', name: '地基与基础' }`, and with other keys the code is in `onlyCode`.
  const respondWithItems = (key: string, ...names: string[]) =>
    ok(
      names.map((name, i) => ({
        id: i + 1,
        [key === 'name' ? 'code' : 'onlyCode']: `${key}-${i + 1}`,
        [key]: name,
      })),
    )
  app.post(`${base}/owner/selectDanxiang`, () =>
    respondWithItems('singleItemName', '1#厂房', '2#厂房'),
  )
  app.post(`${base}/owner/selectDanwei`, () =>
    respondWithItems('unitItemName', '建筑工程', '安装工程'),
  )
  app.post(`${base}/owner/selectNode`, () =>
    respondWithItems('name', '地基与基础', '主体结构', '屋面工程'),
  )
  app.post(`${base}/owner/selectInspectionLot`, () =>
    respondWithItems('inspectionName', '第一检验批', '第二检验批'),
  )
  // Builds the codes from the requested one: for 'name-2' the first item has the `onlyCode`
  // 'name-2-1' and the `itemCode` '010502001'.
  app.post(`${base}/owner/selectListItem`, c =>
    ok(
      ['现浇混凝土柱', '现浇混凝土梁', '现浇构件钢筋'].map((itemName, i) => ({
        onlyCode: `${c.req.query('code')}-${i + 1}`,
        itemCode: `01050${i + 2}001`,
        itemName,
        workAmount: [320, 480, 96.5][i],
        measureUnit: ['m³', 'm³', 't'][i],
        completePercentage: [120, 0, 32.5][i],
      })),
    ),
  )

  // The map is keyed by company, so one with several projects is offered once.
  const companies = new Map(
    projects.map(({ companyId: deptId, companyName: deptName }) => [deptId, { deptId, deptName }]),
  )
  app.get('/gcgl/api/pmProject/getDeptList', () => ok([...companies.values()]))
  // Neither this answer nor the next depends on the query: each company has the same owner, and
  // each owner has all projects.
  app.get('/gcgl/api/pmProject/getOwnerUserListByDeptId', () =>
    ok([{ userId: me.id, nickName: me.name }]),
  )
  app.get('/gcgl/api/pmProject/getPmProjectListByUserId', () => ok(projects))
}
