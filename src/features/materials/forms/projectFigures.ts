/*
 * Builds two forms, for the budget and the settlement of a project, from plain tables of labels.
 * `textForm` turns each table into fields, and the record they fill goes to `add` as it is, so a
 * key in a table is both the name of a field and a name in the request. Success leaves the screen
 * with a toast, while a refusal shows the message of the response.
 */
import { date, text } from '@/engines/form/fields'
import { defineForm, type Field } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { addProjectBudget, addProjectSettle } from '../api'

type Figures = Record<string, string>
/** Defines a form of text and date fields without checks. Untouched fields aren't sent. */
const textForm = (labels: Record<string, string>, days: string[], add: typeof addProjectBudget) =>
  defineForm<Figures>({
    // Starts without keys, because one set to an empty text here would be sent along with the
    // rest.
    initialValues: () => ({}),
    setup(record) {
      const { leaveWithToast } = useScreen()
      // Fields follow the order of the table, as `Object.entries` keeps the order of such keys.
      // They are built once per setup, since nothing in them depends on what is entered. In the
      // settlement, `contractTime` is listed in `days` and becomes a date field; `projectName`
      // isn't and becomes a text field.
      const fields = Object.entries(labels).map(([key, label]): Field<Figures> =>
        days.includes(key) ? date(key, label) : text(key, label),
      )
      return {
        fields: () => fields,
        send: () => add(record),
        onSuccess() {
          leaveWithToast('提交成功！', 2000)
        },
        // The fallback keeps the word "undefined" out of the toast if the response has no message.
        onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })

/**
 * The list of days is empty, so even `informationPriceMonth` and `limitTime` are free text.
 */
export const budget = textForm(
  {
    projectName: '项目名称：',
    constructionUnit: '建设单位：',
    constructionOrganizationalCode: '建设单位组织机构代码：',
    constructionUnitPerson: '建设单位负责人：',
    biddingAgent: '招标代理/预算编制单位：',
    constructionUnitPersonPhone: '建设单位负责人电话：',
    biddingAgentCode: '代理/编制单位组织机构代码：',
    projectTotalAmount: '立项总金额(万元)：',
    budgeter: '预算编制人：',
    projectRemainingAmount: '立项剩余金额(万元)：',
    budgetPhone: '预算编制人电话：',
    projectApprovalAmount: '送审造价（元）：',
    budgetReviewUnit: '预算审核单位：',
    projectReviewAmount: '送评审造价（元）：',
    budgetReviewUnitCode: '预算审核单位组织机构代码：',
    drawingIsReviewed: '施工图是否图审：',
    czBudgetReviewer2: '财政复审人员：',
    czBudgetReviewer: '财政初审人员：',
    budgetReviewer: '预算审核人：',
    budgetReviewerPhone: '预算审核人电话：',
    informationPriceMonth: '送审信息价年月：',
    limitTime: '是否有考核文件及时限：',
  },
  [],
  addProjectBudget,
)

/**
 * A new date needs its key in the table and in the list after it; with the first alone it becomes
 * a text field. Keys are sent exactly as written, `settlement_reviewer_phone` with its underscores
 * too.
 */
export const settlement = textForm(
  {
    projectName: '项目名称：',
    constructionPermitNumber: '施工许可证号：',
    constructionUnit: '建设单位：',
    constructeUnit: '施工单位：',
    constructionOrganizationalCode: '建设单位组织机构代码：',
    constructeOrganizationalCode: '施工单位组织机构代码：',
    constructionRepresentative: '业主代表：',
    contractMethod: '发包方式：',
    constructionRepresentativePhone: '业主代表电话：',
    contractTime: '发包时间：',
    biddingAgent: '代理/预算编制单位：',
    biddingAgentCode: '代理/预算编制单位组织机构代码：',
    costMonitorUnit: '造价监控单位：',
    costMonitorUnitCode: '造价监控单位组织机构代码：',
    supervisionUnit: '监理单位：',
    supervisionUnitCode: '监理单位组织机构代码：',
    settlementReviewUnit: '结算审核单位：',
    settlementReviewUnitCode: '结算审核单位组织机构代码：',
    contractStartDate: '合同开工时间：',
    contractEndDate: '合同竣工时间：',
    actualStartDate: '实际开工时间：',
    actualEndDate: '实际竣工时间：',
    czSettlementReviewer2: '财政复审人员：',
    czSettlementReviewer: '财政初审人员：',
    settlementReviewer: '结算审核人员：',
    settlement_reviewer_phone: '结算审核人员电话：',
    changeAmount: '签证变更造价：',
    bidAmount: '中标价格（元）：',
    submissionAmount: '送审造价（元）：',
    reviewerAmounnt: '送评审造价（元）：',
    projectTotalAmount: '立项总金额(万元)：',
    projectRemainingAmount: '立项剩余金额(万元)：',
  },
  ['contractTime', 'contractStartDate', 'contractEndDate', 'actualStartDate', 'actualEndDate'],
  addProjectSettle,
)
