import { textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest } from '../commonRequest'

export interface ChangeProgramForm {
  programName: string
  workingHours: string
  changeIntroduct: string
}

export default commonRequest<ChangeProgramForm>('change-program', {
  lists: ['getChangeProgramAllApprovalList', 'getChangeProgramAllApprovalListHis'],
  noun: '软件项目方案变更申请',
  extraParams: { type: '' },
  detail: ({ row, form }) => [
    applicant(row),
    rows(['项目名称', form.programName], ['工时', form.workingHours]),
    textSection('变更简介', form.changeIntroduct),
  ],
  agreeText: '确定',
})
