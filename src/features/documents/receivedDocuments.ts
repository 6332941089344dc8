/*
 * Defines the lists of received documents and the record that opens from their rows. A row hands
 * over its ids as the query, from which the record requests its form. Whenever a document has been
 * distributed, the lists refresh, since the number of readers may have changed.
 */
import { isCode } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { defineRecord } from '@/engines/record/record'
import { remarks, section } from '@/engines/record/sections'
import { open } from '@/screens/stack'
import { distributed, receiveList, rFileDetail, rvRecordList, type ReceivedDetail } from './api'
import {
  instructions,
  opinion,
  receivedCover,
  receivedLines,
  receivedList,
  type ReceivedRow,
} from './received'

/** Received documents that the user can read and forward. */
const seen = (load: typeof receiveList, noun: string, countsReaders: boolean) =>
  defineList<ReceivedRow>({
    ...receivedList('s.create_time'),
    load,
    heading: count => `当前累计${noun}(条):${count}`,
    setup: ({ refresh }) => distributed.on(refresh),
    card: row => ({
      title: row.title,
      lines: [...receivedLines(row, row.deptName), countsReaders && ['已分发数', row.allotNum]],
    }),
    open: ({ id, deptId, createDept }) =>
      open('/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvDetails', {
        swid: id,
        deptId,
        createDeptId: createDept,
      }),
  })
/**
 * `pages.ts` selects this list and the next by the names of their exports, given as texts, so a
 * new name is needed in both places.
 */
export const toRead = seen(receiveList, '可查看文件', true)
export const records = seen(rvRecordList, '文件', false)

export const receivedDocument = defineRecord<ReceivedDetail>({
  // Without a `swid` nothing is requested.
  form: ({ query: { swid, deptId, createDeptId }, load }) =>
    swid && load(rFileDetail, { swid, deptId, createDeptId })?.data,
  detail: ({ form }) => [
    section('', receivedCover(form)),
    instructions(form.instructionContents),
    remarks('负责人意见', form.manageContents, each =>
      opinion(each, isCode(each.status, 1) ? each.content || '""' : '未办理'),
    ),
  ],
})
