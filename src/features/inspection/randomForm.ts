/*
 * Collects the site and the problems of a random check and sends them as one request. The site is
 * chosen in three dependent steps: company, then owner, then project. Choosing a value stores its
 * name next to its id, empties what depends on it and loads the next list, while `setup` loads the
 * lists for what the record already holds.
 */
import { withOfflineCache } from '@/backend/offlineCache'
import { select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { addRandom, getCompanies, getOwners, getProjectsOf } from './api'
import { useStepDone } from './changes'
import { toProblems, useProblems, type FoundProblem } from './checkForms'

type Id = string | number

/** The inspector's form for a random check: the site and the problems found. */
export default defineForm({
  initialValues: () => ({
    companyId: undefined as Id | undefined,
    companyName: '',
    ownerId: undefined as Id | undefined,
    ownerName: '',
    projectNumber: undefined as string | undefined,
    projectName: '',
    problems: [] as FoundProblem[],
  }),
  expires: ['problems.photos'],
  setup(record) {
    const companies = choicesFrom(
      withOfflineCache('companies', getCompanies),
      toChoices('deptId', 'deptName'),
    )
    const owners = choicesFrom(
      withOfflineCache('owners', getOwners),
      toChoices('userId', 'nickName'),
    )
    const projects = choicesFrom(
      withOfflineCache('projects', getProjectsOf),
      toChoices('projectNumber', 'projectName'),
    )
    void companies.load()
    // The record may already hold ids when `setup` runs. `onChange` hasn't run for those, so their
    // dependent lists have to be requested here, or the selects would have no choices.
    if (record.companyId) void owners.load(record.companyId)
    if (record.ownerId) void projects.load(record.ownerId)
    const problemsField = useProblems<typeof record>()
    return {
      submitText: '确认提交',
      question: '是否提交？',
      fields: () => [
        select('companyId', '公司名称', companies, {
          onChange(id, company) {
            record.companyName = company?.text ?? ''
            // Owner and project belong to the previous company. If they stayed, the form could
            // submit one company with the project of another.
            record.ownerId = undefined
            record.ownerName = ''
            record.projectNumber = undefined
            record.projectName = ''
            // The projects depend on an owner, and none is selected at this point, so the old list
            // goes in either case.
            projects.clear()
            if (id) void owners.load(id)
            else owners.clear()
          },
        }),
        select('ownerId', '项目业主', owners, {
          empty: record.companyId ? undefined : '请先选择公司名称',
          onChange(id, owner) {
            record.ownerName = owner?.text ?? ''
            record.projectNumber = undefined
            record.projectName = ''
            if (id) void projects.load(id)
            else projects.clear()
          },
        }),
        select('projectNumber', '项目名称', projects, {
          empty: record.ownerId ? undefined : '请先选择业主名称',
          onChange: (_, project) => (record.projectName = project?.text ?? ''),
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
        // Takes `problems` out, so that the request has them only in converted form, as
        // `problemLists`.
        const { problems, ...site } = record
        return addRandom({ ...site, problemLists: toProblems(problems) })
      },
      onSuccess: useStepDone(),
    }
  },
})
