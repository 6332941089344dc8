import { listOf } from '@/backend/wire'
import { area, custom, dayAndTime, heading, locked } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { minuteOf, now } from '@/platform/dates'
import { useRecord, useScreen } from '@/screens/hooks'
import Letter from './Letter.vue'
import { reply, type MailboxMail } from './api'

const defaultReply = { time: '', ack: '请于上述时间到我办公室面谈。' }
export default defineForm({
  blank: () => defaultReply,
  form(record, { take }) {
    const { openSaying } = useScreen()
    const mail = useRecord<MailboxMail>()
    const [answer] = listOf<{ time?: string; ack?: string }>(mail?.replyList)
    take(answer ? { time: answer.time ?? '', ack: answer.ack ?? '' } : defaultReply)
    const min = now()
    return {
      fields: () => [
        custom(Letter, { mail }),
        heading('意见回复'),
        locked(Boolean(answer), [
          dayAndTime('time', '会面时间：', { min: answer ? undefined : min }),
          area('ack', '文字描述：', { max: 1000, placeholder: '请输入回复内容' }),
        ]),
      ],
      checks: () =>
        answer
          ? []
          : [
              ['ack', '请输入回复内容'],
              ['time', '请选择会面时间'],
            ],
      submit: '确认提交',
      maySubmit: !answer,
      stays: true,
      send: () =>
        reply({ mailUuid: mail?.uuid ?? '', ack: record.ack, time: minuteOf(record.time) }),
      done: () => openSaying('提交成功', '/pages/home/homeAgency/page/mailbox/mailbox'),
    }
  },
})
