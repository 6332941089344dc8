import type { Unchecked } from '@/backend/response'
import type { Line } from '@/engines/record/sections'

/** One of the works in an application for several. */
export interface Work {
  contractor: string
  owner: string
  builderName: string
  biddingSituation: string
  buildArea: number
  approvedAmount: number
  biddingAmount: number
  provisionalAmount: number
  contractAmount: number
  contractStartDate: string
  startDate: string
  constructionPeriod: string
  plan: string
  confirmAmount: number
  paidRate: number
  remark: string
}
interface WorkOptions {
  name: unknown
  asked: unknown
  /** The unit in the labels of amounts. */
  unit: '' | '(元)'
  /** The label of the percentage of the contract sum. */
  share: string
}

/** Returns the details of a work. Agency services have fewer, some with other labels. */
export const workLines = (
  work: Unchecked<Work>,
  isForWorks: boolean,
  { name, asked, unit, share }: WorkOptions,
): Line[] => [
  ['工程名称', name],
  ['承包单位', work.contractor],
  ['业主现场代表', work.owner],
  [isForWorks ? '施工方建造师/监理工程师' : '中介单位项目负责人', work.builderName],
  ['招标情况', work.biddingSituation],
  isForWorks && ['建筑面积/平场面积/道路面积或长度(㎡/km)', work.buildArea],
  [`立项批复金额${unit}`, work.approvedAmount],
  isForWorks && [`招标控制价总金额/中标费率${unit}`, work.biddingAmount],
  isForWorks && [`暂列金额${unit}`, work.provisionalAmount],
  [`合同(结算)总金额${unit}`, work.contractAmount],
  isForWorks && ['合同计划开工日期', work.contractStartDate],
  isForWorks && ['开工日期', work.startDate],
  isForWorks && ['工期（天）', work.constructionPeriod],
  [
    isForWorks ? '施工进度计划(施工节点至今审批工程款的次数)' : '支付节点及至今审批金额的次数',
    work.plan,
  ],
  [`至今已审批金额${unit}`, work.confirmAmount],
  [`${isForWorks ? '本次申报核定金额' : '本次申报金额'}${unit}`, asked, 'main'],
  [share, work.paidRate],
  ['备注', work.remark],
]
