import { isCode, textOf, labelFor, type Unchecked } from '@/backend/response'
import { itemList, rows, section } from '@/engines/record/sections'
import { toFinancialNumerals } from '../amounts'
import {
  decidePaymentApplication,
  getAmountTypes,
  getConstructionTypes,
  getPaymentApplication,
  historyList,
  paymentApplications,
} from '../api'
import { completeFormLink } from '../parts'
import {
  paymentKind,
  projectOf,
  reductionFields,
  withSignature,
  parseSteps,
  type PaymentRow,
} from '../payments'
import { applicationSteps } from '../signatureSteps'
import { workLines, type Work } from '../works'

interface ApplicationRow extends PaymentRow {
  constructionApplyConfirmId: number
  applyAmount: number
}
interface PaymentApplication {
  id: number
  instanceId: string
  /** 1 construction, otherwise agency services */
  type: number
  applyUser: string
  applyTime: string
  constructionApplyConfirmDetailList: (Work & {
    constructionType: string
    amountType: string
    constructionName: string
    applyAmount: number
  })[]
  financeOpinion: string
  generalManagerOpinion: string
  otherCompanyOpinion: string
  psdSubAmount: number
  asdSubAmount: number
}

/** Steps that can be decided again after they were processed, with the field of the previous opinion. */
const reopenableSteps = {
  subCompanyAccounting: 'financeOpinion',
  generalManagerReview: 'generalManagerOpinion',
  otherCompany: 'otherCompanyOpinion',
} as const
const opinionOf = (key: unknown, form: Unchecked<PaymentApplication>) => {
  const field = reopenableSteps[textOf(key) as keyof typeof reopenableSteps]
  return field && textOf(form[field])
}
const share = '至今已审批金额与本次审批金额之和占合同(结算)金额比例（%）'

const signedDecision = withSignature<ApplicationRow, PaymentApplication>({
  send: decidePaymentApplication,
  steps: () => [applicationSteps],
})

/** An application for the payment of several works. */
export default paymentKind<ApplicationRow, PaymentApplication>({
  lists: paymentApplications,
  card: row => [
    ['项目名称', projectOf(row)],
    ['审批金额', row.applyAmount, 'main'],
    ['审批金额', toFinancialNumerals(row.applyAmount)],
    ['申请时间', row.applyTime],
    ['流程名称', row.taskName],
  ],
  form: ({ row, load }) =>
    load(getPaymentApplication<PaymentApplication>, row.constructionApplyConfirmId)?.data,
  detail: ({ row, form, query, load }) => [
    section('概况', rows(['申请人', form.applyUser], ['申请时间', form.applyTime])),
    itemList('列表详情', form.constructionApplyConfirmDetailList, (work, i) => [
      ['序号', i + 1],
      ['项目类别', labelFor(work.constructionType, load(getConstructionTypes))],
      ['款项类别', labelFor(work.amountType, load(getAmountTypes))],
      ...workLines(work, isCode(form.type, 1), {
        name: work.constructionName,
        asked: work.applyAmount,
        unit: '',
        share,
      }),
    ]),
    completeFormLink('constructionApplyConfirmView', form.id),
    reductionFields({ row, query }, form),
  ],
  // Latest step first.
  history: ({ form, load }) =>
    parseSteps(
      load(historyList, { procInstId: form.instanceId, pageNum: 1, pageSize: 10 }),
    ).reverse(),
  canDecide: ({ row, query }) =>
    query.isView === '1' || (query.isView === '2' && textOf(row.taskKey) in reopenableSteps),
  buttonsOnly: ({ query }) => query.isView !== '1',
  ...signedDecision,
  decide(decision, application) {
    const { row, form, query } = application
    const comment = query.isView === '1' ? decision.comment : opinionOf(row.taskKey, form)
    return signedDecision.decide({ ...decision, comment: comment ?? '' }, application)
  },
})
