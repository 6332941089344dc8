/*
 * Defines the approval of the first family of construction forms: one list of all kinds, and one
 * for each of six kinds. `formOne` holds what they share, `approvalOfKind` adds the requests and
 * history of a single kind, and the exports add their own details. A list row supplies
 * `businessType` and `businessId`, which load the form; a map of labels then turns the form into
 * lines on the page. The decision is built from the row again. Overrides are spread last at both
 * levels, so the most specific definition wins.
 */
import {
  isCode,
  listOf,
  textOf,
  labelAt,
  type Unchecked,
  type UncheckedList,
  type ApiRecord,
} from '@/backend/response'
import { defineApproval, pendingAndDone, type KindOverrides } from '@/engines/approval/kind'
import type { Step } from '@/engines/record/history'
import { attachments, links, rows, section, type Link } from '@/engines/record/sections'
import { getToken } from '@/platform/storage'
import { open } from '@/screens/stack'
import { openWeb, previewImg, serverPageUrl } from '@/widgets/preview'
import {
  agreeFormOne,
  agreeKindForm,
  getFormOne,
  getFormsOne,
  getKindDone,
  getKindForm,
  getKindHistory,
  getKindTodo,
  refuseFormOne,
  refuseKindForm,
  type FormOneRow,
  type FormOneStep,
} from '../api'

/** The signature of someone outside the approval chain. */
interface SignOff {
  unitName: string
  approvalUserName: string
  approvalDate: string
  approvalOpinion: string
  attachmentList: { url: string }[]
}
/**
 * Declares just the nested signatures. The plain fields are read by the keys of the label maps
 * below.
 */
interface FormOne extends ApiRecord {
  /** The supervising company's specialist engineer, and its chief engineer. */
  jianLiObject: SignOff
  jianLiObject2: SignOff
  /** The leader in charge of the district. */
  fenGuanObject: SignOff
}

/**
 * Keys are field names of the form, and their order is the order on the page. The same holds for
 * the other label maps.
 */
const surveyLines = {
  projectName: '工程名称',
  surveyDate: '踏勘日期',
  beforeSurvey: '变更前事项踏勘',
  afterSurvey: '事后是否需计量踏勘',
  afterImplement: '实施后计量踏勘',
  constructionSeal: '施工单位(盖章)',
  surveyContent: '踏勘内容',
  projectManager: '项目经理(建造师)',
}
const intermediaryLines = {
  buildUnit: '建设单位',
  applyDate: '日期',
  projectName: '项目名称',
  applyDept: '申请部门',
  applyMiddleUnit: '申请中介单位',
  selectContent: '选取内容(意见)',
  remark: '备注',
}
const measurementLines = {
  tableNumber: '表编号',
  projectName: '项目名称',
  projectSite: '项目位置',
  applyDate: '日期',
  approvalReason: '申请理由及测量要求',
  remark: '备注',
}
/**
 * Used by the list of this kind alone. The list of all kinds shows a single field for these forms.
 */
const bondLines = {
  projectName: '工程名称',
  constructionDate: '确定施工(设计)单位时间',
  letterConcludeDate: '保函签订时间',
  constructionUnit: '建设单位名称',
  supervisorUnit: '监理单位',
  contractNumber: '合同编号',
  biddingMoney: '中标金额',
  performanceMoney: '履约保证金',
  letterMoney: '提供保函金额',
  bankName: '担保银行',
}
type Lines = Record<string, string>
/** The fields of forms opened from the list of all kinds. Two other kinds open a web page of the back-end. */
const linesOfKind: Record<string, Lines> = {
  jsdwgcxmxctkjlb: surveyLines,
  xqzjdwspb: intermediaryLines,
  jsxmclsqb: measurementLines,
  gcxmlybhspsyb: { constructionUnit: '建设单位' },
}
/**
 * `open` tests the kind of the row, so these forms lead to the web page from the lists by kind
 * too.
 */
const webPageKinds = ['gcxmcwjsd', 'lwxqjhb']

/**
 * Fields holding a code instead of text: 0 reads 否, and anything else in a loaded form reads 是.
 */
const yesOrNo = ['beforeSurvey', 'afterSurvey', 'afterImplement']
/**
 * Turns a form into labelled lines, in the order of `lines`. A kind without a label map gets the
 * default `{}` and so no lines at all.
 */
function fieldsOf(form: Unchecked<FormOne>, lines: Lines = {}) {
  // A form that hasn't loaded is an empty object. Without this test its missing answers would not
  // equal 0 and would read 是.
  const hasLoaded = Object.keys(form).length > 0
  return rows(
    ...Object.entries(lines).map(([key, label]) => {
      const value = form[key]
      if (!hasLoaded || !yesOrNo.includes(key)) return [label, value] as const
      return [label, isCode(value, 0) ? '否' : '是'] as const
    }),
  )
}

/**
 * Takes all identifying fields from the list row, so a decision doesn't depend on the loaded form.
 */
const decisionBody = (row: Unchecked<FormOneRow>, approvalOpinion: string) => ({
  businessId: row.businessId,
  businessType: row.businessType,
  id: row.id,
  approvalOrderNumber: row.approvalOrderNumber,
  approvalOpinion,
})

/** Defines the approval of 工程一类表单. `folder` is the path of the detail page. */
const formOne = (
  folder: string,
  overrides: KindOverrides<FormOneRow, FormOne> & { tabs: object[] },
) =>
  defineApproval<FormOneRow, FormOne>({
    noun: '申请',
    title: row => `${textOf(row.applyDeptName)} ${textOf(row.applyUserName)}的申请`,
    // The status is the position of its label, counted from 0: status 1 gives 待审核.
    card: row => [
      ['表单名称', row.businessName],
      ['审批状态', labelAt(row.approvalStatus, '未审核', '待审核', '审核通过', '审核不通过')],
    ],
    selectableTab: true,
    // The `open` called inside is the imported function, since a method's name is not in scope in
    // its own body. The tab travels as `isView`, which `canDecide` reads on the detail page.
    open(row, tab) {
      const { businessType, approvalOrderNumber, businessId, id } = row
      if (!webPageKinds.includes(textOf(businessType)))
        return open(`/pages/home/homeAgency/page/gcglFormOne/${folder}detail`, {
          record: row,
          isView: tab,
        })
      const key = { token: getToken(), businessType, approvalOrderNumber, businessId, id }
      return openWeb(serverPageUrl('/gcgl/WebviewApproval/WebviewApproval', key))
    },
    canDecide: ({ query }) => query.isView === '1',
    commentTitle: '审批意见',
    placeholder: '请输入审批意见',
    // Nothing is checked, so a decision with an empty opinion is accepted and sent as ''.
    checks: () => [],
    decide: ({ agree, comment }, { row }) =>
      (agree ? agreeKindForm : refuseKindForm)(decisionBody(row, comment)),
    ...overrides,
  })

const firstHundred = { pageNum: 1, pageSize: 100 }

/** All kinds in one list. Its detail page shows less than those of the lists by kind. */
export default formOne('', {
  tabs: pendingAndDone(getFormsOne('0'), getFormsOne('1')),
  extraParams: firstHundred,
  form: ({ row, load }) =>
    load(getFormOne<FormOne>, { businessType: row.businessType, businessId: row.businessId })?.data,
  // A kind missing from `linesOfKind` yields undefined, so the section has a title but no lines.
  detail: ({ row, form }) => [
    section(textOf(row.businessName), fieldsOf(form, linesOfKind[textOf(row.businessType)])),
  ],
  // Replaces the shared `decide`, because this list sends its decisions through other requests
  // than the lists by kind.
  decide: ({ agree, comment }, { row }) =>
    (agree ? agreeFormOne : refuseFormOne)(decisionBody(row, comment)),
})

/**
 * Makes the converter for history steps; `remark` names the field that holds the remark for a
 * kind. Status 2 gives 已同意 and marks the step as agreed, while a code without a label gives an
 * empty state.
 */
const stepWith =
  (remark: 'approvalOpinion' | 'message') =>
  (step: Unchecked<FormOneStep>): Step => ({
    title: textOf(step.name),
    person: textOf(step.approvalUserName),
    time: textOf(step.approvalDate),
    state: labelAt(step.approvalStatus, '待审批', '审批中', '已同意', '已拒绝') ?? '',
    remark: textOf(step[remark]),
    agreed: isCode(step.approvalStatus, 2),
  })

/** Defines the approval of one kind of form. */
const approvalOfKind = (
  folder: string,
  businessType: string,
  lines: Lines,
  overrides: Partial<KindOverrides<FormOneRow, FormOne>> = {},
) =>
  formOne(`${folder}/`, {
    tabs: pendingAndDone(getKindTodo, getKindDone),
    extraParams: { ...firstHundred, businessType },
    form: ({ row, load }) =>
      load(getKindForm<FormOne>, { businessType: row.businessType, businessId: row.businessId })
        ?.data,
    detail: ({ row, form }) => [section(textOf(row.businessName), fieldsOf(form, lines))],
    history: ({ row, load }) =>
      load(getKindHistory, { businessType: row.businessType, businessId: row.businessId })?.data,
    toStep: stepWith('message'),
    ...overrides,
  })

const signedBy = (signOff: Unchecked<SignOff>) =>
  rows(
    ['单位名称', signOff.unitName],
    ['审批人名称', signOff.approvalUserName],
    ['审批日期', signOff.approvalDate],
    ['审批意见', signOff.approvalOpinion],
  )
/**
 * Accepts a missing signature or list and then returns no links. Two attachments become 文件1 and
 * 文件2, and each link hands the whole list to the preview.
 */
function picturesOf(
  signOff: { attachmentList?: UncheckedList<{ url: string }> | null } | null | undefined,
): Link[] {
  const pictures = listOf(signOff?.attachmentList).map(({ url }) => textOf(url))
  return pictures.map((_, i) => ({ text: `文件${i + 1}`, open: () => previewImg(pictures) }))
}
/**
 * Returns the empty value itself when there is no signature, which leaves the section out. The
 * attachment heading appears only together with links.
 */
function supervisorPart(title: string, signOff: Unchecked<SignOff> | null | undefined) {
  const pictures = picturesOf(signOff)
  return (
    signOff &&
    section(
      title,
      signedBy(signOff),
      pictures.length > 0 && rows(['附件信息']),
      pictures.length > 0 && links(pictures),
    )
  )
}

export const siteSurvey = approvalOfKind(
  'projectExplorationRecords',
  'jsdwgcxmxctkjlb',
  surveyLines,
  {
    detail: ({ row, form }) => [
      section(textOf(row.businessName), fieldsOf(form, surveyLines)),
      supervisorPart('监理单位-专业监理工程师', form.jianLiObject),
      supervisorPart('监理单位-总监理工程师', form.jianLiObject2),
    ],
    toStep: stepWith('approvalOpinion'),
  },
)
export const intermediary = approvalOfKind(
  'approvalByIntermediaryUnit',
  'xqzjdwspb',
  intermediaryLines,
  {
    detail: ({ row, form }) => [
      section(textOf(row.businessName), fieldsOf(form, intermediaryLines)),
      form.fenGuanObject && section('区分管领导', signedBy(form.fenGuanObject)),
      picturesOf(form.fenGuanObject).length > 0 && attachments(picturesOf(form.fenGuanObject)),
    ],
    toStep: stepWith('approvalOpinion'),
    commentTitle: '领导批示',
  },
)
export const performanceBond = approvalOfKind('projectPerformanceBond', 'gcxmlybhspsyb', bondLines)
export const measurement = approvalOfKind(
  'projectSurveyApplicationBlank',
  'jsxmclsqb',
  measurementLines,
)
export const financialSettlement = approvalOfKind('projectFinancialSettlement', 'gcxmcwjsd', {})
/**
 * The explicit undefined matters: spread over the shared definition, it removes the inherited
 * `history`.
 */
export const labourDemand = approvalOfKind(
  'laborDemandPlanning',
  'lwxqjhb',
  {},
  { history: undefined },
)
