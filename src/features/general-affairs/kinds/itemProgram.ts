import { textOf } from '@/backend/response'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { previewPdf } from '@/widgets/preview'
import { applicant, commonRequest, type FormFile } from '../commonRequest'

export interface ItemProgramForm extends FormFile {
  needName: string
  workingHours: string
  systemName: string
  needIntroduction: string
}

export default commonRequest<ItemProgramForm>('item-program', {
  lists: ['getItemProgramAllApprovalList', 'getItemProgramAllApprovalListHis'],
  noun: '软件开发需求立项审批申请',
  detail: ({ row, form }) => [
    applicant(row),
    rows(['需求名称', form.needName], ['工时概算', form.workingHours]),
    textSection('制度名称', form.systemName),
    textSection('需求简介', form.needIntroduction),
    form.filename &&
      attachments([{ text: textOf(form.filename), open: () => previewPdf(textOf(form.fileurl)) }]),
  ],
})
