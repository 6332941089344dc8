/*
 * Answers the HTTP requests of the tender, contract, reimbursement and official document pages
 * with sample data, the last two through imported helpers. Every kind of application set up here
 * gets an inbox over the shared world, and its list and decision routes work through that inbox.
 * Row functions derive the displayed fields from an application's id, index and status on each
 * request, so the samples stay stable while a decision stored on the application shows up in later
 * answers. Lookups go by process instance id in most routes and by form id where a form is opened.
 */
import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, isFiledBetween, commentTemplates, taskComment } from '~/sandbox/inbox'
import { htmlPage, ok } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { BidFileDecision, LawBatchItem, LawDecision } from '../api'
import { addOfficialDocuments } from './official'
import { addReimbursements } from './reimbursements'

const basePath = '/pages/modules/officeAuto/homeCollaborate/page'
const company = '岚栖建工集团有限公司'
const tenders = [
  '鹭洲体育馆钢结构专业分包',
  '青麓科创园三期电梯采购及安装',
  '北渚大道桥梁检测服务',
  '砚溪苑外墙保温材料采购',
]
const agreements = [
  ['商品混凝土采购合同', '青麓建材有限公司'],
  ['鹭洲体育馆幕墙工程分包合同', '云栖幕墙工程有限公司'],
  ['科创园二期保洁服务合同', '清和物业服务有限公司'],
  ['塔式起重机租赁合同', '北渚机械租赁有限公司'],
  ['施工图审查服务合同', '砚溪工程咨询有限公司'],
] as const
/**
 * The id modulo the length picks the entry, so an application keeps its text across requests: with
 * four tenders, id 7 gives entry 3. The list must not be empty, since the assertion would then
 * hide an undefined result.
 */
const sampleFor = <Item>(list: readonly Item[], { id }: Application) => list[id % list.length]!
const stored = (name: string) => ({ name, url: `/files/documents/${name}` })
/**
 * Ids and keys come from the position: the first step gets `<uuid>-0` and `node1`. The deal route
 * in addPurchases compares targetNode with the same numbering, so change both together. Inserting
 * a step anywhere but at the end would renumber the later ones.
 */
const stepsOf = (application: Application) =>
  application.steps.map((step, i) => ({
    taskId: `${application.uuid}-${i}`,
    taskKey: `node${i + 1}`,
    userId: step.userId,
    ...taskComment(step),
  }))
/**
 * procInstId repeats the uuid, and the deal routes send it back to find the application. The last
 * step supplies taskName, so an application needs at least one step or this throws.
 */
const commonFields = (application: Application) => ({
  id: application.id,
  uuid: application.uuid,
  procInstId: application.uuid,
  taskName: application.steps.at(-1)!.task,
  deptName: application.department,
  nickName: application.person,
  createTime: application.filedAt,
  currentAssigneeIsApproval: Number(application.status > 0),
  actTaskCommentDTOList: stepsOf(application),
})

export default function documents(sandbox: Sandbox) {
  addHtmlPages(sandbox)
  addPurchases(sandbox)
  addContracts(sandbox)
  addReimbursements(sandbox)
  addOfficialDocuments(sandbox)
}

/** Pages that the back-ends render. */
function addHtmlPages({ app }: Sandbox) {
  const pages = {
    '/purchase/purchaseDocumentView': [
      '招标文件',
      '第一章　投标须知：投标截止时间为2027年1月15日。',
    ],
    '/purchase/projectDetailView': ['所属项目', '鹭洲体育馆，建筑面积3.2万平方米。'],
    '/purchase/listingDetailView': ['招标清单', '钢结构安装 420 吨；防火涂料 3600 平方米。'],
    '/law/LawContractListView': ['采购清单', 'C30商品混凝土 1200 立方米。'],
    '/law/contractApprovedView': ['合同正文', '第一条　乙方按甲方通知分批供货。'],
    '/law/contractApprovedWpsView': ['文件差异', '付款比例：按月支付60% → 按月支付80%。'],
  }
  // The text enters the markup as it is, so a literal `<` or `&` in a page has to be written as an
  // entity.
  for (const [path, [title, text]] of Object.entries(pages))
    app.get(path, () => htmlPage(title!, `<p>${text}</p>`))
}

function addPurchases({ app, world }: Sandbox) {
  // Each tuple holds the inbox id, the path segment, the type name, the page and a function for
  // the extra fields. Variation comes from the index: an odd one gives controlPriceBasis 2 with
  // 市场询价, an even one 1 with 预算编制, and multiples of three report a changed template. `as const`
  // keeps the tuple types, without which form would not be callable.
  const kinds = [
    [
      'bidFile',
      'bidFileApproval',
      '招标文件审批',
      'bidDoc',
      (application: Application) => ({
        businessId: application.formId,
        contractId: 200_000 + application.id,
        biddingType: '公开招标',
        bidName: sampleFor(tenders, application),
        bidAgentUnit: '砚溪工程咨询有限公司',
        bidContentName: '专业分包',
        bidControlPrice: '28600000',
        bidType: '综合评估法',
        sampleChoose: '不需要样品',
        repayType: '按月进度支付80%',
        requireUnit: application.department,
        contactWay: '13800002210',
        controlPriceBasis: 1 + (application.index % 2),
        controlPriceBasisName: application.index % 2 ? '市场询价' : '预算编制',
        marketInquiryFileList: [stored('询价记录.pdf')],
        purchaseApplyFileUpdateList: application.status
          ? [stored('技术要求（修订）.docx')]
          : undefined,
        updateBidTemplate: application.index % 3 ? '否' : '是',
        updateBidTemplateReason: '付款条款由60%调整为80%。',
      }),
    ],
    [
      'internal',
      'bidFileApprovalIn',
      '内部招标文件审批',
      'insetBidDoc',
      (application: Application) => ({
        bidName: sampleFor(tenders, application),
        bidSection: '一个标段',
        duration: '180',
        bidType: '施工类',
        investment: '2860',
        repayType: '按月进度支付80%',
        overview: '建筑面积 3.2 万平方米，地下一层，地上四层。',
        bidRequire: '建筑工程施工总承包二级及以上资质',
        entrustmentMethod: '委托招标',
        operator: application.person,
        purchaseManager: '方既明',
        planManager: '韦静姝',
        attachmentType: '图纸、清单',
      }),
    ],
    ['listing', 'listingApproval', '清单审批', 'checkList', () => ({})],
  ] as const
  for (const [id, path, typeName, page, form] of kinds) {
    const appUrl = `${basePath}/recruit/${page}`
    const box = inbox(world, { id: `tender-${id}`, typeName, appUrl }, 3)
    // The form fields come last, so they would replace common ones of the same name. The listing
    // kind adds none, which leaves its rows without a bidName.
    const row = (application: Application) => ({
      ...commonFields(application),
      companyName: company,
      purchaseApplyFileList: [stored('技术要求.docx'), stored('施工图纸.pdf')],
      reason: '现场条件已具备，需在下月中旬前完成招标。',
      ...form(application),
    })
    box.addLists(
      app,
      [`/purchase/api/${path}/todoList`, `/purchase/api/${path}/doneList`],
      (applications, c) => {
        // The dates arrive under either of two names. `??` falls back only when the first is
        // absent, so an empty startDate still wins over searchStartDate.
        const query = c.req.query()
        // Dates are checked on the application, but bidName exists only on the finished row, hence
        // the second filter after the mapping. A search by bidName therefore empties the listing
        // kind.
        const rows = applications
          .filter(application =>
            isFiledBetween(
              application,
              query.startDate ?? query.searchStartDate,
              query.endDate ?? query.searchEndDate,
            ),
          )
          .map(row)
          .filter(
            each =>
              !query.bidName || ('bidName' in each && String(each.bidName).includes(query.bidName)),
          )
        return ok({ rows, total: rows.length })
      },
    )
    app.post(`/purchase/api/${path}/deal`, async c => {
      const { procInstId, isPass, comment, targetNode }: BidFileDecision = await c.req.json()
      const steps = box.find(procInstId)?.steps
      // `node2` selects the step at position 1. An unknown application, an absent targetNode or a
      // number beyond the steps all leave target undefined, and the request becomes an ordinary
      // decision.
      const target = steps?.find((_, i) => targetNode === `node${i + 1}`)
      if (!target) return box.decide(procInstId, isPass, comment)
      // Remove the application from the user's list and make the target step pending again.
      box.decide(procInstId, false, comment)
      // The copy carries no time or remark. It is pushed after the decision so that it ends up
      // last, where commonFields reads taskName. The old step stays as history: sending three
      // steps back to `node1` makes the copy `node4`.
      steps!.push({ task: target.task, person: target.person, userId: target.userId })
      return ok()
    })
    if (id === 'bidFile')
      app.get('/purchase/api/bidFileApply/:id{[0-9]+}', c =>
        ok({ wpsFileId: `bid-${c.req.param('id')}`, wpsAssertUrl: 'assets/招标文件.docx' }),
      )
    // The internal kind also falls into the bidFileApply branch, but the condition below skips it;
    // otherwise it would register the same export path again for another inbox.
    const endpoint = id === 'listing' ? 'listingApply' : 'bidFileApply'
    if (id !== 'internal')
      app.get(`/purchase/api/${endpoint}/exportPDF/:id`, c =>
        applicationPdf('项目招标需求计划表', box.find(c.req.param('id'))),
      )
  }
}

function addContracts({ app, world }: Sandbox) {
  world.permissions.push('law:lawContract:batchApproval')
  // The three entries pair with the codes '1' to '3' that row computes for way, so a fourth entry
  // would need a wider modulo there.
  world.dictionaries.law_contract_way = ['公开招标', '询价比选', '直接委托']
  const appUrl = `${basePath}/legal/contractApproval`
  const box = inbox(world, { id: 'law-contract', typeName: '合同审批', appUrl }, 6, 3)
  // Amounts repeat every seven applications: index 0 gives 180,000, index 6 gives 459,000 and
  // index 7 starts over.
  const amount = (application: Application) => 180_000 + (application.index % 7) * 46_500
  // The conditional spread must follow commonFields, because it replaces the taskName set there.
  // It applies to indexes 1, 4, 7 and so on; for others it spreads false, which adds nothing.
  const row = (application: Application) => {
    const [name, companyB] = sampleFor(agreements, application)
    return {
      ...commonFields(application),
      businessId: application.formId,
      taskId: `${application.uuid}-task`,
      // The changed template of every third contract triggers the warning.
      ...(application.index % 3 === 1 && { taskName: '公司总经理', updateTempStatus: 1 }),
      name,
      number: `LQ-HT-2026-${application.id}`,
      companyA: company,
      companyB,
      amount: amount(application),
      way: String(1 + (application.index % 3)),
      remark: '按年度计划执行，单价经比选确定。',
      lawContractLists: application.index % 2 ? [{ id: 1 }] : [],
    }
  }
  box.addLists(
    app,
    ['/law/api/contractApproval/todoList', '/law/api/contractApproval/doneList'],
    (applications, c) => {
      // bidName is taken out because it searches the row's name field. The remaining parameters
      // stay in texts under the names of the row fields they search.
      const { searchStartDate, searchEndDate, bidName = '', ...texts } = c.req.query()
      // All given texts must match as substrings. A missing one becomes an empty string, which
      // every text includes, so it excludes nothing.
      const rows = applications
        .filter(application => isFiledBetween(application, searchStartDate, searchEndDate))
        .map(row)
        .filter(
          each =>
            each.name.includes(bidName) &&
            (['number', 'companyA', 'companyB', 'nickName', 'deptName'] as const).every(key =>
              each[key].includes(texts[key] ?? ''),
            ),
        )
      return ok({ rows, total: rows.length })
    },
  )
  // Contracts of other features are handled by their own sandboxes.
  app.post('/law/api/contractApproval/deal', async (c, next) => {
    const { procInstId, isPass, comment }: LawDecision = await c.req.json()
    // Finding the application first decides whether this inbox owns it; calling decide directly
    // would keep other contracts from reaching their handlers.
    return box.find(procInstId) ? box.decide(procInstId, isPass, comment) : next()
  })
  app.post('/dev-api/law/contractApproval/batchDeal', async c => {
    const items: LawBatchItem[] = await c.req.json()
    // Decisions are applied in the order sent, and their individual responses are dropped in
    // favour of a single ok.
    for (const { procInstId, isPass, comment } of items) box.decide(procInstId, isPass, comment)
    return ok()
  })
  app.post('/law/api/contractApproval/getDicDataByType', () =>
    ok(commentTemplates.map((dictLabel, i) => ({ dictLabel, dictValue: String(i + 1) }))),
  )
  app.post('/law/api/contractApproval/getPdfFileListByUuid', () =>
    ok([
      { type: 1, filename: '报价比选表.pdf', fileUrl: '/files/documents/报价比选表.pdf' },
      { type: 3, filename: '实施方案.docx', fileUrl: '/files/documents/实施方案.docx' },
      { type: 6, filename: '中标通知书.pdf', fileUrl: '/files/documents/中标通知书.pdf' },
    ]),
  )
  app.get('/law/api/contractApproval/previewById', (c, next) => {
    const application = box.find(c.req.query('id'))
    return application ? applicationPdf('法务合同审批表', application) : next()
  })
  app.get('/dev-api/law/law/api/contract_new/getWpsFullDataInfo', () => parameters())
  app.get('/purchase/bidFileApply/getWpsFullDataInfo', () => parameters())
  // The id here is the form's, which rows publish as businessId, hence ofForm instead of find. The
  // number is taken from row so that form and list agree.
  app.get('/dev-api/law/law/api/contract_new/:id{[0-9]+}', (c, next) => {
    const application = box.ofForm(c.req.param('id'))
    if (!application) return next()
    return ok({
      wpsFileId: `contract-${application.id}`,
      wpsAssertUrl: 'assets/合同模板.docx',
      standardContract: '1',
      number: row(application).number,
      isAreaCompany: false,
      deptName: application.department,
      userName: application.person,
    })
  })
  app.get('/dev-api/law/law/api/task/getNextApprovalInfo', () => ok('集团法务部'))
  // The recorded steps are followed by one more entry for the next stage, whatever the status. Its
  // name matches the answer of getNextApprovalInfo.
  app.get('/dev-api/law/process/getProcessHistoryAndNext/:id', (c, next) => {
    const application = box.find(c.req.param('id'))
    if (!application) return next()
    return ok([
      ...stepsOf(application),
      { taskId: `${application.uuid}-next`, taskName: '集团法务部' },
    ])
  })
}

/**
 * The rows cover the different states of a parameter: fixed, filled in, changed with an oldValue,
 * selected, and one with no text at all. The payment change from 60% to 80% also appears on the
 * contractApprovedWpsView page, so keep the two in step.
 */
const parameters = () =>
  ok(undefined, {
    rows: [
      { id: 1, paramName: '合同编号', isFixed: true, isFullData: true, text: 'LQ-HT-2026-0418' },
      { id: 2, paramName: '履约期限', isFullData: true, text: '180天' },
      {
        id: 3,
        paramName: '付款比例',
        isFullData: true,
        text: '按月支付80%',
        isUpdate: true,
        oldValue: '按月支付60%',
      },
      {
        id: 4,
        paramName: '争议解决',
        isSelect: true,
        selectText: '仲裁',
        isUpdate: true,
        oldValue: '诉讼',
      },
      { id: 5, paramName: '质保金' },
    ],
  })
