/*
 * Defines the approval of changes to public housing contracts. The loaded form supplies the
 * contract as it stands, the requested change with its codes turned into labels, and the rooms
 * concerned. Lists, history and decisions come from the shared park approval, which receives the
 * business type given here.
 */
import { rows, section, table } from '@/engines/record/sections'
import { getContractChange } from '../api'
import {
  textSectionIfAny,
  attachedFiles,
  defineParkApproval,
  stateOf,
  type ParkForm,
} from '../approvals'

/**
 * What the back-end returns for one change. The contract is nested and may be absent, in which
 * case its block of lines is left out.
 */
export interface ContractChange extends ParkForm {
  contract: {
    contractNum: string
    villageName: string
    customerName: string
    startTime: string
    month: string
    endTime: string
    signTime: string
    freeRentPeriod: string
    area: string
    collectWaterWayName: string
    collectPowerWayName: string
    contractTypeName: string
    contractStateName: string
    /**
     * Null or absent is shown as 暂无. An empty text would stay empty, as ?? doesn't replace it.
     */
    bussinessScope: string | null
  }
  rmarks: string
  updateMonth: string
  updateMonthType: string
  updateType: string
  rentalAmount: string
  estateAmount: string
  /**
   * One entry per rented room; each becomes a group of six values in the table.
   */
  roomList: {
    id: number
    villageName: string
    buildName: string
    unitName: string
    roomName: string
    watermeterNum: string
    electricmeterNum: string
  }[]
}
/**
 * The keys are texts, and a Map doesn't convert: '1' finds 租金, the number 1 finds nothing. The key
 * type is unknown so that unchecked values can be looked up.
 */
const fees = new Map<unknown, string>([
  ['1', '租金'],
  ['2', '物业费'],
  ['3', '租金和物业'],
])
/**
 * Codes are texts here too. One without an entry gives undefined instead of a label.
 */
const months = new Map<unknown, string>([
  ['1', '变更指定月份'],
  ['2', '变更指定月份之后'],
  ['3', '变更所有月份'],
])

export default defineParkApproval<ContractChange>('publicHousing', {
  get: getContractChange<ContractChange>,
  noun: '公租房合同变更申请',
  // No title is given, so the shared one applies: department and applicant.
  card: row => [
    ['创建时间', row.createTime],
    ['审批状态', stateOf(row)],
  ],
  detail: ({ form, form: { contract } }) => [
    contract &&
      rows(
        ['合同编号', contract.contractNum],
        ['小区名称', contract.villageName],
        ['客户', contract.customerName],
        ['开始时间', contract.startTime],
        ['租期', contract.month],
        ['结束时间', contract.endTime],
        ['合同签订时间', contract.signTime],
        ['免租期', contract.freeRentPeriod],
        ['租赁面积', contract.area],
        ['水费收费方式', contract.collectWaterWayName],
        ['电费收费方式', contract.collectPowerWayName],
        ['合同类型', contract.contractTypeName],
        ['合同状态', contract.contractStateName],
        ['经营范围', contract.bussinessScope ?? '暂无'],
      ),
    rows(
      ['合同变更原因', form.rmarks],
      ['变更月份', form.updateMonth],
      ['费用类型', fees.get(form.updateMonthType)],
      ['变更类型', months.get(form.updateType)],
      ['租金金额', form.rentalAmount],
      ['物业金额', form.estateAmount],
    ),
    section(
      '租赁房产信息',
      table(form.roomList, room => [
        ['所属区域', room.villageName],
        ['楼宇', room.buildName],
        ['单元', room.unitName],
        ['房间号', room.roomName],
        ['水表号', room.watermeterNum],
        ['电表号', room.electricmeterNum],
      ]),
    ),
    textSectionIfAny('备注', form.rmarks),
    attachedFiles(form),
  ],
})
