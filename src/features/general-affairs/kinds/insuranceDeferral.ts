import { textSection, rows } from '@/engines/record/sections'
import { ownForm } from '../ownForm'

export interface InsuranceDeferral {
  username: string
  entryTime: string
  createTime: string
  companyName: string
  deptName: string
  extensionTime: string
  extensionDesc: string
}

export default ownForm<InsuranceDeferral>('insurance', 'insurance', {
  noun: '延期办理社保缴纳审批',
  detail: ({ form }) => [
    rows(
      ['申请人', form.username],
      ['入职日期', form.entryTime],
      ['申请日期', form.createTime],
      ['所在公司', form.companyName],
      ['所在部门', form.deptName],
      ['延期至', form.extensionTime],
    ),
    textSection('延期原因', form.extensionDesc),
  ],
})
