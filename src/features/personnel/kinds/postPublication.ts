import { path } from '@/backend/request'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { ppCheckAgree } from '../api'
import { internalPostApproval, type PostRow } from '../posts'

interface PostPublication extends PostRow {
  noticeName: string
  scope: string
  deadline: string
  remark: string
}

export default internalPostApproval<PostPublication>('insidePostPublish', '内部招聘岗位发布申请', {
  detail: ({ row }) => [
    rows(
      ['申请单位', row.deptName],
      ['申请人', row.nickName],
      ['申请类型', row.applyType],
      ['公告名称', row.noticeName],
      ['选调范围', row.scope],
      ['报名截止时间', row.deadline],
    ),
    textSection('其他事项', row.remark),
    attachments([
      {
        text: '查看表单',
        open: () => previewForm(path`/hr/api/insideRecruit/downloadPDF/${row.procInstId}`),
      },
    ]),
  ],
  decide: ({ agree, comment }, { row }) =>
    ppCheckAgree({ procInstId: row.procInstId, isPass: agree, comment }),
})
