import { isOk, listOf, textOf, type Arrived, type Wire } from '@/backend/wire'
import type { Step } from '@/engines/record/history'
import { defineApproval, lacksWords } from '@/engines/approval/kind'
import { file, files, foldedSection, links, rows, section } from '@/engines/record/sections'
import { day, text } from '@/engines/list/filter'
import { inDays, unpadded } from '@/platform/dates'
import { withUnit } from '@/platform/figures'
import { event } from '@/screens/events'
import { previewForm } from '@/widgets/viewing'
import {
  getCheckedList,
  getMySignatureInfo,
  getRmedDsp,
  getRmedDspAmountDtl,
  getRmedList,
  getRmList,
  handCompleteTask,
} from '../api'
import { cardOf, wordOf, type ReimbursementForm } from '../reimbursementCards'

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
  { procInstId, actName, actId, businessKey, taskId, tblName }: Arrived<TaskRow>,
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
const signature = async () => (await getMySignatureInfo()).data?.base64SignatureImg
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
    day('searchStartDate', '开始日期', {
      side: 'left',
      to: 'searchEndDate',
      start: () => unpadded(inDays(-365)),
    }),
    day('searchEndDate', '结束日期', {
      side: 'right',
      from: 'searchStartDate',
      start: () => unpadded(inDays(1)),
    }),
  ],
  once: true,
  setup: ({ drop }) => formDecided.on(key => drop(row => textOf(row.businessKey) === key)),
  title: row => textOf(row.procInstName),
  card: (row, _ask, tab) => [
    ['申请人', row.applyEmpName],
    ['申请部门', row.applyDeptName],
    ['所属公司', row.belongToCompany],
    tab === 1 && ['创建时间', row.createdTime],
    tab === 2 && row.tblName !== 'YC_JTZG_PROBLEM_RECTIFICATION' && ['金额', row.bizAmt, 'main'],
    tab === 2 && ['审批时间', row.endTime],
    ['当前节点', row.actName],
    tab === 2 && ['任务状态', row.processStateDesc],
  ],
  tabAs: 'isView',
  batch: ticked => handCompleteTask(ticked.map(row => decision(row, true, '同意。'))),

  form({ row, ask }) {
    const segment = wordOf(row.tblName)
    return segment && ask(getRmedDsp<ReimbursementForm>, segment, row.businessKey)?.data
  },
  detail({ row: { tblName, businessKey }, form, ask }) {
    const segment = wordOf(tblName)
    const printed = `/ycyth/api/${segment}/exportPdf/${textOf(businessKey)}`
    return [
      section(textOf(form.tableName), ...cardOf(tblName, form)),
      foldedSection(
        '金额拆分详情',
        rows(
          ...listOf(ask(getRmedDspAmountDtl, { tblName, businessKey })?.rows).map(
            share =>
              [
                `${shares[textOf(share.varKey)] ?? ''}/${textOf(share.varKeyName)}`,
                `${withUnit(share.varKeyVal, ' 元')}\n${textOf(share.varKeyValDesc)}`,
              ] as const,
          ),
        ),
      ),
      foldedSection(
        '附件信息',
        links(
          files(form.fileList, ({ originalName, url }) => file(originalName, url)),
          segment ? [{ text: '查看表单', open: () => previewForm(printed) }] : [],
        ),
      ),
    ]
  },
  history: ({ row, ask }) => ask(getCheckedList, row.businessKey)?.data,
  historyFolded: true,
  step: taskStep,
  current: (_steps, { history }) => history.filter(step => 'userId' in step).length - 1,

  canDecide: ({ query }) => query.isView === '1',
  phrases: 'bx_Instruction_shortcut',
  sign: { uploadUrl: '/ycyth/api/userSignature/updateSignatureInfo', stored: signature },
  checks: decision => [lacksWords(decision), [!decision.signature, '请完成你的签名！']],
  async decide({ agree, comment }, { row }) {
    const answer = await handCompleteTask([decision(row, agree, comment)])
    if (isOk(answer)) formDecided.tell(textOf(row.businessKey))
    return answer
  },
  leave: accepted => (accepted ? 1500 : undefined),
})

function stateOf({ type, userName, deleteReason }: Wire) {
  if (type === true) return ['已审批', 'rgb(60, 156, 255)']
  if (type === false) return ['不通过', 'red']
  if (type !== undefined && type !== null) return ['', '']
  if (!userName) return ['待流转', 'grey']
  return deleteReason ? ['已撤回', 'red'] : ['审批中', '#ffaa00']
}
function taskStep(step: Wire): Step {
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
