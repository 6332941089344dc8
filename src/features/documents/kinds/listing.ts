import { path } from '@/backend/request'
import { attachments, files, textSection, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { checkDeal, getCheckList, getListingsChecked } from '../api'
import { fileLink } from '../files'
import { defineTenderApproval } from '../tenders'

/** Bills of quantities of tenders (清单审批). */
export default defineTenderApproval(
  {
    lists: [getCheckList, getListingsChecked],
    subject: '清单申请',
    isNamed: false,
    deal: checkDeal,
  },
  {
    noun: '清单',
    detail: ({ row }) => [
      rows(['申请人', row.nickName], ['申请公司', row.companyName], ['申请部门', row.deptName]),
      attachments(
        [
          {
            text: '项目招标需求计划表',
            open: () => previewForm(path`/purchase/api/listingApply/exportPDF/${row.id}`),
          },
        ],
        files(row.purchaseApplyFileList, ({ name, url }) => fileLink(name, url)),
      ),
      textSection('申请原因', row.reason),
    ],
  },
)
