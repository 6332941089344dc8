import { textOf } from '@/backend/response'
import { dateRange } from '@/engines/list/filter'
import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  commonRequest,
  signatureOptions,
  formPreview,
  storedFiles,
} from '../commonRequest'

export interface ReceptionCarForm {
  deptment: string
  date: string
  enddate: string
  day: number
  address: string
  number: number
  model: string
  username: string
  cause: string
}

export default commonRequest<ReceptionCarForm>('reception-car', {
  lists: ['getReceptionCarAllApprovalList', 'getAllReceptionCarApprovalListHis'],
  stepTitle: 'approveName',
  noun: '接待用车申请',
  filter: dateRange('startDate', 'endDate', { openStart: true }),
  detail: ({ type, row, form, load }) => [
    applicant(row),
    rows(
      ['用车部门或公司', form.deptment],
      ['用车时间', `${textOf(form.date)}至${textOf(form.enddate)}，共计${textOf(form.day)}天`],
      ['目的地', form.address],
      ['用车人数', form.number],
      ['用车车型', form.model],
      ['经办人', form.username],
    ),
    attachments(storedFiles(row, load), formPreview(row, type)),
    textSection('用车事由', form.cause),
  ],
  sign: signatureOptions,
})
