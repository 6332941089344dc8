/*
 * Describes how the details of inspections are laid out as sections and rows, for the three kinds
 * and for the history of a delivery. Important and random inspections arrive complete in the
 * page's query, whereas deliveries and their histories are loaded by `supplyFlowNo`. Each
 * definition first produces a `form` and then turns it into parts with `detail`, mostly through
 * the small helpers at the top. Sections appear only once the record has reached the matching
 * step, and conditions that fail leave a falsy value in place of a part.
 */
import type { ApiResponse } from '@/backend/request'
import {
  isCode,
  listOf,
  textOf,
  labelAt,
  type Unchecked,
  type UncheckedList,
} from '@/backend/response'
import { defineRecord } from '@/engines/record/record'
import {
  file,
  files,
  itemList,
  links,
  custom,
  pictures,
  rows,
  section,
  type Line,
  type Link,
  type Part,
} from '@/engines/record/sections'
import { formatDate, formatTimestamp } from '@/platform/dates'
import { callPhone } from '@/platform/phone'
import { parseRecord } from '@/screens/hooks'
import { open } from '@/screens/stack'
import {
  getChecksOf,
  getRepliesTo,
  type DeclaredItem,
  type GoodsLine,
  type ImportantInspection,
  type PictureGroup,
  type Problem,
  type RandomCheck,
  type SupplyInspection,
} from './api'
import EmptyState from './EmptyState.vue'
import { getOpenedSupply } from './opening'

/** Defines the page of a record that is passed in the query. */
const passedRecord = <Row extends object>(detail: (record: Unchecked<Row>) => Part[]) =>
  defineRecord<Row>({
    // Nothing is requested here: the page shows the record as it was when the link to it was
    // opened.
    form: ({ query }) => parseRecord(query.qualityInfo),
    detail: ({ form }) => detail(form),
  })

/**
 * Unlike a test for truth, this accepts 0 and false, and an empty array as well. It is also
 * applied to labels, where an empty text means that there is no result yet.
 */
const isSent = (value: unknown) => value !== undefined && value !== null && value !== ''
const phoneLink = (number: unknown): Link[] | '' =>
  textOf(number) && [{ text: textOf(number), open: () => callPhone(textOf(number)) }]
/**
 * The code is the position of the label: 0 gives '不合格' and 1 gives '合格'.
 */
const passed = (value: unknown) => labelAt(value, '不合格', '合格')

/**
 * Numbers the labels from 1, so the second problem gets '问题编号2', '问题描述2' and '图表资料2'. The cast
 * only satisfies the type of `listOf`, which is handed null or undefined unchanged.
 */
const problemsOf = (problems: UncheckedList<Problem> | null | undefined): Part[] =>
  listOf(problems as UncheckedList<Problem>).flatMap((problem, i) => [
    rows(
      [`问题编号${i + 1}`, problem.problemCode],
      [`问题描述${i + 1}`, problem.desc],
      [`图表资料${i + 1}`, pictures(problem.uploadImage)],
    ),
  ])
const groupsOf = (title: string, groups: UncheckedList<PictureGroup> | null | undefined): Part[] =>
  listOf(groups as UncheckedList<PictureGroup>).flatMap(({ uploadPreView, desc }, i) => [
    rows(
      [`${title}${i + 1}`, pictures(listOf<{ url: string }>(uploadPreView).map(({ url }) => url))],
      ['备注', desc],
    ),
  ])
const photosOf = (title: string, paths: unknown) => isSent(paths) && rows([title, pictures(paths)])
/**
 * The lines in `more` come between the time and the description of the reply. `supplyReply` uses
 * this to insert the time of the last submission.
 */
const replySection = (
  person: unknown,
  record: Unchecked<
    Pick<ImportantInspection, 'ownerRectifyComment' | 'rectifyDate' | 'rectifyPicUrlList'>
  >,
  ...more: Line[]
) =>
  section(
    '整改回复',
    rows(
      ['整改回复人', person],
      ['整改时间', formatDate(record.rectifyDate)],
      ...more,
      ['整改情况描述', record.ownerRectifyComment],
      ['整改图表资料', pictures(record.rectifyPicUrlList)],
    ),
  )

/** Returns the declared items as one text, with their inspection lot. */
export function itemsText(items: Unchecked<DeclaredItem>[], lot?: unknown, remark?: unknown) {
  // An item named 现浇混凝土柱 with the code 010502001 and a percentage of 120 becomes
  // '现浇混凝土柱(010502001)-120'.
  const texts = items.map(
    ({ itemName, itemCode, completePercentage }) =>
      `${textOf(itemName)}(${textOf(itemCode)})-${textOf(completePercentage)}`,
  )
  // The lot and its remark are added as two more entries, so they get the same separator as the
  // items. Without a lot the remark is dropped too.
  if (textOf(lot)) texts.push(`检验批：${textOf(lot)}`, `检验批备注：${textOf(remark)}`)
  return texts.join(',\n')
}

const awaitingRecheck = (name: unknown) => (textOf(name) ? `等待复查(${textOf(name)})` : '等待复查')
/**
 * The labels are in the order of the status numbers 0 to 5, so inserting one would shift the
 * meaning of all that follow.
 */
const importantState = ({ status, reExaminerName }: Unchecked<ImportantInspection>) =>
  labelAt(
    status,
    '已报验',
    '报验信息不合格',
    '报验信息合格,等待现场检查',
    '现场检查不合格',
    '现场检查合格',
    awaitingRecheck(reExaminerName),
  )
/** With a `reader` there are no phone links. The project library shows a reply only if it has a description. */
const importantFor = (reader?: 'manager' | 'library') =>
  passedRecord<ImportantInspection>(record => {
    const { status, isStopWork, examinerName, reExaminerName } = record
    // A check counts only if it was required and somebody has taken it on. Both check sections
    // below depend on this.
    const isChecked = isCode(record.needSpotCheckFlag, 1) && textOf(record.examinerId) !== ''
    // Despite its name this compares for equality with each listed state, not for a minimum. With
    // status 1 only '报验详情' is shown, as '不合格'. With status 3 the documents count as '合格' and
    // '现场初查' follows. Status 5 is listed there too, because a recheck comes after a first site
    // check.
    const isPast = (...states: number[]) => states.some(state => isCode(status, state))
    const hasReply = reader === 'library' ? [] : [record.rectifyDate, record.rectifyPicUrlList]
    return [
      rows(
        ['目前状态', importantState(record), 'state'],
        isCode(isStopWork, 1) && ['报验类型', '停工报验', 'state'],
        ['项目名称', record.projectName],
        isCode(isStopWork, 2) && [
          '清单',
          itemsText(listOf(record.itemLists), record.inspectionName, record.inspectionLotRemark),
        ],
        isCode(isStopWork, 1) && ['停工时间', record.stopWorkTime, 'alert'],
        ['公司名称', record.companyName],
        ...(reader
          ? ([
              ['业主代表', record.ownerProjectLeader],
              ['业主手机号', record.ownerPhone],
            ] as const)
          : ([
              ['报验人', record.applyUserName],
              ['报验人手机号', phoneLink(record.applyUserPhone)],
            ] as const)),
        ['报验时间', formatTimestamp(record.applyTime)],
        ['编号', record.importanceFlowNo],
      ),
      itemList(
        '主材供应商',
        record.supplierInfoList,
        supplier => [
          ['公司名称', supplier.companyName],
          ['社会统一信用代码', supplier.uniformSocialCreditCode],
          ['联系人姓名', supplier.contactName],
          ['联系人电话', supplier.contactPhone],
        ],
        { always: false, heading: '主材供应商' },
      ),
      ...groupsOf('报验图表信息', record.uploadImageList),
      isChecked &&
        isPast(1, 2, 3, 4, 5) &&
        section(
          '报验详情',
          rows(
            ['报验检查', isPast(1) ? '不合格' : '合格', 'state'],
            ['报验检查人', examinerName],
            ['资料问题描述', record.applyDataQuestionDesc],
          ),
        ),
      isChecked &&
        isPast(3, 4, 5) &&
        section(
          '现场初查',
          rows(
            ['现场初查', passed(record.onSiteInspectionQualified), 'state'],
            ['现场检查人', examinerName],
            ['整改期限', record.rectifyDeadline],
          ),
          ...problemsOf(record.problemLists),
          isSent(record.problemCodeJson) && rows(['问题编号', record.problemCodeJson]),
          isSent(record.onSiteInspectionDesc) &&
            rows(['现场检查问题描述及处理意见', record.onSiteInspectionDesc]),
          photosOf('现场检查图表资料', record.onSiteInspectionPicUrlList),
          photosOf('项目全景图', record.panoramaPicUrlList),
        ),
      isSent(passed(record.reviewQualified)) &&
        section(
          '现场复查',
          rows(
            ['现场复查', (isPast(4) && '合格') || (isPast(3) && '不合格') || '', 'state'],
            ['现场复查人', reExaminerName],
          ),
          ...problemsOf(record.reProblemLists),
          isSent(record.suggestion) && rows(['复查情况描述', record.suggestion]),
          photosOf('现场复查图表资料', record.reviewPicUrlList),
        ),
      [record.ownerRectifyComment, ...hasReply].some(isSent) &&
        replySection(record.applyUserName, record),
    ]
  })
/**
 * `pages.ts` looks this one up by its kind and the next two by their full names. The manager and
 * the library see the same owner rows and differ only in when the reply is shown.
 */
export const important = importantFor()
export const importantForManager = importantFor('manager')
export const importantForLibrary = importantFor('library')

export const random = passedRecord<RandomCheck>(record => {
  const { status, reExaminerName } = record
  // The first label is empty because random checks start with status 1. They wait for the owner in
  // 1 and 3, and for the recheck in 2.
  const state = labelAt(
    status,
    '',
    '待整改',
    awaitingRecheck(reExaminerName),
    '复查不合格,待整改',
    '检查合格',
  )
  // Only 3 and 4 say how a recheck ended. After a failed one the owner's reply sets the status to
  // 2, and the row is then empty although `reviewQualified` may still hold the earlier result.
  const result = labelAt(status, '', '', '', '不合格', '合格')
  return [
    rows(
      ['目前状态', state, 'state'],
      ['项目名称', record.projectName],
      ['公司名称', record.companyName],
      ['业主代表', record.ownerName],
      ['检查时间', formatTimestamp(record.applyTime)],
      ['编号', record.importanceFlowNo],
      ['检查人', record.examinerName],
    ),
    ...problemsOf(record.problemLists),
    [record.ownerRectifyComment, record.rectifyDate, record.rectifyPicUrlList].some(isSent) &&
      replySection(record.ownerName, record),
    isSent(passed(record.reviewQualified)) &&
      section(
        '现场复查',
        rows(['现场复查', result, 'state'], ['现场复查人', reExaminerName]),
        ...problemsOf(record.reProblemLists),
      ),
  ]
})

/** Returns the delivered quantities as text, one material per line. Zeros are left out. */
export const goodsText = (goods: Unchecked<GoodsLine>[]) =>
  goods
    .map(line => {
      // Besides zero, a missing figure or one that isn't a number becomes an empty text too, while
      // '12.50' becomes 12.5.
      const [count, now, sum] = [line.count, line.currentNum, line.sum].map(
        figure => Number(figure) || '',
      )
      const unit = `(${textOf(line.unit)})`
      // With count 2, name 钢筋, quantity 5, sum 12 and unit t the line reads '【第2次报验】，本次进货量：钢筋
      // 5(t)，累计到货12(t)'.
      return `【第${count}次报验】，本次进货量：${textOf(line.name)} ${now}${unit}，累计到货${sum}${unit}`
    })
    .join(';\n')

/**
 * Unlike the other two kinds, a delivery is requested by its number. As long as `load` returns
 * nothing, `form` is undefined. `detail` may use `siteCheck` and `supplyReply`, which are declared
 * further down, because it runs only after the module has been evaluated.
 */
export const supply = defineRecord<SupplyInspection>({
  form: ({ query: { supplyFlowNo }, load }) => load(getOpenedSupply, { supplyFlowNo })?.data,
  detail: ({ form: record }) => [
    rows(
      ['目前状态', labelAt(record.status, '待检查', '待确认', '已检查'), 'state'],
      ['项目名称', record.projectName],
      ['合同名称', record.contractName],
      ['进货量', goodsText(listOf(record.goodsLists))],
      ['报验人', record.applyUserName],
      ['报验人手机号', phoneLink(record.applyUserPhone)],
      ['报验时间', formatTimestamp(record.applyTime)],
      ['备注', record.ownRemark],
      ['编号', record.supplyFlowNo],
    ),
    links(
      [
        {
          text: '历史填报记录',
          open: () =>
            open(
              '/pages/modules/engManage/control/kestrel/owner/own-supply-history/own-supply-history',
              { supplyFlowNo: record.supplyFlowNo },
            ),
        },
      ],
      files(record.contractFileLists, ({ name, url }) => file(name, url)),
    ),
    ...groupsOf('报验图片描述', record.uploadImageList),
    isSent(passed(record.onSiteInspectionQualified)) && section('现场检查', ...siteCheck(record)),
    isSent(labelAt(record.enginnerQualified, '不同意', '同意')) &&
      section(
        '总工办确认',
        rows(
          ['总工办人员', record.enginnerName],
          ['总工办人员确认', labelAt(record.enginnerQualified, '不同意', '同意'), 'state'],
        ),
      ),
    isSent(record.ownerRectifyTime) && supplyReply(record),
  ],
})
const siteCheck = (record: Unchecked<SupplyInspection>, ...more: Line[]): Part[] => [
  rows(
    ['现场检查', passed(record.onSiteInspectionQualified), 'state'],
    ...more,
    ['现场检查提交人', record.examinerName],
    ['整改期限', record.rectifyDeadline],
  ),
  ...problemsOf(record.problemLists),
]
/**
 * This has to stay above `history`, which passes the function itself while the module is being
 * evaluated. Further down, the constant couldn't be read yet at that moment.
 */
const supplyReply = (record: Unchecked<SupplyInspection>) =>
  replySection(record.applyUserName, record, [
    '最后提交资料时间',
    formatTimestamp(record.ownerRectifyTime),
  ])

/** Defines a history of one delivery: its checks, or the owner's replies. */
const historyOf = <Row extends SupplyInspection>(
  request: (query: { supplyFlowNo?: string }) => Promise<ApiResponse<Row[]>>,
  toPart: (row: Unchecked<Row>, i: number) => Part,
) =>
  defineRecord<{ response?: ApiResponse<Row[]> }>({
    // The response is wrapped in an object so that `detail` can tell a request that is still
    // running from an answer without rows.
    form: ({ query: { supplyFlowNo }, load }) => ({ response: load(request, { supplyFlowNo }) }),
    detail({ form: { response } }) {
      const parts = listOf<Unchecked<Row>>(response?.data).map(toPart)
      // No response yet gives an empty page, while a response without rows gives the empty state.
      return parts.length || !response ? parts : [section('', custom(EmptyState))]
    },
  })
export const history = [
  historyOf(getChecksOf, (check, i) =>
    section(
      `第${i + 1}次检查`,
      ...siteCheck(check, ['信息提交时间', formatTimestamp(check.onSiteInspectTime)]),
    ),
  ),
  historyOf(getRepliesTo, supplyReply),
]
