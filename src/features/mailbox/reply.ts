import { listOf } from '@/backend/response'
import { textArea, custom, dateTime, heading, locked } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { formatDateTime, now } from '@/platform/dates'
import { useRecord, useScreen } from '@/screens/hooks'
import { reply, type MailboxMail } from './api'
import Letter from './Letter.vue'

const defaultReply = { time: '', ack: '请于上述时间到我办公室面谈。' }
export default defineForm({
  initialValues: () => defaultReply,
  setup(record, { fillStored }) {
    const { openAfterToast } = useScreen()
    const mail = useRecord<MailboxMail>()
    const [storedReply] = listOf<{ time?: string; ack?: string }>(mail?.replyList)
    fillStored(
      storedReply ? { time: storedReply.time ?? '', ack: storedReply.ack ?? '' } : defaultReply,
    )
    const min = now()
    return {
      fields: () => [
        custom(Letter, { mail }),
        heading('意见回复'),
        locked(Boolean(storedReply), [
          dateTime('time', '会面时间：', { min: storedReply ? undefined : min }),
          textArea('ack', '文字描述：', { max: 1000, placeholder: '请输入回复内容' }),
        ]),
      ],
      checks: () =>
        storedReply
          ? []
          : [
              ['ack', '请输入回复内容'],
              ['time', '请选择会面时间'],
            ],
      submitText: '确认提交',
      maySubmit: !storedReply,
      staysOpen: true,
      send: () =>
        reply({ mailUuid: mail?.uuid ?? '', ack: record.ack, time: formatDateTime(record.time) }),
      onSuccess: () => openAfterToast('提交成功', '/pages/home/homeAgency/page/mailbox/mailbox'),
    }
  },
})
