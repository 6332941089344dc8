import { idsOf, startFromQuery, type Selection, type Member } from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkLock, periodName } from '@/engines/chart/periods'
import { projectList, getRanking, type Figure } from './api'
import { openProject, output, plainMean, projectRanking, quality } from './metrics'

/** Returns undefined for a missing parameter, also if it arrives as the text "undefined". */
const definedParam = (text?: string) => (text && text !== 'undefined' ? text : undefined)

/** The projects of a company, or of an owner's representative. */
const ofProjects = (query: Parameters<typeof projectList>[0]) => ({
  label: '项目',
  all: '所有项目',
  lock: checkLock,
  members: async (): Promise<Member[]> =>
    (await projectList(query)).map(({ projectNumber, projectShortName, projectName }) => ({
      id: projectNumber,
      name: projectShortName || projectName,
    })),
})
const byProject = (endpoint: string, more = {}) => ({
  member: 'projectNumber' as const,
  load: (choice: Selection) =>
    getRanking(endpoint, choice, { projectNumber: idsOf(choice), ...more }),
})
const toProject = (sortType: string) => (tap: { row: Figure & { name: string }; period: string }) =>
  openProject(tap.row.projectNumber, tap.row.name, sortType, periodName(tap.period))

/** The board that a row of the engineering board opens: one metric, by project. */
export const projectsBehind = defineBoard<Figure>(query => {
  const ranked = { joinLeadboardRank: 1 }
  const leaderboard = { ...projectRanking, ...byProject('project-leadboard-info', ranked) }
  const kinds = [
    {
      ...quality('项目'),
      ...byProject('project-quality-info', ranked),
      open: toProject('quality'),
    },
    {
      ...output('项目'),
      ...byProject('project-outputValue', ranked),
      open: toProject('outputValue'),
    },
    { ...leaderboard, name: '公司排名', heading: '公司排名' },
    { ...leaderboard, open: toProject('') },
    { ...leaderboard, name: '业主代表排名', heading: '业主代表排名' },
  ]
  const ownerUserId = definedParam(query.ownerId)
  return {
    ...ofProjects(ownerUserId ? { ownerUserId } : { companyId: query.companyId }),
    title: definedParam(query.ownerName) ?? query.companyName,
    start: { ...startFromQuery(query), metric: 0 },
    slider: true,
    onActivePeriodTap: 'load',
    metrics: [kinds[Number(query.dataIndex)] ?? kinds[0]!],
  }
})

/** Quality and output of a company's projects. */
const projectsOfCompany = (slider: boolean) =>
  defineBoard<Figure>(query => ({
    ...ofProjects({ companyId: query.companyId }),
    title: query.companyName,
    start: startFromQuery(query),
    slider,
    metrics: [
      {
        ...quality('项目'),
        ...byProject('project-quality-info'),
        heading: '质量排名',
        summary: plainMean,
        open: toProject('quality'),
      },
      { ...output('项目'), ...byProject('project-outputValue'), open: toProject('outputValue') },
    ],
  }))

export const projectsRanked = projectsOfCompany(true)
export const representatives = projectsOfCompany(false)
