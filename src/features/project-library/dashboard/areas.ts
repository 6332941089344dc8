import dayjs from 'dayjs'
import { isCode, isOk, listOf, textOf } from '@/backend/response'
import { formatDate } from '@/platform/dates'
import { toFixed, numberOf, sum } from '@/platform/figures'
import type { Board } from './api'

/** A labelled figure. `waits` marks it as something that needs attention. */
type Figure = readonly [label: string, value: unknown, unit?: string, waits?: boolean]
interface AreaLink {
  figures: Figure[]
  page: string
  query?: object
  /** The part that must have loaded first: otherwise the page would show another project, or nothing. */
  needs?: keyof Board
}
/** An area of project management: its figures, with links to their details. */
export interface Area {
  title: string
  links: AreaLink[]
}

const library = '/pages/modules/engManage/project'
const detail = `${library}/data-table/project-detail`
const projectDetail = `${library}/projectDetail`

/** Returns the scores and fines of all safety checks, and of those in the current month. */
function safetyOf(counts: Board['counts'] | undefined) {
  const checks = listOf(counts?.safeCheckList)
  const recent = checks.filter(({ createTime }) =>
    dayjs(textOf(createTime)).isSame(dayjs(), 'month'),
  )
  return {
    monthScore: sum(recent, 'score'),
    monthFines: sum(recent, 'debit'),
    average: toFixed(sum(checks, 'score') / (checks.length || 1), 2),
    fines: sum(checks, 'debit'),
  }
}
export function supervisionsOf({ counts }: Partial<Board>) {
  const list = isOk(counts?.dblist ?? undefined) ? counts?.dblist?.data : undefined
  const items = listOf(list?.rows)
  const undone = items.filter(({ dbStatus }) => !isCode(dbStatus, 6) && !isCode(dbStatus, 8))
  return { items, total: list?.total ?? 0, undone: undone.length }
}
const performance = ({ planProduction, realProduction }: NonNullable<Board['output']>) =>
  numberOf(planProduction) ? toFixed(numberOf(realProduction) / numberOf(planProduction), 2) : '0'

/** The areas with a ranking, by `sortType`. */
const rankedAreas: Record<string, string> = {
  outputValue: '投资管理',
  quality: '质量管理',
  safe: '安全管理',
}
/** Returns the areas in display order. The one whose ranking the user comes from is first. */
export function areasOf(board: Partial<Board>, sortType = ''): Area[] {
  const { project, counts, output = {}, quality, schedule, contracts = {} } = board
  const safety = safetyOf(counts)
  const supervisions = supervisionsOf(board)
  /** Leaves the figures empty until the part has loaded: a 0 would be wrong. */
  const whenLoaded = (part: keyof Board | undefined, figures: Figure[]): Figure[] =>
    !part || board[part] ? figures : figures.map(([label]) => [label, ''])
  const area = (
    title: string,
    part: keyof Board | undefined,
    page: string,
    ...figures: Figure[]
  ): Area => ({
    title,
    links: [{ figures: whenLoaded(part, figures), page }],
  })
  const all: Area[] = [
    {
      title: '协调管理',
      links: [
        {
          figures: whenLoaded('counts', [
            ['问题建议', counts?.checkedProblemNum, '个'],
            ['未处理数', counts?.noCheckProblemNum, '个', Number(counts?.noCheckProblemNum) > 0],
          ]),
          page: `${detail}/problem-suggest-info/project-detail-list`,
          query: { status: 0 },
          needs: 'project',
        },
        {
          figures: whenLoaded('counts', [
            ['督办事项', supervisions.total, '个'],
            ['未处理数', supervisions.undone, '个', supervisions.undone > 0],
          ]),
          page: `${projectDetail}/db-list/db-list`,
          query: { type: 1 },
          needs: 'counts',
        },
      ],
    },
    area(
      '信息管理',
      'project',
      `${library}/info-manger/info-manger`,
      ['项目总投', project?.allFunds, '万'],
      ['工程总投', project?.totalCostsOfProjectNumber, '万'],
      ['建筑面积', project?.project?.totalArea, '万平米'],
      ['占地面积', project?.project?.coverArea, '亩'],
    ),
    area(
      '合同管理',
      'contracts',
      `${detail}/contract/contract`,
      ['合同金额', contracts.contractAmountTotal ?? 0, '万'],
      ['签证金额', contracts.totalChangeMoney ?? 0, '万'],
      ['已审金额', contracts.financialApprovalAmountTotal ?? 0, '万'],
      ['已付金额', contracts.paymentAmountTotal ?? 0, '万'],
    ),
    area(
      '投资管理',
      'output',
      `${detail}/investment/investment`,
      ['计划产值', output.planProduction ?? 0, '万'],
      ['实际产值', output.realProduction ?? 0, '万'],
      ['本日产值', output.dayProduction ?? 0, '万'],
      ['进度绩效', performance(output)],
    ),
    area(
      '进度管理',
      'schedule',
      `${detail}/schedule-manage/schedule-manage`,
      ['合同工期', schedule?.planDate, '天'],
      ['开工时间', formatDate(schedule?.minDate) || '未填写'],
      ['顺延工期', schedule?.postponeDate, '天'],
      ['已用工期', schedule?.useDate, '天'],
    ),
    area(
      '质量管理',
      'quality',
      `${projectDetail}/quality-check/quality-check`,
      ['本月扣分', quality?.totalScoreMonth, '分'],
      ['本月均值', quality?.avgScoreMonth, '分'],
      ['累计扣分', quality?.totalScore, '分'],
      ['平均扣分', quality?.avgScore, '分'],
    ),
    area(
      '安全管理',
      'counts',
      `${projectDetail}/security-check-collect/security-check-collect`,
      ['本月得分', safety.monthScore, '分'],
      ['本月罚款', safety.monthFines, '元'],
      ['平均得分', safety.average, '分'],
      ['累计罚款', safety.fines, '元'],
    ),
    // Sample data: there is no endpoint for these yet.
    area(
      '现场管理（示例）',
      undefined,
      `${projectDetail}/construction-manage/construction-manage`,
      ['直接成本', '598'],
      ['间接成本', '213'],
      ['实际成本', '34'],
      ['成本绩效', '56'],
    ),
  ]
  const first = all.find(({ title }) => title === rankedAreas[sortType])
  return first ? [first, ...all.filter(area => area !== first)] : all
}
