/*
 * Holds what the approvals of room assets have in common. `defineRoomApproval` takes a kind's
 * name, getter and own sections, adds the status label, the card and the section on the applicant,
 * and passes the result to `defineParkApproval`. `assetColumns` gives the lines that a kind
 * spreads into its table after the location.
 */
import type { ApiResponse } from '@/backend/request'
import { textOf, labelAt, type Unchecked } from '@/backend/response'
import { rows, section, type Line, type Part } from '@/engines/record/sections'
import type { ParkBusiness } from './api'
import { defineParkApproval, type ParkForm, type ParkRow } from './approvals'

interface RoomRow extends ParkRow {
  businessName: string
  approvalStatusName: string
}
export interface RoomForm extends ParkForm {
  remark: string
}
/** A room as an asset. */
export interface Room {
  id: number
  name: string
  assetNum: string
  cardNum: string
  assetTypeName: string
  floorage: string
  buildArea: string
  acreage: string
  usesName: string
  isSaleName: string
}

interface RoomRecord<Form extends RoomForm> {
  name: string
  get: (id: unknown) => Promise<ApiResponse<Form>>
  detail: (form: Unchecked<Form>) => Part[]
}
/** Defines the approval of changes to a park's rooms. Only records opened from the pending list can be decided. */
export const defineRoomApproval = <Form extends RoomForm>(
  businessType: ParkBusiness,
  { name, get, detail }: RoomRecord<Form>,
) =>
  defineParkApproval<Form, RoomRow>(businessType, {
    get,
    noun: '申请',
    // A status without a label here keeps the name that came with the row, as with the sandbox's
    // code 3 for approved records.
    derive: ({ status, approvalStatusName }) => ({
      approvalStatusName: labelAt(status, '未审核', '待审核', '审核拒绝') ?? approvalStatusName,
    }),
    title: row => `${textOf(row.companyName)} ${textOf(row.userName)}的申请`,
    card: row => [
      ['表单名称', name],
      ['审批状态', row.approvalStatusName],
    ],
    selectableTab: true,
    tabParam: 'isView',
    // Query values are text, hence '1'; a record opened without `isView` can't be decided.
    canDecide: ({ query }) => query.isView === '1',
    placeholder: '请输入审批意见',
    // The remark comes from the loaded form, the other values of the common section from the list
    // row.
    detail: ({ row, form }) => [
      section(
        textOf(row.businessName),
        rows(
          ['公司名称', row.companyName],
          ['用户', row.userName],
          ['申请时间', row.createTime],
          ['备注', form.remark],
        ),
      ),
      ...detail(form),
    ],
  })

export const assetColumns = (room: Unchecked<Room>): Line[] => [
  ['房间号', room.name],
  ['资产编号', room.assetNum],
  ['产证编号', room.cardNum],
  ['资产类型', room.assetTypeName],
  ['产权证面积', room.floorage],
  ['测绘报告建筑面积', room.buildArea],
  ['可租面积', room.acreage],
  ['资产用途', room.usesName],
  ['资产是否可售', room.isSaleName],
]
