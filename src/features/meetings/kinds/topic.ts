/*
 * Defines how applications for topics and for meeting rooms are listed, shown and decided. Both
 * share one row type, and the row's module selects the detail layout, the document to open and the
 * type that is sent back with the decision. The detail is built from the list row alone; only the
 * history is requested separately. Rows may lack fields, so the functions take them unchecked.
 */
import { queryOf } from '@/backend/request'
import { isCode, textOf, labelAt, type Unchecked } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { select, date } from '@/engines/list/filter'
import { attachments, textSection, rows, section, type Part } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { meetCheck, meetDoneList, meetProcessList, meetTodoList } from '../api'

/** An application for a topic or for a room. */
interface Topic {
  procInstId: string
  module: string
  /** 0: pending, 1: approved, 2: rejected. */
  procStatus: number | string
  applyDeptName: string
  applyNickName: string
  createTime: string
  actTaskCommentDTOList: object[]
  tmeetsName: string
  name: string
  typeName: string
  thingName: string
  thingDetailName: string
  reportName: string
  isGmom: number | string
  isParty: number | string
  isBoard: number | string
  otherMeet: string
  thingDetailRemark: string
  context: string
  meetName: string
  startTime: string
  stopTime: string
}
const modules = [
  { value: 'partyMeet', text: '党委议题' },
  { value: 'partGmom', text: '总经办议题' },
  { value: 'meetApply', text: '会议室申请' },
]
/**
 * Only code 0 reads as no. A row without the field therefore shows 是.
 */
const yesOrNo = (code: unknown) => (isCode(code, 0) ? '否' : '是')
const files = '/dev-api/meet/meet/api/meetApproval'

export default defineApproval<Topic>({
  tabs: pendingAndDone(meetTodoList, meetDoneList),
  pageSize: 10,
  noun: '议题申请',
  filter: [select('module', '请选择申请类型', modules), date('startDate', '请选择申请时间')],
  loadOnce: true,
  title: row => `${textOf(row.applyDeptName)} ${textOf(row.applyNickName)}的申请`,
  // The replacement turns 党委议题 into 党委议题申请 but leaves 会议室申请 as it is, since that does not end in
  // 题. A module missing from the list gives undefined.
  card: row => [
    ['申请类型', modules.find(({ value }) => value === row.module)?.text.replace(/题$/, '题申请')],
    ['创建时间', row.createTime],
    ['审批状态', labelAt(row.procStatus, '待审批', '已审批-通过', '已审批-拒绝')],
  ],
  // A module other than the two topic kinds gets the room layout.
  detail: ({ row }) =>
    row.module === 'partyMeet' || row.module === 'partGmom' ? topic(row) : room(row),
  // The steps that came with the row stand in while the request has no data.
  history: ({ row, load }) =>
    load(meetProcessList, { procInstId: row.procInstId })?.data ?? row.actTaskCommentDTOList,
  // Only a pending application can be decided; the code may be a number or a string.
  canDecide: ({ row }) => isCode(row.procStatus, 0),
  checks: decision => [requireComment(decision)],
  phrases: 'meet_approval_quick_data',
  // The service expects the row's module under the name applyType.
  decide: ({ agree, comment }, { row: { procInstId, module: applyType } }) =>
    meetCheck({ procInstId, isPass: agree, comment, applyType }),
  closeDelay: accepted => (accepted ? 1500 : undefined),
})

/**
 * A party committee topic asks whether the general manager's office has dealt with it, and the
 * other kind asks the reverse. An empty otherMeet or remark puts a falsy entry in the list instead
 * of a row.
 */
function topic(row: Unchecked<Topic>): Part[] {
  const { procInstId, module } = row
  const isForParty = module === 'partyMeet'
  const document = isForParty ? 'getFileSee' : 'getGmomFileSee'
  return [
    rows(
      ['申请人', row.applyNickName],
      ['申请人公司/部门', row.applyDeptName],
      ['申请时间', row.createTime],
      ['所属会议', row.tmeetsName],
      ['议题名称', row.name],
      ['议题分类', row.typeName],
      ['事项', row.thingName],
      ['具体事项', row.thingDetailName],
      ['汇报人', row.reportName],
      isForParty
        ? ['是否经过总经理办公会', yesOrNo(row.isGmom)]
        : ['是否经过党委会', yesOrNo(row.isParty)],
      ['是否经过董事会', yesOrNo(row.isBoard)],
      row.otherMeet && ['是否经过其他会议', row.otherMeet],
      row.thingDetailRemark && ['备注', row.thingDetailRemark],
    ),
    textSection('议题内容', row.context),
    attachments([
      {
        text: '查看附件',
        open: () => previewForm(`${files}/${document}?${queryOf({ procInstId })}`),
      },
      {
        text: '查看审批单',
        // The approval sheet has one endpoint for both kinds, so it needs the module as a
        // parameter.
        open: () =>
          previewForm(`${files}/processHistoryFile?${queryOf({ procInstId, moduleType: module })}`),
      },
    ]),
  ]
}
const room = (row: Unchecked<Topic>): Part[] => [
  section(
    '会议申请',
    rows(
      ['申请人', row.applyNickName],
      ['申请人公司/部门', row.applyDeptName],
      ['申请时间', row.createTime],
      ['会议室名称', row.meetName],
      ['所属会议', row.tmeetsName],
      ['会议开始时间', row.startTime],
      ['会议结束时间', row.stopTime],
    ),
  ),
]
