/*
 * Turns the rows from `findNotices` into cards, and opens a notice by passing its link to
 * `openIfBuilt`.
 */
import { textOf } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { formatDate, withoutLeadingZeros } from '@/platform/dates'
import { openIfBuilt } from '@/screens/stack'
import { findNotices, type ProjectNotice } from '../api'

/** News about the projects. */
export default defineList<ProjectNotice>({
  load: findNotices,
  pageSize: 0,
  search: text('noticeTitle', '搜索关键字'),
  searchAsYouType: true,
  card(row) {
    // With an empty day, the meta entry is just that empty string instead of a pair with the
    // clock.
    const day = withoutLeadingZeros(formatDate(row.insert_time))
    return {
      covers: [textOf(row.notice_pic_url)].filter(Boolean),
      title: row.notice_title,
      aside: row.num,
      summary: row.notice_content,
      meta: [day && [day, 'clock']],
    }
  },
  open: ({ jump_url }) => openIfBuilt(textOf(jump_url)),
})
