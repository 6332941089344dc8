import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  typeFilter,
  commonRequest,
  formFile,
  type FormFile,
  signatureOptions,
  formPreview,
} from '../commonRequest'

export interface AccountBankForm extends FormFile {
  company: string
  accountType: string
  businessType: string
  documentNumber: string
  accountBank: string
  account: string
  applysuggestion: string
}

export default commonRequest<AccountBankForm>('account-bank', {
  lists: ['getAccountBankAllApprovalList', 'getAccountBankAllApprovalListHis'],
  noun: '银行账户审批申请',
  filter: typeFilter(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(
      form.company && ['开户公司', form.company],
      form.accountType && ['账户类型', form.accountType],
      form.businessType && ['业务类型', form.businessType],
      form.documentNumber && ['单据编号', form.documentNumber],
      form.accountBank && ['开户行', form.accountBank],
      form.account && ['账号', form.account],
    ),
    attachments(formFile(form), formPreview(row, type)),
    form.applysuggestion && textSection('经办人意见', form.applysuggestion),
  ],
  sign: signatureOptions,
  agreeText: '确定',
})
