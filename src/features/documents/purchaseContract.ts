/*
 * Shows the application for a purchase contract as a single section of labelled rows. Project name
 * and attachment appear only if the form has them, and an attachment without a name is called
 * 查看附件.
 */
import { defineRecord } from '@/engines/record/record'
import { file, rows, section } from '@/engines/record/sections'

/** A contract that only the purchase back-end knows, not the legal one. */
interface PsiContract {
  context: string
  contractSn: string
  amount: number
  projectName: string
  fileUrl: string
  fileName: string
}
export default defineRecord<PsiContract>({
  detail: ({ form }) => [
    section(
      '合同申请',
      rows(
        ['合同名称', form.context],
        ['合同编号', form.contractSn],
        ['合同金额', form.amount, 'main'],
        form.projectName && ['项目名称', form.projectName],
        form.fileUrl && ['审批附件', file(form.fileName || '查看附件', form.fileUrl)],
      ),
    ),
  ],
})
