import { path } from '@/backend/request'
import { isCode, isOk, type ApiRecord } from '@/backend/response'
import { taskComment } from '@/engines/record/history'
import { attachments, links, textSection, rows, section } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { bidDocDeal, getBidFileApply, getDocedList, getDocList } from '../api'
import { onlineDocument, labelledFileLinks, serverPageLink, type StoredFile } from '../files'
import { lastDays, lastDaysNote } from '../lastDays'
import RollBack from '../RollBack.vue'
import { mayDecide, defineTenderApproval, type TenderRow } from '../tenders'

interface BidFileRow extends TenderRow {
  businessId: number
  contractId: number
  biddingType: string
  bidAgentUnit: string
  bidContentName: string
  bidControlPrice: string
  bidType: string
  sampleChoose: string
  repayType: string
  requireUnit: string
  contactWay: string
  /** 2: market inquiry. */
  controlPriceBasis: number
  controlPriceBasisName: string
  marketInquiryFileList: StoredFile[]
  purchaseApplyFileUpdateList: StoredFile[]
  updateBidTemplate: string
  updateBidTemplateReason: string
}

interface RollBackInput {
  /** The step to which the application is returned. */
  rollBackTo: ApiRecord
}

export default defineTenderApproval<
  BidFileRow,
  { wpsFileId: string; wpsAssertUrl: string },
  RollBackInput
>(
  {
    lists: [getDocList, lastDays(7, getDocedList)],
    subject: '招标文件申请',
    days: ['searchStartDate', 'searchEndDate'],
    deal: bidDocDeal,
  },
  {
    noun: '招标文件',
    note: lastDaysNote(7),
    form({ row, load }) {
      const id = row.businessId || row.id
      const response = id ? load(getBidFileApply, id) : undefined
      return isOk(response) && response?.data
    },
    detail: ({ row, form }) => [
      section(
        '招标文件申请',
        rows(
          ['申请人', row.nickName],
          ['申请公司', row.companyName],
          ['申请部门', row.deptName],
          ['招标类型', row.biddingType],
          ['招标名称', row.bidName],
          ['招标代理单位', row.bidAgentUnit],
          ['招标内容', row.bidContentName],
          ['招标控制价(元)', row.bidControlPrice, 'main'],
          ['评标办法', row.bidType],
          ['样品选择', row.sampleChoose],
          ['付款方式', row.repayType],
          ['需求单位名称', row.requireUnit],
          ['联系方式', row.contactWay],
          ['控制价依据', row.controlPriceBasisName],
          row.contractId && [
            '招标文件',
            form.wpsFileId
              ? onlineDocument(form, ['查看文件', '文件参数', '文件差异'], 'zc')
              : serverPageLink('/purchase/purchaseDocumentView', { id: row.contractId }),
          ],
          ['所属项目', serverPageLink('/purchase/projectDetailView', { id: row.id })],
          ['招标清单', serverPageLink('/purchase/listingDetailView', { id: row.id })],
          [
            '项目招标需求计划表',
            [
              {
                text: '点击查看',
                open: () => previewForm(path`/purchase/api/bidFileApply/exportPDF/${row.id}`),
              },
            ],
          ],
        ),
      ),
      attachments(labelledFileLinks('附件', row.purchaseApplyFileList)),
      isCode(row.controlPriceBasis, 2) &&
        section(
          '市场询价附件信息',
          links(labelledFileLinks('市场询价附件', row.marketInquiryFileList)),
        ),
      !mayDecide(row) &&
        row.purchaseApplyFileUpdateList &&
        section(
          '附件信息（修改后）',
          links(labelledFileLinks('附件', row.purchaseApplyFileUpdateList)),
        ),
      textSection('申请原因', row.reason),
      row.updateBidTemplate === '是' &&
        textSection('修改招标文件模板内容', row.updateBidTemplateReason),
    ],
    toStep: (step, { row, decisionForm }) => ({
      ...taskComment(step),
      // Without the process the request couldn't say which application to return.
      action:
        row.procInstId && step.userName && step.time
          ? { component: RollBack, props: { decisionForm, step } }
          : undefined,
    }),
    decide({ agree, comment, entered: { rollBackTo: step } }, { row: { procInstId, taskName } }) {
      return bidDocDeal({
        procInstId,
        taskName,
        isPass: agree,
        comment,
        ...(step && {
          approveType: 'rollback',
          targetNode: step.taskKey,
          rollBackTaskId: step.taskId,
        }),
      })
    },
    closeDelay: accepted => (accepted ? 1500 : 1000),
  },
)
