import { remembered } from '@/backend/remembered'
import { pick } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { choicesFrom, named } from '@/widgets/choices'
import { addRandom, getCompanies, getOwners, getProjectsOf } from './api'
import { useStepTaken } from './changes'
import { sentProblems, useProblems, type FoundProblem } from './checkForms'

type Id = string | number

/** The inspector's form for a random check: the site and the problems found. */
export default defineForm({
  blank: () => ({
    companyId: undefined as Id | undefined,
    companyName: '',
    ownerId: undefined as Id | undefined,
    ownerName: '',
    projectNumber: undefined as string | undefined,
    projectName: '',
    problems: [] as FoundProblem[],
  }),
  expires: ['problems.photos'],
  form(record) {
    const companies = choicesFrom(
      remembered('companies', getCompanies),
      named('deptId', 'deptName'),
    )
    const owners = choicesFrom(remembered('owners', getOwners), named('userId', 'nickName'))
    const projects = choicesFrom(
      remembered('projects', getProjectsOf),
      named('projectNumber', 'projectName'),
    )
    void companies.load()
    if (record.companyId) void owners.load(record.companyId)
    if (record.ownerId) void projects.load(record.ownerId)
    const problemsField = useProblems<typeof record>()
    return {
      submit: '确认提交',
      question: '是否提交？',
      fields: () => [
        pick('companyId', '公司名称', companies, {
          changed(id, company) {
            record.companyName = company?.text ?? ''
            record.ownerId = undefined
            record.ownerName = ''
            record.projectNumber = undefined
            record.projectName = ''
            projects.clear()
            if (id) void owners.load(id)
            else owners.clear()
          },
        }),
        pick('ownerId', '项目业主', owners, {
          empty: record.companyId ? undefined : '请先选择公司名称',
          changed(id, owner) {
            record.ownerName = owner?.text ?? ''
            record.projectNumber = undefined
            record.projectName = ''
            if (id) void projects.load(id)
            else projects.clear()
          },
        }),
        pick('projectNumber', '项目名称', projects, {
          empty: record.ownerId ? undefined : '请先选择业主名称',
          changed: (_, project) => (record.projectName = project?.text ?? ''),
        }),
        problemsField,
      ],
      checks: () => [
        ['projectNumber', '请选择项目'],
        // Both are needed to select a project, so they are marked as required too.
        ['companyId', '请先选择公司名称'],
        ['ownerId', '请先选择业主名称'],
      ],
      send() {
        const { problems, ...site } = record
        return addRandom({ ...site, problemLists: sentProblems(problems) })
      },
      done: useStepTaken(),
    }
  },
})
