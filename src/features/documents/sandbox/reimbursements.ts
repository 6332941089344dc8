import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, commentTemplates, taskComment } from '~/sandbox/inbox'
import { ok, pageOf, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'

const account = {
  accountName: '青麓建材有限公司',
  bankName: '云栖银行北渚支行',
  accountNum: '6200 0000 0000 1180',
}
const ownAccount = {
  ...account,
  accountName: '岚栖建工集团有限公司',
  accountNum: '6200 0000 0000 0031',
}
/** The back-end's tables: id, path segment, name, amount in figures and in words, other fields. */
const tables = [
  [
    'YC_BUSINESS_TRIP',
    'businessTrip',
    '差旅费报销单',
    ['1,860.00', '壹仟捌佰陆拾元整'],
    {
      postName: '项目经理',
      feeBelongType: '项目费用',
      borrowAmountThousandth: '0.00',
      submitAmountThousandth: '1,860.00',
      backAmountThousandth: '0.00',
      message: '赴鹭洲考察体育馆项目',
      data: [
        {
          feeAmountThousandth: '1,860.00',
          startTime: '2026-12-08 云栖',
          endTime: '2026-12-10 鹭洲',
          traffic: '火车',
          cityTripFeeThousandth: '620.00',
          hotelFeeThousandth: '880.00',
          othersFeeThousandth: '60.00',
          mealTrafficDay: 3,
          mealTrafficBaseThousandth: '100.00',
          mealTrafficAmountThousandth: '300.00',
          hotelDay: 0,
          hotelBaseThousandth: '0.00',
          hotelAmountThousandth: '0.00',
          noSleepBerthPriceThousandth: 0,
          noSleepBerthBaseThousandth: '0.00',
          noSleepBerthAmountThousandth: '0.00',
          overTimeAmountThousandth: '0.00',
        },
      ],
    },
  ],
  [
    'YC_FEE_PAYMENT',
    'feePayment',
    '费用付款单',
    ['1,860.00', '壹仟捌佰陆拾元整'],
    {
      feeBelongType: '管理费用',
      projectName: '办公楼物业费',
      invoiceType: 1,
      priceWithoutTaxThousandth: '1,754.72',
      taxThousandth: '105.28',
    },
  ],
  [
    'YC_LOAN_PAYMENT',
    'loanPayment',
    '借款单',
    ['5,000.00', '伍仟元整'],
    {
      feeCostType: 'S1001',
      feeCostTypeName: '备用金',
      loanPurpose: '冬季防滑物资采购',
      loanAmountThousandth: '5,000.00',
      backDate: '2027-01-31',
    },
  ],
  [
    'YC_SUPPLY_CHAIN_PAYMENT',
    'supplyChainPayment',
    '供应链付款单',
    ['186,000.00', '壹拾捌万陆仟元整'],
    {
      feeCostTypeName: '材料款',
      companyAttr: 1,
      onDirectorate: 0,
      message: '商品混凝土第三期供货',
      invoiceType: 1,
      priceWithoutTaxThousandth: '164,601.77',
      taxThousandth: '21,398.23',
      actList: [
        {
          ...account,
          paymentType: '商品混凝土',
          contractAmountThousandth: '620,000.00',
          payedAmountThousandth: '248,000.00',
          thisTimeAmountThousandth: '186,000.00',
        },
      ],
      params: {
        purchaseStatement: { purchaseStatementSn: 'JS2026-0317', closingDate: '2026-12-15' },
      },
    },
  ],
  [
    'YC_RECEPTION_PAYMENT',
    'receptionPayment',
    '接待费报销单',
    ['1,420.00', '壹仟肆佰贰拾元整'],
    {
      feeBelongType: '管理费用',
      projectName: '鹭洲项目考察接待',
      mealFeeThousandth: '800.00',
      wineFeeThousandth: '0.00',
      hotelFeeThousandth: '620.00',
      data: [
        { ...account, paymentType: '餐费', amountNumThousandth: '800.00' },
        { ...account, paymentType: '住宿费', amountNumThousandth: '620.00' },
      ],
    },
  ],
  [
    'YC_TAX_PAYMENT',
    'taxPayment',
    '税费付款单',
    ['12,480.00', '壹万贰仟肆佰捌拾元整'],
    {
      message: '十一月增值税',
      data: [
        {
          ...account,
          accountName: '云栖市税务局',
          itemName: '增值税',
          taxBaseAmountThousandth: '416,000.00',
          taxRate: '3%',
          thisTimeAmountThousandth: '12,480.00',
        },
      ],
    },
  ],
  [
    'YC_ADVANCE_PAYMENT',
    'advancePayment',
    '预付款申请单',
    ['93,000.00', '玖万叁仟元整'],
    {
      feeCostTypeName: '设备预付款',
      projectName: '电梯采购',
      contractAccountThousandth: '310,000.00',
      thisTimeAmountThousandth: '93,000.00',
      advanceRatio: 30,
      message: '按合同约定预付30%',
    },
  ],
  [
    'YC_FINANCIAL_TRANSFER',
    'financialTransfer',
    '资金调拨单',
    ['500,000.00', '伍拾万元整'],
    {
      feeCostTypeName: '内部调拨',
      transferPurpose: '发放年底农民工工资',
      data: [
        {
          outAccountName: ownAccount.accountName,
          outBankName: ownAccount.bankName,
          outAccountNum: ownAccount.accountNum,
          inAccountName: '鹭洲体育馆项目部',
          inBankName: '鹭洲银行城东支行',
          inAccountNum: '6200 0000 0000 2206',
          amountNumThousandth: '500,000.00',
        },
      ],
    },
  ],
  [
    'YC_SPECIAL_PAYMENT',
    'specialPayment',
    '专项付款单',
    ['48,600.00', '肆万捌仟陆佰元整'],
    {
      feeCostTypeName: '专项维修',
      onGroup: 1,
      message: '科创园二期外墙维修',
      invoiceType: 0,
      invoicePriceThousandth: '48,600.00',
      data: [
        {
          ...account,
          paymentType: '外墙维修',
          contractAmountThousandth: '162,000.00',
          payedAmountThousandth: '97,200.00',
          thisTimeAmountThousandth: '48,600.00',
        },
      ],
    },
  ],
  [
    'YC_TU_PAYMENT',
    'TUPayment',
    '工程款付款单',
    ['260,000.00', '贰拾陆万元整'],
    {
      projectName: '幕墙工程进度款',
      contractNo: 'LQ-HT-2026-0211',
      billNo: '26432100',
      message: '第二期进度款',
    },
  ],
  [
    'YC_USE_CAR_PAYMENT',
    'useCarPayment',
    '租车费付款单',
    ['3,200.00', '叁仟贰佰元整'],
    {
      feeBelongType: '项目费用',
      projectName: '材料运输用车',
      invoiceType: 2,
      invoicePriceThousandth: '3,200.00',
    },
  ],
  [
    'YC_JTZG_PROBLEM_RECTIFICATION',
    'problemRectification',
    '问题整改单',
    [],
    { message: '三季度票据已补齐' },
  ],
] as const
const tableOf = (application: Application) => tables[application.index % tables.length]!
const signature =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 84 44'%3E%3Ctext x='42' y='31' text-anchor='middle' font-family='KaiTi,STKaiti,cursive' font-size='26' font-style='italic'%3E周青%3C/text%3E%3C/svg%3E"

export function addReimbursements({ app, world }: Sandbox) {
  world.dictionaries.bx_Instruction_shortcut = commentTemplates
  const appUrl = '/pages/modules/officeAuto/homeCollaborate/page/Reimbursement/check'
  const box = inbox(world, { id: 'reimbursement', typeName: '财务报销审批', appUrl }, 12, 4)
  const row = (application: Application) => {
    const [tblName, , name, [bizAmt]] = tableOf(application)
    return {
      id: application.id,
      procInstName: name,
      applyEmpName: application.person,
      applyDeptName: application.department,
      belongToCompany: '岚栖建工集团有限公司',
      createdTime: application.filedAt,
      bizAmt,
      endTime: application.steps.at(-1)!.time,
      actName: application.steps.at(-1)!.task,
      processStateDesc: ['审批中', '审批通过', '审批不通过'][application.status],
      tblName,
      businessKey: application.formId,
      procInstId: application.uuid,
      actId: 'node2',
      taskId: `${application.uuid}-task`,
    }
  }
  box.addLists(
    app,
    ['/ycyth/api/task/myTodo/list', '/ycyth/api/task/myDone/list'],
    (applications, c) => {
      const { applyEmpName = '', ...query } = c.req.query()
      return ok(
        pageOf(
          applications.map(row).filter(each => each.applyEmpName.includes(applyEmpName)),
          query,
        ),
      )
    },
  )
  for (const [, segment, tableName, [amountNumThousandth, amountStr], form] of tables) {
    app.get(`/ycyth/api/${segment}/exportPdf/:id`, c =>
      applicationPdf(tableName, box.ofForm(c.req.param('id'))),
    )
    app.get(`/ycyth/api/${segment}/:id`, c => {
      const application = box.ofForm(c.req.param('id'))
      if (!application) return refuse('单据不存在')
      return ok({
        tableName,
        orderNo: `BX2026${application.id}`,
        applyDate: application.filedAt.slice(0, 10),
        applyEmpName: application.person,
        tripEmpName: application.person,
        applyDeptName: application.department,
        dptName: application.department,
        belongToCompany: '岚栖建工集团有限公司',
        paymentUnit: '岚栖建工集团有限公司',
        amountNumThousandth,
        amountStr,
        ...account,
        ...form,
        fileList: [{ originalName: '发票.pdf', url: '/files/documents/发票.pdf' }],
      })
    })
  }
  app.get('/ycyth/api/amountDetail/list', c => {
    const application = box.ofForm(c.req.query('businessKey'))
    const [varKeyVal, varKeyValDesc] = application ? tableOf(application)[3] : []
    const share = { varKey: 'bx_form_amount_detail_bm', varKeyName: application?.department }
    return ok(undefined, { rows: varKeyVal ? [{ ...share, varKeyVal, varKeyValDesc }] : [] })
  })
  app.get('/ycyth/api/task/historyComment/ByBusinessKey/:id', c =>
    ok(
      box.ofForm(c.req.param('id'))?.steps.map(step => ({
        userId: step.userId,
        ...taskComment(step),
      })),
    ),
  )
  let signatureFile: File | undefined
  app.get('/ycyth/api/userSignature/getMySignatureInfo', () =>
    ok({ base64SignatureImg: signatureFile ? '/files/signature' : signature }),
  )
  app.post('/ycyth/api/userSignature/updateSignatureInfo', async c => {
    signatureFile = (await c.req.formData()).get('file') as File
    return ok({})
  })
  app.get('/files/signature', c => (signatureFile ? new Response(signatureFile) : c.notFound()))
  app.post('/ycyth/api/task/handCompleteTask', async c => {
    const decisions: { procInstId: string; isPass: boolean; comment: string }[] = await c.req.json()
    const answers = decisions.map(({ procInstId, isPass, comment }) =>
      box.decide(procInstId, isPass, comment),
    )
    return answers.length === 1 ? answers[0]! : ok()
  })
}
