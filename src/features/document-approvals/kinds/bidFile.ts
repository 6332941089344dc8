import { isCode, isOk, recordOf, textOf, type Arrived, type Sent, type Wire } from '@/backend/wire'
import { taskComment } from '@/engines/approval/history'
import { approvalKind, waitingAndDone } from '@/engines/approval/kind'
import {
  attachments,
  file,
  files,
  links,
  own,
  passage,
  rows,
  section,
  type Link,
} from '@/engines/approval/sections'
import { dates, text } from '@/engines/list/filter'
import { toast } from '@/platform/notices'
import { open } from '@/screens/stack'
import dayjs from 'dayjs'
import { openSignedIn, previewForm } from '@/widgets/viewing'
import RollBack from '../RollBack.vue'
import { bidDocDeal, getBidFileApply, getDocedList, getDocList } from '../api'

interface StoredFile {
  name: string
  url: string
}
interface BidFileRow {
  id: number
  businessId: number
  contractId: number
  procInstId: string
  taskName: string
  deptName: string
  nickName: string
  companyName: string
  createTime: string
  /** 0 while the user has to decide */
  currentAssigneeIsApproval: number
  actTaskCommentDTOList: object[]
  biddingType: string
  bidName: string
  bidAgentUnit: string
  bidContentName: string
  bidControlPrice: string
  bidType: string
  sampleChoose: string
  repayType: string
  requireUnit: string
  contactWay: string
  /** 2 is an inquiry on the market */
  controlPriceBasis: number
  controlPriceBasisName: string
  purchaseApplyFileList: StoredFile[]
  marketInquiryFileList: StoredFile[]
  purchaseApplyFileUpdateList: StoredFile[]
  reason: string
  updateBidTemplate: string
  updateBidTemplateReason: string
}
type Row = Arrived<BidFileRow>
type Online = Arrived<{ wpsFileId: string; wpsAssertUrl: string }>

const mayDecide = (row: Row) => isCode(row.currentAssigneeIsApproval, 0)
/** Nobody looks for what he has decided long ago, if he doesn't say so. */
function lastWeek(query: Wire) {
  if (query.searchStartDate || query.searchEndDate) return query
  const [searchStartDate, searchEndDate] = [dayjs().subtract(7, 'day'), dayjs()].map(day =>
    day.format('YYYY-MM-DD'),
  )
  return { ...query, searchStartDate, searchEndDate }
}

export default approvalKind<BidFileRow, { wpsFileId: string; wpsAssertUrl: string }>({
  tabs: waitingAndDone(getDocList, query => getDocedList(lastWeek(query))),
  noun: '招标文件',
  filter: [
    text('bidName', '请输入招标名称'),
    ...dates('searchStartDate', 'searchEndDate', { unset: '' }),
  ],
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: row => [
    ['申请类型', '招标文件申请'],
    ['招标名称', row.bidName],
    ['创建时间', row.createTime],
    ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
  ],

  form({ row, ask }) {
    const id = row.businessId || row.id
    const answer = id ? ask(getBidFileApply, id) : undefined
    return isOk(answer) && answer?.data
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
        ['招标控制价(元)', row.bidControlPrice],
        ['评标办法', row.bidType],
        ['样品选择', row.sampleChoose],
        ['付款方式', row.repayType],
        ['需求单位名称', row.requireUnit],
        ['联系方式', row.contactWay],
        ['控制价依据', row.controlPriceBasisName],
        row.contractId && [
          '招标文件',
          form.wpsFileId ? online(form) : view('purchaseDocumentView', row.contractId),
        ],
        ['所属项目', view('projectDetailView', row.id)],
        ['招标清单', view('listingDetailView', row.id)],
        ['项目招标需求计划表', [{ text: '点击查看', open: () => previewForm(printed(row)) }]],
      ),
      own(RollBack),
    ),
    attachments(named('附件', row.purchaseApplyFileList)),
    isCode(row.controlPriceBasis, 2) &&
      section('市场询价附件信息', links(named('市场询价附件', row.marketInquiryFileList))),
    !mayDecide(row) &&
      row.purchaseApplyFileUpdateList &&
      section('附件信息（修改后）', links(named('附件', row.purchaseApplyFileUpdateList))),
    passage('申请原因', row.reason),
    row.updateBidTemplate === '是' && passage('修改招标文件模板内容', row.updateBidTemplateReason),
  ],
  history: ({ row }) => row.actTaskCommentDTOList,
  step: (step, { extra }) => ({
    ...taskComment(step),
    action:
      step.userName && step.time
        ? { text: '回退', run: () => (extra.rollBackTo = step) }
        : undefined,
  }),

  canDecide: ({ row }) => mayDecide(row),
  decide({ agree, comment, extra }, { row: { procInstId, taskName } }) {
    const step = extra.isRollBack ? recordOf(extra.rollBackTo) : undefined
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
  leave: accepted => (accepted ? 1500 : 1000),
})

const view = (page: string, id: unknown): Link[] => [
  { text: '点击查看', open: () => openSignedIn(`/purchase/${page}`, { id }) },
]
const printed = ({ id }: Row) => `/purchase/api/bidFileApply/exportPDF/${textOf(id)}`
const online = ({ wpsFileId, wpsAssertUrl }: Online): Link[] => [
  {
    text: '查看文件',
    open: () =>
      open('/pages/home/wps/wpsWorkflowComponent/wpsView', {
        inputParam: { fileId: wpsFileId, assertUrl: wpsAssertUrl, permission: 'read', type: 'zc' },
      }),
  },
  {
    text: '文件参数',
    open: () =>
      open('/pages/home/wps/wpsWorkflowComponent/wpsParamsView', { wpsFileId, type: 'zc' }),
  },
  { text: '文件差异', open: () => openSignedIn('/law/contractApprovedWpsView', { wpsFileId }) },
]
const named = (label: string, stored: Sent<StoredFile> | null | undefined) =>
  files(stored, ({ name, url }) =>
    url
      ? file(`${label}(${textOf(name)})`, url)
      : [{ text: `${label}(${textOf(name)})`, open: () => toast('未找到相关文件') }],
  )
