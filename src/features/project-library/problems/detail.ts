/*
 * Defines two views of one problem, both loaded by the id in the query. The first shows the
 * details as plain rows, while the second puts the texts into editable fields. Both hand the
 * loaded problem to the same audit form, which sends it back merged with the edits and the
 * decision.
 */
import { isCode, textOf, withEdits, type Unchecked } from '@/backend/response'
import { useUser } from '@/backend/user'
import { textArea, text } from '@/engines/form/fields'
import { defineForm, type Fields } from '@/engines/form/form'
import { defineRecord } from '@/engines/record/record'
import { pictures, rows } from '@/engines/record/sections'
import { getProblem, updateProblem, type ProblemPlan } from '../api'
import { closeWithToast } from '../closeWithToast'
import { deadlineOf, picturesOf } from './states'

type Problem = Unchecked<ProblemPlan>
/**
 * Needs the audit permission and status 0, which a decided problem no longer has because the form
 * sets 1 or 2.
 */
const mayAudit = (problem: Problem) =>
  isCode(problem.status, 0) && useUser().permissions.includes('gcgl:pmProblemPlan:audit')

/** The form that approves or rejects a problem. It also sends the auditor's edits. */
const audit = <R extends object>(problem: Problem, texts: R, fields: Fields<R> = []) =>
  defineForm<R>({
    initialValues: () => texts,
    setup(record, { fillStored }) {
      fillStored(texts)
      return {
        fields: () => fields,
        submitText: '审核通过',
        refuseText: '审核不通过',
        maySubmit: mayAudit(problem),
        // The status comes last in the object so that the decision replaces the one loaded with
        // the problem.
        send: agreed => updateProblem({ ...withEdits(problem, record), status: agreed ? 1 : 2 }),
        onSuccess: closeWithToast('保存成功!'),
      }
    },
  })

export const read = defineRecord<ProblemPlan>({
  form: ({ query: { id = '' }, load }) => load(getProblem, id)?.data,
  detail: ({ form }) => [
    rows(
      ['项目名称', form.projectName],
      ['存在问题', form.existProblem],
      ['解决措施', form.solution],
      ['涉及部门', form.department],
      ['建议时限', deadlineOf(form)],
      ['相关照片', picturesOf(form).length ? pictures(...picturesOf(form)) : '未上传照片'],
    ),
  ],
  // Gives false instead of a form if the user may not audit.
  replyForm: ({ form }) => mayAudit(form) && audit(form, {}),
})

export const edited = defineRecord<ProblemPlan>({
  form: ({ query: { id = '' }, load }) => load(getProblem, id)?.data,
  detail: ({ form }) => [
    rows(
      ['项目名称', form.projectName],
      ['相关照片', picturesOf(form).length ? pictures(...picturesOf(form)) : '未上传照片'],
    ),
  ],
  // Makes the form even for a user who may not audit; maySubmit is false then.
  replyForm: ({ form }) =>
    audit(
      form,
      {
        existProblem: textOf(form.existProblem),
        solution: textOf(form.solution),
        department: textOf(form.department),
        timeLimit: textOf(form.timeLimit),
      },
      [
        textArea('existProblem', '存在问题'),
        textArea('solution', '解决措施'),
        text('department', '涉及部门'),
        text('timeLimit', '建议时限'),
      ],
    ),
})
