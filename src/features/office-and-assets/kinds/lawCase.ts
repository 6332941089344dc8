import { getLawDicts } from '@/backend/dictionaries'
import { isCode, textOf, labelAt, labelFor } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { codedStep, stepStates } from '@/engines/record/history'
import { attachmentsIfAny, file, files, textSection, rows } from '@/engines/record/sections'
import {
  agreeLawCase,
  getLawCase,
  lawCaseHistory,
  lawCasesDecided,
  lawCasesToDecide,
  refuseLawCase,
} from '../api'
import { afterLastDecided } from '../steps'

interface LawCaseRow {
  id: number
  uuid: string
  deptName: string
  username: string
  taskName: string
  caseDetail: string
  dateStr: string
  /** 0 pending, 1 approved, 2 rejected, 3 revoked. */
  status: number | string
}
export interface LawCase {
  type: string
  money: string
  judicialProceedings: string
  caseId: string
  causeOfAction: string
  plaintiff: string
  plaintiffContact: string
  plaintiffTel: string
  plaintiffAddress: string
  defendant: string
  defendantContact: string
  defendantTel: string
  defendantAddress: string
  court: string
  judge: string
  judgeContact: string
  simpleCase: string
  situation: string
  remark: string
  fileList: { type: number; filename: string; fileUrl: string }[]
}
/** The name prefixes of file types 100 to 104. */
const filePrefixes = ['起诉状-', '答辩状-', '证据目录-', '证据资料-', '其他附件-']

export default defineApproval<LawCaseRow, LawCase>({
  tabs: pendingAndDone(lawCasesToDecide, lawCasesDecided),
  noun: '应诉案件申请',
  title: row => `${textOf(row.deptName)} ${textOf(row.username)}`,
  card: row => [
    ['类型', row.taskName],
    ['案由', row.caseDetail],
    ['创建时间', row.dateStr],
    ['审批状态', labelAt(row.status, ...stepStates)],
  ],
  form: ({ row, load }) => load(getLawCase<LawCase>, { id: row.id })?.data,
  detail: ({ row, form, load }) => [
    rows(
      ['类型', labelFor(form.type, load(getLawDicts, 'law_propose_respond'))],
      ['涉案金额', form.money],
      [
        '诉讼程序',
        labelFor(form.judicialProceedings, load(getLawDicts, 'law_judicial_proceedings')),
      ],
      ['涉案单位', row.deptName],
      ['案号', form.caseId],
      ['案由', form.causeOfAction],
      ['原告', form.plaintiff],
      ['原告联系人', form.plaintiffContact],
      ['原告电话', form.plaintiffTel],
      ['原告地址', form.plaintiffAddress],
      ['被告', form.defendant],
      ['被告联系人', form.defendantContact],
      ['被告电话', form.defendantTel],
      ['被告地址', form.defendantAddress],
      ['受理法院', form.court],
      ['主审法官', form.judge],
      ['主审法官联系电话', form.judgeContact],
    ),
    textSection('简要案情', form.simpleCase),
    textSection('涉案单位意见', form.situation),
    textSection('备注', form.remark),
    attachmentsIfAny(
      files(form.fileList, ({ type, filename, fileUrl }) =>
        file(`${filePrefixes[Number(type) - 100] ?? ''}${textOf(filename)}` || '附件', fileUrl),
      ),
    ),
  ],
  history: ({ row, load }) => load(lawCaseHistory, { uuid: row.uuid })?.data,
  toStep: codedStep('approveName'),
  currentStep: afterLastDecided('approveStatus'),
  canDecide: ({ row }) => isCode(row.status, 0),
  checks: decision => [requireComment(decision)],
  decide: ({ agree, comment }, { row }) =>
    (agree ? agreeLawCase : refuseLawCase)({ id: row.id, approveDesc: comment }),
  successText: '操作成功',
  closeDelay: accepted => (accepted ? 0 : undefined),
})
