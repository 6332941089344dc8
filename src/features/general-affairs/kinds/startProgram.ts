import { textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest } from '../commonRequest'

export interface StartProgramForm {
  date: string
  number: string
  programName: string
  workingHours: string
  committee: string
  applysuggestion: string
}

export default commonRequest<StartProgramForm>('start-program', {
  lists: ['getStartProgramAllApprovalList', 'getStartProgramAllApprovalListHis'],
  noun: '项目启动开发审批申请',
  detail: ({ row, form }) => [
    applicant(row),
    rows(
      ['申请时间', form.date],
      ['编号', form.number],
      ['项目名称', form.programName],
      ['工时', form.workingHours],
    ),
    textSection('委员会成员审签', form.committee),
    textSection('经办人建议', form.applysuggestion),
  ],
  initialValues: () => ({ imageurl: '' }), // required by the back-end, though there is no signature
})
