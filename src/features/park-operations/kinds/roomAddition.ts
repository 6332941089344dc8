/*
 * Defines the approval of newly registered room assets: the record shows the attachments first,
 * then one table entry per room, in which the four location fields come before the columns that
 * `assetColumns` shares with the other room approval.
 */
import { section, table } from '@/engines/record/sections'
import { getRoomAddition } from '../api'
import { attachedFiles } from '../approvals'
import { assetColumns, defineRoomApproval, type Room, type RoomForm } from '../rooms'

export interface RoomAddition extends RoomForm {
  roomAddDetailList: (Room & {
    companyName: string
    villageName: string
    buildName: string
    unitName: string
  })[]
}

export default defineRoomApproval<RoomAddition>('roomAdd', {
  name: '资产新增',
  get: getRoomAddition<RoomAddition>,
  detail: form => [
    attachedFiles(form),
    section(
      '资产明细',
      table(form.roomAddDetailList, room => [
        ['公司', room.companyName],
        ['所属区域', room.villageName],
        ['楼宇', room.buildName],
        ['单元', room.unitName],
        ...assetColumns(room),
      ]),
    ),
  ],
})
