/*
 * Provides the two forms that the record pages of a safety check show below its details, and the
 * permission test they share. `reply` takes the id of the check and creates a reply, while `audit`
 * takes an existing reply and passes judgement on it. Each closes with a toast after success.
 */
import { textOf, type Unchecked } from '@/backend/response'
import { useUser } from '@/backend/user'
import { textArea } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { addSafetyReply, auditSafetyReply, type SafetyReply } from '../api'
import { closeWithToast } from '../closeWithToast'

const placeholder = '请填写相关内容'
const warn = (text: string) => toast(text, 1000)
/**
 * Also used by the record page, to decide whether a rejected reply may be written again.
 */
export const hasReplyPermission = (action: 'add' | 'audit') =>
  useUser().permissions.includes(`gcgl:safeCheckAnswerInfo:${action}`)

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
    initialValues: () => ({ reply: '' }),
    setup: record => ({
      fields: () => [textArea('reply', '整改回复', { placeholder })],
      checks: () => [['reply', '请填写整改回复!']],
      showError: warn,
      submitText: '提交整改回复',
      maySubmit: hasReplyPermission('add'),
      // `answerStatus` 1 marks the reply as awaiting its audit; the record page searches for this
      // value when the check has status 2.
      send: () =>
        addSafetyReply({ ...unfilled, reply: record.reply, safeCheckId, answerStatus: 1 }),
      onSuccess: closeWithToast('操作成功!'),
    }),
  })
/** The form in which the inspectors accept or reject a reply. */
export const audit = ({ id, auditOpinion }: Unchecked<SafetyReply>) =>
  defineForm({
    // Starts from the opinion already stored with the reply, if there is one.
    initialValues: () => ({ opinion: textOf(auditOpinion) }),
    setup: record => ({
      fields: () => [textArea('opinion', '审核意见', { placeholder })],
      // The first check concerns the record, not a field: without an id the verdict couldn't be
      // tied to a reply.
      checks: () => [
        [!id, '参数错误,answerInfoId不能为空!'],
        ['opinion', '请填写审核意见!'],
      ],
      showError: warn,
      submitText: '审核通过',
      refuseText: '审核失败',
      maySubmit: hasReplyPermission('audit'),
      // 3 and 4 are the values that the record page shows as '通过' and '不通过'.
      send: agreed => auditSafetyReply({ id, status: agreed ? 3 : 4, content: record.opinion }),
      onSuccess: closeWithToast('操作成功!'),
    }),
  })
