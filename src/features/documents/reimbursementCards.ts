/*
 * Turns a reimbursement form into the sections of its detail page. The name of the back-end's
 * table selects an entry of `forms`, and that entry's function arranges the fields. Small helpers
 * supply the groups of lines that several forms share, such as applicant, account and invoice. A
 * line with a label alone serves as a subheading. Amounts are never calculated here, only placed.
 */
import { textOf, type Unchecked } from '@/backend/response'
import { itemList, rows, type Line, type Part } from '@/engines/record/sections'

/** An object whose values are all texts, formatted by the back-end. */
type Texts<Key extends string> = Record<Key, string>
/**
 * Found both on the form, for a single payee, and on each item, where every item has its own.
 */
type Account = Texts<'accountName' | 'bankName' | 'accountNum'>
/** Amounts (`…Thousandth`) are texts with thousands separators, shown as they are. */
type ReimbursementLine = Account &
  Texts<
    | 'paymentType'
    | 'amountNumThousandth'
    | 'contractAmountThousandth'
    | 'payedAmountThousandth'
    | 'thisTimeAmountThousandth'
    | 'outAccountName'
    | 'outBankName'
    | 'outAccountNum'
    | 'inAccountName'
    | 'inBankName'
    | 'inAccountNum'
    | 'itemName'
    | 'taxBaseAmountThousandth'
    | 'taxRate'
    | 'remark'
    | 'feeAmountThousandth'
    | 'startTime'
    | 'endTime'
    | 'traffic'
    | 'cityTripFeeThousandth'
    | 'hotelFeeThousandth'
    | 'othersFeeThousandth'
    | 'mealTrafficDay'
    | 'mealTrafficBaseThousandth'
    | 'mealTrafficAmountThousandth'
    | 'hotelDay'
    | 'hotelBaseThousandth'
    | 'hotelAmountThousandth'
    | 'noSleepBerthPriceThousandth'
    | 'noSleepBerthBaseThousandth'
    | 'noSleepBerthAmountThousandth'
    | 'overTimeAmountThousandth'
  >
export interface ReimbursementForm
  extends
    Account,
    Texts<
      | 'tableName'
      | 'orderNo'
      | 'applyDate'
      | 'applyDeptName'
      | 'belongToCompany'
      | 'paymentUnit'
      | 'feeBelongType'
      | 'feeCostTypeName'
      | 'feeCostType'
      | 'projectName'
      | 'message'
      | 'contractNo'
      | 'billNo'
      | 'transferPurpose'
      | 'loanPurpose'
      | 'backDate'
      | 'applyEmpName'
      | 'tripEmpName'
      | 'dptName'
      | 'postName'
      | 'companyAttr'
      | 'onDirectorate'
      | 'onGroup'
      | 'invoiceType'
      | 'priceWithoutTaxThousandth'
      | 'taxThousandth'
      | 'invoicePriceThousandth'
      | 'billPriceThousandth'
      | 'amountNumThousandth'
      | 'amountStr'
      | 'loanAmountThousandth'
      | 'contractAccountThousandth'
      | 'thisTimeAmountThousandth'
      | 'advanceRatio'
      | 'borrowAmountThousandth'
      | 'submitAmountThousandth'
      | 'backAmountThousandth'
      | 'mealFeeThousandth'
      | 'wineFeeThousandth'
      | 'hotelFeeThousandth'
    > {
  /**
   * The items of reception, special payment, transfer, tax and business trip, whose meaning
   * differs with the form.
   */
  data: ReimbursementLine[]
  /**
   * Takes the place of `data` in supply chain payments.
   */
  actList: ReimbursementLine[]
  /**
   * Read for supply chain payments alone.
   */
  params: { purchaseStatement: Texts<'purchaseStatementSn' | 'closingDate'> }
  fileList: Texts<'originalName' | 'url'>[]
}
type Form = Unchecked<ReimbursementForm>

/**
 * Accepts the boolean as well as the code 1; anything else, even a missing value, reads 否.
 */
const yesOrNo = (value: unknown) => (value === true || textOf(value) === '1' ? '是' : '否')
/**
 * Puts the figure and `amountStr` beneath each other in one value: `1,200.00` and a text give two
 * lines. An undefined `figure` falls back to `amountNumThousandth`, also when a caller passes it
 * explicitly.
 */
const total = (label: string, form: Form, figure: unknown = form.amountNumThousandth): Line => [
  label,
  [figure, form.amountStr].map(textOf).join('\n'),
  'main',
]
/**
 * The first line is the title alone; `owner` changes only the label of the account name.
 */
const account = (
  title: string,
  { accountName, bankName, accountNum }: Unchecked<Account>,
  owner = '户名',
): Line[] => [[title], [owner, accountName], ['开户行', bankName], ['账号', accountNum]]
const payee = (form: Form) => account('收款方账号信息', form)
const destination = (form: Form) => account('资金去向及账号', form, '账户名')
/**
 * For items. The labels themselves say that this is the payee, because not every list has a
 * subheading above these lines.
 */
const receiver = ({ accountName, bankName, accountNum }: Unchecked<Account>): Line[] => [
  ['收款方户名', accountName],
  ['收款方开户行', bankName],
  ['收款方账号', accountNum],
]
const applicant = (form: Form): Line[] => [
  ['申请单位/部门', form.applyDeptName],
  ['所属公司', form.belongToCompany],
]
const special = (form: Form): Line[] => [
  ['专用发票'],
  ['不含税价', form.priceWithoutTaxThousandth],
  ['税额', form.taxThousandth],
]
const ordinary = (form: Form): Line[] => [['普通发票'], ['发票金额', form.invoicePriceThousandth]]
/** The codes of `invoiceType` depend on the form. Here 1 is 专用发票 and 2 普通发票, in `invoiceOrReceipt` 1 and 0. */
function invoice(form: Form) {
  // The comparison is strict, and a code other than 1 or 2 adds no lines at all.
  if (form.invoiceType === 1) return special(form)
  return form.invoiceType === 2 ? ordinary(form) : []
}
/**
 * Unlike `invoice`, this always returns lines: whatever is neither 1 nor 0 counts as a receipt, so
 * 2 gives 收款收据 here but 普通发票 there.
 */
const invoiceOrReceipt = (form: Form): Line[] => {
  if (form.invoiceType === 1) return special(form)
  return form.invoiceType === 0
    ? ordinary(form)
    : [['收款收据'], ['票据金额', form.billPriceThousandth]]
}
const item = { heading: '明细项' }

const fee = (form: Form) => [
  rows(
    ['付款单位', form.paymentUnit],
    ['费用归属类别', form.feeBelongType],
    ['项目或费用名称', form.projectName],
    ...applicant(form),
    total('本次申请付款金额', form),
    ...invoice(form),
    ...payee(form),
  ),
]
/**
 * Puts the date and a fixed category before the complete fee form, so a change to `fee` shows here
 * too.
 */
const useCar = (form: Form) => [rows(['日期', form.applyDate], ['类别', '租车费']), ...fee(form)]
/**
 * The lines under 付款明细项 come from the form itself, the items below from `data`, each with its own
 * payee.
 */
const reception = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ['付款单位', form.paymentUnit],
    ['费用归属类别', form.feeBelongType],
    ['项目或费用名称', form.projectName],
    ...applicant(form),
    total('本次申请付款金额', form),
    ...payee(form),
    ['付款明细项'],
    ['餐费', form.mealFeeThousandth],
    ['用酒费用', form.wineFeeThousandth],
    ['住宿费', form.hotelFeeThousandth],
  ),
  itemList(
    '费用明细',
    form.data,
    each => [
      ['付款项目', each.paymentType],
      ['付款金额', each.amountNumThousandth],
      ...receiver(each),
    ],
    item,
  ),
]
const contractPayment = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ...applicant(form),
    ['付款项目', form.projectName],
    ['合同编号', form.contractNo],
    ['发票号', form.billNo],
    ['付款事由', form.message],
    ['费用详情（单位：元）'],
    total('申请付款金额', form),
    ...payee(form),
  ),
]
/**
 * `items` exists for `supplyChain`, which has the same form with another list. `companyAttr`
 * decides which question is shown: with 1 whether the matter goes to the board, otherwise whether
 * the group has to approve it.
 */
const specialPayment = (form: Form, items = form.data) => [
  rows(
    ['日期', form.applyDate],
    ['类别', form.feeCostTypeName],
    ...applicant(form),
    ['付款单位', form.paymentUnit],
    form.companyAttr === 1
      ? ['支出事项上董事会', yesOrNo(form.onDirectorate)]
      : ['是否经集团审批', yesOrNo(form.onGroup)],
    ['事由', form.message],
    ...invoiceOrReceipt(form),
    ['费用详情（单位：元）'],
    total('金额合计', form),
  ),
  itemList(
    '费用明细',
    items,
    each => [
      ['名称（用途）', each.paymentType],
      ['合同金额', each.contractAmountThousandth],
      ['已支付数', each.payedAmountThousandth],
      ['本次支付数', each.thisTimeAmountThousandth],
      ['资金去向及账号'],
      ...receiver(each),
    ],
    item,
  ),
]
/**
 * Appends the settlement to the sections of a special payment. If `actList` is undefined, the
 * default of `items` applies and `data` is shown.
 */
const supplyChain = (form: Form) => {
  // `params` may be missing; the settlement section then still appears, without values.
  const statement = form.params?.purchaseStatement
  return [
    ...specialPayment(form, form.actList),
    rows(
      ['采购结算单详情'],
      ['结算单编号', statement?.purchaseStatementSn],
      ['结算日期', statement?.closingDate],
    ),
  ]
}
/**
 * Each item names two accounts, the paying and the receiving one, so the form has no account lines
 * of its own.
 */
const transfer = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ['类别', form.feeCostTypeName],
    ...applicant(form),
    ['付款单位', form.paymentUnit],
    ['调拨事由', form.transferPurpose],
    ['详情（单位：元）'],
    total('金额合计', form),
  ),
  itemList(
    '收付款账户明细',
    form.data,
    each => [
      ['付款方户名', each.outAccountName],
      ['付款方开户行', each.outBankName],
      ['付款方账号', each.outAccountNum],
      ['收款方户名', each.inAccountName],
      ['收款方开户行', each.inBankName],
      ['收款方账号', each.inAccountNum],
      ['金额', each.amountNumThousandth],
    ],
    { heading: '收付款详情' },
  ),
]
const advance = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ['款项类别', form.feeCostTypeName],
    ...applicant(form),
    ['费用名称（用途)', form.projectName],
    ['合同金额', form.contractAccountThousandth],
    ['本次支付金额', form.thisTimeAmountThousandth],
    ['预付款占比（%）', form.advanceRatio],
    ['事由', form.message],
    ...destination(form),
    ['费用详情（单位：元）'],
    total('金额合计', form),
  ),
]
/**
 * The category `S1001` alone adds the borrower's department. The total passes
 * `loanAmountThousandth`, as a loan has its own field for the amount.
 */
const loan = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ...applicant(form),
    form.feeCostType === 'S1001' && ['借款人所在部门', form.applyDeptName],
    ['借款类别', form.feeCostTypeName],
    ['借款事由及用途', form.loanPurpose],
    ...destination(form),
    ['费用详情（单位：元）'],
    total('借款金额', form, form.loanAmountThousandth),
    ['预计还款日期', form.backDate],
  ),
]
/**
 * Every tax is an item with its own base, rate and payee; the form itself only has the sum.
 */
const tax = (form: Form) => [
  rows(
    ['日期', form.applyDate],
    ...applicant(form),
    ['付款单位', form.paymentUnit],
    ['事由', form.message],
    ['费用详情（单位：元）'],
    total('金额合计', form),
  ),
  itemList(
    '费用明细',
    form.data,
    each => [
      ['税目', each.itemName],
      ['计税基数', each.taxBaseAmountThousandth],
      ['税率', each.taxRate],
      ['本次支付税款', each.thisTimeAmountThousandth],
      ['资金去向及账号'],
      ...receiver(each),
      ['备注', each.remark],
    ],
    item,
  ),
]
/**
 * The one form without any amount.
 */
const rectification = (form: Form) => [
  rows(['日期', form.applyDate], ['申请人', form.applyEmpName], ...applicant(form), [
    '备注',
    form.message,
  ]),
]
/**
 * Each item is one leg of the trip. The index starts at 0, so the first is headed 行程1, followed by
 * its subtotal; that is why no common heading is passed. The department comes from `dptName`, not
 * from the lines of `applicant`.
 */
const trip = (form: Form) => [
  rows(
    ['申请时间', form.applyDate],
    ['出差人', form.tripEmpName],
    ['所属部门', form.dptName],
    ['所属公司', form.belongToCompany],
    ['职务', form.postName],
    ['付款单位', form.paymentUnit],
    ['费用归属类别', form.feeBelongType],
    ['费用详情（单位：元）'],
    total('金额合计', form),
    ['原借差旅费', form.borrowAmountThousandth],
    ['报销', form.submitAmountThousandth],
    ['剩余交回', form.backAmountThousandth],
    ['出差事由', form.message],
  ),
  itemList('费用明细', form.data, (each, i) => [
    [`行程${i + 1}`, `金额小计：${textOf(each.feeAmountThousandth)} 元`],
    ['出差时间地点'],
    ['出发时间/地点', each.startTime],
    ['到达时间/地点', each.endTime],
    ['交通工具（火车、汽车、飞机）', each.traffic],
    ['住行杂支费'],
    ['城市间交通费', each.cityTripFeeThousandth],
    ['住宿费', each.hotelFeeThousandth],
    ['杂支费', each.othersFeeThousandth],
    ['伙食+市内交通补助3'],
    ['天数', `${textOf(each.mealTrafficDay)} 天`],
    ['标准', `${textOf(each.mealTrafficBaseThousandth)} 元`],
    ['金额', `${textOf(each.mealTrafficAmountThousandth)} 元`],
    ['其他补助'],
    ['住宿补助天数', each.hotelDay],
    ['住宿补助标准', each.hotelBaseThousandth],
    ['住宿补助金额', each.hotelAmountThousandth],
    ['未买卧铺补助天数', each.noSleepBerthPriceThousandth],
    ['未买卧铺补助标准', each.noSleepBerthBaseThousandth],
    ['未买卧铺补助金额', each.noSleepBerthAmountThousandth],
    ['乘火车5小时以上的餐补', each.overTimeAmountThousandth],
  ]),
]

/** The back-end's tables, with the path segment of each and the content of its form. */
const forms: Record<string, readonly [segment: string, card: (form: Form) => Part[]]> = {
  YC_FEE_PAYMENT: ['feePayment', fee],
  YC_SPECIAL_PAYMENT: ['specialPayment', form => specialPayment(form)],
  YC_SUPPLY_CHAIN_PAYMENT: ['supplyChainPayment', supplyChain],
  YC_JTZG_PROBLEM_RECTIFICATION: ['problemRectification', rectification],
  YC_BUSINESS_TRIP: ['businessTrip', trip],
  YC_ADVANCE_PAYMENT: ['advancePayment', advance],
  YC_FINANCIAL_TRANSFER: ['financialTransfer', transfer],
  YC_LOAN_PAYMENT: ['loanPayment', loan],
  YC_RECEPTION_PAYMENT: ['receptionPayment', reception],
  YC_TAX_PAYMENT: ['taxPayment', tax],
  YC_TU_PAYMENT: ['TUPayment', contractPayment],
  YC_USE_CAR_PAYMENT: ['useCarPayment', useCar],
}
/**
 * `hasOwn` keeps names that every object inherits from being taken for tables: `toString` gives
 * undefined, not a function.
 */
const findForm = (table: unknown) =>
  Object.hasOwn(forms, textOf(table)) ? forms[textOf(table)] : undefined
/** Returns the path segment of a table, or undefined if it is unknown. */
export const pathSegmentOf = (table: unknown) => findForm(table)?.[0]
/**
 * The number comes first, if there is one; otherwise a falsy entry remains in its place, which the
 * caller has to skip. A table that is not in `forms` gets the layout of `useCar`, whereas
 * `pathSegmentOf` returns undefined for it.
 */
export const cardOf = (table: unknown, form: Form) => [
  form.orderNo && rows(['编号', form.orderNo]),
  ...(findForm(table)?.[1] ?? useCar)(form),
]
