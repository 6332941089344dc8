import { isCode, textOf, wordAt } from '@/backend/wire'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { listProblems, type ProblemPlan } from '../api'
import { projectOf } from '../store'
import { picturesOf, states } from './states'

const ofProject = (asked: Record<string, string>) =>
  listProblems({ projectId: projectOf({}).projectId, status: asked.status })

export const list = defineList<ProblemPlan>({
  pageSize: 0,
  search: text('text', '搜索存在问题'),
  // The back-end knows no search.
  async load({ text: sought }, _tab, asked) {
    const answer = await ofProject(asked)
    const rows = answer.rows?.filter(({ existProblem }) =>
      textOf(existProblem).includes(textOf(sought)),
    )
    return { ...answer, rows }
  },
  card: ({ existProblem, timeLimit, status }) => ({
    lines: [
      ['存在问题', existProblem],
      ['建议时限', textOf(timeLimit).slice(0, 10)],
      ['状态', wordAt(status, ...states), isCode(status, 2) ? 'alert' : undefined],
    ],
  }),
  open: ({ id }) =>
    open(
      '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo',
      { id },
    ),
})

/** In full, with their pictures. They open nothing. */
export const cards = defineList<ProblemPlan>({
  pageSize: 0,
  once: true,
  load: (_query, _tab, asked) => ofProject(asked),
  card(row) {
    const pictures = picturesOf(row)
    return {
      lines: [
        ['项目名称', row.projectName],
        ['存在问题', row.existProblem],
        ['解决措施', row.solution],
        ['涉及部门', row.department],
        ['建议时限', textOf(row.timeLimit).slice(0, 10)],
        ['相关照片', pictures.length ? '' : '未上传照片'],
      ],
      pictures,
    }
  },
})
