import { labelAt } from '@/backend/response'
import { defineMonthList } from '@/engines/list/monthList'
import { open } from '@/screens/stack'
import { recordList, type MailboxMail } from './api'

/** The user's mails to the secretary. */
export default defineMonthList<MailboxMail>({
  load: date => recordList({ date }),
  total: { of: mails => mails.length, caption: '当前累计意见反馈条数(条)' },
  card: ({ title, status, createTime, nickName }) => ({
    title,
    lines: [
      ['回复状态', labelAt(status, '等待回复', '已回复')],
      ['提交时间', createTime],
      ['填报人', nickName],
    ],
  }),
  open: record =>
    open('/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailDsp', { record }),
})
