import { idsOf, type Board, type Selection, type Metric, type Member } from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkLock } from '@/engines/chart/periods'
import { numberOf } from '@/platform/figures'
import { open } from '@/screens/stack'
import {
  constructionCompany,
  isConstructionProject,
  ownerList,
  projectList,
  getRanking,
  type Figure,
  type Owner,
  type Project,
} from './api'
import {
  averagePoints,
  companyRanking,
  openProject,
  openProjects,
  output,
  outputPerHead,
  ownerRanking,
  plainMean,
  projectRanking,
  quality,
  sumsPerHead,
  totalOutput,
} from './metrics'

const companies = { label: '公司', all: '全集团', lock: checkLock }

/** Returns all metrics of the group's construction companies. */
function ofCompanies() {
  const byCompany = (endpoint: string, more = {}) => ({
    member: 'companyId' as const,
    load: (choice: Selection) =>
      getRanking(endpoint, choice, { companyId: idsOf(choice), ...more }),
  })
  let names = new Map<string, string>()
  let projects: Project[] = []
  /** Loads the projects when a metric needs them, so that the other metrics don't depend on that request. */
  async function findProjects() {
    if (!projects.length) projects = await projectList()
    return projects
  }
  const projectLines = () =>
    projects.map(({ projectNumber, projectName }) => ({ id: projectNumber, name: projectName }))

  const owners = new Map<Member['id'], Owner[]>()
  async function findOwners({ members }: Selection) {
    const missing = members.filter(({ id }) => !owners.has(id))
    await Promise.allSettled(missing.map(async ({ id }) => owners.set(id, await ownerList(id))))
  }
  /** Returns the owners' representatives. One who works with several companies counts for the first. */
  const ownersOf = ({ members }: Selection) => {
    const all = members.flatMap(company =>
      (owners.get(company.id) ?? []).map(owner => ({ ...owner, company })),
    )
    return all.filter(({ ownerId }, i) => all.findIndex(owner => owner.ownerId === ownerId) === i)
  }

  return {
    async members() {
      const members = await constructionCompany()
      names = new Map(members.map(({ id, name }) => [String(id), name]))
      return members
    },
    quality: { ...quality('公司'), ...byCompany('company-quality-info') },
    output: { ...output('公司'), ...byCompany('company-outputValue') },
    outputPerHead: { ...outputPerHead, ...byCompany('company-outputValue', { average: 1 }) },
    companyRanking: { ...companyRanking, ...byCompany('company-leadboard-info') },
    qualityOfProjects: {
      ...quality('项目'),
      member: 'projectNumber',
      lines: projectLines,
      async load(choice) {
        const projectNumber = (await findProjects())
          .filter(isConstructionProject)
          .map(project => project.projectNumber)
        return getRanking('project-quality-info', choice, { projectNumber, joinLeadboardRank: 1 })
      },
      columns: [
        ['排名', 'ranking', 36],
        ['项目名称', 'name', 104],
        ['公司名称', 'companyName', 64],
        ['平均扣分', 'score', 58],
        ['督察批次', 'currentCheckNum', 58],
      ],
      cells: (row, choice, score) => ({
        ...quality('项目').cells!(row, choice, score),
        companyName: names.get(String(row.cid)),
      }),
    },
    projectRanking: {
      ...projectRanking,
      member: 'projectNumber',
      order: 'response',
      lines: projectLines,
      async load(choice) {
        const projectNumber = (await findProjects()).map(project => project.projectNumber)
        const filter = { companyId: idsOf(choice), projectNumber }
        return getRanking('project-leadboard-info', choice, filter)
      },
      columns: [
        ['排名', 'ranking', 38],
        ['公司名称', 'companyName', 68],
        ['项目名称', 'name', 78],
        ['综合\n得分', 'score', 44],
        ['质量分', 'qualityScore', 46],
        ['进度分', 'scheduleScore', 46],
      ],
      colorColumn: 'companyName',
    },
    ownerRanking: {
      ...ownerRanking,
      member: 'ownerId',
      lines: choice =>
        ownersOf(choice).map(({ ownerId, ownerName }) => ({ id: ownerId, name: ownerName })),
      async load(choice) {
        await findOwners(choice)
        const ownerIds = ownersOf(choice).map(({ ownerId }) => ownerId)
        return getRanking('owner-leadboard-info', choice, { companyId: idsOf(choice), ownerIds })
      },
      cells(row, choice) {
        const owner = ownersOf(choice).find(
          ({ ownerId }) => String(ownerId) === String(row.ownerId),
        )
        return {
          name: owner?.company.name,
          companyId: owner?.company.id,
          ownerName: owner?.ownerName,
        }
      },
    },
  } satisfies { members: () => Promise<Member[]> } & Record<
    string,
    Metric<Figure> | (() => Promise<Member[]>)
  >
}

/** The board 工程 of the tab 数据. Shows five lines at a time, with the average of all. */
export function engineering(): Board<Figure> {
  const all = ofCompanies()
  const inspected: Metric<Figure>['includeRow'] = ({ currentCheckNum, totalCheckNum }, { time }) =>
    numberOf(time === 'total' ? totalCheckNum : currentCheckNum) > 0
  return {
    ...companies,
    members: all.members,
    groupSize: 5,
    restarts: 'periods',
    onActivePeriodTap: 'reset',
    metrics: [
      {
        name: '质量',
        label: '排名',
        bases: [
          {
            ...all.quality,
            name: '公司',
            heading: '公司质量排名',
            includeRow: inspected,
            average: averagePoints,
            open: openProjects(0),
          },
          {
            ...all.qualityOfProjects,
            name: '项目',
            heading: '项目质量排名',
            includeRow: inspected,
            average: averagePoints,
            open: ({ row, period }) => openProject(row.projectNumber, row.name, 'quality', period),
          },
        ],
      },
      {
        ...all.output,
        heading: '项目产值排名',
        average: 'mean',
        summary: totalOutput(4),
        open: openProjects(1),
      },
      {
        ...all.outputPerHead,
        heading: '项目人均产值排名',
        average: 'mean',
        summary: sumsPerHead(4),
      },
      {
        ...all.companyRanking,
        heading: '项目公司排名',
        average: 'mean',
        open: openProjects(2),
      },
      {
        ...all.projectRanking,
        heading: '项目项目排名',
        average: 'mean',
        open(tap) {
          const { row, column } = tap
          if (column === '项目名称') openProject(row.projectNumber, row.name)
          else openProjects(3)({ ...tap, row: { ...row, name: row.companyName ?? '' } })
        },
      },
      {
        ...all.ownerRanking,
        heading: '项目业主代表排名',
        average: 'mean',
        open: openProjects(4),
      },
    ],
  }
}

/** Compares the companies, with all of them in one chart. */
export const companiesCompared = defineBoard<Figure>(({ companyName, yearMothDayIndex }) => {
  const all = ofCompanies()
  return {
    ...companies,
    title: companyName,
    noWatermark: true,
    members: all.members,
    start: { period: Number(yearMothDayIndex ?? 0) },
    slider: true,
    metrics: [
      { ...all.quality, summary: plainMean, open: openProjects(0) },
      { ...all.output, open: openProjects(1) },
      all.outputPerHead,
      {
        ...all.companyRanking,
        open: ({ row, timeIndex, yearMothDayIndex }) =>
          open('/pages/home/statisticalReport/compts/companyRankingDetail', {
            companyName: row.name,
            companyId: row.companyId,
            dataIndex: 2,
            timeIndex,
            yearMothDayIndex,
          }),
      },
      all.projectRanking,
      all.ownerRanking,
    ],
  }
})

/** The quality and output of the construction companies. */
export function riskControl(): Board<Figure> {
  const all = ofCompanies()
  return {
    ...companies,
    members: all.members,
    slider: true,
    metrics: [
      { ...all.quality, summary: plainMean, open: openProjects(0) },
      { ...all.output, open: openProjects(1) },
    ],
  }
}
