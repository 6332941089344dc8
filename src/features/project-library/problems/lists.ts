/*
 * Lists the problems of one project in two layouts that share a request and open the same detail
 * screen by id. The first layout is brief and filters its rows by the search text after they have
 * arrived. The second has no search and adds the remaining texts and the photos to each card.
 */
import { textOf, labelAt } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { listProblems, type ProblemPlan } from '../api'
import { projectOf } from '../shownProject'
import { deadlineOf, picturesOf, states } from './states'

/**
 * The status goes into the request as the query has it, undefined if it has none.
 */
const ofProject = (screenQuery: Record<string, string>) =>
  listProblems({ projectId: projectOf(screenQuery).projectId, status: screenQuery.status })
const detail =
  '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo'

export const list = defineList<ProblemPlan>({
  pageSize: 0,
  search: text('text', '搜索存在问题'),
  searchAsYouType: true,
  // The back-end has no search, so filter here.
  async load({ text: searchText }, _tab, screenQuery) {
    const response = await ofProject(screenQuery)
    const rows = response.rows?.filter(({ existProblem }) =>
      textOf(existProblem).includes(textOf(searchText)),
    )
    // Keeps the other parts of the response, such as its code, and leaves rows undefined if there
    // were none.
    return { ...response, rows }
  },
  card: row => ({
    lines: [
      ['存在问题', row.existProblem],
      ['建议时限', deadlineOf(row)],
      ['状态', labelAt(row.status, ...states)],
    ],
  }),
  open: ({ id }) => open(detail, { id }),
})

/** All fields of the problems, with photos. */
export const cards = defineList<ProblemPlan>({
  pageSize: 0,
  load: (_query, _tab, screenQuery) => ofProject(screenQuery),
  card(row) {
    // Used twice: the card shows the photos themselves, and the row for them has a text only if
    // there are none.
    const pictures = picturesOf(row)
    return {
      lines: [
        ['项目名称', row.projectName],
        ['存在问题', row.existProblem],
        ['解决措施', row.solution],
        ['涉及部门', row.department],
        ['建议时限', deadlineOf(row)],
        ['相关照片', pictures.length ? '' : '未上传照片'],
      ],
      pictures,
    }
  },
  open: ({ id }) => open(detail, { id }),
})
