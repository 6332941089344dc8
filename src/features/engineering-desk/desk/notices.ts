import dayjs from 'dayjs'
import { textOf } from '@/backend/wire'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { openIfBuilt } from '@/screens/stack'
import { findNotices, type ProjectNotice } from '../api'

/** What is new about the projects. */
export default defineList<ProjectNotice>({
  load: findNotices,
  pageSize: 0,
  search: text('noticeTitle', '搜索关键字'),
  searchesAsTyped: true,
  card(row) {
    const time = dayjs(textOf(row.insert_time) || NaN)
    return {
      covers: [textOf(row.notice_pic_url)].filter(Boolean),
      title: row.notice_title,
      aside: row.num,
      summary: row.notice_content,
      facts: [time.isValid() && [time.format('YYYY-M-D'), 'clock']],
    }
  },
  open: ({ jump_url }) => openIfBuilt(textOf(jump_url)),
})
