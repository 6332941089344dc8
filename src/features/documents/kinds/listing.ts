import { textOf } from '@/backend/wire'
import { attachments, files, passage, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/viewing'
import { checkDeal, getCheckList, getListingsChecked } from '../api'
import { stored } from '../files'
import { tender } from '../tenders'

/** Bills of quantities of tenders (清单审批). */
export default tender(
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
            open: () => previewForm(`/purchase/api/listingApply/exportPDF/${textOf(row.id)}`),
          },
        ],
        files(row.purchaseApplyFileList, ({ name, url }) => stored(name, url)),
      ),
      passage('申请原因', row.reason),
    ],
  },
)
