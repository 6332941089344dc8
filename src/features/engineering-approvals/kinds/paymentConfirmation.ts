import { textOf } from '@/backend/wire'
import { useUser } from '@/backend/user'
import { inputs, rows, section } from '@/engines/approval/sections'
import { locked, number } from '@/engines/form/fields'
import { ask as confirm } from '@/platform/notices'
import { BASE_URL } from '@/settings'
import { openSignedIn } from '@/widgets/viewing'
import { inCapitals } from '../amounts'
import { constructionConfirmApproval, getConstructionConfirm } from '../api'
import { constructionPayment, decided, paymentLines, type Payment } from '../payments'
import { constructionSteps, signedFields } from '../signatureSteps'

interface ConfirmedPayment extends Payment {
  id: number
  contractNo: string
  psdSubAmount: number
  asdSubAmount: number
}
const isAt = (key: unknown, step: 'psdAgent' | 'asdAgent') => textOf(key).includes(step)
const notDrawn = '未抽审'

/** The later steps, which the departments and leaders of the group sign. Not every payment is drawn for the last audit. */
export default constructionPayment<ConfirmedPayment>({
  form: ({ row, ask }) => ask(getConstructionConfirm<ConfirmedPayment>, row.constructionId)?.data,
  detail: ({ row, form, query }) => [
    section(
      '概况',
      rows(...paymentLines(row, form, form.applyAmount, ['工程合同编号', form.contractNo])),
    ),
    section(
      '',
      rows([
        '详情',
        [
          {
            text: '查看详情',
            open: () => openSignedIn('/gcgl/AntiFake/constructionConfirmView', { formId: form.id }),
          },
        ],
      ]),
    ),
    inputs(
      locked(query.isView !== '1', [
        isAt(row.taskKey, 'psdAgent') &&
          number('psdSubAmount', '审减金额', { placeholder: '请输入审减金额', required: true }),
        isAt(row.taskKey, 'asdAgent') &&
          number('asdSubAmount', '审减金额', { placeholder: '请输入审减金额', required: true }),
      ]),
      { psdSubAmount: form.psdSubAmount, asdSubAmount: form.asdSubAmount },
    ),
  ],
  sign: { uploadUrl: '/gcgl/api/file/upload' },
  buttons: ({ row, deciding }) =>
    isAt(row.taskKey, 'asdAgent')
      ? [
          {
            text: '跳过',
            open: async () =>
              (await confirm({ content: '你将跳过此次申请，您确定要这样操作吗？' })) &&
              deciding.decide(true, { isSkipped: true }),
          },
        ]
      : [],
  checks: ({ agree, signature, extra }, { row }) =>
    agree && !extra.isSkipped
      ? [
          [!signature, '请先完成签名'],
          [isAt(row.taskKey, 'psdAgent') && !textOf(extra.psdSubAmount), '请填写审减金额'],
          [isAt(row.taskKey, 'asdAgent') && !textOf(extra.asdSubAmount), '请填写审减金额'],
        ]
      : [],
  decide(decision, application) {
    const { agree, comment, signature, extra } = decision
    const { isSkipped, ...amounts } = extra
    const { userId: id, nickName: name } = useUser()
    const body = {
      ...decided(decision, application),
      applyAmountCN: inCapitals(application.form.applyAmount),
    }
    if (!agree) return constructionConfirmApproval(body)
    const byStep = isSkipped
      ? { approvalOpinions: notDrawn, asdAgent: name, asdAgentId: id, asdOpinion: notDrawn }
      : signedFields(constructionSteps, textOf(application.row.taskKey), {
          sign: BASE_URL + signature,
          id,
          name,
          opinion: comment,
        })
    return constructionConfirmApproval({ ...body, ...(!isSkipped && amounts), ...byStep })
  },
})
