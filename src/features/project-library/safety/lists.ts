/*
 * Lists the safety checks of a project as cards that open the same detail page. `byState` splits
 * them over four tabs with a count on each, while `all` asks for them without a status. Both take
 * the project from the query of the screen.
 */
import { isCode, listOf, textOf } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { countSafetyChecks, listSafetyChecks, type SafetyCheck } from '../api'
import { setProjectTitle, projectOf } from '../shownProject'

const detail =
  '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check-detail/security-check-detail'
/**
 * The order matters: a tab's status is its position plus one, so '同意' stands for 3.
 */
const states = ['已提交', '整改回复', '同意', '不同意']

/** The safety checks of a project, with a tab for each status. */
export const byState = defineList<SafetyCheck>({
  setup: () => setProjectTitle('安全检查'),
  pageSize: 0,
  tabs: states.map((text, i) => ({ text, query: { status: i + 1 } })),
  async counts(screenQuery) {
    const { data } = await countSafetyChecks(projectOf(screenQuery).projectNumber)
    // Without a list there are no counts at all, rather than four zeros.
    if (!Array.isArray(data)) return undefined
    const counts = listOf<{ status: unknown; status_num: number }>(data)
    // Puts the counts in tab order and fills gaps with 0. If only status 2 is reported, with 5
    // checks, the result is 0, 5, 0, 0.
    return states.map((_, i) => counts.find(({ status }) => isCode(status, i + 1))?.status_num ?? 0)
  },
  load({ status }, _tab, screenQuery) {
    const { projectId, projectNumber } = projectOf(screenQuery)
    return listSafetyChecks({ projectId, projectNumber, status: Number(status) })
  },
  // Several problems are joined by "@", so "a@b" becomes "a；b" in the title.
  card: ({ description }) => ({ title: textOf(description).replace(/@/g, '；') }),
  open: ({ id }) => open(detail, { id }),
})

export const all = defineList<SafetyCheck>({
  setup: () => setProjectTitle('安全检查'),
  pageSize: 0,
  load(_query, _tab, screenQuery) {
    const { projectId, projectNumber } = projectOf(screenQuery)
    return listSafetyChecks({ projectId, projectNumber })
  },
  card: ({ commitTime }) => ({ title: textOf(commitTime) }),
  open: ({ id }) => open(detail, { id }),
})
