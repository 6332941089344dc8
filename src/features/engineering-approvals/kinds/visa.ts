import { textOf, labelAt, type UncheckedList } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { files, textSection, section, links, rows } from '@/engines/record/sections'
import { previewFile } from '@/widgets/preview'
import { visas } from '../api'
import { flowApproval, toFlowStep, type FlowForm, type FlowRow } from '../flows'

interface VisaRow extends FlowRow {
  projectName: string
  developmentUnit: string
  constructionUnit: string
  /** 1 not submitted, 2 in progress, 3 approved, 4 rejected */
  status: string
}
interface NamedFile {
  name: string
  url: string
}
const documents = {
  projectFile: '立项批复文件',
  contractFile: '合同',
  biddingFile: '招投标文件',
  billOfQuantities: '工程量清单',
  reasonsForIncrement: '工程增量原因及依据',
  incrementalData: '工程增量审批表',
  incrementalValuationList: '工程增量估价清单',
  contractTerms: '增量部位变更前后图纸',
  concealedRecords: '隐蔽工程的签证笔录及影像资料',
  incrementalReport: '工程增量审核报告',
  incrementalOpinions: '工程增量方案论证可行意见和建议的会议纪要或咨询评估报告',
  geologicalSurveyData: '工程增量部位的工程地质勘察资料',
  testData: '试验资料和测量资料',
  otherData: '其他必要补充资料',
}
type Documents = { [Key in keyof typeof documents]: NamedFile[] }
interface Visa extends FlowForm, Documents {
  projectName: string
  incrementalTypeName: string
  developmentUnit: string
  constructionUnit: string
  contractMoney: number
  investmentAmount: number
  estimatedAmount: number
  incrementalAmount: number
  estimatedAmountPercent: number
  incrementalAmountPercent: number
  constructionStartTime: string
  constructionEndTime: string
  ownerRepresentativeName: string
  ownerPhone: string
  incrementalReason: string
  incrementalBasis: string
  incrementalContent: string
}

const fileSection = (title: string, list: UncheckedList<NamedFile> | null | undefined) =>
  list &&
  section(
    title,
    links(
      files(list, ({ name, url }) => [
        { text: textOf(name), open: () => url && previewFile(textOf(url)) },
      ]),
    ),
  )

/** Variation orders (签证): works beyond the contract. */
export default flowApproval<VisaRow, Visa>('pmVisaApprove', visas, {
  noun: '签证申请',
  skipTabReload: 'open',
  filter: [
    text('projectName', '请输入项目名称', { emptyValue: undefined }),
    text('developmentUnit', '请输入建设单位', { emptyValue: undefined }),
    text('constructionUnit', '请输入施工单位', { emptyValue: undefined }),
  ],
  title: row => `${textOf(row.deptName)} ${textOf(row.userName)}的申请`,
  card: row => [
    ['项目名称', row.projectName],
    ['建设单位', row.developmentUnit],
    ['施工单位', row.constructionUnit],
    ['创建时间', row.createTime],
    ['审批状态', labelAt(row.status, '', '未提交', '审批中', '审批通过', '审批拒绝')],
  ],
  toStep(row) {
    const step = toFlowStep(row)
    return { ...step, state: step.state === '待审批' ? step.state : '已审批' }
  },
  form: ({ row, load }) => load(visas.get<Visa>, row.id)?.data,
  detail: ({ form }) => [
    rows(
      ['项目名称', form.projectName],
      ['增量类型', form.incrementalTypeName],
      ['建设单位', form.developmentUnit],
      ['施工单位', form.constructionUnit],
      ['合同金额(万元)', form.contractMoney],
      ['概算投资额(万元)', form.investmentAmount],
      ['本次增量预估金额(万元)', form.estimatedAmount],
      ['累计增量金额(万元)', form.incrementalAmount],
      ['本次增量预估金额占合同金额比例(%)', form.estimatedAmountPercent],
      ['累计增量金额占合同金额比例(%)', form.incrementalAmountPercent],
      ['建设工期(开始时间)', form.constructionStartTime],
      ['建设工期(结束时间)', form.constructionEndTime],
      ['联系人', form.ownerRepresentativeName],
      ['联系电话', form.ownerPhone],
    ),
    form.incrementalReason && textSection('增量原因', form.incrementalReason),
    form.incrementalBasis && textSection('增量依据', form.incrementalBasis),
    form.incrementalContent && textSection('增量内容', form.incrementalContent),
    ...Object.entries(documents).map(([key, title]) =>
      fileSection(title, form[key as keyof typeof documents]),
    ),
  ],
})
