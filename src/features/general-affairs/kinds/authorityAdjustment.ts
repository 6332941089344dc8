import { isCode } from '@/backend/response'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { ownForm, ownFormPreview } from '../ownForm'

/** A change of approval authority. `be…` fields describe the state before, `af…` fields the state after. */
export interface AuthorityAdjustment {
  /** 1 for a new authority, anything else for a change. */
  applyType: number
  beApplyUserName: string
  beDeptName: string
  bePostName: string
  beApprovalAuth: string
  afApplyUserName: string
  afDeptName: string
  afPostName: string
  afApprovalAuth: string
  handerName: string
  /** The reason. */
  locus: string
}

export default ownForm<AuthorityAdjustment>('authAdj', 'adjAuth', {
  noun: 'OA系统审批权限调整审批',
  agreeText: '确定',
  detail: ({ row, form }) => [
    rows(
      ['申请人', row.username],
      ['申请部门', row.deptName],
      ['申请类型', isCode(form.applyType, 1) ? '新增' : '修改'],
      ['调整前审批人', form.beApplyUserName],
      ['调整前部门', form.beDeptName],
      ['调整前职务', form.bePostName],
      ['调整后审批人', form.afApplyUserName],
      ['调整后部门', form.afDeptName],
      ['调整后职务', form.afPostName],
      ['经办人', form.handerName],
    ),
    attachments(ownFormPreview(row)),
    textSection('调整前审批权限', form.beApprovalAuth),
    textSection('调整后审批权限', form.afApprovalAuth),
    textSection('调整原因', form.locus),
  ],
})
