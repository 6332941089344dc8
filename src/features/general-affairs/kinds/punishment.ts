import { isCode } from '@/backend/response'
import { attachments, rows } from '@/engines/record/sections'
import { ownForm, ownFormPreview } from '../ownForm'

export interface Punishment {
  date: string
  number: string
  deptName: string
  postName: string
  name: string
  violationTime: string
  violationPosition: string
  violationDesc: string
  basisPunish: string
  admSanction: string
  ecoPunish: string
}

export default ownForm<Punishment>('punish', 'punish', {
  noun: '处罚审批',
  filter: undefined,
  canDecide: ({ row }) => isCode(row.status, 0),
  detail: ({ row, form }) => [
    rows(
      ['日期', form.date],
      ['编号', form.number],
      ['所属部门', form.deptName],
      ['岗位名称', form.postName],
      ['姓名', form.name],
      ['违纪时间', form.violationTime],
      ['违纪地点', form.violationPosition],
      ['违纪事由', form.violationDesc],
      ['处罚依据', form.basisPunish],
      ['行政处罚', form.admSanction],
      ['经济处罚', form.ecoPunish],
    ),
    attachments(ownFormPreview(row, 'punish')),
  ],
})
