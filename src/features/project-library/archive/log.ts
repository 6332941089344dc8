import { listOf, textOf } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import {
  file,
  links,
  textSection,
  pictures,
  rows,
  section,
  table,
  note,
} from '@/engines/record/sections'
import { formatDate } from '@/platform/dates'
import { archivedFileLink, parseFiles, parseUploads } from '../files/api'
import { projectOf, projectTitle } from '../shownProject'
import { getLog, type DailyLog } from './api'

/** The log of a site for one day. */
export default defineRecord<DailyLog>({
  title: query => projectTitle('施工日志', query),
  form: ({ query, load }) =>
    listOf(load(getLog, projectOf(query).projectNumber, query.date ?? '')?.rows)[0],
  detail({ form, query, load }) {
    const { projectNumber } = projectOf(query)
    const day = `${query.date ?? ''} ${query.week ?? ''}`
    const logs = load(getLog, projectNumber, query.date ?? '')?.rows
    if (logs && !listOf(logs).length) return [rows(['日期', day]), note('这一天没有施工日志')]
    const { aqjcArr, aqhfArr, gdzlArr } = form.params ?? {}
    const changes = parseFiles(form.bgqs)
    return [
      rows(['日期', day], ['天气', form.weather]),
      section(
        '现场照片',
        rows(
          ['安全教育', pictures(...parseUploads(form.aqjy))],
          ['技术交底', pictures(...parseUploads(form.jsjd))],
          ['会议纪要', pictures(...parseUploads(form.hyjy))],
          ['取样送检', pictures(...parseUploads(form.qysj))],
        ),
      ),
      section(
        '安全情况',
        rows(
          ['检查', pictures(...listOf(aqjcArr).map(({ url }) => url))],
          ['回复', pictures(...listOf(aqhfArr).map(({ url }) => url))],
        ),
      ),
      changes.length > 0 &&
        section('设计变更', links(changes.flatMap(({ name, url }) => file(name, url)))),
      section(
        '归档资料',
        table(gdzlArr, item => [
          ['文件名', item.itemName],
          [
            '上传时间',
            archivedFileLink(formatDate(item.createTime) || '查看', projectNumber, item.tableName),
          ],
        ]),
      ),
      textOf(form.qtqk) && textSection('其它情况', form.qtqk),
    ]
  },
})
