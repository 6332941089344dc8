import { textOf, labelAt, type Unchecked } from '@/backend/response'
import {
  defineApproval,
  pendingAndDone,
  type ApprovalKind,
  type ApprovalCardLine,
} from '@/engines/approval/kind'
import { date, type FilterControl } from '@/engines/list/filter'
import { itemList, type Line, type Part } from '@/engines/record/sections'
import {
  decideVehicle,
  vehicleDoneList,
  vehicleHistory,
  vehicleTodoList,
  type Fleet,
  type VehicleForm,
} from './api'

export interface VehicleRow {
  id: number
  /** 1 pending, 2 approved, 3 rejected. */
  aStatus: number | string
  deptName: string
  /** The department of a card top-up, which has no `deptName`. */
  applyDeptName?: string
  applyUserName: string
}
interface Vehicle<Row extends VehicleRow> {
  filter: FilterControl[]
  card: (row: Unchecked<Row>) => readonly ApprovalCardLine[]
  detail: (row: Unchecked<Row>) => Part[]
}

/** Defines an approval for rented cars, once for each fleet. `type` is its name in requests for the history. */
export function forBothFleets<Row extends VehicleRow>(
  form: VehicleForm,
  type: string,
  { card, detail, ...options }: Vehicle<Row>,
): Record<Fleet, ApprovalKind> {
  const kind = (fleet: Fleet) =>
    defineApproval<Row>({
      type,
      tabs: pendingAndDone(
        query => vehicleTodoList(fleet, form, query),
        query => vehicleDoneList(fleet, form, query),
      ),
      noun: '申请',
      extraParams: { nickName: '', module: '' },
      title: row =>
        `${textOf(row.deptName || row.applyDeptName)} ${textOf(row.applyUserName)}的申请`,
      card: row => [
        ...card(row),
        ['审批状态', labelAt(row.aStatus, '', '待审批', '已通过', '已驳回')],
      ],
      tabParam: 'isView',
      selectableTab: true,
      detail: ({ row }) => detail(row),
      canDecide: ({ query }) => query.isView === '1',
      history: ({ row, load }) => load(vehicleHistory, fleet, { bzId: row.id, type })?.rows,
      toStep: row => {
        const time = textOf(row.time)
        return {
          title: '',
          person: textOf(row.des),
          time,
          state: time ? '已审批' : '待审批',
          remark: '',
          agreed: Boolean(time),
        }
      },
      currentStep: () => 0,
      placeholder: '请输入审批意见',
      phrases: 'purchase_approval_shortcut',
      checks: () => [],
      decide: ({ agree, comment }, { row }) =>
        decideVehicle(fleet, form, {
          ids: [row.id],
          approvalDes: comment,
          approvalStatus: agree ? 2 : 3,
        }),
      ...options,
    })
  return { carrent: kind('carrent'), carrentTZ: kind('carrentTZ') }
}

/** Lists that only filter by a start date send an end date too, once their filter has been reset. */
const hiddenEndDate: FilterControl = {
  is: () => null,
  key: 'endDate',
  prompt: '',
  emptyValue: undefined,
  afterReset: { emptyValue: '请选择结束时间' },
}
/** The filter for the start date. Its prompt changes when the filter is reset. */
export const startDateFilter = (prompt: string, resetPrompt = '请选择开始时间') => [
  date('startDate', prompt, { afterReset: { prompt: resetPrompt, emptyValue: resetPrompt } }),
  hiddenEndDate,
]
export const applicant = (row: Unchecked<VehicleRow>): Line[] => [
  ['申请部门', row.deptName],
  ['申请人', row.applyUserName],
]
export interface VehicleCard {
  cardName: string
  cardNumber: string
  money: number
  rechargeMoney: number
}
export const cards = (title: string, { cardDetais }: Unchecked<{ cardDetais: VehicleCard[] }>) =>
  itemList(
    title,
    cardDetais,
    card => [
      ['卡号名称', card.cardName],
      ['卡号编号', card.cardNumber],
      ['当前余额', card.money],
      ['预充值', card.rechargeMoney],
    ],
    { heading: '明细项' },
  )
