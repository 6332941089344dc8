/*
 * Sets up the approval of supplier registrations on top of the shared procurement defaults. The
 * card and the detail read the names and material types from the row, and the registration data
 * from the nested purchaseCompany. Its filter and extra parameters replace the defaults as a
 * whole, so the default empty name is not sent.
 */
import { dateRange, text } from '@/engines/list/filter'
import { links, rows, section } from '@/engines/record/sections'
import { attachmentLinks, procurement, type Attachment, type ProcurementRow } from '../procurement'

interface Supplier extends ProcurementRow {
  legalName: string
  materialTypesStr: string
  /**
   * The registration form of the supplier. Unlike in the other kinds, the attachments are in here
   * and not on the row itself.
   */
  purchaseCompany: {
    registeredCapital: number
    registeredDate: string
    companyAddress: string
    companyTypeName: string
    companyScope: string
    licensedBrand: string
    uniformSocialCreditCode: string
    legalIdCard: string
    bankName: string
    bankAccount: string
    generalTaxpayerName: string
    taxpayerCode: string
    threeCertificatesName: string
    shareholderInformation: string
    applyFileList: Attachment[]
  }
}

export default procurement<Supplier>('company', {
  filter: [...dateRange(), text('companyName', '请输入公司名称')],
  extraParams: { module: '' },
  card: row => [
    ['申请类型', '公司信息审核申请'],
    ['公司名称', row.companyName],
    ['法人名称', row.legalName],
  ],
  detail({ row }) {
    // May be missing in an unchecked response, hence the optional chaining below: the fields are
    // then undefined, while the lines taken from the row keep their values.
    const company = row.purchaseCompany
    return [
      section(
        '公司信息审核申请',
        rows(
          ['申请人', row.nickName],
          ['公司名称', row.companyName],
          ['法人名称', row.legalName],
          ['注册资金(万元)', company?.registeredCapital],
          ['公司注册成立日期', company?.registeredDate],
          ['公司详细地址', company?.companyAddress],
          ['公司性质', company?.companyTypeName],
          ['经营范围', company?.companyScope],
          ['授权品牌', company?.licensedBrand],
          ['统一社会信用代码', company?.uniformSocialCreditCode],
          ['法人身份证号码', company?.legalIdCard],
          ['基本账户开户银行', company?.bankName],
          ['银行账号', company?.bankAccount],
          ['是否为一般纳税人', company?.generalTaxpayerName],
          ['纳税人识别号', company?.taxpayerCode],
          ['是否三证合一', company?.threeCertificatesName],
          ['股东信息', company?.shareholderInformation],
          ['供应商入库类型', row.materialTypesStr],
        ),
      ),
      section('附件信息', links(attachmentLinks(company?.applyFileList))),
    ]
  },
})
