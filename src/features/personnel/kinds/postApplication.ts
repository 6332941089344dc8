import { rows } from '@/engines/record/sections'
import { open } from '@/screens/stack'
import { ppDeliveryCheckAgree } from '../api'
import { internalPostApproval, type PostRow } from '../posts'
import type { Applicant } from '../resume'

export default internalPostApproval<PostRow & Applicant>('insideDelivery', '内部招聘岗位投递申请', {
  detail: ({ row }) => [
    rows(
      ['申请人', row.nickName],
      ['申请类型', row.applyType],
      ['性别', row.genderName],
      ['现部门(公司)', row.currentCompanyName],
      ['现岗位', row.currentPostName],
      ['志愿部门', row.intentionCompanyName],
      ['志愿岗位', row.intentionPostName],
      [
        '简历详情',
        [
          {
            text: '查看',
            open: () =>
              open('/pages/home/homeAgency/page/hr/insideRecruit/noteDsp', { record: row }),
          },
        ],
      ],
    ),
  ],
  agreeText: '确定',
  // A rejection needs no comment.
  checks: ({ agree, comment }) => [[agree && !comment.trim(), '请输入批示内容！', 'comment']],
  decide: ({ agree, comment }, { row }) =>
    ppDeliveryCheckAgree({ isPass: agree, procInstId: row.procInstId, comment }),
  successText: '操作成功',
})
