import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, isFiledBetween } from '~/sandbox/inbox'
import { htmlPage, existing, listed, ok, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { FormOneDecision, FormOneRow, FormOneStep, TableItem } from '../api'

const page = '/pages/home/homeAgency/page/'
const projects = ['云栖科创园A区厂房', '望潮湾人才公寓一期工程', '北渚大道改造工程']
const projectOf = ({ index, form }: Application) =>
  String(form?.projectName ?? form?.callOutProjectName ?? projects[index % projects.length])

export default function engineeringForms(sandbox: Sandbox) {
  addFormsOne(sandbox)
  addTables(sandbox)
  addFormsThree(sandbox)
  // The lists of all tables and forms. Their applications are already counted by kind.
  for (const [typeName, list] of [
    ['工程二类表单', 'gcglFormTwo/gcglFormTwo'],
    ['工程三类表单', 'gcglFormThree/gcglFormThree'],
  ] as const)
    sandbox.world.waiting.push({ id: list, typeName, appUrl: page + list, count: () => 0 })
}

const picture = (name: string) => ({ url: `/files/documents/${name}.jpg` })
const signOff = (unitName: string, approvalUserName: string) => ({
  unitName,
  approvalUserName,
  approvalDate: '2026-12-18',
  approvalOpinion: '情况属实，同意。',
  attachmentList: [picture('现场照片'), picture('签字页')],
})
const formsOne = {
  jsdwgcxmxctkjlb: {
    name: '建设单位工程项目踏勘记录',
    folder: 'projectExplorationRecords',
    form: {
      surveyDate: '2026-12-17',
      beforeSurvey: 1,
      afterSurvey: 0,
      afterImplement: 1,
      constructionSeal: '北渚路桥工程有限公司',
      surveyContent: '3号楼地下室外墙防水做法变更，现场量测长度与图纸一致。',
      projectManager: '方既明',
      jianLiObject: signOff('青麓工程监理有限公司', '沈知行'),
      jianLiObject2: signOff('青麓工程监理有限公司', '陆怀远'),
    },
  },
  lwxqjhb: { name: '劳务需求计划', folder: 'laborDemandPlanning', form: {} },
  gcxmlybhspsyb: {
    name: '工程项目履约保函审批',
    folder: 'projectPerformanceBond',
    form: {
      constructionDate: '2026-11-30',
      letterConcludeDate: '2026-12-08',
      constructionUnit: '岚栖置业有限公司',
      supervisorUnit: '青麓工程监理有限公司',
      contractNumber: 'GC-2026-118',
      biddingMoney: '18650000.00',
      performanceMoney: '1865000.00',
      letterMoney: '1865000.00',
      bankName: '云栖农商银行望潮支行',
    },
  },
  xqzjdwspb: {
    name: '选取中介单位审批',
    folder: 'approvalByIntermediaryUnit',
    form: {
      buildUnit: '岚栖置业有限公司',
      applyDate: '2026-12-15',
      applyDept: '成本合约部',
      applyMiddleUnit: '造价咨询单位',
      selectContent: '从年度名录中抽取一家承担结算审核。',
      remark: '',
      fenGuanObject: signOff('岚栖置业有限公司', '谢知微'),
    },
  },
  jsxmclsqb: {
    name: '建设项目测量申请表',
    folder: 'projectSurveyApplicationBlank',
    form: {
      tableNumber: 'CL-2026-041',
      projectSite: '望潮湾路以东、云帆街以南',
      applyDate: '2026-12-16',
      approvalReason: '土方开挖前复测原地面标高。',
      remark: '请安排在周五前完成',
    },
  },
  gcxmcwjsd: { name: '工程项目财务结算单', folder: 'projectFinancialSettlement', form: {} },
}
type FormOneType = keyof typeof formsOne

function addFormsOne({ app, world }: Sandbox) {
  const types = Object.keys(formsOne) as FormOneType[]
  const createInbox = (appUrl: string, id: string, typeName: string, waiting: number) =>
    inbox(world, { id, typeName, appUrl: page + appUrl }, waiting)
  const all = createInbox('gcglFormOne/list', 'gcgl-one', '工程一类表单', 5)
  const ofKind = types.map(type => {
    const { folder, name } = formsOne[type]
    return createInbox(`gcglFormOne/${folder}/${folder}`, `gcgl-${type}`, name, 2)
  })
  const find = (id: unknown) => [all, ...ofKind].find(each => each.find(id))
  const rowOf =
    (type?: FormOneType) =>
    (application: Application): FormOneRow => {
      const businessType = type ?? types[application.index % types.length]!
      return {
        id: application.id,
        businessId: application.formId,
        businessType,
        businessName: formsOne[businessType].name,
        approvalOrderNumber: `SP2026${application.id}`,
        approvalStatus: application.status + 1,
        applyDeptName: application.department,
        applyUserName: application.person,
      }
    }
  app.get('/dev-api/gcgl/tableApproval/getApprovalList', c => {
    const rows = all.list(c.req.query('searchValue') === '1').map(rowOf())
    return listed(rows)
  })
  for (const [path, isDone] of [
    ['todo', false],
    ['done', true],
  ] as const)
    app.post(`/dev-api/gcgl/api/common/${path}/list`, async c => {
      const { businessType }: { businessType: FormOneType } = await c.req.json()
      const rows = ofKind[types.indexOf(businessType)]?.list(isDone).map(rowOf(businessType)) ?? []
      return ok({ rows, total: rows.length })
    })

  const ofForm = (id: unknown) => [all, ...ofKind].flatMap(box => box.ofForm(id) ?? [])[0]
  const formOf = (type: string, id: unknown) => {
    const application = ofForm(id)
    const kind = formsOne[type as FormOneType]
    return application && kind
      ? ok({ projectName: projectOf(application), ...kind.form })
      : refuse('表单不存在')
  }
  app.post('/dev-api/gcgl/api/common/detail', async c => {
    const { businessType, businessId }: FormOneRow = await c.req.json()
    return formOf(businessType, businessId)
  })
  for (const type of types)
    app.get(`/dev-api/gcgl/${type}/:id`, c => formOf(type, c.req.param('id')))
  app.get('/dev-api/gcgl/pmTableApprovalOpinion/getApprovalHistory', c => {
    return ok(
      ofForm(c.req.query('businessId'))?.steps.map(
        ({ task, person, time, agreed, remark }): Partial<FormOneStep> => {
          const outcome = agreed ? 2 : 3
          return {
            name: task,
            approvalUserName: person,
            approvalDate: time,
            approvalStatus: time ? outcome : 1,
            // Each kind of form reads only one of the two.
            approvalOpinion: remark,
            message: remark,
          }
        },
      ),
    )
  })
  const decisions = {
    '/dev-api/gcgl/pmTableApprovalOpinion/agreeApproval': true,
    '/dev-api/gcgl/pmTableApprovalOpinion/disagreeApproval': false,
    '/dev-api/gcgl/api/common/approval/agree': true,
    '/dev-api/gcgl/api/common/approval/disAgree': false,
  }
  for (const [path, agreed] of Object.entries(decisions))
    app.post(path, async c => {
      const { id, approvalOpinion }: FormOneDecision = await c.req.json()
      return find(id)?.decide(id, agreed, approvalOpinion) ?? refuse('表单不存在')
    })
  app.get('/gcgl/WebviewApproval/WebviewApproval', c => {
    const kind = formsOne[c.req.query('businessType') as FormOneType]
    return htmlPage(kind?.name ?? '工程表单', '<p>本表单在此页面审批。</p>')
  })
}

const tables = {
  pm_table_gcwzcg: ['工程物资采购计划', 'projectMaterialsProcurementPlan'],
  pm_table_gcwzsyjhb: ['工程物资使用计划', 'projectMaterialsUsePlan'],
  pm_table_wzdbd: ['工程物资调拨单', 'projectMaterialsTransferList'],
  pm_table_gcwzysb: ['工程物资验收', 'acceptanceOfEngineeringMaterials'],
  pm_table_gcwzrkd: ['工程物资入库单', 'warehouseReceiptOfEngineeringMaterials'],
  pm_table_gcwzthd: ['工程物资退货单', 'returnOfProjectMaterials'],
  pm_table_wxgcspb: ['维修工程审批', 'approvalOfMaintenanceWorks'],
} as const

function addTables({ app, world }: Sandbox) {
  const inboxes = Object.entries(tables).map(([table, [tableName, folder]]) => ({
    table,
    tableName,
    box: inbox(
      world,
      { id: table, typeName: tableName, appUrl: `${page}gcglFormTwo/${folder}/${folder}` },
      2,
    ),
  }))
  const itemOf = (
    application: Application,
    businessTable: string,
    tableName: string,
  ): TableItem => ({
    id: application.id,
    businessTable,
    businessTableId: application.formId,
    tableName,
    projectName: projectOf(application),
    applyUserName: application.person,
    createTime: application.filedAt,
  })
  for (const [path, isDone] of [
    ['list', false],
    ['existDoList', true],
  ] as const)
    app.get(`/dev-api/gcgl/pmTableTodoItem/${path}`, c => {
      const { startDate, endDate, module } = c.req.query()
      const rows = inboxes
        .filter(({ table }) => !module || table === module)
        .flatMap(({ table, tableName, box }) =>
          box
            .list(isDone)
            .filter(application => isFiledBetween(application, startDate, endDate))
            .map(application => itemOf(application, table, tableName)),
        )
      return listed(rows)
    })
  app.get('/dev-api/gcgl/pmTableTodoItem/:id', c => {
    const id = c.req.param('id')
    const found = inboxes.find(({ box }) => box.find(id))
    return found
      ? ok(itemOf(found.box.find(id)!, found.table, found.tableName))
      : refuse('表单不存在')
  })
  app.post('/dev-api/gcgl/pmTableTodoItem/complete', async c => {
    const { id, approved, comment }: { id: number; approved: number; comment: string } =
      await c.req.json()
    const found = inboxes.find(({ box }) => box.find(id))
    return found?.box.decide(id, approved === 1, comment) ?? refuse('表单不存在')
  })
  app.get('/gcgl/AntiFake/gcglElForm', c => {
    const table = c.req.query('businessTable') as keyof typeof tables
    return htmlPage(tables[table]?.[0] ?? '工程表单', '<p>物资明细及签批记录见本表。</p>')
  })
}

const formsThree = {
  gcjxsqsyd: {
    name: '工程机械使用申请',
    folder: 'applicationForUseOfConstructionMachinery',
    form: {},
  },
  dsffyjsd: {
    name: '第三方费用结算审核意见表',
    folder: 'ThirdPartyFeeSettlementReviewForm',
    form: {
      projectAddress: '望潮湾路88号',
      expenseType: 1,
      constructionUnit: '岚栖置业有限公司',
      buildingScale: '地上18层，建筑面积32600㎡',
      basicForm: '桩筏基础',
      startTime: '2025-03-01',
      completionTime: '2026-11-20',
      contractCost: '260000.00',
      amountSubmittedForApproval: '258000.00',
      approvalAmountBuildUnit: '251300.00',
      increaseOrDecreaseE: '-6700.00',
      increaseOrDecreaseLv: '-2.60',
      thirdPartyUnit: '澄怀工程检测有限公司',
      thirdPartyUnitOpinion: '无异议',
      remark: '',
    },
  },
  gcjsssnblcd: {
    name: '工程结算内部送审',
    folder: 'projectSettlementInternalReview',
    form: {
      constructionUnit: '岚栖置业有限公司',
      buildUnit: '北渚路桥工程有限公司',
      ownerRepresentative: '温怀瑾',
      winningBidPrice: '18650000.00',
      costOfSendingTheTrial: '19120400.00',
      remark: '含签证3份',
    },
  },
  gcjgysd: {
    name: '工程竣工验收单',
    folder: 'projectCompletionReceipt',
    form: {
      projectContent: 'A区厂房主体及室外配套',
      projectAddress: '云帆街16号',
      contractCost: '18650000.00',
      startTime: '2025-03-01',
      completionTime: '2026-11-20',
      acceptanceTime: '2026-12-12',
      buildUnitAcceptancePersonnel: '方既明、沈知行',
      buildUnitSelfInspectionOpinion: '自检合格，资料齐全。',
      buildUnitJbr: '方既明',
      buildUnitFzr: '陆怀远',
      buildUnitLxfs: '13800002233',
      constructionUnitAcceptancePersonnel: '温怀瑾、江书遥',
      constructionUnitAcceptanceOpinion: '同意验收',
      constructionUnitJbr: '江书遥',
      constructionUnitFzr: '温怀瑾',
      constructionUnitLxfs: '13800004455',
      remark: '',
    },
  },
}

function addFormsThree({ app, world }: Sandbox) {
  const inboxes = Object.entries(formsThree).map(([tableType, { name, folder, form }]) => ({
    tableType,
    name,
    form,
    box: inbox(
      world,
      { id: tableType, typeName: name, appUrl: `${page}gcglFormThree/${folder}/${folder}` },
      2,
    ),
  }))
  const find = (id: unknown) => inboxes.find(({ box }) => box.find(id))?.box
  for (const [path, isDone] of [
    ['weChatApprovalTodo', false],
    ['weChatApprovalDone', true],
  ] as const)
    app.get(`/gcgl/api/approval/${path}/list`, c => {
      const { startDate, endDate } = c.req.query()
      return ok(
        inboxes.flatMap(({ tableType, form, box }) =>
          box
            .list(isDone)
            .filter(application => isFiledBetween(application, startDate, endDate))
            .map(application => ({
              id: application.id,
              procInstId: application.uuid,
              tableType,
              taskName: application.steps.at(-1)!.task,
              procStatus: application.status + 1,
              projectName: projectOf(application),
              deptName: application.department,
              createBy: application.person,
              createTime: application.filedAt,
              url: JSON.stringify([{ name: '附件资料.pdf', url: '/files/documents/附件资料.pdf' }]),
              ...form,
            })),
        ),
      )
    })
  app.get('/gcgl/api/pmTableApprove/history', c => {
    const { id, tableType } = c.req.query()
    const { name } = existing(inboxes.find(each => each.tableType === tableType))
    return applicationPdf(name, find(id)?.find(id))
  })
  app.get('/gcgl/api/pmTableApprove/itemListGcjxsq', c => {
    const application = find(c.req.query('procInstId'))?.find(c.req.query('procInstId'))
    const machines = ['汽车起重机（25吨）', '履带式挖掘机', '振动压路机']
    const rows = machines.map((projectMachineName, i) => ({
      projectName: application ? projectOf(application) : '',
      projectMachineName,
      remark: i ? '' : '钢构件吊装，使用三天，司机随机',
    }))
    return ok(undefined, { rows })
  })
  app.get('/gcgl/api/pmTableApprove/progress', c => {
    const id = c.req.query('procInstId')
    const rows = find(id)
      ?.find(id)
      ?.steps.map(({ task, person, time, remark }, i) => ({
        taskName: task,
        approvalUser: person,
        time: time ?? '',
        procStatus: time ? '1' : '0',
        message: remark ?? '',
        seque: i + 1,
      }))
    return ok(undefined, { rows: rows ?? [] })
  })
  app.post('/gcgl/api/getDicDataByType', () =>
    ok(['同意', '请补充资料'].map((dictLabel, i) => ({ dictValue: String(i), dictLabel }))),
  )
  app.post('/gcgl/api/approval/weChatApproval', async c => {
    const { id, status, opinion }: { id: number; status: number; opinion: string } =
      await c.req.json()
    return find(id)?.decide(id, status === 1, opinion) ?? refuse('表单不存在')
  })
}
