import type { Sandbox } from '~/sandbox/app'
import { inbox, isFiledBetween } from '~/sandbox/inbox'
import { htmlPage, listed, ok, paged, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { FlowDecision, SiteDecision } from '../api'

const page = '/pages/home/homeAgency/page/gcgl/'
const works = ['云栖科创园A区厂房', '望潮湾人才公寓一期工程', '北渚大道改造工程']
const contractors = ['北渚路桥工程有限公司', '青麓建设有限公司', '澄怀机电安装有限公司']
const workOf = ({ index, form }: Application) => {
  // A submitted 机械退场单 names the work with each machine.
  const [machine] = (form?.machineReturnDetailList ?? []) as { constructionName?: string }[]
  return String(form?.constructionName ?? machine?.constructionName ?? works[index % works.length])
}
const contractorOf = ({ index }: Application) => contractors[index % contractors.length]!
const amountOf = ({ index }: Application) => 286000 + (index % 9) * 41250.5
const contractOf = ({ id }: Application) => `GC-2026-${id}`

export default function engineeringApprovals(sandbox: Sandbox) {
  sandbox.world.dictionaries.gck_approval_quick_data = ['同意', '请核对金额', '请补充附件']
  addSiteForms(sandbox)
  addPayments(sandbox)
  addFlows(sandbox)
}

function addSiteForms({ app, world }: Sandbox) {
  const commonFields = (application: Application) => ({
    id: application.id,
    taskId: `task-${application.id}`,
    taskName: application.steps.at(-1)!.task,
    constructionName: workOf(application),
    applyUserName: application.person,
    applyTime: application.filedAt,
  })
  interface Form {
    name: string
    lists: string
    /** The fields in lists, and those that only the complete form has. */
    row: (application: Application) => object
    form?: (application: Application) => object
  }
  const forms: Record<string, Form> = {
    constructionOut: {
      name: '工程物资出库',
      lists: 'ConstructionOut',
      row: application => ({ orderNo: application.form?.orderNo ?? `CK2026${application.id}` }),
    },
    machineReturn: { name: '机械退场', lists: 'MachineReturn', row: () => ({}) },
    constructionSettlement: {
      name: '工程项目内部结算',
      lists: 'ConstructionSettlement',
      row: application => ({
        contractNo: contractOf(application),
        contractor: contractorOf(application),
        settlementDate: application.filedAt.slice(0, 10),
        settlementType: 1 + (application.index % 5),
      }),
    },
    constructionDeposit: {
      name: '履约保证金返还',
      lists: 'Deposit',
      row: application => ({ contractNo: contractOf(application) }),
      form: application => ({
        uuid: application.uuid,
        contractor: contractorOf(application),
        amountUnit: '元',
        contractAmount: '18650000.00',
        deposit: '1865000.00',
        bankName: '云栖农商银行望潮支行',
        accountName: contractorOf(application),
        accountNo: '6210 0024 1180 337',
        returnAmountExclude: '932500.00',
        returnAmountExcludeRate: '50%',
        returnAmountInclude: '1492000.00',
        returnAmountIncludeRate: '80%',
        contractorApplyAmount: '559500.00',
        ownerConfirmAmount: '559500.00',
        supportUrl: '/files/documents/返还申请.pdf',
      }),
    },
  }
  for (const [kind, { name, lists, row, form }] of Object.entries(forms)) {
    const box = inbox(world, { id: kind, typeName: name, appUrl: `${page}${kind}/list` }, 2)
    const path = `/gcgl/api/${kind}`
    box.addLists(
      app,
      [`${path}/list${lists}Todo`, `${path}/list${lists}Done`],
      (applications, c) => {
        const { startDate, endDate, nickName = '' } = c.req.query()
        const rows = applications
          .filter(
            application =>
              isFiledBetween(application, startDate, endDate) &&
              application.person.includes(nickName),
          )
          .map(application => ({ ...commonFields(application), ...row(application) }))
        return listed(rows)
      },
    )
    app.get(`${path}/:id`, c => {
      const application = box.find(c.req.param('id'))
      return application
        ? ok({ ...commonFields(application), ...row(application), ...form?.(application) })
        : refuse('表单不存在')
    })
    app.put(`${path}/approve${lists}`, async c => {
      const { formId, approvalFlag, approvalOpinions }: SiteDecision = await c.req.json()
      return box.decide(formId, approvalFlag === 1, approvalOpinions)
    })
  }
  app.get('/dev-api/gcgl/flow/getProcessHistory', c => {
    const application = world.applications.find(({ uuid }) => uuid === c.req.query('businessId'))
    const steps = application?.steps.map(({ task, person, time, agreed, remark }) => ({
      taskName: task,
      userName: person,
      approveTime: time,
      approveStatus: agreed ? 1 : 0,
      approveDesc: remark,
    }))
    return ok({ ...steps })
  })
  for (const view of ['constructionOut', 'machineReturn', 'constructionSettlement'])
    app.get(`/gcgl/AntiFake/${view}View`, () =>
      htmlPage('工程表单', '<p>物资、数量及各级签批记录见本表。</p>'),
    )
}

const work = {
  owner: '温怀瑾',
  builderName: '方既明',
  biddingSituation: '公开招标',
  buildArea: 32600,
  approvedAmount: '20000000.00',
  biddingAmount: '19000000.00',
  provisionalAmount: '350000.00',
  contractAmount: '18650000.00',
  settlementAmount: '',
  contractStartDate: '2025-03-01',
  startDate: '2025-03-06',
  constructionPeriod: '540',
  plan: '主体结构封顶，第4次',
  paidRate: '62.5',
  remark: '',
}
const account = {
  bankName: '云栖农商银行望潮支行',
  bankNo: '6210 0024 1180 337',
  bankAmount: '1280000.00',
  preBankName: '云栖农商银行北渚支行',
  preBankNo: '6210 0024 1180 558',
  preBankAmount: '300000.00',
}
const paidTotals = {
  confirmSumAmount: '11656250.00',
  confirmSumAmountRate: '62.5',
  paidSumAmount: '10950000.00',
  paidSumAmountRate: '58.7',
  sumInvoiceAmount: '10950000.00',
  invoiceAmount: '286000.00',
  confirmPayAmountRate: '1.5',
  payCondition: '主体封顶后支付至合同价的65%',
  cutAmount: '0.00',
}

function addPayments({ app, world }: Sandbox) {
  world.dictionaries.construction_type = ['房屋建筑', '市政道路']
  world.dictionaries.amount_type = ['进度款', '结算款']
  const row = (application: Application) => ({
    procInstanceId: application.uuid,
    taskId: `task-${application.id}`,
    taskName: application.steps.at(-1)!.task,
    constructionName: workOf(application),
    projectName: '',
    applyUserName: application.person,
    applyTime: application.filedAt,
  })
  // Each payment is at a different step, so that all kinds of decisions can be tried.
  const steps = ['generalManager', 'supervisorApproved', 'asdAgent', 'psdAgent', 'fieldEngineer']
  const kinds = {
    construction: {
      name: '工程付款',
      folder: 'construction',
      waiting: 5,
      row: (application: Application) => ({
        ...row(application),
        constructionId: application.id,
        taskKey: `${steps[application.index % steps.length]}${application.index % 5 === 4 ? 'Submit' : ''}`,
        applyType: 1 + (application.index % 2),
        deptId: 131,
        deptType: 1,
      }),
    },
    constructionApply: {
      name: '工程款申请确认',
      folder: 'constructionApplyConfirm',
      waiting: 3,
      row: (application: Application) => ({
        ...row(application),
        constructionApplyConfirmId: application.id,
        taskKey: ['generalManagerReview', 'psdAgent', 'asdAgent'][application.index % 3],
        applyAmount: amountOf(application),
      }),
    },
    constructionPayConfirm: {
      name: '工程款支付确认',
      folder: 'constructionPayConfirm',
      waiting: 2,
      row: (application: Application) => ({
        ...row(application),
        constructionPayConfirmId: application.id,
        taskKey: 'generalManagerPayConfirm',
        confirmPayAmount: amountOf(application),
      }),
    },
  }
  const boxes = Object.entries(kinds).map(([kind, { name, folder, waiting, row: rowOf }]) => {
    const appUrl = `${page}${folder}/list`
    const box = inbox(world, { id: `gcgl-${kind}`, typeName: name, appUrl }, waiting)
    const lists = [`/gcgl/api/${kind}/todoList`, `/gcgl/api/${kind}/doneList`] as const
    box.addLists(app, lists, (applications, c) => {
      const name = c.req.query('constructionName') ?? ''
      const rows = applications
        .map(application => rowOf(application))
        .filter(each => each.constructionName.includes(name))
      return listed(rows)
    })
    return box
  })
  const [payments, applications, confirmations] = boxes as [Box, Box, Box]
  const form = (application: Application) => ({
    id: application.id,
    instanceId: application.uuid,
    constructionName: workOf(application),
    contractor: contractorOf(application),
    contractNo: contractOf(application),
    ...work,
    ...account,
    ...paidTotals,
  })
  const addDetail = (path: string, box: Box, extraFields: (application: Application) => object) =>
    app.get(path, c => {
      const application = box.find(c.req.param('id'))
      return application
        ? ok({ ...form(application), ...extraFields(application), ...application.form })
        : refuse('单据不存在')
    })
  const amountFields = (application: Application) => ({
    shouldAmount: amountOf(application),
    applyAmount: amountOf(application),
    applyRate: '1.5',
    confirmAmount: amountOf(application),
    preBankAmount: '300000.00',
  })
  addDetail('/gcgl/api/construction/getConstructionInfo/:id', payments, amountFields)
  addDetail(
    '/gcgl/api/construction/getConstructionConfirmByConstructionId/:id',
    payments,
    amountFields,
  )
  addDetail('/gcgl/api/constructionApply/:id', applications, application => ({
    type: 1 + (application.index % 2),
    applyUser: application.person,
    applyTime: application.filedAt,
    constructionApplyConfirmDetailList: [0, 1].map(i => ({
      ...work,
      constructionName: works[(application.index + i) % works.length],
      contractor: contractors[(application.index + i) % contractors.length],
      constructionType: String(1 + i),
      amountType: String(1 + i),
      confirmAmount: '11656250.00',
      applyAmount: amountOf(application) / 2,
    })),
  }))
  addDetail('/gcgl/api/constructionPayConfirm/:id', confirmations, application => ({
    deptId: 142,
    confirmPayAmount: amountOf(application),
    requestAmountDept: application.department,
    applyDate: application.filedAt.slice(0, 10),
    finaceUrl: JSON.stringify([
      { name: '增值税发票.pdf', response: { data: { url: '/files/documents/增值税发票.pdf' } } },
    ]),
  }))
  app.get('/dev-api/gcgl/construction/historyList', c => {
    const { procInstId, pageNum } = c.req.query()
    const application = world.applications.find(({ uuid }) => uuid === procInstId)
    const steps = (application?.steps ?? []).map(({ task, person, time, agreed, remark }) => ({
      taskName: task,
      userName: person,
      time,
      type: agreed ? 'agree' : '',
      message: remark,
    }))
    return ok(pageNum ? steps.reverse() : steps)
  })
  const decisions = {
    '/gcgl/api/construction/constructionApproval': payments,
    '/gcgl/api/construction/constructionConfirmApproval': payments,
    '/gcgl/api/constructionApply/approval': applications,
    '/gcgl/api/constructionPayConfirm/approval': confirmations,
  }
  for (const [path, box] of Object.entries(decisions))
    app.put(path, async c => {
      const body: { procInstanceId: string; approvalFlag: number; approvalOpinions: string } =
        await c.req.json()
      const payment = box.find(body.procInstanceId)
      // The body is the whole payment, with the amounts that the approver has entered.
      if (payment?.status === 0) payment.form = body
      return box.decide(body.procInstanceId, body.approvalFlag === 1, body.approvalOpinions)
    })
  for (const view of ['constructionConfirm', 'constructionApplyConfirm', 'constructionPayConfirm'])
    app.get(`/gcgl/AntiFake/${view}View`, () =>
      htmlPage('工程付款审批表', '<p>付款明细及各级签批记录见本表。</p>'),
    )
}
type Box = ReturnType<typeof inbox>

function addFlows({ app, world }: Sandbox) {
  world.dictionaries.apply_type = ['工程款', '中介费']
  const company = ({ index }: Application) => 7 + (index % 2)
  const companies = { 7: '鹿鸣智造科技有限公司', 8: '岚栖置业有限公司' }
  const commonFields = (application: Application) => ({
    id: application.id,
    createBy: `user${application.userId}`,
    createTime: application.filedAt,
    userName: application.person,
    deptName: application.department,
    projectName: workOf(application),
    contractName: `${workOf(application)}施工合同`,
    contractNo: contractOf(application),
    contractor: contractorOf(application),
    ...work,
    ...account,
    ...paidTotals,
  })
  const attachment = (name: string) => [
    { name: `${name}.pdf`, url: `/files/documents/${name}.pdf` },
  ]
  const flows = {
    gcProjectFunds: {
      name: '新工程款申请',
      appUrl: 'gcConstruction/index',
      waiting: 12,
      row: ['projectName', 'contractName', 'applyType', 'shouldAmount'],
      form: (application: Application) => ({
        ...commonFields(application),
        applyType: String(1 + (application.index % 2)),
        currentApprovalNote: application.index % 3 ? '分管领导' : '计划统计部经办人',
        shouldAmount: amountOf(application),
        confirmAmount: amountOf(application),
        applyRate: '1.5',
        amountTypeName: '进度款',
        unitType: '2',
        constructionNo: `XM${application.id}`,
        contractorUrl: '/files/documents/盖章文件.pdf',
        payRequestUrl: '/files/documents/支付申请书.pdf',
        scheduleDetailUrl: '/files/documents/工程款明细表.xlsx',
        summaryUrl: '/files/documents/工程进度款汇总表.xlsx',
      }),
    },
    gcProjectFundsPay: {
      name: '新工程款（拨付）',
      appUrl: 'gcProjectFundsPay/index',
      waiting: 3,
      row: ['contractName', 'confirmPayAmount'],
      form: (application: Application) => ({
        ...commonFields(application),
        confirmPayAmount: amountOf(application),
        requestAmountDept: application.department,
        applyDate: application.filedAt.slice(0, 10),
        finaceUrl: '/files/documents/财政审批表.pdf',
      }),
    },
    gcProjectFundsSummary: {
      name: '新工程款汇总',
      appUrl: 'gcProjectFundsSummary/index',
      waiting: 2,
      row: ['type'],
      form: (application: Application) => ({
        ...commonFields(application),
        type: String(1 + (application.index % 2)),
        detailList: [1, 2, 3].map(number => ({
          ...work,
          number,
          constructionTypeName: '房屋建筑',
          amountTypeName: '进度款',
          contractName: works[number % works.length],
          contractor: contractors[number % contractors.length],
          confirmAmount: '11656250.00',
          shouldAmount: amountOf(application) / 2,
        })),
      }),
    },
    pmVisaApprove: {
      name: '工程签证',
      appUrl: 'pmVisaApprove/pmVisaApprove',
      waiting: 2,
      row: ['projectName', 'developmentUnit', 'constructionUnit', 'status'],
      form: (application: Application) => ({
        ...commonFields(application),
        developmentUnit: '岚栖置业有限公司',
        constructionUnit: contractorOf(application),
        status: String(2 + application.status),
        incrementalTypeName: '设计变更',
        contractMoney: '1865.00',
        investmentAmount: '2000.00',
        estimatedAmount: '36.80',
        incrementalAmount: '92.40',
        estimatedAmountPercent: '1.97',
        incrementalAmountPercent: '4.95',
        constructionStartTime: '2025-03-06',
        constructionEndTime: '2026-12-30',
        ownerRepresentativeName: '温怀瑾',
        ownerPhone: '13800004455',
        incrementalReason: '地下室外墙遇流沙层，需增加止水帷幕。',
        incrementalBasis: '设计变更通知单第12号',
        incrementalContent: '新增高压旋喷桩186根。',
        incrementalData: attachment('工程增量审批表'),
        contractTerms: attachment('变更前后图纸'),
      }),
    },
  }
  const signatures = new Map<string, string>()
  const boxes = Object.entries(flows).map(([flow, { name, appUrl, waiting, row, form }]) => {
    const box = inbox(world, { id: flow, typeName: name, appUrl: page + appUrl }, waiting)
    const path = `/dev-api/gcgl/${flow}`
    /** The fields of an application in lists. */
    const keys = ['id', 'deptName', 'userName', 'createTime', ...row]
    box.addLists(app, [`${path}/todoList`, `${path}/doneList`], (applications, c) => {
      const { companyId, approveType: _, pageNum, pageSize, ...texts } = c.req.query()
      const rows = applications
        .filter(application => !companyId || companyId === String(company(application)))
        .map((application): Record<string, unknown> => form(application))
        .filter(each =>
          Object.entries(texts).every(([key, value]) => String(each[key]).includes(value)),
        )
        .map(each => Object.fromEntries(keys.map(key => [key, each[key]])))
      return pageSize ? paged(rows, { pageNum, pageSize }) : ok(undefined, { rows })
    })
    if (flow === 'gcProjectFunds')
      app.get(`${path}/getGcProjectFundsCompany`, c => {
        const applications = box.list(c.req.query('cmenu') === '2')
        return ok(
          Object.entries(companies).map(([id, belongToCompany]) => ({
            sysDept: { belongToCompanyId: id, belongToCompany },
            num: applications.filter(application => String(company(application)) === id).length,
          })),
        )
      })
    app.get(`${path}/:id`, c => {
      const application = box.find(c.req.param('id'))
      return application ? ok(form(application)) : refuse('单据不存在')
    })
    app.put(path, () => ok())
    app.post(`${path}/approval`, async c => {
      const { businessId, approveStatus, approveDesc }: FlowDecision = await c.req.json()
      return box.decide(businessId, approveStatus === 1, approveDesc)
    })
    return box
  })
  app.post('/dev-api/gcgl/flow/getFormFlow', async c => {
    const { businessId }: FlowDecision = await c.req.json()
    const application = boxes.find(box => box.find(businessId))?.find(businessId)
    return ok(
      application?.steps.map(({ task, person, time, agreed, remark }) => ({
        name: task,
        userName: person,
        approveTime: time,
        approveStatus: time && (agreed ? 1 : 2),
        approveDesc: remark,
      })),
    )
  })
  app.get('/dev-api/gcgl/gcSignature/:userId', c => {
    const imageUrlCode = signatures.get(c.req.param('userId'))
    return ok(imageUrlCode && { imageUrlCode })
  })
  app.post('/dev-api/gcgl/gcSignature', async c => {
    const { userId, imageUrlCode }: { userId: number; imageUrlCode: string } = await c.req.json()
    signatures.set(String(userId), imageUrlCode)
    return ok()
  })
}
