import { isCode } from '@/backend/response'
import { approvalStep } from '@/engines/record/history'
import { collapsedSection, rows, section } from '@/engines/record/sections'
import { decideDeposit, deposits, getDeposit, getDepositHistory } from '../api'
import { fileLinkSection } from '../parts'
import { parseSteps } from '../payments'
import { siteForm, type SiteRow } from '../siteForms'

interface DepositRow extends SiteRow {
  contractNo: string
}
interface Deposit extends DepositRow {
  uuid: string
  contractor: string
  amountUnit: string
  contractAmount: number
  deposit: number
  bankName: string
  accountName: string
  accountNo: string
  returnAmountExclude: number
  returnAmountExcludeRate: string
  returnAmountInclude: number
  returnAmountIncludeRate: string
  contractorApplyAmount: number
  ownerConfirmAmount: number
  supportUrl: string
}

/** The return of a contractor's performance deposit. */
export default siteForm<DepositRow, Deposit>({
  lists: deposits,
  formType: 'gcgl_form_deposit',
  send: decideDeposit,
  card: row => [
    ['合同编号', row.contractNo],
    ['申请时间', row.applyTime],
  ],
  form: ({ row, load }) => load(getDeposit<Deposit>, row.id)?.data,
  detail: ({ form }) => [
    section(
      '概况',
      rows(
        ['合同编号', form.contractNo],
        ['工程名称', form.constructionName],
        ['承包单位名称', form.contractor],
        ['金额单位', form.amountUnit],
        ['合同金额', form.contractAmount],
        ['履约保证金金额', form.deposit],
      ),
    ),
    collapsedSection(
      '更多详情',
      rows(
        ['开户银行', form.bankName],
        ['账户名称', form.accountName],
        ['账号', form.accountNo],
        ['履约保证金金额', form.deposit],
        ['返还金额（不含本期）', form.returnAmountExclude],
        ['返还金额占比(不含本期)', form.returnAmountExcludeRate],
        ['返还金额(含本期)', form.returnAmountInclude],
        ['返还金额占比(含本期)', form.returnAmountIncludeRate],
        ['申请返还金额', form.contractorApplyAmount],
        ['审核返还金额', form.ownerConfirmAmount],
      ),
    ),
    fileLinkSection('附件', form.supportUrl),
  ],
  history: ({ form, load }) => parseSteps(load(getDepositHistory, { businessId: form.uuid })),
  // Here 2 means rejected, but `approvalStep` expects 0.
  toStep: row =>
    approvalStep('taskName')(isCode(row.approveStatus, 2) ? { ...row, approveStatus: 0 } : row),
  commentTitle: '领导批示',
})
