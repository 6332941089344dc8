import { isCode, textOf, wordFor, type Arrived } from '@/backend/wire'
import { lines, rows, section } from '@/engines/record/sections'
import { inCapitals } from '../amounts'
import {
  decidePaymentApplication,
  getAmountTypes,
  getConstructionTypes,
  getPaymentApplication,
  historyList,
  paymentApplications,
} from '../api'
import { wholeForm } from '../parts'
import { paymentKind, projectOf, reductions, signed, stepsIn, type PaymentRow } from '../payments'
import { applicationSteps } from '../signatureSteps'
import { workLines, type Work } from '../works'

interface ApplicationRow extends PaymentRow {
  constructionApplyConfirmId: number
  applyAmount: number
}
interface PaymentApplication {
  id: number
  instanceId: string
  /** 1 for works, others for the services of agents */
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

/** These steps may be looked at again after they were handled, with what was written then. */
const seenAgain = {
  subCompanyAccounting: 'financeOpinion',
  generalManagerReview: 'generalManagerOpinion',
  otherCompany: 'otherCompanyOpinion',
} as const
const opinionOf = (key: unknown, form: Arrived<PaymentApplication>) => {
  const field = seenAgain[textOf(key) as keyof typeof seenAgain]
  return field && textOf(form[field])
}
const share = '至今已审批金额与本次审批金额之和占合同(结算)金额比例（%）'

const deciding = signed<ApplicationRow, PaymentApplication>({
  send: decidePaymentApplication,
  steps: () => [applicationSteps],
})

/** One application for several works. */
export default paymentKind<ApplicationRow, PaymentApplication>({
  lists: paymentApplications,
  card: row => [
    ['项目名称', projectOf(row)],
    ['审批金额', row.applyAmount, 'main'],
    ['审批金额', inCapitals(row.applyAmount)],
    ['申请时间', row.applyTime],
    ['流程名称', row.taskName],
  ],
  form: ({ row, ask }) =>
    ask(getPaymentApplication<PaymentApplication>, row.constructionApplyConfirmId)?.data,
  detail: ({ row, form, query, ask }) => [
    section('概况', rows(['申请人', form.applyUser], ['申请时间', form.applyTime])),
    lines('列表详情', form.constructionApplyConfirmDetailList, (work, i) => [
      ['序号', i + 1],
      ['项目类别', wordFor(work.constructionType, ask(getConstructionTypes))],
      ['款项类别', wordFor(work.amountType, ask(getAmountTypes))],
      ...workLines(work, isCode(form.type, 1), {
        name: work.constructionName,
        asked: work.applyAmount,
        unit: '',
        share,
      }),
    ]),
    wholeForm('constructionApplyConfirmView', form.id),
    reductions({ row, query }, form),
  ],
  // The newest step comes first.
  history: ({ form, ask }) =>
    stepsIn(ask(historyList, { procInstId: form.instanceId, pageNum: 1, pageSize: 10 })).reverse(),
  canDecide: ({ row, query }) =>
    query.isView === '1' || (query.isView === '2' && textOf(row.taskKey) in seenAgain),
  buttonsOnly: ({ query }) => query.isView !== '1',
  ...deciding,
  decide(decision, application) {
    const { row, form, query } = application
    const comment = query.isView === '1' ? decision.comment : opinionOf(row.taskKey, form)
    return deciding.decide({ ...decision, comment: comment ?? '' }, application)
  },
})
