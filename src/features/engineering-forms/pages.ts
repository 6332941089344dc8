// The approval of construction forms: 工程一类表单, 二类表单 and 三类表单. Those about materials are submitted in `materials`.

import { approval } from '@/engines/approval/pages'
import { withProps, type Page } from '@/screens/pages'

/**
 * Imports the definitions on demand, so registering the pages doesn't load them. The seven entries
 * below that use this function share one module, since a repeated import returns the same
 * instance. An entry without a name as its last argument stands for the default export, the list
 * of all kinds. The other six name an export such as `siteSurvey`, so renaming one in
 * `kinds/formOne` means changing the string here as well.
 */
const formOne = () => import('./kinds/formOne')
/**
 * Serves eight entries: the list of all tables and seven limited to one kind. The `open` of these
 * definitions leads to `gcglFormTwo/gcglFormTwoDsp` whatever the kind, so that path must stay
 * registered even if the list of all kinds were dropped. The detail pages registered for the
 * single kinds are not reached through that function. They still have paths of their own, and use
 * the same definition as the list next to them.
 */
const formTwo = () => import('./kinds/formTwo')
/**
 * Serves five entries: the list of all kinds and four limited to one. Unlike the other two
 * families, these definitions have no `open` of their own. They name `isView` as the parameter for
 * the tab instead, and the detail page reads it to decide between approving and just viewing. The
 * machines entry, for example, takes the export made with `gcjxsqsyd`, so its list keeps only rows
 * of that type.
 */
const formThree = () => import('./kinds/formThree')

/** A list of attachments, which is always empty. No page links to it. */
const fileList: Page = {
  path: '/pages/home/homeAgency/page/gcglFormThree/compts/fileCmp',
  load: withProps(
    () => import('@/widgets/ListState.vue'),
    async () => ({ loading: false, failed: false }),
  ),
}

/**
 * Pairs each list with its detail page and the definition behind both. Paths must agree with those
 * built in `kinds`: for the intermediary forms, `formOne` joins the folder
 * `approvalByIntermediaryUnit/` and `detail`, which gives the detail path registered here.
 * Changing one side alone would make a tap on a row lead to an unregistered path. The closing
 * `flat` merges the pages of each `approval` call with the single `fileList` into one plain list.
 * The shared detail pages of the second and third family are registered without a title.
 */
export const pages: Page[] = [
  approval(formOne, {
    list: { path: '/pages/home/homeAgency/page/gcglFormOne/list', title: '工程一类表单审批' },
    detail: {
      path: '/pages/home/homeAgency/page/gcglFormOne/detail',
      title: '工程一类表单审批详情',
    },
  }),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectExplorationRecords/projectExplorationRecords',
        title: '建设单位工程项目踏勘记录',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectExplorationRecords/detail',
        title: '工程项目踏勘记录详情',
      },
    },
    'siteSurvey',
  ),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/laborDemandPlanning/laborDemandPlanning',
        title: '劳务需求计划',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/laborDemandPlanning/detail',
        title: '劳务需求计划详情',
      },
    },
    'labourDemand',
  ),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectPerformanceBond/projectPerformanceBond',
        title: '工程项目履约保函审批',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectPerformanceBond/detail',
        title: '工程项目履约保函审批详情',
      },
    },
    'performanceBond',
  ),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/approvalByIntermediaryUnit/approvalByIntermediaryUnit',
        title: '选取中介单位审批',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/approvalByIntermediaryUnit/detail',
        title: '中介单位审批详情',
      },
    },
    'intermediary',
  ),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectSurveyApplicationBlank/projectSurveyApplicationBlank',
        title: '建设项目测量申请表',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectSurveyApplicationBlank/detail',
        title: '建设项目测量申请表详情',
      },
    },
    'measurement',
  ),
  approval(
    formOne,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectFinancialSettlement/projectFinancialSettlement',
        title: '工程项目财务结算单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormOne/projectFinancialSettlement/detail',
        title: '工程项目财务结算详情',
      },
    },
    'financialSettlement',
  ),
  approval(formTwo, {
    list: {
      path: '/pages/home/homeAgency/page/gcglFormTwo/gcglFormTwo',
      title: '工程二类表单审批',
    },
    detail: { path: '/pages/home/homeAgency/page/gcglFormTwo/gcglFormTwoDsp' },
  }),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsProcurementPlan/projectMaterialsProcurementPlan',
        title: '工程物资采购计划',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsProcurementPlan/detail',
        title: '工程物资采购计划详情',
      },
    },
    'purchasePlans',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsUsePlan/projectMaterialsUsePlan',
        title: '工程物资使用计划',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsUsePlan/detail',
        title: '工程物资使用计划详情',
      },
    },
    'consumptionPlans',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsTransferList/projectMaterialsTransferList',
        title: '工程物资调拨单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsTransferList/detail',
        title: '工程物资调拨单详情',
      },
    },
    'transfers',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/acceptanceOfEngineeringMaterials/acceptanceOfEngineeringMaterials',
        title: '工程物资验收',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/acceptanceOfEngineeringMaterials/detail',
        title: '工程物资验收详情',
      },
    },
    'acceptances',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/warehouseReceiptOfEngineeringMaterials/warehouseReceiptOfEngineeringMaterials',
        title: '工程物资入库单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/warehouseReceiptOfEngineeringMaterials/detail',
        title: '工程物资入库单详情',
      },
    },
    'receipts',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/returnOfProjectMaterials/returnOfProjectMaterials',
        title: '工程物资退货单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/returnOfProjectMaterials/detail',
        title: '工程物资退货单详情',
      },
    },
    'returns',
  ),
  approval(
    formTwo,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/approvalOfMaintenanceWorks/approvalOfMaintenanceWorks',
        title: '维修工程审批',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormTwo/approvalOfMaintenanceWorks/detail',
        title: '维修工程审批详情',
      },
    },
    'maintenance',
  ),
  approval(formThree, {
    list: {
      path: '/pages/home/homeAgency/page/gcglFormThree/gcglFormThree',
      title: '工程三类表单审批',
    },
    detail: { path: '/pages/home/homeAgency/page/gcglFormThree/gcglFormThreeDsp' },
  }),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/applicationForUseOfConstructionMachinery/applicationForUseOfConstructionMachinery',
        title: '工程机械使用申请',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/applicationForUseOfConstructionMachinery/detail',
        title: '工程机械使用申请详情',
      },
    },
    'machines',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectSettlementInternalReview/projectSettlementInternalReview',
        title: '工程结算内部送审',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectSettlementInternalReview/detail',
        title: '工程结算内部送审详情',
      },
    },
    'settlements',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/ThirdPartyFeeSettlementReviewForm/ThirdPartyFeeSettlementReviewForm',
        title: '第三方费用结算审核意见表',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/ThirdPartyFeeSettlementReviewForm/detail',
        title: '第三方费用结算审核意见表详情',
      },
    },
    'thirdPartyFees',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectCompletionReceipt/projectCompletionReceipt',
        title: '工程竣工验收单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectCompletionReceipt/detail',
        title: '工程竣工验收单详情',
      },
    },
    'completions',
  ),
  fileList,
].flat()
