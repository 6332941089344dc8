import { path } from '@/backend/request'
import { textOf } from '@/backend/response'
import { pendingAndDone } from '@/engines/approval/kind'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { mobilizeCheck, mobilizeDoneList, mobilizeTodoList } from '../api'
import { postApproval, type PostRow } from '../posts'

interface PostTransfer extends PostRow {
  moveEffectiveDate: string
  outCompanyName: string
  outPostName: string
  inCompanyName: string
  inPostName: string
  level: string
  transferReason: string
}

export default postApproval<PostTransfer>({
  tabs: pendingAndDone(mobilizeTodoList, mobilizeDoneList),
  noun: '岗位调动申请',
  title: row => `${textOf(row.outCompanyName)} ${textOf(row.nickName)}的申请`,
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请类型', row.applyType],
      ['生效时间', row.moveEffectiveDate],
      ['调动前单位', row.outCompanyName],
      ['调动前岗位', row.outPostName],
      ['调动后单位', row.inCompanyName],
      ['调动后岗位', row.inPostName],
      row.level && ['调动后岗位工资等级', row.level],
    ),
    attachments([
      {
        text: '查看表单记录',
        open: () => previewForm(path`/hr/api/postTransfer/downloadPDF/${row.procInstId}`),
      },
    ]),
    textSection('调动原因', row.transferReason),
  ],
  decide: ({ agree, comment }, { row }) =>
    mobilizeCheck({
      isPass: agree,
      procInstId: row.procInstId,
      comment,
      applyType: 'postTransfer',
      level: null,
    }),
})
