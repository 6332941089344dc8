/*
 * Shows a visa with its photos and its two approval chains, and offers the reply form to an
 * approver. `taskKey` in the query decides the layout: without it both chains follow the visa's
 * fields, and with it they move below the reply form as a record of their own. `steps` renders one
 * chain, here and on the two pages that show a single one, and `approveType` tells the chains
 * apart.
 */
import { isCode, listOf, textOf, labelAt } from '@/backend/response'
import { custom } from '@/engines/form/fields'
import type { OpenRecord } from '@/engines/record/openRecord'
import { defineRecord } from '@/engines/record/record'
import RecordPage from '@/engines/record/RecordPage.vue'
import type { LoadData } from '@/engines/record/requests'
import {
  collapsedSection,
  itemList,
  pictures,
  rows,
  section,
  note,
} from '@/engines/record/sections'
import { getVisa, listVisaSteps, type VisaDetail } from '../api'
import { decision } from './decision'

const owner = 'pmVisaApproveService'
const chief = 'pmVisaApproveChiefService'

/** The steps of one of the two approval chains. */
function steps(load: LoadData, chain: { businessId?: string; approveType?: string }) {
  const response = load(listVisaSteps, chain)
  const steps = listOf(response?.data)
  // An empty code means that the step is still open, so it is tested before the lookup. A code
  // beyond the two labels counts as 审批拒绝.
  const stateOf = (code: unknown) =>
    textOf(code) ? (labelAt(code, '提交审批', '审批通过') ?? '审批拒绝') : '待审批'
  // `response` is missing until the load has finished. The note stays blank until then, so that it
  // doesn't claim there is no data.
  if (!steps.length) return note(response ? '暂无更多数据' : '')
  return itemList('', steps, step => {
    const photos = pictures(...listOf(step.approveImgList).map(({ url }) => url))
    return [
      [textOf(step.name)],
      ['审批人', step.userName],
      [
        '审批状态',
        stateOf(step.approveStatus),
        isCode(step.approveStatus, 0) ? undefined : 'state',
      ],
      textOf(step.approveTime) && ['审批时间', step.approveTime],
      textOf(step.approveAmount) && ['审批金额', `${textOf(step.approveAmount)}万元`],
      textOf(step.approveDesc) && ['审批意见', step.approveDesc],
      photos.length > 0 && ['审批图片', photos],
    ]
  })
}

function approvalChains({
  load,
  query: { id: businessId, approveType },
}: Pick<OpenRecord, 'load' | 'query'>) {
  // An approver in the second chain needs to read both, so it is expanded for them.
  const second = approveType === chief ? section : collapsedSection
  return [
    section('申请审批记录', steps(load, { businessId, approveType: owner })),
    second('总工办审批记录', steps(load, { businessId, approveType: chief })),
  ]
}
/** The approval history below the form. It is a separate record, so that the form doesn't wait for it to load. */
const history = custom(RecordPage, { definition: defineRecord({ detail: approvalChains }) })

export default defineRecord<VisaDetail>({
  form: ({ query: { id = '' }, load }) => load(getVisa, id)?.data,
  detail(record) {
    const { form, query } = record
    const visa = form.pmVisaApprove
    const photos = listOf(form.pmVisaApproveFileInfos).map(({ fileUrl }) => fileUrl)
    return [
      rows(
        ['签证编号', visa?.visaCode],
        ['实施情况', labelAt(visa?.actualizeSituation, '未实施', '正在实施', '已实施')],
        ['业主代表', visa?.ownerRepresentative],
        ['业主代表电话', visa?.ownerPhone],
        ['变更部位', visa?.changeSite],
        ['变更原因', visa?.changeReason],
        ['变更内容', visa?.changeContent],
        ['变更性质', visa?.changeProperty],
        ['本次变更金额(万元)', visa?.changeMoney, 'main'],
        ['相关照片', pictures(...photos)],
      ),
      ...(query.taskKey ? [] : approvalChains(record)),
    ]
  },
  // Needs both the task and the visa: without `pmVisaApprove`, `decision` would build a form that
  // can't be sent.
  replyForm: ({ form, query }) =>
    query.taskKey && form.pmVisaApprove && decision(query, form.pmVisaApprove, history),
})

/** A page with one of the two chains. */
const chain = (title: string) =>
  defineRecord({
    needsNoRecord: true,
    // These pages get `businessId` from the query, where the detail page gets `id` and renames it.
    detail: ({ load, query: { businessId, approveType } }) => [
      section(title, steps(load, { businessId, approveType })),
    ],
  })
/**
 * The two pages differ in their title; `approveType` in the query selects the chain that is
 * loaded.
 */
export const ownerHistory = chain('申请审批记录')
export const chiefHistory = chain('总工办审批记录')
