import { isCode, listOf, recordOf, textOf, labelAt, type Unchecked } from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import {
  collapsedSection,
  lazy,
  pictures,
  rows,
  table,
  type Link,
  type Part,
  note,
} from '@/engines/record/sections'
import { formatDate } from '@/platform/dates'
import { withUnit } from '@/platform/figures'
import { toast } from '@/platform/notices'
import { storage } from '@/platform/storage'
import { previewPdf } from '@/widgets/preview'
import { getProject } from '../api'
import type { Project } from '../dashboard/api'
import { projectOf } from '../shownProject'
import {
  archivedFileLink,
  parseFiles,
  getAttributes,
  getBuildings,
  getCosts,
  getDrawings,
  getLicences,
  getTechnicalFiles,
  parseUploads,
} from './api'

/** The facts, contacts and files of a project. */
export default defineRecord({
  needsNoRecord: true,
  oneSectionOpen: true,
  title: query => projectOf(query).projectName || '项目信息',
  detail({ query, load }) {
    const number = projectOf(query).projectNumber
    // The dashboard stores the whole record, other pages only the id, name and number.
    const stored: Unchecked<Project> = recordOf(storage.get('selectProject')) ?? {}
    const isComplete = textOf(stored.projectNumber) === number && 'companyName' in stored
    const response = isComplete ? undefined : load(getProject, number)
    const project: Unchecked<Project> | undefined = isComplete
      ? stored
      : response && (response.data?.project ?? {})
    const hasBuildings = [1, 2, 3, 4].includes(Number(project?.pmProjectTypeId))
    return [
      collapsedSection(
        '基本信息',
        project && facts(project),
        lazy(() => [attributes(load(getAttributes, number))]),
      ),
      collapsedSection('五方信息', project && parties(project)),
      collapsedSection(
        '造价信息',
        lazy(() => [costs(load(getCosts, number))]),
      ),
      hasBuildings &&
        collapsedSection(
          '单体信息',
          lazy(() => [buildings(load(getBuildings, number))]),
        ),
      collapsedSection(
        '证照文件',
        // Sample data: there is no endpoint for these two yet, nor for the due dates (计划时间).
        rows(['前期绩效', '0.9（示例）'], ['后期绩效', '0.9（示例）']),
        lazy(() => [licences(load(getLicences, number), number)]),
      ),
      collapsedSection(
        '图纸文件',
        lazy(() => [drawings(load(getDrawings, number))]),
      ),
      collapsedSection(
        '技术文件',
        lazy(() => [technicalFiles(load(getTechnicalFiles, number))]),
      ),
    ]
  },
})

/** A response, or undefined until it has arrived. */
type Loaded<Request extends (projectNumber: string) => Promise<unknown>> =
  | Unchecked<Awaited<ReturnType<Request>>>
  | undefined

/** Returns the label of a code, or the value itself if it is free text: the form in `engineering-desk` allows that. */
const labelOrText = (value: unknown, label: string) => {
  const text = textOf(value)
  return Number.isNaN(Number(text)) ? text : label
}
const yes = (flag: unknown) => labelOrText(flag, isCode(flag, 1) ? '是' : '否')

const facts = (project: Unchecked<Project>) =>
  rows(
    ['占地面积', withUnit(project.coverArea, '亩')],
    ['总建筑面积', withUnit(project.totalArea, '万平米')],
    ['建设地点', project.buildSite],
    ['建设年限', project.buildYear],
    ['新建/续建', labelOrText(project.buildType, isCode(project.buildType, 1) ? '续建' : '新建')],
    ['是否完成征地拆迁', yes(project.isExpropriation)],
    ['是否列入市级调度', yes(project.isDispatch)],
    ['挂点领导', project.leaderName],
    ['责任单位', project.responsibleUnits],
    [
      '招标方式',
      labelOrText(
        project.biddingType,
        labelAt(project.biddingType, '', '公开招标', '直接委托', '自建自用', '邀请招标') ||
          '区内招标',
      ),
    ],
  )

const units: Record<string, string> = {
  楼栋数: '栋',
  商业面积: '万平米',
  住宅套数: '套',
  住宅面积: '万平米',
  店面间数: '间',
  园路面积: '万平米',
  乔木数: '棵',
  铺装面积: '万平米',
  亮化数: '盏',
  景观桥: '座',
  道路长: '米',
  人行道宽: '米',
  道路宽: '米',
  花池宽: '米',
  行车道宽: '米',
}
const attributes = (response: Loaded<typeof getAttributes>) =>
  rows(
    ...listOf(response?.data).map(
      ({ prjTypeName, prjTypeValue }) =>
        [textOf(prjTypeName), withUnit(prjTypeValue, units[textOf(prjTypeName)])] as const,
    ),
  )

const parties = (project: Unchecked<Project>) =>
  rows(
    ['项目业主', project.ownerCompanyName],
    ['项目负责人', project.ownerProjectLeader],
    ['电话', project.ownerPhone],
    ['施工单位', project.constructionCompanyName],
    ['项目负责人', project.constructionProjectLeader],
    ['电话', project.constructionPhone],
    ['监理单位', project.supervisionCompanyName],
    ['总监', project.supervisionDirectorName],
    ['电话', project.supervisionPhone],
    ['设计单位', project.designCompanyName],
    ['项目负责人', project.designProjectLeader],
    ['电话', project.designPhone],
    ['勘察单位', project.surveyCompanyName],
    ['项目负责人', project.surveyProjectLeader],
    ['电话', project.surveyPhone],
  )

/** Falls back to 暂无数据, but only when there is a response: a failed request doesn't mean that there is no data. */
const orNoData = (response: object | undefined, content: Part): Part =>
  content || (response && note('暂无数据'))

const documentLink = (text: string, path: unknown): Link[] => [
  textOf(path)
    ? { text, open: () => previewPdf(textOf(path)) }
    : { text, plain: true, open: () => void toast('未上传文件') },
]

const costs = (response: Loaded<typeof getCosts>) =>
  orNoData(
    response,
    table(response?.data?.costsList, cost => [
      ['名称', documentLink(textOf(cost.prjCostsName), cost.fileUrl)],
      ['立项金额(万元)', cost.prjCostsAtrrVal],
      ['合同金额(万元)', cost.contractCosts],
      ['结算金额(万元)', cost.closeCosts],
    ]),
  )

const buildings = (response: Loaded<typeof getBuildings>) =>
  orNoData(
    response,
    table(listOf(response?.data), building => [
      ['单体名称', building.ztName],
      ['工程造价(万元)', building.projectCost],
      ['建筑面积(万平米)', building.buildArea],
      ['层数', building.floors],
    ]),
  )

const licences = (response: Loaded<typeof getLicences>, projectNumber: string) =>
  table(listOf(response?.data), ({ itemName, status, createTime, tableName }) => [
    ['证件类型', itemName],
    ['计划时间', '计划时间'],
    isCode(status, 1)
      ? ['上传时间', archivedFileLink(formatDate(createTime) || '查看', projectNumber, tableName)]
      : ['上传时间', '未上传', 'state'],
  ])

const drawingKeys = {
  水电图纸: 'imgObj',
  结构图纸: 'jiegouImgObj',
  建筑图纸: 'jianzhuImgObj',
  规划方案: 'fanganImgObj',
  设计变更: 'sjbgFile',
}
function drawings(response: Loaded<typeof getDrawings>) {
  const record = listOf(response?.data)[0] ?? {}
  const dates = Object.entries(drawingKeys).map(([name, key]) => {
    const [first] = parseFiles(record[key])
    const date = formatDate(record[`${key}Date`]) || '查看'
    return [name, first && documentLink(date, first.url)] as const
  })
  return rows(...dates)
}

function technicalFiles(response: Loaded<typeof getTechnicalFiles>) {
  const meetings = listOf(response?.data)
  const photos = (kind: 'hyjy' | 'aqjy' | 'jsjd') =>
    pictures(...meetings.flatMap(meeting => parseUploads(meeting[kind])))
  return rows(
    ['会议纪要', photos('hyjy')],
    ['安全教育', photos('aqjy')],
    ['技术交底', photos('jsjd')],
  )
}
