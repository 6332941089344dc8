/*
 * Describes the approval kinds of general affairs as data for approvalKind: where each gets its
 * applications, how its list is filtered, which sections its detail page shows and what a decision
 * contains. All go through commonRequest, whose first argument is the type sent with the detail
 * request and the decision. In the sections, a plain string names a key of the loaded form, while
 * fromRow reads the list row that the page was opened with. Form keys follow the back-end's
 * spelling, so correcting one would leave its row without a value.
 */
import { textOf } from '@/backend/wire'
import { approvalKind } from '@/engines/approval/kind'
import { anyAttachments, attachments, filled, fromRow, lines, own, rows, text } from '@/engines/approval/sections'
import { choice, dates } from '@/engines/list/filter'
import { openPdf } from '@/widgets/viewing'
import HandOver from './HandOver.vue'
import {
  applicant,
  commonRequest,
  formFile,
  formFiles,
  pad,
  pageImages,
  passAll,
  printed,
  storedFiles,
} from './commonRequest'

/**
 * The choices of the type filter. The order matters beyond display, because emailSend inserts its
 * own entry by position.
 */
const kinds = [
  { value: 'accept', text: '接待审批' },
  { value: 'card-printing', text: '名片印刷审批' },
  { value: 'seal', text: '印章审批' },
  { value: 'equipment-repair', text: '机械维修审批' },
  { value: 'notification-and-signature', text: '督办通报审批' },
  { value: 'reception-car', text: '接待用车审批' },
  { value: 'reception-wine', text: '接待用酒审批' },
  { value: 'submission-and-signing', text: '督察意见函呈签单审批' },
  { value: 'system-signing', text: '督察制度呈签单审批' },
  { value: 'account-bank', text: '银行账户开立(注销)审批单' },
  { value: 'pre-approval', text: '事前审批' },
  { value: 'change-program', text: '软件开发项目方案变更审批' },
  { value: 'item-program', text: '软件开发项目方案立项审批' },
  { value: 'member-visit', text: '工会会员探望慰问审批' },
  { value: 'non-standard', text: '不规范管理行为呈签单' },
  { value: 'start-program', text: '项目方案及启动审批对象' },
]
/**
 * Puts the type choice before the two dates. Until the user selects a type, the list sends an
 * empty one.
 */
const byKind = (choices = kinds) => [choice('type', '请选择审批类型', choices), ...dates()]

/**
 * Both rows come from the list row, so they don't depend on the loaded form.
 */
const sealApplicant = [applicant, rows(['经办人', fromRow('username')], ['备注', fromRow('remarks')])]
/**
 * With always set, the table's heading appears even if the form has no dataList, as for seal;
 * subSeal omits the table in that case.
 */
const sealLines = (always: boolean) =>
  lines(
    '印章申请表',
    'dataList',
    [
      ['序号', 'extendLable2'],
      ['日期', 'extendLable'],
      ['印章名称', 'sealName'],
      ['用章事由', 'event'],
      ['份数', 'number'],
    ],
    { inside: 'sealuse', always },
  )

/**
 * HandOver lets the approver pass the application on to the general manager or the chairman. Its
 * choice travels as radio, and the initial empty string makes the decision carry that key even if
 * the switch is never touched.
 */
export const seal = approvalKind({
  backend: commonRequest('seal', 'approveName'),
  noun: '印章使用申请',
  filter: byKind(),
  batch: passAll('seal'),
  detail: [...sealApplicant, own(HandOver), sealLines(true), attachments(storedFiles, printed, pageImages)],
  sign: pad,
  extra: { radio: '' },
})

/**
 * Signatures are uploaded to an address of this kind's own instead of the shared pad settings. The
 * decision still has an imageurl, but no radio, as there is no HandOver section.
 */
export const subSeal = approvalKind({
  backend: commonRequest('sub-seal', 'approveName'),
  noun: '子公司印章使用申请',
  filter: byKind(),
  batch: passAll('sub-seal'),
  detail: [...sealApplicant, sealLines(false), attachments(storedFiles, printed)],
  sign: { uploadUrl: '/dev-api/colligate/colligate/api/commonRequest/upload' },
})

/**
 * filled drops an entry whose value is empty, label included. An application with only an account
 * number therefore shows 账号 alone in this group, and no 经办人意见.
 */
export const accountBank = approvalKind({
  backend: commonRequest('account-bank'),
  noun: '银行账户审批申请',
  filter: byKind(),
  detail: [
    applicant,
    rows(
      ['开户公司', 'company', filled],
      ['账户类型', 'accountType', filled],
      ['业务类型', 'businessType', filled],
      ['单据编号', 'documentNumber', filled],
      ['开户行', 'accountBank', filled],
      ['账号', 'account', filled],
    ),
    attachments(formFile, printed),
    text('经办人意见', 'applysuggestion', filled),
  ],
  sign: pad,
  agreeText: '确定',
})

/**
 * The first eleven entries end with pre-approval, so the kind's own choice lands between that and
 * change-program. Adding or removing an entry among those eleven shifts this position. The type is
 * written with an underscore here, unlike the hyphens of the other kinds. Without sign, the
 * decision has no imageurl.
 */
export const emailSend = approvalKind({
  backend: commonRequest('email_send', 'approveName'),
  noun: '邮件发送申请',
  filter: byKind([...kinds.slice(0, 11), { value: 'email_send', text: '邮件发送申请审批' }, ...kinds.slice(11)]),
  detail: [applicant, rows(['主题', 'topic'], ['邮件内容', 'content'], ['备注', 'rmarks']), attachments(formFiles)],
  agreeText: '确定',
})

/**
 * The task name and the applicant come from the list row, the rest from the form. The filter has
 * no type, so the query contains the dates alone.
 */
export const cardPrinting = approvalKind({
  backend: commonRequest('card-printing'),
  noun: '名片印刷申请',
  filter: dates(),
  detail: [
    rows(['申请类型', fromRow('taskName')], ['申请人', fromRow('username')]),
    rows(['申请部门', 'deptName'], ['人数', 'number'], ['申请日期', 'applydate']),
    lines(
      '名片印刷表',
      'dataList',
      [
        ['序号', 'currApprovalId'],
        ['姓名', 'name'],
        ['所属部门', 'deptment'],
        ['职务', 'job'],
        ['联系电话', 'iphone'],
        ['邮箱', 'mail'],
        ['地址', 'address'],
        ['申请数量（300张/盒）', 'number'],
        ['备注', 'remarks'],
      ],
      { inside: 'car' },
    ),
    attachments(printed),
  ],
  sign: pad,
  agreeText: '确定',
})

/**
 * No agreeText is given, so the button has the default label 同意.
 */
export const workSuggestion = approvalKind({
  backend: commonRequest('work-suggestion'),
  noun: '工作建议呈签单审批申请',
  filter: byKind(),
  detail: [applicant, rows(['申请时间', 'applyTime']), text('工作建议内容简述', 'event'), attachments(printed)],
  sign: pad,
})

/**
 * The opinion isn't marked as filled, so its heading stays even when the form is empty, in
 * contrast to accountBank. There is no signature, and the decision carries no imageurl.
 */
export const preApproval = approvalKind({
  backend: commonRequest('pre-approval', 'approveName'),
  noun: '事前审批申请',
  filter: byKind(),
  detail: [applicant, rows(['事由', 'cause']), attachments(formFile, printed), text('经办人意见', 'applysuggestion')],
})

/**
 * The type is fixed rather than offered as a filter, so each list query contains accept next to
 * the dates.
 */
export const reception = approvalKind({
  backend: commonRequest('accept', 'approveName'),
  noun: '接待申请',
  fixed: { type: 'accept' },
  filter: dates('startDate', 'endDate', { openStart: true }),
  detail: [
    applicant,
    rows(
      ['接待部门', 'acceptDeptname'],
      ['接待类型', 'acceptType'],
      ['接待客商', 'acceptMerchants'],
      ['接待人数', 'acceptPeople'],
      ['陪同人数', 'accompanyPeople'],
      ['接待企业名称', 'acceptCompany'],
      ['预算金额', 'money'],
    ),
    lines('接待项目', 'dataList', [
      ['接待类型', 'acceptType'],
      ['时间', 'dateStr'],
      ['内容', 'content'],
      ['地点', 'acceptPalace'],
      ['人数', 'acceptPepople'],
      ["费用('元')", 'money'],
      ['经办人', 'username'],
    ]),
    attachments(storedFiles, printed),
    text('接待事由', 'negotiationContent'),
  ],
  sign: pad,
})

/**
 * The period is put together from three form values. textOf turns a missing one into empty text,
 * so a start of 2024-03-01 with no end and 0 days reads 2024-03-01至，共计0天.
 */
export const receptionCar = approvalKind({
  backend: commonRequest('reception-car', 'approveName'),
  noun: '接待用车申请',
  filter: dates('startDate', 'endDate', { openStart: true }),
  detail: [
    applicant,
    rows(
      ['用车部门或公司', 'deptment'],
      ['用车时间', ({ form: { date, enddate, day } }) => `${textOf(date)}至${textOf(enddate)}，共计${textOf(day)}天`],
      ['目的地', 'address'],
      ['用车人数', 'number'],
      ['用车车型', 'model'],
      ['经办人', 'username'],
    ),
    attachments(storedFiles, printed),
    text('用车事由', 'cause'),
  ],
  sign: pad,
})

/**
 * The company name is the one entry in this group that is read from the list row; the others are
 * form keys.
 */
export const receptionWine = approvalKind({
  backend: commonRequest('reception-wine'),
  noun: '接待用酒申请',
  filter: dates('startDate', 'endDate', { openStart: true }),
  detail: [
    applicant,
    rows(
      ['用酒部门', 'deptment'],
      ['接待客商来宾', 'acceptType'],
      ['接待客商', 'receiveCustomers'],
      ['接待人数', 'receptNumber'],
      ['陪同人数', 'accompanyNumber'],
      ['接待企业名称', fromRow('companyName')],
      ['用餐时间', 'eatTime'],
      ['用餐地点', 'eatAddress'],
      ['接待用酒品牌', 'wineBrand'],
      ['单价(元)', 'price'],
      ['数量(瓶)', 'number'],
      ['总价(元)', 'totalPrice'],
    ),
    attachments(storedFiles, printed),
    text('业务洽谈内容', 'content'),
  ],
  sign: pad,
})

/**
 * The filter offers no type, but the query must still contain an empty one, which fixed adds.
 */
export const notification = approvalKind({
  backend: commonRequest('notification-and-signature'),
  noun: '督察通报审批申请',
  fixed: { type: '' },
  filter: dates(),
  detail: [
    applicant,
    rows(['公司名称', 'companyname'], ['项目名称', 'projectname'], ['申请时间', 'applydate']),
    text('督办通报描述', 'briefing'),
    text('经办人建议', 'applysuggestion'),
    attachments(printed),
  ],
  sign: pad,
})

/**
 * Nothing is fixed here, so the query has no type key at all, unlike that of notification.
 */
export const submission = approvalKind({
  backend: commonRequest('submission-and-signing'),
  noun: '督察意见函申请',
  filter: dates(),
  detail: [
    applicant,
    rows(['公司名称', 'companyname'], ['项目名称', 'projectname'], ['申请时间', 'applydate']),
    attachments(printed),
    text('督办意见简述', 'suggestion'),
    text('经办人建议', 'applysuggestion'),
  ],
  sign: pad,
})

export const signing = approvalKind({
  backend: commonRequest('system-signing'),
  noun: '督察制度申请',
  filter: dates(),
  detail: [applicant, rows(['申请时间', 'date']), attachments(printed), text('督察制度内容', 'content')],
  sign: pad,
})

/**
 * Sends an empty type with the list query, as notification does.
 */
export const nonStandard = approvalKind({
  backend: commonRequest('non-standard'),
  noun: '不规范管理行为审批申请',
  fixed: { type: '' },
  filter: dates(),
  detail: [
    applicant,
    rows(
      ['公司名称', 'companyName'],
      ['项目名称', 'programName'],
      ['描述', 'description'],
      ['意见', 'applysuggestion'],
    ),
    attachments(storedFiles, printed),
  ],
  sign: pad,
})

/**
 * The file entry keeps its properties except for open, which is replaced to show the PDF at the
 * form's fileurl. If the form has no file name, the attachment section is left out.
 */
export const itemProgram = approvalKind({
  backend: commonRequest('item-program'),
  noun: '软件开发需求立项审批申请',
  filter: dates(),
  detail: [
    applicant,
    rows(['需求名称', 'needName'], ['工时概算', 'workingHours']),
    text('制度名称', 'systemName'),
    text('需求简介', 'needIntroduction'),
    anyAttachments(application =>
      formFile(application).map(file => ({ ...file, open: () => openPdf(textOf(application.form.fileurl)) })),
    ),
  ],
})

/**
 * There is no sign setting, yet the decision must contain imageurl, so extra supplies it as an
 * empty string.
 */
export const startProgram = approvalKind({
  backend: commonRequest('start-program'),
  noun: '项目启动开发审批申请',
  filter: dates(),
  detail: [
    applicant,
    rows(['申请时间', 'date'], ['编号', 'number'], ['项目名称', 'programName'], ['工时', 'workingHours']),
    text('委员会成员审签', 'committee'),
    text('经办人建议', 'applysuggestion'),
  ],
  extra: { imageurl: '' },
})

/**
 * Combines an empty fixed type in the query with a decision that has neither a signature nor
 * additional keys.
 */
export const changeProgram = approvalKind({
  backend: commonRequest('change-program'),
  noun: '软件项目方案变更申请',
  fixed: { type: '' },
  filter: dates(),
  detail: [applicant, rows(['项目名称', 'programName'], ['工时', 'workingHours']), text('变更简介', 'changeIntroduct')],
  agreeText: '确定',
})

/**
 * The attachments join the form's own file with the printed document, as in accountBank and
 * preApproval.
 */
export const memberVisit = approvalKind({
  backend: commonRequest('member-visit'),
  noun: '工会会员探望审批申请',
  filter: byKind(),
  detail: [
    applicant,
    rows(
      ['单据编号', 'documentNumber'],
      ['姓名', 'name'],
      ['性别', 'sex'],
      ['职务', 'job'],
      ['工作部门', 'deptment'],
      ['家庭住址', 'address'],
    ),
    text('慰问事由', 'event'),
    attachments(formFile, printed),
  ],
  sign: pad,
})

/**
 * The person responsible for the equipment and the applicant are separate entries, because the
 * application form lets the user select someone else as responsible.
 */
export const equipmentRepair = approvalKind({
  backend: commonRequest('equipment-repair', 'approveName'),
  noun: '机械设备维修审批申请',
  filter: byKind(),
  detail: [
    applicant,
    rows(
      ['单据号', 'documentNumber'],
      ['日期', 'date'],
      ['使用部门', 'depatment'],
      ['使用人', 'userResponsible'],
      ['设备名称', 'equipmentName'],
      ['资产编号', 'assetNumber'],
      ['业务类型', 'businessType'],
      ['设备预计完修时间', 'completionTime'],
      ['申请人', 'applicant'],
    ),
    text('问题简述', 'problemDescription'),
    text('维修建议或方案', 'suggestionsAndSolutions'),
    attachments(printed),
  ],
  sign: pad,
  agreeText: '确定',
})
