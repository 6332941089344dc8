import { getDicList } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { isCode, isOk, textOf, labelFor, type Unchecked } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { decided } from '@/engines/approval/useDecision'
import { date } from '@/engines/list/filter'
import { codedStep, stepStates } from '@/engines/record/history'
import type { LoadData } from '@/engines/record/requests'
import { file, files, links, rows, section, table } from '@/engines/record/sections'
import {
  agreeArchive,
  archiveDoneList,
  archiveHistory,
  archiveTodoList,
  getArchiveOptionList,
  refuseArchive,
} from '../api'
import { afterLastDecided } from '../steps'

/** A transfer of a project's archives. */
export interface ArchiveTransfer {
  id: number
  /** Its id in decisions and in the history. */
  procBusinessId: string
  recordStatus: number | string
  deptName: string
  projectName: string
  projectCode: string
  projectType: string
  archiveType: string
  archiveModel: string
  submitStage: string
  createTime: string
  fileNum: string
  totalPage: number
  shouldSubmitNum: number
  alreadySubmitNum: number
  currentSubmitNum: number
  hiatusSubmitNum: number
  submitOperatorName: string
  alreadyReceiveNum: number
  shouldReceiveNum: number
  score: number
  receiveOperatorName: string
}

const labelIn = (dictType: string, code: unknown, load: LoadData) =>
  labelFor(code, load(getDicList, dictType))

/** Approves transfers one by one, as the back-end has no batch request. Stops at the first failure. */
async function approveAll(selected: Unchecked<ArchiveTransfer>[]) {
  let response: ApiResponse | undefined
  let approvedCount = 0
  try {
    for (const { procBusinessId } of selected) {
      response = await agreeArchive({ businessId: procBusinessId, approvalOpinion: '同意。' })
      if (!isOk(response)) break
      approvedCount++
    }
  } finally {
    // Refresh the list, so that the approved ones aren't sent again.
    if (approvedCount && approvedCount < selected.length) decided.emit()
  }
  return response
}

export default defineApproval<ArchiveTransfer>({
  tabs: pendingAndDone(archiveTodoList, archiveDoneList),
  noun: '档案移交单',
  filter: [date('businessDate', '请选择业务日期', { emptyValue: undefined, to: 'businessDate' })],
  title(row, load) {
    const stage = labelIn('archive_submit_stage', row.submitStage, load)
    return `${textOf(row.projectName)} ${stage ? `[${textOf(stage)}]` : ''}`
  },
  card: (row, load) => [
    ['移交单位', row.deptName],
    ['档案载体', labelIn('archive_model', row.archiveModel, load)],
    ['创建时间', row.createTime],
    ['审批状态', labelIn('sys_apply_record_status', row.recordStatus, load)],
  ],
  tabParam: 'cmenu',
  approveBatch: approveAll,

  detail({ row, load }) {
    const labelOrCode = (dictType: string, code: unknown) => labelIn(dictType, code, load) ?? code
    const handedOver = load(getArchiveOptionList, row)?.data
    return [
      rows(
        ['移交单位', row.deptName],
        ['档案类别', labelOrCode('archive_type', row.archiveType)],
        ['档案载体', labelOrCode('archive_model', row.archiveModel)],
        ['项目名称', row.projectName],
        ['项目编码', row.projectCode],
        ['工程类别', labelOrCode('archive_project_type', row.projectType)],
        ['移交阶段', labelOrCode('archive_submit_stage', row.submitStage)],
        ['案卷号', row.fileNum],
        ['总页码', row.totalPage],
      ),
      table([row], () => [
        ['应交数量', row.shouldSubmitNum],
        ['已交数量', row.alreadySubmitNum],
        ['本次已交', row.currentSubmitNum],
        ['缺失数量', row.hiatusSubmitNum],
      ]),
      rows(['移交经办人', row.submitOperatorName]),
      table([row], () => [
        ['累计实收数量', row.alreadyReceiveNum],
        ['应收数量', row.shouldReceiveNum],
        ['移交得分', row.score],
      ]),
      rows(['接收经办人', row.receiveOperatorName]),
      handedOver &&
        section(
          '移交清单',
          links(files(handedOver, ({ optionName, url }) => file(optionName, url))),
        ),
    ]
  },
  history: ({ row, load }) => load(archiveHistory, { businessId: row.procBusinessId })?.data,
  toStep: codedStep('name', stepStates.slice(0, 3)),
  currentStep: afterLastDecided('approveStatus'),
  // An approved transfer can't be decided again.
  canDecide: ({ row, query }) => query.cmenu === '1' && !isCode(row.recordStatus, 1),
  checks: decision => [requireComment(decision)],
  decide: ({ agree, comment }, { row }) =>
    (agree ? agreeArchive : refuseArchive)({
      businessId: row.procBusinessId,
      approvalOpinion: comment,
    }),
  successText: '操作成功',
})
