import { throwIfRefused } from '@/backend/loading'
import { path } from '@/backend/request'
import { isOk, listOf, textOf, type Unchecked, type ApiRecord } from '@/backend/response'
import { defineApproval, requireComment } from '@/engines/approval/kind'
import { date, text } from '@/engines/list/filter'
import type { Step } from '@/engines/record/history'
import { file, files, collapsedSection, links, rows, section } from '@/engines/record/sections'
import { addDays, withoutLeadingZeros } from '@/platform/dates'
import { withUnit } from '@/platform/figures'
import { event } from '@/screens/events'
import { previewForm } from '@/widgets/preview'
import {
  getCheckedList,
  getMySignatureInfo,
  getRmedDsp,
  getRmedDspAmountDtl,
  getRmedList,
  getRmList,
  handCompleteTask,
} from '../api'
import { cardOf, pathSegmentOf, type ReimbursementForm } from '../reimbursementCards'

interface TaskRow {
  procInstName: string
  applyEmpName: string
  applyDeptName: string
  belongToCompany: string
  createdTime: string
  bizAmt: string
  endTime: string
  actName: string
  processStateDesc: string
  tblName: string
  businessKey: string
  procInstId: string
  actId: string
  taskId: string
}
const decision = (
  { procInstId, actName, actId, businessKey, taskId, tblName }: Unchecked<TaskRow>,
  isPass: boolean,
  comment: string,
) => ({
  isPass,
  procInstId,
  comment,
  actName,
  actId,
  businessKey,
  taskId,
  tblName,
  imgUrl: 'base64Img',
})
const signature = async () => throwIfRefused(await getMySignatureInfo()).data?.base64SignatureImg
const shares: Record<string, string> = {
  bx_form_amount_detail_xq: '小区',
  bx_form_amount_detail_bm: '部门',
  bx_form_amount_detail_xm: '项目',
}

/** Emits the key of a decided form. All its tasks in the list are decided with it. */
const formDecided = event<string>()

export default defineApproval<TaskRow, ReimbursementForm>({
  tabs: [
    { text: '待审批', load: getRmList },
    { text: '已审批', load: getRmedList },
  ],
  pageSize: 10,
  noun: '财务报销单',
  unit: '件',
  filter: [
    text('applyEmpName', '请输入申请人姓名'),
    date('searchStartDate', '开始日期', {
      side: 'left',
      to: 'searchEndDate',
      initialValue: () => withoutLeadingZeros(addDays(-365)),
    }),
    date('searchEndDate', '结束日期', {
      side: 'right',
      from: 'searchStartDate',
      initialValue: () => withoutLeadingZeros(addDays(1)),
    }),
  ],
  loadOnce: true,
  setup: ({ removeRows }) =>
    formDecided.on(key => removeRows(row => textOf(row.businessKey) === key)),
  title: row => textOf(row.procInstName),
  card: (row, _load, tab) => [
    ['申请人', row.applyEmpName],
    ['申请部门', row.applyDeptName],
    ['所属公司', row.belongToCompany],
    tab === 1 && ['创建时间', row.createdTime],
    tab === 2 && row.tblName !== 'YC_JTZG_PROBLEM_RECTIFICATION' && ['金额', row.bizAmt, 'main'],
    tab === 2 && ['审批时间', row.endTime],
    ['当前节点', row.actName],
    tab === 2 && ['任务状态', row.processStateDesc],
  ],
  tabParam: 'isView',
  approveBatch: rows => handCompleteTask(rows.map(row => decision(row, true, '同意。'))),

  form({ row, load }) {
    const segment = pathSegmentOf(row.tblName)
    return segment && load(getRmedDsp<ReimbursementForm>, segment, row.businessKey)?.data
  },
  detail({ row: { tblName, businessKey }, form, load }) {
    const segment = pathSegmentOf(tblName)
    const printed = path`/ycyth/api/${segment}/exportPdf/${businessKey}`
    return [
      section(textOf(form.tableName), ...cardOf(tblName, form)),
      collapsedSection(
        '金额拆分详情',
        rows(
          ...listOf(load(getRmedDspAmountDtl, { tblName, businessKey })?.rows).map(
            share =>
              [
                `${shares[textOf(share.varKey)] ?? ''}/${textOf(share.varKeyName)}`,
                `${withUnit(share.varKeyVal, ' 元')}\n${textOf(share.varKeyValDesc)}`,
              ] as const,
          ),
        ),
      ),
      collapsedSection(
        '附件信息',
        links(
          files(form.fileList, ({ originalName, url }) => file(originalName, url)),
          segment ? [{ text: '查看表单', open: () => previewForm(printed) }] : [],
        ),
      ),
    ]
  },
  history: ({ row, load }) => load(getCheckedList, row.businessKey)?.data,
  historyCollapsed: true,
  toStep: taskStep,
  currentStep: (_steps, { history }) => history.filter(step => 'userId' in step).length - 1,

  canDecide: ({ query }) => query.isView === '1',
  phrases: 'bx_Instruction_shortcut',
  sign: { uploadUrl: '/ycyth/api/userSignature/updateSignatureInfo', loadStored: signature },
  checks: decision => [
    requireComment(decision),
    [!decision.signature, '请完成你的签名！', 'signature'],
  ],
  async decide({ agree, comment }, { row }) {
    const response = await handCompleteTask([decision(row, agree, comment)])
    if (isOk(response)) formDecided.emit(textOf(row.businessKey))
    return response
  },
  closeDelay: accepted => (accepted ? 1500 : undefined),
})

function stateOf({ type, userName, deleteReason }: ApiRecord) {
  if (type === true) return ['已审批', 'rgb(60, 156, 255)']
  if (type === false) return ['不通过', 'red']
  if (type !== undefined && type !== null) return ['', '']
  if (!userName) return ['待流转', 'grey']
  return deleteReason ? ['已撤回', 'red'] : ['审批中', '#ffaa00']
}
function taskStep(step: ApiRecord): Step {
  const [state = '', color] = stateOf(step)
  return {
    title: textOf(step.taskName || step.varKeyName),
    person: textOf(step.userName || step.varKeyValDesc),
    time: textOf(step.time),
    state,
    color,
    remark: textOf(step.message),
    agreed: step.type === true,
  }
}
