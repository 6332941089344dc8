import { listOf, recordOf } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { defineRecord } from '@/engines/record/record'
import { rows } from '@/engines/record/sections'
import { storage } from '@/platform/storage'
import { currentStack, open } from '@/screens/stack'
import { setProjectTitle, projectOf, projectTitle } from '../shownProject'
import type { Supervision } from './api'

/** The tasks of the project whose dashboard was opened last: that page has stored them. */
export const list = defineList<Supervision>({
  setup: () => setProjectTitle('督办'),
  pageSize: 0,
  loadOnce: true,
  empty: '数据为空',
  load: async () => ({ code: 200, rows: listOf(storage.get('dbList')) }),
  card: row => ({
    title: row.dbTitle,
    lines: [
      ['督办编号', row.dbSerialNum],
      ['办结期限', row.dbAskFinaltime],
      ['督办状态', row.dbStatusName],
    ],
  }),
  open(item) {
    storage.set('dbDetail', item)
    open('/pages/modules/engManage/project/projectDetail/db-list/db-detail/db-detail', {
      projectName: projectOf(currentStack().top.value!.query).projectName,
    })
  },
})

export const item = defineRecord<Supervision>({
  needsNoRecord: true,
  title: query => projectTitle('督办', query),
  form: () => recordOf(storage.get('dbDetail')),
  detail: ({ form }) => [
    rows(
      ['督办编号', form.dbSerialNum],
      ['督办标题', form.dbTitle],
      ['督办来源', form.dbSource],
      ['事项内容', form.dbLwContent],
      ['工作要求', form.dbContentRequest],
      ['办结期限', form.dbAskFinaltime],
      ['督办状态', form.dbStatusName, 'state'],
    ),
  ],
})
