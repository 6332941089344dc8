/*
 * Defines the approval of changed room assets; here a room's place is one ready-made `location`
 * text instead of separate fields, and the attachments follow the table.
 */
import { section, table } from '@/engines/record/sections'
import { getRoomUpdate } from '../api'
import { attachedFiles } from '../approvals'
import { assetColumns, defineRoomApproval, type Room, type RoomForm } from '../rooms'

export interface RoomUpdate extends RoomForm {
  roomUpdateDetailList: (Room & { location: string })[]
}

export default defineRoomApproval<RoomUpdate>('roomUpdate', {
  name: '资产变更',
  get: getRoomUpdate<RoomUpdate>,
  detail: form => [
    section(
      '资产明细',
      table(form.roomUpdateDetailList, room => [
        ['资产位置', room.location],
        ...assetColumns(room),
      ]),
    ),
    attachedFiles(form),
  ],
})
