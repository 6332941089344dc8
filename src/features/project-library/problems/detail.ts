import { useUser } from '@/backend/user'
import { isCode, textOf, withTyped, type Arrived } from '@/backend/wire'
import { defineRecord } from '@/engines/record/record'
import { pictures, rows } from '@/engines/record/sections'
import { area, text } from '@/engines/form/fields'
import { defineForm, type Fields } from '@/engines/form/form'
import { getProblem, updateProblem, type ProblemPlan } from '../api'
import { thenBack } from '../leaving'
import { limitOf, picturesOf } from './states'

type Problem = Arrived<ProblemPlan>
const mayAudit = (problem: Problem) =>
  isCode(problem.status, 0) && useUser().permissions.includes('gcgl:pmProblemPlan:audit')

/** The form that approves or rejects a problem. It also sends the auditor's edits. */
const audit = <R extends object>(problem: Problem, texts: R, fields: Fields<R> = []) =>
  defineForm<R>({
    blank: () => texts,
    form(record, { take }) {
      take(texts)
      return {
        fields: () => fields,
        submit: '审核通过',
        refuse: '审核不通过',
        maySubmit: mayAudit(problem),
        send: agreed => updateProblem({ ...withTyped(problem, record), status: agreed ? 1 : 2 }),
        done: thenBack('保存成功!'),
      }
    },
  })

export const read = defineRecord<ProblemPlan>({
  form: ({ query: { id = '' }, ask }) => ask(getProblem, id)?.data,
  detail: ({ form }) => [
    rows(
      ['项目名称', form.projectName],
      ['存在问题', form.existProblem],
      ['解决措施', form.solution],
      ['涉及部门', form.department],
      ['建议时限', limitOf(form)],
      ['相关照片', picturesOf(form).length ? pictures(...picturesOf(form)) : '未上传照片'],
    ),
  ],
  answer: ({ form }) => mayAudit(form) && audit(form, {}),
})

export const edited = defineRecord<ProblemPlan>({
  form: ({ query: { id = '' }, ask }) => ask(getProblem, id)?.data,
  detail: ({ form }) => [
    rows(
      ['项目名称', form.projectName],
      ['相关照片', picturesOf(form).length ? pictures(...picturesOf(form)) : '未上传照片'],
    ),
  ],
  answer: ({ form }) =>
    audit(
      form,
      {
        existProblem: textOf(form.existProblem),
        solution: textOf(form.solution),
        department: textOf(form.department),
        timeLimit: textOf(form.timeLimit),
      },
      [
        area('existProblem', '存在问题'),
        area('solution', '解决措施'),
        text('department', '涉及部门'),
        text('timeLimit', '建议时限'),
      ],
    ),
})
