/*
 * Builds two forms that share a placeholder, a one-second warning toast and a permission test. The
 * first sends a new reply to a safety check, the second a verdict on an existing reply. Once a
 * form is sent, `thenBack` takes over with the success message.
 */
import { useUser } from '@/backend/user'
import { textOf, type Arrived } from '@/backend/wire'
import { area } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { addSafetyReply, auditSafetyReply, type SafetyReply } from '../api'
import { thenBack } from '../leaving'

const placeholder = '请填写相关内容'
const warn = (text: string) => toast(text, 1000)
/**
 * Reads the user's permissions at the moment of the call, so it runs while a form is being set up.
 */
export const may = (what: 'add' | 'audit') =>
  useUser().permissions.includes(`gcgl:safeCheckAnswerInfo:${what}`)

/** The fields of a reply that the back-end fills in. */
const unfilled = {
  id: null,
  answer: null,
  company: null,
  commitTime: null,
  position: null,
  auditOpinion: null,
  createBy: null,
  createTime: null,
  updateBy: null,
  updateTime: null,
  fileUrl: null,
  notifier: null,
}
/** The form for the site's reply to a safety check. */
export const reply = (safeCheckId: unknown) =>
  defineForm({
    blank: () => ({ reply: '' }),
    form: record => ({
      fields: () => [area('reply', '整改回复', { placeholder })],
      checks: () => [['reply', '请填写整改回复!']],
      warn,
      submit: '提交整改回复',
      maySubmit: may('add'),
      send: () =>
        addSafetyReply({ ...unfilled, reply: record.reply, safeCheckId, answerStatus: 1 }),
      done: thenBack('操作成功!'),
    }),
  })
/** The form in which the inspectors accept or reject a reply. */
export const audit = ({ id, auditOpinion }: Arrived<SafetyReply>) =>
  defineForm({
    // An opinion given earlier is filled in, so that it can be edited.
    blank: () => ({ opinion: textOf(auditOpinion) }),
    form: record => ({
      fields: () => [area('opinion', '审核意见', { placeholder })],
      checks: () => [
        [!id, '参数错误,answerInfoId不能为空!'],
        ['opinion', '请填写审核意见!'],
      ],
      warn,
      submit: '审核通过',
      refuse: '审核失败',
      maySubmit: may('audit'),
      // The status holds the verdict: `agreed` gives 3, a refusal gives 4. The opinion goes along
      // either way.
      send: agreed => auditSafetyReply({ id, status: agreed ? 3 : 4, content: record.opinion }),
      done: thenBack('操作成功!'),
    }),
  })
