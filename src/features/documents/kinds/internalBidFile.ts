import { files, links, textSection, rows, section } from '@/engines/record/sections'
import { getInsetDocedList, getInsetDocList, insetBidDocDeal } from '../api'
import { fileLink } from '../files'
import { defineTenderApproval, type TenderRow } from '../tenders'

interface InternalRow extends TenderRow {
  bidSection: string
  duration: string
  bidType: string
  investment: string
  repayType: string
  overview: string
  bidRequire: string
  entrustmentMethod: string
  operator: string
  purchaseManager: string
  planManager: string
  attachmentType: string
}

export default defineTenderApproval<InternalRow>(
  {
    lists: [getInsetDocList, getInsetDocedList],
    subject: '内部招标文件申请',
    deal: insetBidDocDeal,
  },
  {
    noun: '招标文件',
    detail({ row }) {
      const attachedFiles = files(row.purchaseApplyFileList, ({ name, url }) => fileLink(name, url))
      return [
        section(
          '内部招标文件申请',
          rows(
            ['申请人', row.nickName],
            ['申请公司', row.companyName],
            ['申请部门', row.deptName],
            ['项目名称', row.bidName],
            ['标段划分', row.bidSection],
            ['工期(天数)', row.duration],
            ['类别', row.bidType],
            ['投资额(万元)', row.investment],
            ['付款方式', row.repayType],
            ['项目概况', row.overview],
            ['资质要求', row.bidRequire],
            ['委托方式', row.entrustmentMethod],
            ['经办人', row.operator],
            ['招标负责人', row.purchaseManager],
            ['预算编制负责人', row.planManager],
            ['附件清单', row.attachmentType],
          ),
        ),
        attachedFiles.length > 0 && section('招标文件', links(attachedFiles)),
        textSection('申请原因', row.reason),
      ]
    },
  },
)
