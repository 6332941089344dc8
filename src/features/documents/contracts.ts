import { getLawDicts } from '@/backend/dictionaries'
import {
  isCode,
  isOk,
  listOf,
  labelFor,
  type Unchecked,
  type UncheckedList,
} from '@/backend/response'
import type { Application } from '@/engines/approval/application'
import type { ApprovalKind } from '@/engines/approval/kind'
import { taskComment } from '@/engines/record/history'
import { textSection, rows, section, type Line, type Part } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import {
  getLawPhrases,
  getPdfList,
  getProcessHistoryAndNext,
  type LawContract,
  type LawContractFile,
} from './api'
import { onlineDocument, fileLink, serverPageLink } from './files'

/** The fields that all lists of contracts share. Those of the two parties have different names in each list. */
export interface ContractRow {
  id: number
  uuid: string
  procInstId: string
  taskName: string
  name: string
  amount: number
  way: string
  remark: string
  deptName: string
  lawContractLists: object[]
  currentAssigneeIsApproval: number
  actTaskCommentDTOList: object[]
}

/** The types of a contract's files with their labels, in the order in which they are shown. */
const fileTypes = [
  [7, '合同扫描件'],
  [1, '审批附件'],
  [0, '招采附件'],
  [2, '中选通知书'],
  [3, '实施依据'],
  [4, '发公告建管群截屏'],
  [5, '现场摇号签到表'],
  [6, '中标通知书'],
] as const
const fileLines = (files: UncheckedList<LawContractFile> | undefined | null): Line[] =>
  fileTypes.flatMap(([type, label]) =>
    listOf(files)
      .filter(file => isCode(file.type, type))
      .map(({ filename, fileUrl }) => [label, fileLink(filename, fileUrl)] as const),
  )

interface DetailOptions {
  applicant: unknown
  parties: readonly [a: unknown, b: unknown]
  /** Lines that only one of the pages shows: after 对方单位确定方式, and at the end. */
  standard?: Line[]
  next?: Line
  hasTemplate: boolean
}
export function contractDetail(
  { row, form, load }: Pick<Application<ContractRow, LawContract>, 'row' | 'form' | 'load'>,
  { applicant, parties: [a, b], standard = [], next, hasTemplate }: DetailOptions,
): Part[] {
  const { id } = row
  const files = row.uuid ? load(getPdfList, row.uuid)?.data : undefined
  return [
    section(
      '法务合同申请',
      rows(
        ['申请部门', row.deptName],
        ['申请人', applicant],
        ['甲方', a],
        ['乙方', b],
        [
          '对方单位确定方式',
          row.way === undefined ? '' : labelFor(row.way, load(getLawDicts, 'law_contract_way')),
        ],
        ...standard,
        ['合同名称', row.name],
        ['合同金额', row.amount, 'main'],
        ...fileLines(files),
        listOf(row.lawContractLists).length > 0 && [
          '采购清单',
          serverPageLink('/law/LawContractListView', { contractId: id }, '查看清单'),
        ],
        [
          '审批表单',
          [
            {
              text: '查看表单',
              open: () => previewForm('/law/api/contractApproval/previewById', { id }),
            },
          ],
        ],
        hasTemplate && [
          '合同模板',
          form.wpsFileId
            ? onlineDocument(form, ['wps合同', 'wps合同参数', 'wps合同差异'])
            : serverPageLink('/law/contractApprovedView', { id }, '查看合同'),
        ],
        next,
      ),
    ),
    textSection('申请原因', row.remark),
  ]
}

/** The approval options that all pages for contracts share. */
export const contractDecision = {
  // The back-end includes the future steps. Show the latest step first.
  history({ row, load }) {
    const response = row.procInstId ? load(getProcessHistoryAndNext, row.procInstId) : undefined
    return isOk(response) && listOf(response?.data).reverse()
  },
  toStep(row) {
    const step = taskComment(row)
    if (step.agreed) return { ...step, state: '已审批' }
    return step.time ? step : { ...step, state: row.userId ? '待审批' : '待流转' }
  },
  currentStep: steps => steps.map(({ state }) => state).lastIndexOf('待审批'),
  canDecide: ({ row: { currentAssigneeIsApproval: isDecided } }) =>
    isDecided !== undefined && Number(isDecided) === 0,
  phrases: ({ load }) => load(getLawPhrases)?.data,
  checks: () => [],
  closeDelay: accepted => (accepted ? 1500 : undefined),
} satisfies Partial<ApprovalKind<ContractRow, LawContract>>

export const contractOf = (response: Unchecked<{ code: number; data: LawContract }> | undefined) =>
  isOk(response) && response?.data
