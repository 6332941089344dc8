import { isCode, isOk, listOf, labelAt, type Unchecked } from '@/backend/response'
import { defineApproval } from '@/engines/approval/kind'
import { open } from '@/screens/stack'
import {
  agreeApproval,
  disagreeApproval,
  getDeptById,
  getIssuedDocument,
  getIssuedHistory,
  listDone,
  listForFwAdmin,
  listTodo,
  type Draft,
} from '../api'
import { issuedDecision, issuedDetail, issuedLines, issuedList, type IssuedRow } from '../issued'

const pages = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'
const openDetail = (row: Unchecked<IssuedRow>, isView: number) =>
  open(`${pages}/fwItemDetail`, { selectRow: row, isView })
/** The steps of a rejected draft belong to its previous version. */
const isRefused = ({ state }: Unchecked<Draft>) => [3, 7, 9, 10].some(code => isCode(state, code))

/** Drafts of outgoing documents that wait for approval (发文审批). */
const issued = defineApproval<IssuedRow, Draft>({
  ...issuedList,
  ...issuedDecision,
  tabs: [
    { text: '待审批', load: listTodo },
    { text: '已审批', load: listDone },
  ],
  open: (row, tab) => openDetail(row, tab - 1),

  form: ({ row, load }) =>
    row.uuid && listOf(load(getIssuedDocument, row.uuid)?.data?.officialDocumentIssuanceList)[0],
  detail: application => {
    const { row, form, query, load } = application
    const company = row.draftDeptId && load(getDeptById, row.draftDeptId)
    const inputParam = {
      fileId: form.fileId,
      assertUrl: 'assets/2022/07/26/红头文件模板.docx',
      permission: query.isView === '1' ? 'read' : 'write',
    }
    return issuedDetail(application, {
      link: {
        text: '点击查看正文',
        open: () => open(`${pages}/fwItemWordWPS`, { inputParam }),
      },
      drafters: ['拟稿公司', company && isOk(company) && company.data?.deptName],
    })
  },
  history: ({ row, form, load }) =>
    form.version !== undefined &&
    load(getIssuedHistory, {
      businessId: row.uuid,
      version: Math.trunc(Number(form.version)) - Number(isRefused(form)),
    })?.data,
  phrases: 'fw_approve_shortcut',
  agreeText: '审批通过',
  refuseText: '审批拒绝',
  skipConfirmation: true,
  requiredData: ({ form }) => form.version,
  async decide({ agree, comment }, { row, form }) {
    const response = await (agree ? agreeApproval : disagreeApproval)({
      businessId: row.uuid,
      approvalOpinion: comment,
      version: form.version,
    })
    if (!isCode(response.code, 999)) return response
    return { ...response, msg: agree ? '该文件您已审批，请返回上一级页面！' : '操作结束' }
  },
  closeDelay: () => 1500,
})
export default issued

const states = [
  '未启用',
  '第一阶段审核中',
  '第一阶段审核通过',
  '第一阶段审核不通过',
  '第一阶段审核撤销',
  '第二阶段审核中',
  '第二阶段审核通过',
  '第二阶段审核不通过',
  '第二阶段审核撤销',
  '综合部审核不通过,待管理员处理',
  '集团领导审核不通过,待管理员处理',
]
/** All outgoing documents, read-only, for their administrators (发文管理). */
export const all = defineApproval<IssuedRow, Draft>({
  ...issuedList,
  ...issuedDecision,
  tabs: [{ text: '', load: listForFwAdmin }],
  loadOnce: true,
  card: (row, load) =>
    issuedLines(row, load, ['申请时间', row.createTime], labelAt(row.state, ...states)),
  open: row => openDetail(row, 1),
  detail: () => [],
  decide: async () => undefined,
})
