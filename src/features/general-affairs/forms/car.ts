/*
 * Defines the application for a car. The chain key is fixed, so only the department changes which
 * approval steps are loaded. affairsForm adds the department field and the approvers, and passes
 * the record to addReceptionCar.
 */
import { textArea, date, number, photos, text } from '@/engines/form/fields'
import { affairsForm, attachmentOptions, noDepartment } from './affairs'
import { addReceptionCar, type ColligateAttachment } from './api'

export default affairsForm({
  chain: 'colligate_receptioncar',
  approveType: 'reception_car',
  department: 'deptId',
  needsStep: true,
  // These keys are also the keys of the request body, so renaming one changes what is sent.
  initialValues: () => ({
    deptId: noDepartment,
    time: '',
    endtime: '',
    cause: '',
    address: '',
    number: '',
    model: '',
    remarks: '',
    fileList: [] as ColligateAttachment[],
  }),
  setup: () => ({
    fields: () => [
      date('time', '开始时间:', { placeholder: '请选择用车开始时间', onlyEarlier: true }),
      date('endtime', '结束时间:', { placeholder: '请选择用车结束时间', onlyEarlier: true }),
      textArea('cause', '事由:'),
      text('address', '前往目的地:'),
      number('number', '用车人数:', { placeholder: '请输入用车人数 (数字类型)' }),
      text('model', '用车车型:'),
      textArea('remarks', '备注:'),
      photos('fileList', '上传附件:', attachmentOptions),
    ],
    // The remarks and attachments have no check here; affairsForm itself checks the department.
    checks: () => [
      ['time', '请选择用车开始时间'],
      ['endtime', '请选择用车结束时间'],
      ['cause', '事由不为空'],
      ['address', '前往目的地不为空'],
      ['number', '用车人数不为空'],
      ['model', '用车车型不为空'],
    ],
  }),
  add: addReceptionCar,
})
