/*
 * Defines the approval of the third family of construction forms, as one list of all kinds and
 * four limited to one kind. There is no separate request for the form: the detail page is built
 * from the list row, plus the machines for one kind. The progress request is shared by the
 * history, the signature and the decision, which all look for the current step in it. `tables`
 * supplies the names and specific fields, so a new kind starts there.
 */
import { queryOf } from '@/backend/request'
import {
  isCode,
  listOf,
  parseJson,
  textOf,
  labelAt,
  type Unchecked,
  type ApiRecord,
} from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { defineApproval, pendingAndDone } from '@/engines/approval/kind'
import { select } from '@/engines/form/fields'
import { dateRange } from '@/engines/list/filter'
import type { Step } from '@/engines/record/history'
import { attachments, file, itemList, rows, section, type Line } from '@/engines/record/sections'
import { numberedFrom0 } from '@/widgets/choices'
import { previewForm } from '@/widgets/preview'
import {
  approveFormThree,
  getFormThreeDone,
  getFormThreePhrases,
  getFormThreeTodo,
  getMachines,
  getProgress,
  type FormThreeStep,
} from '../api'

/** The kinds of forms, with the labels of their specific fields. */
const tables = {
  gcjxsqsyd: { name: '工程机械申请使用表单', fields: {} },
  dsffyjsd: {
    name: '第三方费用结算审核意见表单',
    fields: {
      projectAddress: '项目地址',
      expenseType: '费用类型',
      constructionUnit: '建设单位',
      buildingScale: '建筑规模',
      basicForm: '基础形式',
      startTime: '工程开工日期',
      completionTime: '竣工日期',
      contractCost: '合同价',
      amountSubmittedForApproval: '送审金额',
      approvalAmountBuildUnit: '建设单位审定金额',
      increaseOrDecreaseE: '核增减额',
      increaseOrDecreaseLv: '核增减率(%)',
      thirdPartyUnit: '第三方单位',
      thirdPartyUnitOpinion: '第三方单位意见',
      remark: '备注',
    },
  },
  gcjsssnblcd: {
    name: '工程结算送审内部流程表单',
    fields: {
      constructionUnit: '建设单位',
      buildUnit: '施工单位',
      ownerRepresentative: '业主代表',
      winningBidPrice: '中标价格',
      costOfSendingTheTrial: '送审造价',
      remark: '备注',
    },
  },
  gcjgysd: {
    name: '工程竣工验收表单',
    fields: {
      projectContent: '项目内容',
      projectAddress: '工程地址',
      contractCost: '合同造价',
      startTime: '开工时间',
      completionTime: '竣工时间',
      acceptanceTime: '验收时间',
      buildUnitAcceptancePersonnel: '施工单位验收人员',
      buildUnitSelfInspectionOpinion: '施工单位自检意见',
      buildUnitJbr: '施工单位自检意见经办人',
      buildUnitFzr: '施工单位自检意见负责人',
      buildUnitLxfs: '施工单位负责人联系方式',
      constructionUnitAcceptancePersonnel: '建设单位验收人员',
      constructionUnitAcceptanceOpinion: '建设单位验收意见',
      constructionUnitJbr: '建设单位验收意见经办人',
      constructionUnitFzr: '建设单位验收意见负责人',
      constructionUnitLxfs: '建设单位负责人联系方式',
      remark: '备注',
    },
  },
}
/**
 * Derived from the keys of `tables`, so a kind added there is at once accepted by `formThree`.
 */
type TableType = keyof typeof tables
/**
 * Looks at own keys only, so an unknown type, or one such as `toString`, gives undefined instead
 * of something inherited. The cast is sound only after that test.
 */
const tableOf = (type: unknown) =>
  Object.hasOwn(tables, textOf(type)) ? tables[type as TableType] : undefined

/**
 * Serves as both row and form type in `defineApproval`, as the detail page reads everything from
 * the row.
 */
interface FormThreeRow extends ApiRecord {
  id: number
  procInstId: string
  tableType: string
  tableName: string
  taskName: string
  /** 1 pending, 2 approved, 3 rejected */
  procStatus: number
  projectName: string
  deptName: string
  createBy: string
  createTime: string
  /** The attachments, as JSON. */
  url: string
}

/**
 * 0 gives 监理单位服务费 and 1 gives 检测单位检测费. From 2 on the last label applies, and also for a missing
 * type, because NaN is not below 2.
 */
function expenseLabel(type: unknown) {
  if (Number(type) === 0) return '监理单位服务费'
  return Number(type) < 2 ? '检测单位检测费' : '中介单位服务费'
}
/**
 * Lists the fields specific to the kind, in the order of `tables`. An unknown kind adds none. The
 * expense type is the one field shown as a label instead of its raw value.
 */
const ownLines = (row: Unchecked<FormThreeRow>): Line[] =>
  Object.entries<string>(tableOf(row.tableType)?.fields ?? {}).map(([key, label]) => [
    label,
    key === 'expenseType' ? expenseLabel(row[key]) : row[key],
  ])
/** Breaks a text every 12 characters, as in the printed form. */
const wrapText = (text: unknown) => textOf(text).replace(/.{1,12}/gsu, '$&\n')

type Steps = Unchecked<FormThreeStep>[]
/**
 * Finds the first step with status 0, or undefined when none is open. Callers then send 0 as
 * `seque`.
 */
const currentOf = (steps: Steps) => steps.find(step => isCode(step.procStatus, 0))
/**
 * Returns the steps, latest first. Approvers only see finished steps and the current one, at the start only the first.
 */
function shownSteps(steps: Steps, isWaiting: boolean) {
  // Copies the steps first, because `reverse` works in place and would turn the loaded rows
  // around.
  if (!isWaiting) return [...steps].reverse()
  // With step 1 finished, step 2 current and step 3 without a status, an approver gets 2 and then
  // 1. If nothing is finished yet, the step whose `seque` is 1 stands alone.
  const handled = steps.filter(step => isCode(step.procStatus, 1))
  const current = currentOf(steps)
  return (
    handled.length
      ? [...handled, ...(current ? [current] : [])]
      : steps.filter(step => isCode(step.seque, 1))
  ).reverse()
}
/**
 * Uses `||` so that an empty string also falls back to the second field. Any status but 1, even a
 * missing one, reads 待审批.
 */
const progressStep = (step: Unchecked<FormThreeStep>): Step => ({
  title: textOf(step.taskName || step.varKeyName),
  person: textOf(step.approvalUser || step.varKeyValDesc),
  time: textOf(step.time),
  state: isCode(step.procStatus, 1) ? '已审批' : '待审批',
  remark: textOf(step.message),
  agreed: isCode(step.procStatus, 1),
})

/**
 * What the approver enters besides the opinion. `decide` spreads it into the request, so the field
 * name must be the one the back-end receives.
 */
interface AcceptanceResult {
  acceptanceResultStatus: number
}

/** Defines the approval of 工程三类表单. `only` limits the list to one kind of form. */
const formThree = (only?: TableType) =>
  defineApproval<FormThreeRow, FormThreeRow, AcceptanceResult>({
    tabs: pendingAndDone(getFormThreeTodo, getFormThreeDone),
    noun: '申请',
    filter: dateRange('startDate', 'endDate', { emptyValue: '' }),
    extraParams: { nickName: '', module: '' },
    includeRow: only && (row => row.tableType === only),
    title: row => `${textOf(row.deptName)} ${textOf(row.createBy)}的申请`,
    // The first label is empty because these statuses start at 1: status 1 picks 待审批.
    card: row => [
      ['申请类型', `${textOf(row.tableName)}的申请`],
      ['创建时间', row.createTime],
      ['审批状态', labelAt(row.procStatus, '', '待审批', '已审批-通过', '已审批-拒绝')],
    ],
    // Prefers the name from `tables` over the one in the row, so a row without `tableName` still
    // gets a heading. Unknown kinds keep their own name.
    derive: row => ({ tableName: tableOf(row.tableType)?.name ?? row.tableName }),
    tabParam: 'isView',

    detail: ({ row, query, load }) => [
      section(
        textOf(row.tableName),
        rows(
          ['项目名称', row.projectName],
          ['申请人公司/部门', row.deptName],
          ['申请人', row.createBy],
          ['申请时间', row.createTime],
          ...ownLines(row),
        ),
        row.tableType === 'gcjxsqsyd' &&
          itemList(
            '详细信息',
            load(getMachines, { procInstId: row.procInstId })?.rows,
            machine => {
              // Wraps all three texts or none, depending on whether the machine has a remark.
              // `wrapText` ends each piece of up to 12 characters with a line break, so 14
              // characters become 12 and 2.
              const format = machine.remark ? wrapText : textOf
              return [
                ['项目名称', format(machine.projectName)],
                ['工程机械名称', format(machine.projectMachineName)],
                ['备注', format(machine.remark)],
              ]
            },
            { heading: '明细项' },
          ),
      ),
      attachments(listOf(parseJson(row.url)).flatMap(({ name, url }) => file(name || '附件', url))),
      section(
        '',
        rows(['审批表单', [{ text: '点击查看', open: () => previewForm(printViewUrl(row)) }]]),
      ),
      row.tableType === 'gcjgysd' &&
        query.isView === '1' &&
        inputs<AcceptanceResult>([
          select('acceptanceResultStatus', '综合验收结果', results, { required: true }),
        ]),
    ],
    history: ({ row, query, load }) =>
      shownSteps(
        listOf(load(getProgress, { procInstId: row.procInstId })?.rows),
        query.isView === '1',
      ),
    toStep: progressStep,
    currentStep: () => 1,

    canDecide: ({ query }) => query.isView === '1',
    // The kind is part of the dictionary's name: for gcjgysd it is
    // `gcgl_gcjgysd_approval_quick_data`.
    phrases: ({ row, load }) =>
      load(getFormThreePhrases, { dicType: `gcgl_${textOf(row.tableType)}_approval_quick_data` })
        ?.data,
    sign: {
      uploadUrl: '/gcgl/api/signUpload',
      // Returns nothing until the progress has loaded; otherwise the signature could be filed
      // under step 0 while another step is current.
      formData({ row, load }) {
        const progress = load(getProgress, { procInstId: row.procInstId })
        return (
          progress && {
            filetype: 'image',
            procInstId: textOf(row.procInstId),
            tableType: textOf(row.tableType),
            signImgDesc: textOf(row.taskName),
            seque: textOf(currentOf(listOf(progress.rows))?.seque ?? 0),
          }
        )
      },
    },
    // Starts at 0, which is 施工整改 in `results`.
    initialValues: () => ({ acceptanceResultStatus: 0 }),
    checks: () => [],
    // `decide` takes `seque` from this answer and would fall back to 0 without it, so the progress
    // is declared as needed beforehand.
    requiredData: ({ row, load }) => load(getProgress, { procInstId: row.procInstId }),
    decide: ({ agree, comment, entered }, { row, load }) =>
      approveFormThree({
        status: agree ? 1 : 2,
        procInstId: row.procInstId,
        tableType: row.tableType,
        opinion: comment,
        id: row.id,
        seque:
          currentOf(listOf(load(getProgress, { procInstId: row.procInstId })?.rows))?.seque ?? 0,
        ...entered,
      }),
  })
/**
 * The position is the number sent, so 不合格 is 2. Reordering the labels would change what a decision
 * means.
 */
const results = numberedFrom0('施工整改', '合格', '不合格')
/**
 * A missing id or kind becomes an empty parameter.
 */
const printViewUrl = ({ id, tableType }: Unchecked<FormThreeRow>) =>
  `/gcgl/api/pmTableApprove/history?${queryOf({ id: id ?? '', tableType: tableType ?? '' })}`

export default formThree()
/**
 * The argument limits the rows shown, not the request, which is the same for all five lists.
 */
export const machines = formThree('gcjxsqsyd')
export const thirdPartyFees = formThree('dsffyjsd')
export const settlements = formThree('gcjsssnblcd')
export const completions = formThree('gcjgysd')
