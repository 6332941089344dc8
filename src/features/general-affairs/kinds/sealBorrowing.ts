import { path } from '@/backend/request'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { ownForm } from '../ownForm'

export interface SealBorrowing {
  deptName: string
  userName: string
  borrowTime: string
  estimatedReturnTime: string
  officialType: string
  officialSeal: string
  remark: string
  reasonUsage: string
}
const owners = new Map<unknown, string>([
  ['lq_official', '集团公章(证照)'],
  ['sub_official', '子公司及其他非集团公章(证照)'],
])

export default ownForm<SealBorrowing>('borrow', 'borrow', {
  noun: '印章借用申请',
  filter: undefined,
  detail: ({ row, form }) => [
    rows(
      ['借用部门', form.deptName],
      ['借用人', form.userName],
      ['借出时间', form.borrowTime],
      ['预计归还时间', form.estimatedReturnTime],
      ['公章(证照)类型', owners.get(form.officialType) ?? '/'],
      ['借用公章(证照)名称', form.officialSeal],
      ['备注', form.remark],
    ),
    textSection('借用原因及用途', form.reasonUsage),
    attachments([
      {
        text: '查看表单记录',
        open: () => previewForm(path`/colligate/api/borrow/exportPDF/${row.id}`),
      },
    ]),
  ],
})
