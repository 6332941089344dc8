import { noApprovers } from '@/engines/form/approvers'
import { area, photos, pick } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addPreApproval, type ColligateAttachment } from '../applications'
import { affairs, attachment } from './affairs'

export const preapproval = defineForm({
  blank: () => ({
    preDeptId: undefined as string | number | undefined,
    cause: '',
    applysuggestion: '',
    fileList: [] as ColligateAttachment[],
    approvers: noApprovers(),
  }),
  form(record) {
    const { frame, departments, reload, ...steps } = affairs(record, {
      chainOf: () => 'colligate_preapproval',
      department: () => record.preDeptId,
      approveType: 'pre_approval',
    })
    const required = true
    return {
      ...frame,
      fields: () => [
        pick('preDeptId', '申请部门:', departments, { required, placeholder: '请选择申请部门', changed: reload }),
        area('cause', '事由:', { required, placeholder: '请输入内容' }),
        area('applysuggestion', '意见:', { required, placeholder: '请输入经办人意见' }),
        photos('fileList', '上传附件:', attachment),
        ...steps.approvers(),
      ],
      checks: () => [
        ...steps.stepChecks(),
        [!record.preDeptId, '请选择申请部门'],
        [!record.cause, '事由不能为空'],
        [!record.applysuggestion, '意见不能为空'],
      ],
      send() {
        const { approvers: _, ...body } = record
        return addPreApproval({ ...body, approvalList: steps.approvalList() })
      },
    }
  },
})
