// 行政事务: applications and approvals for 用印, 接待, 用车, 事前审批 and others.

import { approval } from '@/engines/approval/pages'
import { formPage } from '@/engines/form/form'
import type { Page } from '@/screens/pages'

const forms: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/accept',
    title: '接待申请',
    load: formPage(() => import('./forms/reception')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/receptioncar',
    title: '商务用车申请',
    load: formPage(() => import('./forms/car')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/preapproval',
    title: '事前审批申请',
    load: formPage(() => import('./forms/preapproval')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/seal/group',
    title: '集团印章申请',
    load: formPage(() => import('./forms/seals'), 'groupSeal'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/seal/company',
    title: '子公司印章申请',
    load: formPage(() => import('./forms/seals'), 'companySeal'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/table/equipmentrepair',
    title: '机械设备维修申请',
    load: formPage(() => import('./forms/repair')),
  },
]
export const pages: Page[] = [
  approval(() => import('./kinds/seal'), {
    list: { path: '/pages/home/homeAgency/page/stampUse/stampUse', title: '印章使用审批' },
    detail: { path: '/pages/home/homeAgency/page/stampUse/stampUseDsp', title: '印章使用审批详情' },
  }),
  approval(() => import('./kinds/subSeal'), {
    list: { path: '/pages/home/homeAgency/page/subSeal/subSeal', title: '子公司印章使用审批' },
    detail: {
      path: '/pages/home/homeAgency/page/subSeal/subSealDsp',
      title: '子公司印章使用审批详情',
    },
  }),
  approval(() => import('./kinds/accountBank'), {
    list: { path: '/pages/home/homeAgency/page/accountbank/accountbank', title: '银行账户审批' },
    detail: {
      path: '/pages/home/homeAgency/page/accountbank/accountBankDsp',
      title: '银行账户审批详情',
    },
  }),
  approval(() => import('./kinds/emailSend'), {
    list: { path: '/pages/home/homeAgency/page/emailSend/emailSend', title: '邮件发送申请审批' },
    detail: {
      path: '/pages/home/homeAgency/page/emailSend/emailSendDsp',
      title: '邮件发送申请审批详情',
    },
  }),
  approval(() => import('./kinds/cardPrinting'), {
    list: { path: '/pages/home/homeAgency/page/cardpring/cardpring', title: '名片印刷审批' },
    detail: {
      path: '/pages/home/homeAgency/page/cardpring/cardPringDsp',
      title: '名片印刷审批详情',
    },
  }),
  approval(() => import('./kinds/workSuggestion'), {
    list: {
      path: '/pages/home/homeAgency/page/suggestion/suggestion',
      title: '工作建议呈签单审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/suggestion/suggestionDsp',
      title: '工作建议呈签单审批详情',
    },
  }),
  approval(() => import('./kinds/preApproval'), {
    list: { path: '/pages/home/homeAgency/page/preapproval/preapproval', title: '事前审批' },
    detail: {
      path: '/pages/home/homeAgency/page/preapproval/preapprovalDsp',
      title: '事前审批详情',
    },
  }),
  approval(() => import('./kinds/reception'), {
    list: { path: '/pages/home/homeAgency/page/reception/reception', title: '接待审批' },
    detail: { path: '/pages/home/homeAgency/page/reception/rcpDsp', title: '接待审批详情' },
  }),
  approval(() => import('./kinds/receptionCar'), {
    list: { path: '/pages/home/homeAgency/page/receptionCar/receptionCar', title: '接待用车审批' },
    detail: {
      path: '/pages/home/homeAgency/page/receptionCar/receptionCarDsp',
      title: '接待用车审批详情',
    },
  }),
  approval(() => import('./kinds/receptionWine'), {
    list: {
      path: '/pages/home/homeAgency/page/receptionWine/receptionWine',
      title: '接待用酒审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/receptionWine/wineDsp',
      title: '接待用酒审批详情',
    },
  }),
  approval(() => import('./kinds/notification'), {
    list: { path: '/pages/home/homeAgency/page/notification/notification', title: '督察通报审批' },
    detail: {
      path: '/pages/home/homeAgency/page/notification/notificationDsp',
      title: '督察通报审批详情',
    },
  }),
  approval(() => import('./kinds/submission'), {
    list: { path: '/pages/home/homeAgency/page/submission/submission', title: '督察意见函审批' },
    detail: {
      path: '/pages/home/homeAgency/page/submission/submissionDsp',
      title: '督察意见函审批详情',
    },
  }),
  approval(() => import('./kinds/signing'), {
    list: { path: '/pages/home/homeAgency/page/signing/signing', title: '督察制度审批' },
    detail: { path: '/pages/home/homeAgency/page/signing/signingDsp', title: '督察制度审批详情' },
  }),
  approval(() => import('./kinds/nonStandard'), {
    list: {
      path: '/pages/home/homeAgency/page/nonstandard/nonstandard',
      title: '不规范管理行为审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/nonstandard/nonstandardDsp',
      title: '不规范管理行为审批详情',
    },
  }),
  approval(() => import('./kinds/itemProgram'), {
    list: {
      path: '/pages/home/homeAgency/page/itemprogram/itemprogram',
      title: '软件开发需求立项审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/itemprogram/itemprogramDsp',
      title: '软件需求立项审批详情',
    },
  }),
  approval(() => import('./kinds/startProgram'), {
    list: {
      path: '/pages/home/homeAgency/page/startprogram/startprogram',
      title: '项目启动开发审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/startprogram/startprogramDsp',
      title: '项目启动开发审批详批',
    },
  }),
  approval(() => import('./kinds/changeProgram'), {
    list: {
      path: '/pages/home/homeAgency/page/changeprogram/changeprogram',
      title: '软件开发项目变更审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/changeprogram/changeprogramDsp',
      title: '软件项目变更审批详情',
    },
  }),
  approval(() => import('./kinds/memberVisit'), {
    list: {
      path: '/pages/home/homeAgency/page/membervisit/membervisit',
      title: '工会会员探望审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/membervisit/membervisitDsp',
      title: '工会会员探望审批详情',
    },
  }),
  approval(() => import('./kinds/equipmentRepair'), {
    list: {
      path: '/pages/home/homeAgency/page/equipmentRepair/equipmentRepair',
      title: '机械设备维修审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/equipmentRepair/equipmentRepairDsp',
      title: '机械设备维修审批详情',
    },
  }),
  approval(() => import('./kinds/sealBorrowing'), {
    list: { path: '/pages/home/homeAgency/page/borrow/borrow', title: '印章借用审批' },
    detail: { path: '/pages/home/homeAgency/page/borrow/borrowDsp', title: '印章借用审批详情' },
  }),
  approval(() => import('./kinds/tripChange'), {
    list: { path: '/pages/home/homeAgency/page/change/change', title: '出差改签情况说明审批' },
    detail: {
      path: '/pages/home/homeAgency/page/change/changeDsp',
      title: '出差改签情况说明审批详情',
    },
  }),
  approval(() => import('./kinds/insuranceDeferral'), {
    list: {
      path: '/pages/home/homeAgency/page/insurance/insurance',
      title: '延期办理社保缴纳审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/insurance/insuranceDsp',
      title: '延期办理社保缴纳审批详情',
    },
  }),
  approval(() => import('./kinds/authorityAdjustment'), {
    list: { path: '/pages/home/homeAgency/page/authAdj/authAdj', title: 'OA系统审批权限调整' },
    detail: {
      path: '/pages/home/homeAgency/page/authAdj/authAdjDsp',
      title: 'OA系统审批权限调整审批详情',
    },
  }),
  approval(() => import('./kinds/dailyPurchase'), {
    list: {
      path: '/pages/home/homeAgency/page/dailyPurchase/dailyPurchase',
      title: '日常物资采购审批',
    },
    detail: { path: '/pages/home/homeAgency/page/dailyPurchase/dPurDsp', title: '审批详情' },
  }),
  approval(() => import('./kinds/reward'), {
    list: { path: '/pages/home/homeAgency/page/reward/reward', title: '奖励发放审批' },
    detail: { path: '/pages/home/homeAgency/page/reward/rewardDsp', title: '奖励发放审批详情' },
  }),
  approval(() => import('./kinds/punishment'), {
    list: { path: '/pages/home/homeAgency/page/punish/punish', title: '处罚审批' },
    detail: { path: '/pages/home/homeAgency/page/punish/punishDsp', title: '处罚审批详情' },
  }),
  ...forms,
].flat()
