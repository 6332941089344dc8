import { addDays, today } from '@/platform/dates'
import type { AccountBankForm } from '../kinds/accountBank'
import type { CardPrintingForm } from '../kinds/cardPrinting'
import type { ChangeProgramForm } from '../kinds/changeProgram'
import type { EmailSendForm } from '../kinds/emailSend'
import type { EquipmentRepairForm } from '../kinds/equipmentRepair'
import type { ItemProgramForm } from '../kinds/itemProgram'
import type { MemberVisitForm } from '../kinds/memberVisit'
import type { NonStandardForm } from '../kinds/nonStandard'
import type { NotificationForm } from '../kinds/notification'
import type { PreApprovalForm } from '../kinds/preApproval'
import type { ReceptionForm } from '../kinds/reception'
import type { ReceptionCarForm } from '../kinds/receptionCar'
import type { ReceptionWineForm } from '../kinds/receptionWine'
import type { SealForm } from '../kinds/sealUse'
import type { SigningForm } from '../kinds/signing'
import type { StartProgramForm } from '../kinds/startProgram'
import type { SubmissionForm } from '../kinds/submission'
import type { WorkSuggestionForm } from '../kinds/workSuggestion'

const file = (filename: string) => ({
  filename,
  fileurl: `/files/documents/${encodeURIComponent(filename)}`,
})
const seals = (lines: [string, string, number][]): SealForm => ({
  dataList: lines.map(([sealName, event, number], i) => ({
    sealuse: { extendLable2: i + 1, extendLable: today(), sealName, event, number },
  })),
})

/**
 * An application type with sample forms. `page` is the path of its list below `/pages/home/homeAgency/page/`, `waiting`
 * the number of pending ones.
 */
const kind = <Form>(
  lists: readonly [todo: string, done: string],
  [page, name, waiting]: readonly [page: string, name: string, waiting: number],
  forms: Partial<Form>[],
) => ({ lists, page, name, waiting, forms })

export const kinds: Record<string, ReturnType<typeof kind>> = {
  seal: kind<SealForm>(
    ['getSealPrimaryAllApprovalList', 'getAllSealPrimaryApprovalListHis'],
    ['stampUse/stampUse', '印章使用审批', 12],
    [
      seals([
        ['集团公章', '望潮湾人才公寓一期施工总承包合同', 6],
        ['法定代表人名章', '望潮湾人才公寓一期施工总承包合同', 6],
      ]),
      seals([['合同专用章', '梧桐里保障房电梯采购合同补充协议', 4]]),
      seals([['集团公章', '鹭洲体育馆项目银行授信申请资料', 2]]),
    ],
  ),
  'sub-seal': kind<SealForm>(
    ['getSubSealPrimaryAllApprovalList', 'getAllSubSealPrimaryApprovalListHis'],
    ['subSeal/subSeal', '子公司印章使用审批', 5],
    [
      seals([['岚栖物业公章', '科创园A区保洁服务合同续签', 3]]),
      seals([['云麓市政合同专用章', '澄湖路管廊监测服务合同', 4]]),
    ],
  ),
  'account-bank': kind<AccountBankForm>(
    ['getAccountBankAllApprovalList', 'getAccountBankAllApprovalListHis'],
    ['accountbank/accountbank', '银行账户审批', 2],
    [
      {
        company: '青屿建筑工程有限公司',
        accountType: '一般存款账户',
        businessType: '开立',
        documentNumber: 'YH-2026-031',
        accountBank: '青屿银行高新支行',
        account: '6210 8800 1203 4471',
        applysuggestion: '项目所在地要求设立农民工工资专用账户，\n资金由集团财务部统一监管。',
        ...file('农民工工资专户开立说明.pdf'),
      },
      { company: '望舒装饰工程有限公司', businessType: '注销', account: '6210 8800 0917 2250' },
    ],
  ),
  email_send: kind<EmailSendForm>(
    ['getEmailSendAllApprovalList', 'getEmailSendAllApprovalListHis'],
    ['emailSend/emailSend', '邮件发送申请审批', 2],
    [
      {
        topic: '四季度安全生产检查通报',
        content: '各子公司、项目部：现将四季度安全生产检查情况通报如下，请于本周五前报送整改计划。',
        rmarks: '抄送各子公司分管领导',
        fileList: [
          { filename: '检查通报.docx', fileUrl: '/files/documents/检查通报.docx' },
          { filename: '问题清单.xlsx', fileUrl: '/files/documents/问题清单.xlsx' },
        ],
      },
    ],
  ),
  'card-printing': kind<CardPrintingForm>(
    ['getCardPrintingAllApprovalList', 'getAllCardPrintingApprovalListHis'],
    ['cardpring/cardpring', '名片印刷审批', 1],
    [
      {
        deptName: '园区运营部',
        number: 2,
        applydate: today(),
        dataList: (
          [
            ['陈景行', '招商经理', 2],
            ['黄明澈', '招商主管', 1],
          ] as const
        ).map(([name, job, number], i) => ({
          car: {
            currApprovalId: i + 1,
            name,
            deptment: '园区运营部',
            job,
            iphone: `1390000210${i}`,
            mail: `zhaoshang${i + 1}@example.com`,
            address: '岚栖科创园A1栋三楼',
            number,
            remarks: '',
          },
        })),
      },
    ],
  ),
  'work-suggestion': kind<WorkSuggestionForm>(
    ['getWorkSuggestionAllApprovalList', 'getWorkSuggestionAllApprovalListHis'],
    ['suggestion/suggestion', '工作建议呈签单审批', 2],
    [
      {
        applyTime: addDays(-1),
        event: '建议各项目部统一使用电子巡检表，取代纸质记录，\n每月可节省约两天的整理时间。',
      },
    ],
  ),
  'pre-approval': kind<PreApprovalForm>(
    ['getPreApprovalAllApprovalList', 'getPreApprovalAllApprovalListHis'],
    ['preapproval/preapproval', '事前审批', 3],
    [
      {
        cause: '参加全国智慧园区展会',
        applysuggestion: '拟派四人参展，展位费及差旅费合计约 3.8 万元，列入年度宣传预算。',
        ...file('参展方案.pdf'),
      },
      { cause: '项目部临时租用会议场地', applysuggestion: '' },
    ],
  ),
  accept: kind<ReceptionForm>(
    ['getAcceptAllApprovalList', 'getAllAcceptApprovalListHis'],
    ['reception/reception', '接待审批', 4],
    [
      {
        acceptDeptname: '园区运营部',
        acceptType: '商务接待',
        acceptMerchants: '鹿鸣智造考察团',
        acceptPeople: 8,
        accompanyPeople: 3,
        acceptCompany: '鹿鸣智造科技有限公司',
        money: 2600,
        negotiationContent: '洽谈B区三号厂房整层租赁事宜，对方计划明年一季度入驻。',
        dataList: (
          [
            ['参观', '09:30', '园区展厅和B区厂房', '科创园', 11, 0],
            ['午餐', '12:00', '工作餐', '园区餐厅', 11, 1100],
            ['会谈', '14:00', '租赁条款洽谈', '总部第二会议室', 9, 200],
          ] as const
        ).map(([acceptType, at, content, acceptPalace, acceptPepople, money]) => ({
          acceptType,
          dateStr: `${addDays(2)} ${String(at)}`,
          content,
          acceptPalace,
          acceptPepople,
          money,
          username: '陈景行',
        })),
      },
    ],
  ),
  'reception-car': kind<ReceptionCarForm>(
    ['getReceptionCarAllApprovalList', 'getAllReceptionCarApprovalListHis'],
    ['receptionCar/receptionCar', '接待用车审批', 3],
    [
      {
        deptment: '园区运营部',
        date: addDays(2),
        enddate: addDays(3),
        day: 2,
        address: '高铁东站、科创园',
        number: 8,
        model: '商务车（15座）',
        username: '陈景行',
        cause: '接送鹿鸣智造考察团',
      },
    ],
  ),
  'reception-wine': kind<ReceptionWineForm>(
    ['getReceptionWineAllApprovalList', 'getAllReceptionWineApprovalListHis'],
    ['receptionWine/receptionWine', '接待用酒审批', 1],
    [
      {
        deptment: '工程管理部',
        acceptType: '客商',
        receiveCustomers: '北渚路桥项目团队',
        receptNumber: 6,
        accompanyNumber: 3,
        eatTime: `${addDays(1)} 18:00`,
        eatAddress: '云帆酒店',
        wineBrand: '青麓米酒',
        price: 128,
        number: 2,
        totalPrice: 256,
        content: '商谈老城区雨污分流工程的分包合作。',
      },
    ],
  ),
  'notification-and-signature': kind<NotificationForm>(
    ['getNotificationAndSignatureAllApprovalList', 'getAllNotificationAndSignatureApprovalListHis'],
    ['notification/notification', '督察通报审批', 2],
    [
      {
        companyname: '云麓市政工程有限公司',
        projectname: '澄湖路综合管廊工程',
        applydate: addDays(-1),
        briefing: '现场抽查发现两处临边防护缺失，已要求当日整改并复查。',
        applysuggestion: '建议在集团范围内通报，并纳入本月考核。',
      },
    ],
  ),
  'submission-and-signing': kind<SubmissionForm>(
    ['getSubmissionAndSigningAllApprovalList', 'getAllSubmissionAndSigningApprovalListHis'],
    ['submission/submission', '督察意见函审批', 1],
    [
      {
        companyname: '澄川园林建设有限公司',
        projectname: '松风绿道二期工程',
        applydate: addDays(-2),
        suggestion: '材料进场验收记录不完整，需在一周内补齐。',
        applysuggestion: '建议发函督促，并由成本合约部跟踪。',
      },
    ],
  ),
  'system-signing': kind<SigningForm>(
    ['getSystemSigningAllApprovalList', 'getAllSystemSigningApprovalListHis'],
    ['signing/signing', '督察制度审批', 1],
    [
      {
        date: addDays(-3),
        content: '《集团督察工作管理办法（修订稿）》：明确督察频次、问题分级和整改时限。',
      },
    ],
  ),
  'non-standard': kind<NonStandardForm>(
    ['getNonStandardAllApprovalList', 'getNonStandardAllApprovalListHis'],
    ['nonstandard/nonstandard', '不规范管理行为审批', 1],
    [
      {
        companyName: '北渚路桥工程有限公司',
        programName: '青麓隧道及接线工程',
        description: '未经审批更换材料供应商',
        applysuggestion: '责令限期整改，暂缓支付当期货款',
      },
    ],
  ),
  'item-program': kind<ItemProgramForm>(
    ['getItemProgramAllApprovalList', 'getItemProgramAllApprovalListHis'],
    ['itemprogram/itemprogram', '软件开发需求立项审批', 2],
    [
      {
        needName: '移动端物资盘点',
        workingHours: '120 人时',
        systemName: '物资管理制度',
        needIntroduction: '仓库人员用手机扫码盘点，差异自动生成调整单。',
        ...file('物资盘点需求说明书.pdf'),
      },
    ],
  ),
  'start-program': kind<StartProgramForm>(
    ['getStartProgramAllApprovalList', 'getStartProgramAllApprovalListHis'],
    ['startprogram/startprogram', '项目启动开发审批', 1],
    [
      {
        date: addDays(-1),
        number: 'RJ-2026-014',
        programName: '租赁合同到期提醒',
        workingHours: '80 人时',
        committee: '信息化委员会五名成员均同意。',
        applysuggestion: '建议本月内启动开发。',
      },
    ],
  ),
  'change-program': kind<ChangeProgramForm>(
    ['getChangeProgramAllApprovalList', 'getChangeProgramAllApprovalListHis'],
    ['changeprogram/changeprogram', '软件开发项目变更审批', 1],
    [
      {
        programName: '抄表系统',
        workingHours: '增加 24 人时',
        changeIntroduct: '增加按楼栋批量导出的功能。',
      },
    ],
  ),
  'member-visit': kind<MemberVisitForm>(
    ['getMemberVisitAllApprovalList', 'getMemberVisitAllApprovalListHis'],
    ['membervisit/membervisit', '工会会员探望审批', 2],
    [
      {
        documentNumber: 'GH-2026-009',
        name: '韦静姝',
        sex: '女',
        job: '资料员',
        deptment: '工程管理部',
        address: '梧桐里小区',
        event: '住院手术，工会拟派两人前往慰问。',
        ...file('探望登记表.jpg'),
      },
    ],
  ),
  'equipment-repair': kind<EquipmentRepairForm>(
    ['getEquipmentRepairAllApprovalList', 'getAllEquipmentRepairApprovalListHis'],
    ['equipmentRepair/equipmentRepair', '机械设备维修审批', 3],
    [
      {
        documentNumber: 'WX-2026-117',
        date: today(),
        depatment: '青屿医院门诊综合楼项目部',
        userResponsible: '汪云舟',
        equipmentName: '塔式起重机',
        assetNumber: 'JX-0032',
        businessType: '日常维修',
        completionTime: addDays(4),
        applicant: '汪云舟',
        problemDescription: '回转制动器异响，已停用待检。',
        suggestionsAndSolutions: '更换制动片并做一次全面检查，预计费用 4200 元。',
      },
    ],
  ),
}
