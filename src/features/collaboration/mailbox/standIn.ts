import dayjs from 'dayjs'
import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import type { MailboxMail } from './api'

export function mailbox({ app, world }: Sandbox) {
  const { user } = world
  const mails: MailboxMail[] = []
  function file(mail: Partial<MailboxMail>) {
    const id = 60 + mails.length
    mails.unshift({
      id,
      uuid: `SJXX${dayjs().format('YYYYMMDD')}${id}`,
      title: '',
      content: '',
      deptId: user.deptId,
      deptName: user.dept.deptName,
      phoneNumber: user.phonenumber,
      nickName: user.nickName,
      files: [],
      createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
      status: 0,
      ...mail,
    })
  }
  file({
    title: '关于青年员工宿舍的建议',
    content: '科创园新入职的同事比较多，希望能增加一批周转宿舍，并开通到园区的早班车。',
    files: [{ name: '需求统计.pdf', url: '/files/documents/需求统计.pdf' }],
    status: 1,
    replyList: [
      {
        time: dayjs().add(2, 'day').format('YYYY-MM-DD 15:30'),
        ack: '建议很好，请带上统计表到三楼会议室面谈。',
      },
    ],
  })
  file({ title: '关于夜校课程的想法', content: '能否把工程造价的课程安排在周四晚上？' })

  app.get('/suggestion/api/mailbox/ruleConfig', () => ok({ secretary: 2101 }))
  app.post('/suggestion/api/mailbox/addMail', async c => {
    file(await c.req.json())
    return ok()
  })
  app.post('/suggestion/api/mailbox/recordList', async c => {
    const { date } = await c.req.json()
    return ok(mails.filter(({ createTime }) => createTime.startsWith(date)))
  })
}
