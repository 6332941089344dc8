/*
 * Builds the reply form with which an approver passes or refuses a visa, and sends the result as
 * part of that visa. The detail page calls `decision` with its query, the loaded visa and the
 * history to place below the fields. The query supplies the task and the amount to start from.
 */
import { authorizationHeader } from '@/backend/upload'
import { textArea, number, photos, select, type StoredFile } from '@/engines/form/fields'
import { defineForm, type Field } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { numberedFrom1 } from '@/widgets/choices'
import { updateVisa } from '../api'
import { closeWithToast } from '../closeWithToast'

type Query = Record<string, string>

/** The form that approves or rejects a visa. The query identifies the approver's task. */
export const decision = (
  { id, taskKey, approveType, changeMoney = '' }: Query,
  visa?: object,
  below?: Field<never>,
) =>
  defineForm({
    initialValues: () => ({
      approveStatus: undefined as number | undefined,
      approveDesc: '',
      approveAmount: changeMoney,
      photos: [] as StoredFile[],
    }),
    setup: record => ({
      heading: '审批回复',
      fields: () => [
        select('approveStatus', '审批结果', numberedFrom1('审批通过', '审批拒绝')),
        textArea('approveDesc', '审批回复', { placeholder: '请填写相关内容' }),
        number('approveAmount', '审批金额(万元)', { placeholder: '请填写审批金额' }),
        photos('photos', '上传照片', {
          to: '/gcgl/api/file/upload',
          header: authorizationHeader,
          max: 9,
          compress: true,
          question: '您确定要删除么?',
          tooLarge: '照片没有读出来，请重新选择',
          toEntry: stored => stored,
          urlOf: ({ url }) => url,
          errorText: (_name, reason) => `图片上传失败!${reason}`,
        }),
        below,
      ],
      checks: () => [
        ['approveStatus', '请选择审批结果!'],
        ['approveDesc', '请输入审批回复!'],
        ['approveAmount', '请输入审批金额!'],
      ],
      showError: text => toast(text, 2000),
      async send() {
        // Without a visa there is nothing to attach the reply to, so this answers in the form of a
        // refusal, whose `msg` is shown by `onRefused`, and no request goes out.
        if (!visa) return { code: 0, msg: '请从待办的签证中审批' }
        const { photos: taken, ...fields } = record
        // Photos travel as one JSON string, or as an empty one when there are none.
        const approveImg = taken.length ? JSON.stringify(taken) : ''
        const formFlow = { ...fields, approveImg, taskKey, approveType, businessId: id }
        // `formFlow` comes last, so it replaces one that the visa already carries.
        return updateVisa({ ...visa, formFlow })
      },
      onRefused: ({ msg }) => toast(msg || '提交失败!'),
      onSuccess: closeWithToast('提交成功!'),
    }),
  })
/** The page without a visa, whose submission only shows an error. */
export default decision({})
