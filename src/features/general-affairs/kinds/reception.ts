import { dateRange } from '@/engines/list/filter'
import { attachments, itemList, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  commonRequest,
  signatureOptions,
  formPreview,
  storedFiles,
} from '../commonRequest'

export interface ReceptionForm {
  acceptDeptname: string
  acceptType: string
  acceptMerchants: string
  acceptPeople: number
  accompanyPeople: number
  acceptCompany: string
  money: number
  negotiationContent: string
  dataList: {
    acceptType?: string
    dateStr?: string
    content?: string
    acceptPalace?: string
    acceptPepople?: number
    money?: number
    username?: string
  }[]
}

export default commonRequest<ReceptionForm>('accept', {
  lists: ['getAcceptAllApprovalList', 'getAllAcceptApprovalListHis'],
  stepTitle: 'approveName',
  noun: '接待申请',
  extraParams: { type: 'accept' },
  filter: dateRange('startDate', 'endDate', { openStart: true }),
  detail: ({ type, row, form, load }) => [
    applicant(row),
    rows(
      ['接待部门', form.acceptDeptname],
      ['接待类型', form.acceptType],
      ['接待客商', form.acceptMerchants],
      ['接待人数', form.acceptPeople],
      ['陪同人数', form.accompanyPeople],
      ['接待企业名称', form.acceptCompany],
      ['预算金额', form.money],
    ),
    itemList('接待项目', form.dataList, item => [
      ['接待类型', item.acceptType],
      ['时间', item.dateStr],
      ['内容', item.content],
      ['地点', item.acceptPalace],
      ['人数', item.acceptPepople],
      ["费用('元')", item.money],
      ['经办人', item.username],
    ]),
    attachments(storedFiles(row, load), formPreview(row, type)),
    textSection('接待事由', form.negotiationContent),
  ],
  sign: signatureOptions,
})
