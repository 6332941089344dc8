import { rows, section } from '@/engines/record/sections'
import { decideMachineReturn, getMachineReturn, machineReturns } from '../api'
import { completeFormLink } from '../parts'
import { siteForm, type SiteRow } from '../siteForms'

export default siteForm<SiteRow>({
  lists: machineReturns,
  formType: 'gcgl_form_machine_return',
  send: decideMachineReturn,
  form: ({ row, load }) => load(getMachineReturn<SiteRow>, row.id)?.data,
  detail: ({ form }) => [
    section('概况', rows(['申请人', form.applyUserName], ['申请时间', form.applyTime])),
    completeFormLink('machineReturnView', form.id),
  ],
})
