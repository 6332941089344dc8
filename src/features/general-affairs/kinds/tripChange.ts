import { attachments, textSection, rows } from '@/engines/record/sections'
import { ownForm, ownFormPreview } from '../ownForm'

export interface TripChange {
  createTime: string
  travelDesc: string
  situationDesc: string
}

export default ownForm<TripChange>('change', 'change', {
  noun: '出差改签情况说明审批',
  agreeText: '确定',
  detail: ({ row, form }) => [
    rows(['申请人', row.username], ['申请部门', row.deptName], ['申请日期', form.createTime]),
    attachments(ownFormPreview(row)),
    textSection('行程说明', form.travelDesc),
    textSection('情况说明', form.situationDesc),
  ],
})
