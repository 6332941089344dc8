import dayjs from 'dayjs'
import { addDays, now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok, pageOf, refuse } from '~/sandbox/responses'
import type { MailboxMail, MailQuery } from '../api'

export default function mailbox({ app, world }: Sandbox) {
  const { user } = world
  const mails: MailboxMail[] = []
  function addMail(mail: Partial<MailboxMail>) {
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
      createTime: now(),
      status: 0,
      ...mail,
    })
  }
  addMail({
    title: '关于青年员工宿舍的建议',
    content: '科创园新入职的同事比较多，希望能增加一批周转宿舍，并开通到园区的早班车。',
    files: [{ name: '需求统计.pdf', url: '/files/documents/需求统计.pdf' }],
    status: 1,
    replyList: [
      {
        time: `${addDays(2)} 15:30`,
        ack: '建议很好，请带上统计表到三楼会议室面谈。',
      },
    ],
  })
  addMail({ title: '关于夜校课程的想法', content: '能否把工程造价的课程安排在周四晚上？' })

  const subjects = ['食堂供餐时间', '项目部宿舍热水', '新员工培训', '停车位安排', '班车线路']
  const writers = [
    ['林若溪', '工程管理部'],
    ['陈景行', '园区运营部'],
    ['苏以宁', '成本合约部'],
  ] as const
  for (let i = 0; i < 14; i++) {
    const [nickName, deptName] = writers[i % writers.length]!
    const subject = subjects[i % subjects.length]!
    addMail({
      nickName,
      deptName,
      phoneNumber: `138000021${10 + i}`,
      title: `关于${subject}的建议`,
      content: `${subject}近期同事反映较多，希望能当面说明情况。`,
      createTime: dayjs()
        .subtract((14 - i) * 7, 'hour')
        .format('YYYY-MM-DD HH:mm:ss'),
    })
  }
  const pendingMails = () => mails.filter(({ status }) => !status)
  world.waiting.push({
    id: 'mailbox',
    typeName: '书记信箱',
    appUrl: '/pages/home/homeAgency/page/mailbox/mailbox',
    count: () => pendingMails().length,
  })
  for (const path of ['todoList', 'doneList'])
    app.post(`/suggestion/api/mailbox/${path}`, async c => {
      const { nickName = '', ...page }: MailQuery = await c.req.json()
      const selected = path === 'todoList' ? pendingMails() : mails.filter(({ status }) => status)
      return ok(
        pageOf(
          selected.filter(mail => mail.nickName.includes(nickName)),
          page,
        ).rows,
      )
    })
  app.post('/suggestion/api/mailbox/addReply', async c => {
    const { mailUuid, ack, time }: { mailUuid: string; ack: string; time: string } =
      await c.req.json()
    const mail = mails.find(({ uuid }) => uuid === mailUuid)
    if (!mail) return refuse('信件不存在')
    Object.assign(mail, { status: 1, replyList: [{ time, ack }] })
    return ok()
  })

  app.get('/suggestion/api/mailbox/ruleConfig', () => ok({ secretary: 2101 }))
  app.post('/suggestion/api/mailbox/addMail', async c => {
    addMail(await c.req.json())
    return ok()
  })
  app.post('/suggestion/api/mailbox/recordList', async c => {
    const { date } = await c.req.json()
    return ok(
      mails.filter(
        ({ createTime, nickName }) => createTime.startsWith(date) && nickName === user.nickName,
      ),
    )
  })
}
