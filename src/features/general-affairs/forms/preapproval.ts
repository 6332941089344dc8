/*
 * Defines the application for approval in advance: a reason, the applicant's opinion and
 * attachments. affairsForm supplies the department, the approvers and the sending.
 */
import { textArea, photos } from '@/engines/form/fields'
import { affairsForm, attachmentOptions, noDepartment } from './affairs'
import { addPreApproval, type ColligateAttachment } from './api'

export default affairsForm({
  chain: 'colligate_preapproval',
  approveType: 'pre_approval',
  department: 'preDeptId',
  initialValues: () => ({
    preDeptId: noDepartment,
    cause: '',
    applysuggestion: '',
    fileList: [] as ColligateAttachment[],
  }),
  setup: () => ({
    fields: () => [
      textArea('cause', '事由:', { placeholder: '请输入内容' }),
      textArea('applysuggestion', '意见:', { placeholder: '请输入经办人意见' }),
      photos('fileList', '上传附件:', attachmentOptions),
    ],
    // Attachments have no check, and without needsStep an empty chain isn't refused by
    // affairsForm's own step check.
    checks: () => [
      ['cause', '事由不能为空'],
      ['applysuggestion', '意见不能为空'],
    ],
  }),
  add: addPreApproval,
})
