import { isCode } from '@/backend/response'
import { attachments, rows } from '@/engines/record/sections'
import { ownForm, ownFormPreview } from '../ownForm'

export interface Reward {
  date: string
  number: string
  deptName: string
  postName: string
  name: string
  rewardReason: string
  rewardPunish: string
  admReward: string
  ecoReward: string
}

export default ownForm<Reward>('reward', 'reward', {
  noun: '奖励发放申请',
  filter: undefined,
  canDecide: ({ row }) => isCode(row.status, 0),
  extraParams: { startDate: '请选择开始时间', endDate: '请选择结束时间', type: 'reward' },
  detail: ({ row, form }) => [
    rows(
      ['日期', form.date],
      ['编号', form.number],
      ['所属部门', form.deptName],
      ['岗位名称', form.postName],
      ['姓名', form.name],
      ['奖励事由', form.rewardReason],
      ['奖励依据', form.rewardPunish],
      ['行政奖励', form.admReward],
      ['经济奖励', form.ecoReward],
    ),
    attachments(ownFormPreview(row, 'reward')),
  ],
})
