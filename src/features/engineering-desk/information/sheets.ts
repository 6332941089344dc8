import { listOf, recordOf, type ApiRecord } from '@/backend/response'
import { readOnly } from '@/engines/form/fields'
import { getProject } from '@/features/project-library/api'
import { sum } from '@/platform/figures'
import { getCosts, getFunds, getParties, getTypeAttributes, updateProject } from '../api'
import { editSheet, statusAfterChange, type Labels } from './editSheet'

export const basics = editSheet({
  ask: getProject,
  recordIn: ({ data }) => recordOf(data)?.project,
  refused: '获取项目信息失败',
  labels: [
    ['建设单位：', 'companyName'],
    ['项目名称：', 'projectName'],
    ['占地面积(亩)：', 'coverArea'],
    ['总建筑面积(万平方米)：', 'totalArea'],
    ['建设地点：', 'buildSite'],
    ['建设年限：', 'buildYear'],
    ['新建续建：', 'buildType'],
    ['是否完成征地拆迁：', 'isExpropriation'],
    ['是否列入市级调度：', 'isDispatch'],
    ['挂点领导：', 'leaderName'],
    ['责任单位：', 'responsibleUnits'],
    ['招标方式：', 'biddingType'],
    ['资金来源：', 'sourcesFund'],
    ['年度攻坚目标：', 'annualTarget'],
  ],
  codes: {
    buildType: { words: ['续建', '新建'], other: '0' },
    isExpropriation: { words: ['是', '否'], other: '0' },
    isDispatch: { words: ['是', '否'], other: '0' },
    biddingType: {
      words: ['公开招标', '直接委托', '自建自用', '邀请招标', '区内招标'],
      other: '5',
    },
  },
  attributes: {
    ask: getTypeAttributes,
    name: 'prjTypeName',
    value: 'prjTypeValue',
    refused: '获取项目特有信息失败',
  },
  save: ({ record, attributes }) =>
    updateProject({
      pmProject: { ...record, chiefOfficeStatus: statusAfterChange(record.chiefOfficeStatus) },
      pmProjectTypeAtrrList: attributes,
    }),
})

/** For the pages that only know the project's status from their query: there it is a text, and is sent as one. */
function reviewedProject({ chiefOfficeStatus, projectId }: Record<string, string>) {
  const status = statusAfterChange(chiefOfficeStatus)
  return { chiefOfficeStatus: status === 0 ? '0' : status, projectId }
}

const party = (name: string, key: string, leader = `${key}ProjectLeader`): Labels => [
  [name, `${key}CompanyName`],
  ['项目负责人：', leader],
  ['联系电话：', `${key}Phone`],
]
export const parties = editSheet({
  ask: getParties,
  recordIn: ({ rows }) => listOf(rows)[0],
  refused: '获取项目特有信息失败',
  labels: [
    ...party('项目业主：', 'owner'),
    ...party('施工单位：', 'construction'),
    ...party('监理单位：', 'supervision', 'supervisionDirectorName'),
    ...party('设计单位：', 'design'),
    ...party('勘察单位：', 'survey'),
  ],
  save: ({ record, query }) =>
    updateProject({ pmProject: reviewedProject(query), pmFivePartyResponsible: record }),
})

const years = ['lastYear', 'curYear', 'nextYear']
/** In 万元. */
const investments = (funds: ApiRecord = {}) =>
  years.map(year =>
    sum(['Social', 'Financial', 'District'].map(source => funds[`${year}${source}Funds`])),
  )
export const funds = editSheet({
  ask: getFunds,
  recordIn: ({ rows }) => listOf(rows)[0],
  refused: '获取项目资金信息失败',
  above(funds) {
    if (!funds) return [] // nothing has loaded, so don't show zeros
    const [first, second, third] = investments(funds)
    return [
      readOnly('项目总投资(万元)：', sum(investments(funds))),
      readOnly('本年投资(万元)：', first),
      readOnly('第二年年度投资(万元)：', second),
      readOnly('第三年年度投资(万元)：', third),
    ]
  },
  attributes: {
    ask: getCosts,
    name: 'prjCostsName',
    value: 'prjCostsAtrrVal',
    unit: '(万元)：',
    refused: '获取造价资金信息失败',
  },
  save: ({ attributes, query }) =>
    updateProject({ pmProject: reviewedProject(query), projectCostsAttrList: attributes }),
})
