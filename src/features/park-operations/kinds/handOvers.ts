/*
 * Defines the approvals for moving out and moving in, which have the same card and the same list
 * of room conditions. A common function builds both and takes from each kind its endpoint, its
 * noun and the lines that come first in the detail. The form type covers both kinds, so fields of
 * the other kind may be unfilled.
 */
import type { Unchecked } from '@/backend/response'
import { rows, type Line } from '@/engines/record/sections'
import { getCheckOut, getMoveIn, type ParkBusiness } from '../api'
import {
  textSectionIfAny,
  attachedFiles,
  money,
  defineParkApproval,
  stateOf,
  type ParkForm,
  type ParkRecord,
  type ParkRow,
} from '../approvals'

/** The record of moving in or out: the tenant, the terms and the state of the rooms. */
export interface HandOver extends ParkForm {
  /**
   * Shown as the type when moving in; moving out shows typeName instead.
   */
  type: string
  customerName: string
  rentalLocation: string
  telephone: string
  idCard: string
  leaseStartTime: string
  leaseEndTime: string
  /**
   * Labelled as the date of leaving when moving out, and as the date of the inspection when moving
   * in.
   */
  inspectionTime: string
  /**
   * This and the seven fields below are shown through flag, because a text may arrive instead of a
   * boolean.
   */
  bodyHouse: boolean
  door: boolean
  doorLock: boolean
  window: boolean
  bathroom: boolean
  faucet: boolean
  lamps: boolean
  ground: boolean
  rmarks: string
  /** The fields from here on are filled for moving in. */
  payWayName: string
  monthRentAmount: string
  monthPropertyManageAmount: string
  depositAmount: string
  freeRentPeriod: string
  /** The fields from here on are filled for moving out. */
  typeName: string
  contractNum: string
  area: string
  /**
   * Goes through flag like the state of the rooms: false is shown as 否, not as an empty value.
   */
  whetherToPay: boolean
  waterMeter: string
  electricityMeter: string
  waterBill: string
  electricityBill: string
  rentBill: string
  propertyBill: string
  reasonExit: string
}
type HandOverRow = ParkRow & { type: string }

/** The labels of the values that the forms submit. Other values are texts already. */
const flagLabels = new Map<unknown, string>([
  [true, '是'],
  [false, '否'],
])
/**
 * false gives 否, while a text such as '轻微破损' isn't in the map and is returned unchanged.
 */
const flag = (value: unknown) => flagLabels.get(value) ?? value
/**
 * The lines that both kinds show, each at its own position among the terms.
 */
const tenant = (form: Unchecked<HandOver>): Line[] => [
  ['租户名称', form.customerName],
  ['租赁位置', form.rentalLocation],
  ['租户联系方式', form.telephone],
  ['租户身份证号', form.idCard],
]

/**
 * Takes `terms` out of the options, so it is used here and not passed on to the shared definition.
 * Card and detail come after the spread and therefore win over options of the same name.
 */
const handOver = (
  businessType: ParkBusiness,
  {
    terms,
    ...options
  }: ParkRecord<HandOver> & {
    noun: string
    /** Returns the lines above the state of the rooms. */
    terms: (form: Unchecked<HandOver>, row: Unchecked<HandOverRow>) => Line[]
  },
) =>
  defineParkApproval<HandOver, HandOverRow>(businessType, {
    ...options,
    card: row => [
      ['类型', row.type],
      ['创建时间', row.createTime],
      ['审批状态', stateOf(row)],
    ],
    // The terms come first, then the eight conditions in the same block. The reason for leaving is
    // filled when moving out; for moving in its section disappears, since an empty text gives no
    // section.
    detail: ({ row, form }) => [
      rows(
        ...terms(form, row),
        ['主体是否完好', flag(form.bodyHouse)],
        ['门是否完好', flag(form.door)],
        ['门锁是否完好', flag(form.doorLock)],
        ['窗是否完好', flag(form.window)],
        ['蹲便器是否完好', flag(form.bathroom)],
        ['水龙头是否完好', flag(form.faucet)],
        ['灯具是否完好', flag(form.lamps)],
        ['地面是否完好', flag(form.ground)],
      ),
      textSectionIfAny('退出原因', form.reasonExit),
      textSectionIfAny('备注', form.rmarks),
      attachedFiles(form),
    ],
  })

/**
 * The business type selects the records on the shared endpoints, so it has to belong to the same
 * kind as the getter.
 */
export const checkOut = handOver('houseconfirm', {
  get: getCheckOut,
  noun: '退房验收申请',
  // Takes the department from the row of the list, as the form has no such field. Unpaid amounts
  // get a ￥: '120' becomes '￥120', and an empty one stays empty.
  terms: (form, { deptName }) => [
    ['类型', form.typeName],
    ['申请人部门', deptName],
    ['退房时间', form.inspectionTime],
    ['合同编号', form.contractNum],
    ['面积', form.area],
    ...tenant(form),
    ['开始时间', form.leaseStartTime],
    ['结束时间', form.leaseEndTime],
    ['费用是否缴清', flag(form.whetherToPay)],
    ['验房时水表底数', form.waterMeter],
    ['验房时电表底数', form.electricityMeter],
    ['欠缴水费', money(form.waterBill)],
    ['欠缴电费', money(form.electricityBill)],
    ['欠缴租金', money(form.rentBill)],
    ['欠缴物业', money(form.propertyBill)],
  ],
})

/**
 * Same structure as for moving out, but with the rent, the deposit and the way of paying in place
 * of meter readings and debts.
 */
export const moveIn = handOver('shopconfirm', {
  get: getMoveIn,
  noun: '入住验房申请',
  terms: (form, { deptName }) => [
    ['类型', form.type],
    ['收费方式', form.payWayName],
    ['申请部门', deptName],
    ...tenant(form),
    ['月租金', money(form.monthRentAmount)],
    ['月物业', money(form.monthPropertyManageAmount)],
    ['履约保证金', money(form.depositAmount)],
    ['免租期', form.freeRentPeriod],
    ['开始时间', form.leaseStartTime],
    ['结束时间', form.leaseEndTime],
    ['验房时间', form.inspectionTime],
  ],
})
