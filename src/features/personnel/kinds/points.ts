import { isCode, listOf, parseJson, recordOf, textOf, labelAt } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { date } from '@/engines/list/filter'
import { codedStep, stepStates } from '@/engines/record/history'
import {
  attachmentsIfAny,
  file,
  files,
  textSection,
  rows,
  section,
  table,
} from '@/engines/record/sections'
import {
  getHrApprovalHis,
  scoreRankApproval,
  scoreRankApprovalBatch,
  scoreRankDetail,
  scoreRankDoneList,
  scoreRankTodoList,
} from '../api'

interface PointsRow {
  id: number
  applyUid: string
  companyName: string
  applyUserName: string
  createTime: string
  businessDate: string
  approvalStatus: string
}
interface Points {
  createBy: string
  optionType: string
  optionSubType: string
  prizeType: number | string
  prizeTypeStatusName: string
  prizeContext: string
  personList: { nickName: string; score: number }[]
  /** The list of files, as JSON. */
  attachFileInfo: string
  context: string
  remark: string
}
const statusLabels = stepStates.slice(0, 3)

export default defineApproval<PointsRow, Points>({
  tabs: pendingAndDone(scoreRankTodoList, scoreRankDoneList),
  noun: '个人积分申请',
  filter: [date('businessDate', '请选择业务日期', { emptyValue: null })],
  extraParams: { approveType: 'hr_score_rank' },
  title: row => `${textOf(row.companyName)} ${textOf(row.applyUserName)}的申请`,
  card: row => [
    ['创建时间', row.createTime],
    ['审批状态', labelAt(row.approvalStatus, ...statusLabels)],
  ],
  approveBatch: selected =>
    scoreRankApprovalBatch(
      selected.map(row => ({ ...row, checked: true, businessId: row.applyUid })),
    ),

  form: ({ row, load }) => load(scoreRankDetail<Points>, { id: row.id })?.data,
  detail: ({ row, form }) => [
    rows(
      ['申请人', row.applyUserName],
      ['申请公司/部门', row.companyName],
      ['业务日期', row.businessDate],
      ['积分大类', form.optionType],
      ['积分子类', form.optionSubType],
      Number(form.prizeType) !== 0 && form.prizeType && ['获奖情况', form.prizeTypeStatusName],
    ),
    form.prizeContext && textSection('获奖说明', form.prizeContext),
    section(
      '加分详情',
      table(form.personList, person => [
        ['加分人', person.nickName],
        ['分数', person.score],
      ]),
    ),
    attachmentsIfAny(
      files(listOf(recordOf(parseJson(form.attachFileInfo))?.attachFile), ({ name, url }) =>
        file(name, url),
      ),
    ),
    form.context && textSection('说明', form.context),
    form.remark && textSection('备注', form.remark),
  ],
  history: ({ row, load }) => listOf(load(getHrApprovalHis, { uid: row.applyUid })?.data).reverse(),
  toStep: codedStep('name', statusLabels),
  currentStep: () => 0,
  canDecide: ({ row }) => isCode(row.approvalStatus, 0),
  checks: decision => [requireComment(decision)],
  // The decision contains data that only the form has.
  requiredData: ({ form }) => form.createBy,
  decide: ({ agree, comment }, { row, form }) =>
    scoreRankApproval({
      approveDesc: comment,
      approveType: 'hr_score_rank',
      businessId: row.applyUid,
      createBy: form.createBy,
      approveStatus: agree ? 1 : 2,
      optionType: form.optionType,
    }),
  successText: '操作成功',
})
