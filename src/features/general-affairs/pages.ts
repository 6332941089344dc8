import { approvalPages } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const { pair } = approvalPages(() => import('./kinds'), '/pages/home/homeAgency/page/')

export const pages: Page[] = [
  pair('seal', 'stampUse/stampUse', '印章使用审批', 'stampUse/stampUseDsp', '印章使用审批详情'),
  pair('subSeal', 'subSeal/subSeal', '子公司印章使用审批', 'subSeal/subSealDsp', '子公司印章使用审批详情'),
  pair('accountBank', 'accountbank/accountbank', '银行账户审批', 'accountbank/accountBankDsp', '银行账户审批详情'),
  pair('emailSend', 'emailSend/emailSend', '邮件发送申请审批', 'emailSend/emailSendDsp', '邮件发送申请审批详情'),
  pair('cardPrinting', 'cardpring/cardpring', '名片印刷审批', 'cardpring/cardPringDsp', '名片印刷审批详情'),
  pair(
    'workSuggestion',
    'suggestion/suggestion',
    '工作建议呈签单审批',
    'suggestion/suggestionDsp',
    '工作建议呈签单审批详情',
  ),
  pair('preApproval', 'preapproval/preapproval', '事前审批', 'preapproval/preapprovalDsp', '事前审批详情'),
  pair('reception', 'reception/reception', '接待审批', 'reception/rcpDsp', '接待审批详情'),
  pair('receptionCar', 'receptionCar/receptionCar', '接待用车审批', 'receptionCar/receptionCarDsp', '接待用车审批详情'),
  pair('receptionWine', 'receptionWine/receptionWine', '接待用酒审批', 'receptionWine/wineDsp', '接待用酒审批详情'),
  pair('notification', 'notification/notification', '督察通报审批', 'notification/notificationDsp', '督察通报审批详情'),
  pair('submission', 'submission/submission', '督察意见函审批', 'submission/submissionDsp', '督察意见函审批详情'),
  pair('signing', 'signing/signing', '督察制度审批', 'signing/signingDsp', '督察制度审批详情'),
  pair(
    'nonStandard',
    'nonstandard/nonstandard',
    '不规范管理行为审批',
    'nonstandard/nonstandardDsp',
    '不规范管理行为审批详情',
  ),
  pair(
    'itemProgram',
    'itemprogram/itemprogram',
    '软件开发需求立项审批',
    'itemprogram/itemprogramDsp',
    '软件需求立项审批详情',
  ),
  pair(
    'startProgram',
    'startprogram/startprogram',
    '项目启动开发审批',
    'startprogram/startprogramDsp',
    '项目启动开发审批详批',
  ),
  pair(
    'changeProgram',
    'changeprogram/changeprogram',
    '软件开发项目变更审批',
    'changeprogram/changeprogramDsp',
    '软件项目变更审批详情',
  ),
  pair(
    'memberVisit',
    'membervisit/membervisit',
    '工会会员探望审批',
    'membervisit/membervisitDsp',
    '工会会员探望审批详情',
  ),
  pair(
    'equipmentRepair',
    'equipmentRepair/equipmentRepair',
    '机械设备维修审批',
    'equipmentRepair/equipmentRepairDsp',
    '机械设备维修审批详情',
  ),
].flat()
