/*
 * Shows a filed visa with its approval steps and, to users who hold the permission of the current
 * step, a form to decide on it. The visa comes from getFiledVisa, while detail and replyForm both
 * read the steps from getVisaAudit with the same visaId. replyForm hands the current node to
 * decision, which derives fields, button texts and submission from it. Its send then either ends
 * the visa or passes it on.
 */
import { isCode, listOf, textOf, labelAt, type Unchecked } from '@/backend/response'
import { useUser } from '@/backend/user'
import { textArea, files, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { defineRecord } from '@/engines/record/record'
import { pictures, rows, section } from '@/engines/record/sections'
import { previewFile } from '@/widgets/preview'
import {
  endVisa,
  getFiledVisa,
  getVisaAudit,
  passVisa,
  type FiledVisa,
  type VisaAudit,
} from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import { changePercentage, situations } from './share'

type Node = Unchecked<VisaAudit['currentNode']>

/** The approval form of a visa, with the fields and buttons that the current step allows. */
const decision = (pmVisaApproveId: string, node: Node) => {
  // These are the button texts of the step, and an empty text means that the step lacks that
  // action. If both are empty, maySubmit is false.
  const [pass, end] = [textOf(node.operationSuccess), textOf(node.operationFail)]
  const hasOpinion = Boolean(node.canInputAuditOpinion)
  return defineForm({
    initialValues: () => ({ auditOpinion: '', uploadFileResult: [] as StoredFile[] }),
    setup(record) {
      // Set by send and read later through the function given to closeOnSuccess. Passing the
      // string itself would fix the message at '' during setup.
      let done = ''
      return {
        fields: () => [
          isCode(node.canUploadFile, 1) &&
            files('uploadFileResult', '相关文件：', {
              to: '/gcgl/file/upload',
              max: 9,
              toEntry: stored => stored,
              open: ({ url }) => previewFile(url),
              errorText: (_, reason) => `上传失败!${reason}`,
            }),
          hasOpinion && textArea('auditOpinion', '审核意见：', { required: true }),
        ],
        submitText: pass || end,
        refuseText: pass && end,
        maySubmit: Boolean(pass || end),
        async send(agreed) {
          const status = node.nodeCode
          // When the step can only end the visa, the end text moves to the submit button, so
          // agreed is true although the visa must end. With pass '' and agreed true, !agreed is
          // false but !pass is true, so ends is true.
          const ends = !agreed || !pass
          done = ends ? '流程结束成功!' : '提交成功!'
          if (ends) return endVisa({ pmVisaApproveId, status })
          // Ending has already returned above, so an opinion is demanded just for passing, and
          // then only if the step shows the field.
          if (hasOpinion && !record.auditOpinion) return { code: 0, msg: '请填写审核意见' }
          const auditOpinion = record.auditOpinion || null
          // auditOpinion has to follow the spread, or the '' in the record would replace the null.
          return passVisa({ ...record, pmVisaApproveId, auditOpinion, status })
        },
        ...closeOnSuccess(() => done, '提交失败!'),
      }
    },
  })
}

export default defineRecord<FiledVisa>({
  form: ({ query: { visaId = '' }, load }) => load(getFiledVisa, visaId)?.data,
  detail({ form, query: { visaId = '' }, load }) {
    const audit = load(getVisaAudit, visaId)?.data
    // The first entry of the list is shown as the previous step. An empty list leaves last
    // undefined, which drops both of its rows.
    const [last] = listOf(audit?.flowableList)
    // An empty share and a share of 0 both become 0 under Number, so the row below shows 动态计算 for
    // either.
    const share = changePercentage(form.totalChangeMoney, form.contractMoney)
    return [
      section(
        '签证信息',
        rows(
          ['项目名称', form.project?.projectName],
          ['项目编号', form.project?.projectNumber],
          ['建设单位', form.developmentUnit],
          ['施工单位', form.constructionUnit],
          ['工程变更编号', form.changeNo],
          ['签证编号', form.visaCode],
          ['变更部位', form.changeSite],
          ['变更原因', form.changeReason],
          ['变更内容', form.changeContent],
          ['变更性质', form.changeProperty],
          ['合同金额(万元)', form.contractMoney],
          ['本次变更金额(万元)', form.changeMoney, 'main'],
          ['累计变更金额(含本次变更,万元)', form.totalChangeMoney],
          ['累计变更金额占合同金额比例（%）', Number(share) ? `${share}%` : '动态计算'],
          ['实施情况', labelAt(form.actualizeSituation, ...situations) ?? '动态计算'],
          ['业主代表', form.ownerRepresentative],
          ['业主代表电话', form.ownerPhone],
          ['相关照片', pictures(...listOf(form.fileInfoList).map(({ url }) => url))],
        ),
      ),
      section(
        '审核部分',
        rows(
          last && ['上一环节', last.stepName],
          textOf(last?.auditOpinion) && ['上一环节审核意见', last!.auditOpinion],
          audit?.nextNode && ['下一环节', audit.nextNode.nodeName],
          audit?.currentNode && ['当前环节', audit.currentNode.nodeName],
        ),
      ),
    ]
  },
  replyForm({ query: { visaId = '' }, load }) {
    const node = load(getVisaAudit, visaId)?.data?.currentNode
    // The first falsy part ends the chain, so without a current node or the permission no form is
    // created.
    return node && useUser().permissions.includes(textOf(node.permission)) && decision(visaId, node)
  },
})
