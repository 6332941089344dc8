import { ok, pageOf, refuse } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import { inbox, phrases } from '~/sandbox/inbox'
import type { Filed } from '~/sandbox/world'

const account = {
  accountName: '青麓建材有限公司',
  bankName: '云栖银行北渚支行',
  accountNum: '6200 0000 0000 1180',
}
/** The tables of the back-end with the word for each in its paths. */
const tables = [
  [
    'YC_BUSINESS_TRIP',
    'businessTrip',
    '差旅费报销单',
    {
      postName: '项目经理',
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
          hotelFeeThousandth: '940.00',
          othersFeeThousandth: '0.00',
          mealTrafficDay: 3,
          mealTrafficBaseThousandth: '100.00',
          mealTrafficAmountThousandth: '300.00',
        },
      ],
    },
  ],
  [
    'YC_FEE_PAYMENT',
    'feePayment',
    '费用付款单',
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
    {
      feeCostType: 'S1001',
      feeCostTypeName: '备用金',
      loanPurpose: '冬季防滑物资采购',
      loanAmountThousandth: '1,860.00',
      backDate: '2027-01-31',
    },
  ],
] as const

export function addReimbursements({ app, world }: Sandbox) {
  world.dictionaries.bx_Instruction_shortcut = phrases
  const appUrl = '/pages/modules/officeAuto/homeCollaborate/page/Reimbursement/check'
  const box = inbox(world, { id: 'reimbursement', typeName: '财务报销审批', appUrl }, 12, 4)
  const row = (one: Filed) => {
    const [tblName, , name] = tables[one.n % tables.length]!
    return {
      id: one.id,
      procInstName: name,
      applyEmpName: one.person,
      applyDeptName: one.department,
      belongToCompany: '岚栖建工集团有限公司',
      createdTime: one.filed,
      bizAmt: '1,860.00',
      endTime: one.steps.at(-1)!.time,
      actName: one.steps.at(-1)!.task,
      processStateDesc: ['审批中', '审批通过', '审批不通过'][one.status],
      tblName,
      businessKey: one.id,
      procInstId: one.uuid,
      actId: 'node2',
      taskId: `${one.uuid}-task`,
    }
  }
  box.answerLists(
    app,
    ['/ycyth/api/task/myTodo/list', '/ycyth/api/task/myDone/list'],
    (those, c) => {
      const { applyEmpName = '', ...query } = c.req.query()
      return ok(
        pageOf(
          those.map(row).filter(each => each.applyEmpName.includes(applyEmpName)),
          query,
        ),
      )
    },
  )
  for (const [, word, tableName, form] of tables)
    app.get(`/ycyth/api/${word}/:id`, c => {
      const one = box.find(c.req.param('id'))
      if (!one) return refuse('单据不存在')
      return ok({
        tableName,
        orderNo: `BX2026${one.id}`,
        applyDate: one.filed.slice(0, 10),
        applyEmpName: one.person,
        tripEmpName: one.person,
        applyDeptName: one.department,
        dptName: one.department,
        belongToCompany: '岚栖建工集团有限公司',
        paymentUnit: '岚栖建工集团有限公司',
        amountNumThousandth: '1,860.00',
        amountStr: '壹仟捌佰陆拾元整',
        ...account,
        ...form,
        fileList: [{ originalName: '发票.pdf', url: '/files/documents/发票.pdf' }],
      })
    })
  app.get('/ycyth/api/amountDetail/list', () =>
    ok(undefined, {
      rows: [
        {
          varKey: 'bx_form_amount_detail_bm',
          varKeyName: '工程管理部',
          varKeyVal: '1,860.00',
          varKeyValDesc: '壹仟捌佰陆拾元整',
        },
      ],
    }),
  )
  app.get('/ycyth/api/task/historyComment/ByBusinessKey/:id', c =>
    ok(
      box.find(c.req.param('id'))?.steps.map(step => ({
        taskName: step.task,
        userName: step.person,
        userId: step.userId,
        time: step.time,
        type: step.time ? step.agreed : undefined,
        message: step.remark,
      })),
    ),
  )
  let signature: File | undefined
  app.get('/ycyth/api/userSignature/getMySignatureInfo', () =>
    ok({ base64SignatureImg: signature ? '/files/signature' : '/files/documents/签名.png' }),
  )
  app.post('/ycyth/api/userSignature/updateSignatureInfo', async c => {
    signature = (await c.req.formData()).get('file') as File
    return ok({})
  })
  app.get('/files/signature', c => (signature ? new Response(signature) : c.notFound()))
  app.post('/ycyth/api/task/handCompleteTask', async c => {
    const decisions: { procInstId: string; isPass: boolean; comment: string }[] = await c.req.json()
    const answers = decisions.map(({ procInstId, isPass, comment }) =>
      box.decide(procInstId, isPass, comment),
    )
    return answers.length === 1 ? answers[0]! : ok()
  })
}
