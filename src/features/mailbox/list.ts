import { expectRows } from '@/backend/loading'
import { textOf, labelAt } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { doneList, todoList, type MailboxMail } from './api'

const pageSize = 10

export default defineList<MailboxMail>({
  async load({ nickName, pageNum }, tab) {
    const response = await (tab === 1 ? todoList : doneList)({
      startDate: '请选择开始时间',
      endDate: '请选择结束时间',
      nickName: textOf(nickName),
      pageSize,
      pageNum: Number(pageNum),
    })
    const { rows } = expectRows(response)
    // The back-end returns no total. After a full page, add 0.5 to make the list load more. The heading rounds it off.
    const loadedCount = (Number(pageNum) - 1) * pageSize + rows.length
    return { rows, total: rows.length < pageSize ? loadedCount : loadedCount + 0.5 }
  },
  pageSize,
  tabs: [{ text: '待回复' }, { text: '已回复' }],
  firstTab: ({ type }) => Number(type === '2'),
  filter: [text('nickName', '请输入用户名')],
  heading: (count, tab) =>
    `当前累计${tab}申请(${typeof count === 'number' ? Math.floor(count) : count}条)`,
  card: mail => ({
    title: mail.title,
    lines: [
      ['填报人', `[${textOf(mail.deptName)}]${textOf(mail.nickName)}`],
      ['创建时间', mail.createTime],
      ['处理状态', labelAt(mail.status, '等待回复', '已回复')],
      ['问题建议', mail.content],
    ],
  }),
  open: record => open('/pages/home/homeAgency/page/mailbox/reply', { record }),
})
