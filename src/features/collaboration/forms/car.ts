import { noApprovers } from '@/engines/form/approvers'
import { area, day, number, photos, pick, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addAcceptCar, type ColligateAttachment } from '../applications'
import { affairs, attachment } from './affairs'

export const car = defineForm({
  blank: () => ({
    deptId: undefined as string | number | undefined,
    time: '',
    endtime: '',
    cause: '',
    address: '',
    number: '',
    model: '',
    remarks: '',
    fileList: [] as ColligateAttachment[],
    approvers: noApprovers(),
  }),
  form(record) {
    const { frame, departments, reload, chain, ...steps } = affairs(record, {
      chainOf: () => 'colligate_receptioncar',
      department: () => record.deptId,
      approveType: 'reception_car',
    })
    const required = true
    return {
      ...frame,
      fields: () => [
        pick('deptId', '申请部门:', departments, { required, placeholder: '请选择申请部门', changed: reload }),
        day('time', '开始时间:', { required, placeholder: '请选择用车开始时间', max: record.time }),
        day('endtime', '结束时间:', { required, placeholder: '请选择用车结束时间', max: record.endtime }),
        area('cause', '事由:', { required }),
        text('address', '前往目的地:', { required }),
        number('number', '用车人数:', { required, placeholder: '请输入用车人数 (数字类型)' }),
        text('model', '用车车型:', { required }),
        area('remarks', '备注:'),
        photos('fileList', '上传附件:', attachment),
        ...steps.approvers(),
      ],
      checks: () => [
        ...steps.stepChecks(),
        [!record.deptId, '请选择申请部门'],
        [!record.time, '请选择用车开始时间'],
        [!record.endtime, '请选择用车结束时间'],
        [!record.cause, '事由不为空'],
        [!record.address, '前往目的地不为空'],
        [!record.number, '用车人数不为空'],
        [!record.model, '用车车型不为空'],
        [!chain.steps.value.length, '请至少选择一个审批人'],
      ],
      send() {
        const { approvers: _, ...body } = record
        return addAcceptCar({ ...body, approvalList: steps.approvalList() })
      },
    }
  },
})
