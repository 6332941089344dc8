import { dateRange } from '@/engines/list/filter'
import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  commonRequest,
  signatureOptions,
  formPreview,
  storedFiles,
} from '../commonRequest'

export interface ReceptionWineForm {
  deptment: string
  acceptType: string
  receiveCustomers: string
  receptNumber: number
  accompanyNumber: number
  eatTime: string
  eatAddress: string
  wineBrand: string
  price: number
  number: number
  totalPrice: number
  content: string
}

export default commonRequest<ReceptionWineForm>('reception-wine', {
  lists: ['getReceptionWineAllApprovalList', 'getAllReceptionWineApprovalListHis'],
  noun: '接待用酒申请',
  filter: dateRange('startDate', 'endDate', { openStart: true }),
  detail: ({ type, row, form, load }) => [
    applicant(row),
    rows(
      ['用酒部门', form.deptment],
      ['接待客商来宾', form.acceptType],
      ['接待客商', form.receiveCustomers],
      ['接待人数', form.receptNumber],
      ['陪同人数', form.accompanyNumber],
      ['接待企业名称', row.companyName],
      ['用餐时间', form.eatTime],
      ['用餐地点', form.eatAddress],
      ['接待用酒品牌', form.wineBrand],
      ['单价(元)', form.price],
      ['数量(瓶)', form.number],
      ['总价(元)', form.totalPrice],
    ),
    attachments(storedFiles(row, load), formPreview(row, type)),
    textSection('业务洽谈内容', form.content),
  ],
  sign: signatureOptions,
})
