import { useUser } from '@/backend/user'
import { area } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addSafetyReply, auditSafetyReply } from '../api'
import { thenBack } from '../leaving'

const placeholder = '请填写相关内容'
export const may = (what: 'add' | 'audit') =>
  useUser().permissions.includes(`gcgl:safeCheckAnswerInfo:${what}`)

/** What the site says to a safety check. */
export const reply = (safeCheckId: unknown) =>
  defineForm({
    blank: () => ({ reply: '' }),
    form: record => ({
      fields: () => [area('reply', '整改回复', { placeholder })],
      checks: () => [['reply', '请填写整改回复!']],
      submit: '提交整改回复',
      maySubmit: may('add'),
      send: () => addSafetyReply({ ...record, safeCheckId, answerStatus: 1 }),
      done: thenBack('操作成功!'),
    }),
  })
/** What the inspectors say to that. */
export const audit = (id: unknown) =>
  defineForm({
    blank: () => ({ opinion: '' }),
    form: record => ({
      fields: () => [area('opinion', '审核意见', { placeholder })],
      checks: () => [['opinion', '请填写审核意见!']],
      submit: '审核通过',
      refuse: '审核失败',
      maySubmit: may('audit'),
      send: agreed => auditSafetyReply({ id, status: agreed ? 3 : 4, content: record.opinion }),
      done: thenBack('操作成功!'),
    }),
  })
