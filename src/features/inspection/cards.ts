import { isCode, textOf, type Unchecked } from '@/backend/response'
import type { Card } from '@/engines/list/list'
import { formatDate, formatTimestamp } from '@/platform/dates'
import { numberOf } from '@/platform/figures'
import type { ImportantInspection, RandomCheck, SupplyInspection } from './api'
import type { Kind, Role } from './rights'

const isLate = ({ history }: { readonly history?: unknown }) => isCode(history, 2)
/** The title is red if the record was declared later (历史补报), and empty if `history` has an unknown code. */
const titleOf = (row: Unchecked<Pick<ImportantInspection, 'history' | 'projectName'>>) => ({
  title: [1, 2].some(code => isCode(row.history, code)) ? row.projectName : '',
  alert: isLate(row),
})

export const importantCard = (row: Unchecked<ImportantInspection>): Card => ({
  ...titleOf(row),
  lines: [
    isCode(row.isStopWork, 1) && ['是否停工报验', '是', 'alert'],
    ['当前状态', row.statusString],
    ['报验人', row.applyUserName],
    ['初查人', row.examinerName],
    ['复查人', row.reExaminerName],
    ['总扣分', numberOf(row.totalScore)],
    ['编号', row.importanceFlowNo],
    ['提交时间', formatTimestamp(row.applyTime)],
  ],
})
const randomCheck = (row: Unchecked<RandomCheck>, hasPoints: boolean): Card => ({
  title: row.projectName,
  lines: [
    ['当前状态', row.statusString],
    ['业主', row.ownerName],
    ['检查人', row.examinerName],
    ['复查人', row.reExaminerName],
    hasPoints && ['总扣分数', numberOf(row.totalScore)],
    ['编号', row.importanceFlowNo],
    ['提交时间', formatTimestamp(row.applyTime)],
  ],
})
/** The card in lists, which shows the penalty points only if there is an inspector. */
export const randomCard = (row: Unchecked<RandomCheck>) =>
  randomCheck(row, textOf(row.examinerId) !== '')
export const supplyCard = (row: Unchecked<SupplyInspection>): Card => ({
  title: row.projectName,
  lines: [
    ['合同名称', row.contractName],
    ['当前状态', row.statusString],
    ['编号', row.supplyFlowNo],
    ['报验人', row.applyUserName],
    ['督察人员', row.examinerName],
    ['总工办人员', row.enginnerName],
    ['总扣分数', numberOf(row.totalScore)],
    ['提交时间', formatTimestamp(row.applyTime)],
  ],
})
export const ownSupplyCard = (row: Unchecked<SupplyInspection>): Card => ({
  ...supplyCard(row),
  ...titleOf(row),
})
/** Shortens the labels of a card, as there is little space beside the menu of `PendingSteps.vue`. */
const shorten = ({ lines = [], ...card }: Card): Card => ({
  ...card,
  lines: lines.map(
    line => line && [line[0].replace('当前', '').replace('扣分数', '扣分'), line[1], line[2]],
  ),
})
export const pendingCards = (role: Role): Record<Kind, (row: object) => Card> => ({
  important: (row: Unchecked<ImportantInspection>) =>
    shorten({ ...importantCard(row), title: row.projectName, alert: false }),
  random: (row: Unchecked<RandomCheck>) => shorten(randomCheck(row, true)),
  supply: (row: Unchecked<SupplyInspection>) => ({
    title: row.projectName,
    lines: [
      ['合同名称', row.contractName],
      ['状态', row.statusString],
      role === 'owner' ? ['督察人员', row.examinerName] : ['报验人员', row.applyUserName],
      ['总工办人员', row.enginnerName],
      ['编号', row.supplyFlowNo],
      ['提交时间', formatTimestamp(row.applyTime)],
    ],
  }),
})
/** The card for the inspectors' manager. */
export const managerCard = (row: Unchecked<ImportantInspection>): Card => ({
  title: row.projectName,
  aside: formatDate(row.applyTime),
  lines: [
    textOf(row.examinerId) ? ['接单人', row.examinerName] : ['接单人', '未被接单', 'alert'],
    isCode(row.isStopWork, 1) && ['报验类型', '停工报验', 'alert'],
    ['目前状态', row.statusString],
    ['编号', row.importanceFlowNo],
  ],
})
/** The card of an unclaimed record. It hides the details, so that inspectors can't choose by them. */
export const unclaimedCard = (row: Unchecked<ImportantInspection>): Card => ({
  title: row.projectName,
  aside: formatDate(row.applyTime),
  tint: Number(row.colorType) > 1 ? 'red' : 'green',
  lines: [
    ['目前状态', row.statusString],
    ['报验详情', '***************'],
  ],
})
/** The same card for the manager, which hides the project too. */
export const hiddenCard = (row: Unchecked<ImportantInspection>): Card => ({
  ...unclaimedCard(row),
  title: '重要工序-***************',
  lines: [
    ['目前状态', row.statusString],
    ['报验详情', '*************'],
  ],
})
