import { expectJson } from '@/backend/loading'
import { isCode, isOk, textOf, labelAt, type Unchecked } from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { requireComment } from '@/engines/approval/kind'
import { locked, number } from '@/engines/form/fields'
import { choicesByTab, select, text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { toast } from '@/platform/notices'
import { toFinancialNumerals, withFinancialNumerals } from '../amounts'
import { getFundsCompanies, projectFunds, updateProjectFunds } from '../api'
import {
  flowDecision,
  flowApproval,
  requireLoaded,
  requireSignature,
  signatureOptions,
  type FlowForm,
  type FlowRow,
} from '../flows'
import { fileLinkSection } from '../parts'

interface FundsRow extends FlowRow {
  projectName: string
  contractName: string
  shouldAmount: number
  /** 1 construction (工程款), 2 agency services (中介费) */
  applyType: number
}
interface Reduced {
  psdSubAmount: string
}
interface Funds extends FlowForm, Reduced {
  applyType: string
  /** The current step. */
  currentApprovalNote: string
  contractName: string
  contractor: string
  confirmAmount: number
  bankName: string
  bankNo: string
  bankAmount: number
  preBankName: string
  preBankNo: string
  preBankAmount: number
  contractAmount: number
  settlementAmount: number
  amountTypeName: string
  confirmSumAmount: number
  confirmSumAmountRate: number
  shouldAmount: number
  constructionNo: string
  applyRate: number
  biddingAmount: number
  provisionalAmount: number
  constructionPeriod: string
  builderName: string
  contractStartDate: string
  startDate: string
  buildArea: number
  approvedAmount: number
  plan: string
  /** 1 owner (业主单位), 2 contractor (施工单位), 3 construction agent (代建单位) */
  unitType: string
  remark: string
  contractorUrl: string
  payRequestUrl: string
  scheduleDetailUrl: string
  summaryUrl: string
}

const canReduce = (form: Unchecked<Funds>) => form.currentApprovalNote === '计划统计部经办人'

export default flowApproval<FundsRow, Funds, Reduced>('gc_project_funds', projectFunds, {
  ...signatureOptions,
  pageSize: 10,
  extraParams: { approveType: 'gc_project_funds' },
  filter: [
    text('contractName', '请输入合同名称'),
    text('contractor', '请输入承包单位名称'),
    select(
      'companyId',
      '选择公司',
      choicesByTab(getFundsCompanies, companies =>
        companies.map(({ sysDept, num }) => ({
          value: sysDept?.belongToCompanyId,
          text: `${sysDept?.belongToCompany ?? ''}(${num}条)`,
        })),
      ),
    ),
  ],
  title: row => textOf(row.contractName),
  card: row => [
    ['项目名称', row.projectName],
    ['申请金额', withFinancialNumerals(row.shouldAmount), 'main'],
    ['申请类型', labelAt(row.applyType, '', '工程款', '中介费')],
    ['申请部门/公司', row.deptName],
    ['申请人', row.userName],
    ['申请时间', row.createTime],
  ],
  form: ({ row, load }) => load(projectFunds.get<Funds>, row.id)?.data,
  detail({ form, query }) {
    const isForWorks = isCode(form.applyType, 1)
    const isReadOnly = query.isView !== '1'
    return [
      rows(
        ['工程名', form.contractName],
        ['承包单位名称', form.contractor],
        Number(form.confirmAmount) !== 0 &&
          textOf(form.confirmAmount) && ['本次监理单位审核付款金额(元)', form.confirmAmount],
        ['开户银行', form.bankName],
        ['开户账号', form.bankNo],
        ['一般账户金额(元)', form.bankAmount],
        ['预存金开户行', form.preBankName],
        ['预存金开户账号', form.preBankNo],
        ['预存金付款金额(元)', form.preBankAmount],
        [
          '合同金额(元)',
          `${textOf(form.contractAmount)} ${toFinancialNumerals(form.contractAmount)}`,
        ],
        ['结算金额(元)', form.settlementAmount],
        !isForWorks && ['款项类别', form.amountTypeName],
        ['至今已审批金额(元,不含本次)', form.confirmSumAmount],
        ['至今已审批金额占合同金额比例(%,不含本次)', form.confirmSumAmountRate],
        ['应支付进度款(元)', form.shouldAmount, 'main'],
        isForWorks && ['项目编码', form.constructionNo],
        ['本次承包单位申请付款金额占合同金额比例(%)', form.applyRate],
        isForWorks && ['招标控制价总金额/中标费率(元)', form.biddingAmount],
        isForWorks && ['暂列金额(元)', form.provisionalAmount],
        isForWorks && ['工期', form.constructionPeriod],
        isForWorks && ['施工方现场建造师/监理工程师', form.builderName],
        isForWorks && ['合同计划开工日期', form.contractStartDate],
        isForWorks && ['开工日期', form.startDate],
        isForWorks && ['建筑面积/平场面积/道路面积或长度', form.buildArea],
        isForWorks && ['立项批复金额(元)', form.approvedAmount],
        isForWorks && ['施工进度计划', form.plan],
        ['单位性质', labelAt(form.unitType, '', '业主单位', '施工单位', '代建单位')],
        ['审减金额(元)', form.psdSubAmount],
        ['经办人备注', form.remark],
      ),
      fileLinkSection('承包单位盖章文件', form.contractorUrl),
      fileLinkSection('支付申请书', form.payRequestUrl),
      fileLinkSection('工程款明细表', form.scheduleDetailUrl),
      fileLinkSection('工程进度款汇总表', form.summaryUrl),
      canReduce(form) &&
        inputs(
          locked(isReadOnly, [
            number('psdSubAmount', '审减金额', { placeholder: '请输入审减金额', required: true }),
          ]),
          // The approver must enter the amount: a stored 0 would pass the check.
          isReadOnly ? { psdSubAmount: form.psdSubAmount } : undefined,
        ),
    ]
  },
  checks: (decision, { form }) => [
    requireLoaded(form),
    requireSignature(decision),
    [
      decision.agree && canReduce(form) && !textOf(decision.entered.psdSubAmount),
      '请填写审减金额',
      'psdSubAmount',
    ],
    requireComment(decision),
  ],
  /** Saves the amount with the application first. If that fails, the decision isn't sent. */
  async decide(decision, application) {
    const { form } = application
    const reduction = decision.agree &&
      canReduce(form) && { psdSubAmount: decision.entered.psdSubAmount }
    const stored = await expectJson(updateProjectFunds({ ...form, ...reduction }))
    if (isOk(stored)) return projectFunds.decide(flowDecision(decision, application))
    void toast(stored.msg || '操作失败')
    return undefined
  },
})
