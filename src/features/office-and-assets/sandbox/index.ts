import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { inbox, isFiledBetween } from '~/sandbox/inbox'
import { listed, ok, refuse } from '~/sandbox/responses'
import type { Application, ApplicationStep } from '~/sandbox/world'
import type { DutyDecision } from '../api'
import type { ArchiveTransfer } from '../kinds/archiveTransfer'
import type { DutyAdjustment } from '../kinds/dutyAdjustment'
import type { LawCase } from '../kinds/lawCase'
import { addFixedAssets } from './assets'

const page = '/pages/home/homeAgency/page/'

export default function officeAndAssets(sandbox: Sandbox) {
  addFixedAssets(sandbox)
  addLawCases(sandbox)
  addDutyAdjustments(sandbox)
  addArchiveTransfers(sandbox)
}

const codeOf = ({ time, agreed }: ApplicationStep) => Number(Boolean(time)) && (agreed ? 1 : 2)
/** Returns steps with status codes: 0 pending, 1 approved, 2 rejected. */
const codedSteps = (application: Application | undefined) =>
  application?.steps.map(step => ({
    name: step.task,
    approveName: step.task,
    userName: step.person,
    approveTime: step.time ?? '',
    approveStatus: codeOf(step),
    approveDesc: step.remark ?? '',
  }))

function addLawCases({ app, world }: Sandbox) {
  world.dictionaries.law_propose_respond = ['起诉', '应诉']
  world.dictionaries.law_judicial_proceedings = ['一审', '二审', '再审', '执行']
  const causes = ['建设工程施工合同纠纷', '房屋租赁合同纠纷', '买卖合同纠纷']
  const causeOf = ({ index }: Application) => causes[index % causes.length]!
  const box = inbox(
    world,
    {
      id: 'law-case',
      typeName: '应诉案件审批',
      appUrl: `${page}respondingCasesApproval/respondingCasesApproval`,
    },
    3,
  )
  const law = '/dev-api/law/approval'
  box.addLists(app, [`${law}/getAllApprovalList`, `${law}/getApprovaledList`], applications =>
    ok(
      applications.map(application => ({
        id: application.id,
        uuid: application.uuid,
        deptName: application.department,
        username: application.person,
        taskName: '应诉案件',
        caseDetail: causeOf(application),
        dateStr: application.filedAt,
        status: application.status,
      })),
    ),
  )
  const form = (application: Application): LawCase => ({
    type: '2',
    money: '386000.00',
    judicialProceedings: String(1 + (application.index % 2)),
    caseId: `（2026）云01民初${application.id}号`,
    causeOfAction: causeOf(application),
    plaintiff: '北渚路桥工程有限公司',
    plaintiffContact: '方既明',
    plaintiffTel: '13800005521',
    plaintiffAddress: '北渚大道118号',
    defendant: '岚栖建工集团有限公司',
    defendantContact: application.person,
    defendantTel: '13800001024',
    defendantAddress: '云栖路6号',
    court: '云栖区人民法院',
    judge: '温怀瑾',
    judgeContact: '13800007730',
    simpleCase: '原告主张工程尾款及逾期利息，双方对两项签证的工程量有争议。',
    situation: '签证资料齐全，建议应诉，并申请对争议工程量进行鉴定。',
    remark: '',
    fileList: [100, 103].map((type, i) => {
      const filename = ['民事起诉状.pdf', '签证单扫描件.pdf'][i]!
      return { type, filename, fileUrl: `/files/documents/${filename}` }
    }),
  })
  app.get(`${law}/getDetail/:id`, c => {
    const application = box.find(c.req.param('id'))
    return application ? ok(form(application)) : refuse('案件不存在')
  })
  app.get(`${law}/getProcessHistory/:uuid`, c => ok(codedSteps(box.find(c.req.param('uuid')))))
  for (const agreed of [true, false])
    app.post(`${law}/${agreed ? 'agree' : 'reject'}`, async c => {
      const { id, approveDesc }: { id: number; approveDesc: string } = await c.req.json()
      return box.decide(id, agreed, approveDesc)
    })
}

function addDutyAdjustments({ app, world }: Sandbox) {
  const appUrl = `${page}oaSysAdjust/oaSysAdjust`
  const box = inbox(world, { id: 'duty', typeName: 'OA系统职责权限调整', appUrl }, 3)
  const duties = '/dev-api/system/permissionAdjust'
  box.addLists(app, [`${duties}/todoList`, `${duties}/doneList`], (applications, c) => {
    const { startDate, endDate } = c.req.query()
    const rows = applications
      .filter(application => isFiledBetween(application, startDate, endDate))
      .map(application => ({
        id: application.id,
        companyName: `岚栖建工集团/${application.department}`,
        applyUserName: application.person,
        applyDate: application.filedAt.slice(0, 10),
        adjustReason: '岗位调整，原有事项需要交接。',
        remark: '',
        createTime: application.filedAt,
        status: application.status + 1,
      }))
    return listed(rows)
  })
  app.get(`${duties}/:id`, c => {
    const application = box.find(c.req.param('id'))
    if (!application) return refuse('申请不存在')
    const duty = (userName: string, dutyName: string) => ({
      userName,
      dutyTypeName: '流程审批',
      dutyName,
    })
    const form: DutyAdjustment = {
      id: application.id,
      createBy: `user${application.userId}`,
      addItemList: [duty('江书遥', '采购申请初审'), duty('江书遥', '用车申请初审')],
      deleteItemList: application.index % 2 ? [duty('叶知远', '采购申请初审')] : [],
      fileUrl: '/files/documents/职责权限调整表.pdf',
    }
    return ok(form)
  })
  app.post(`${duties}/approvalHis`, async c => {
    const { businessId }: { businessId: number } = await c.req.json()
    return ok(
      box.find(businessId)?.steps.map(step => ({
        taskName: step.task,
        assigneeName: step.person,
        approvalTime: step.time ?? '',
        approvalStatus: codeOf(step),
        approvalStatusName: ['待审批', '已同意', '已拒绝'][codeOf(step)],
        approvalDesc: step.remark ?? '',
      })),
    )
  })
  app.post(`${duties}/approval`, async c => {
    const { businessId, ApprovalStatus, approveDesc }: DutyDecision = await c.req.json()
    return box.decide(businessId, ApprovalStatus === 1, approveDesc)
  })
}

function addArchiveTransfers({ app, world }: Sandbox) {
  Object.assign(world.dictionaries, {
    archive_submit_stage: ['前期', '施工', '竣工'],
    archive_model: ['纸质', '电子'],
    archive_type: ['工程档案', '文书档案'],
    archive_project_type: ['房屋建筑', '市政道路', '园林绿化'],
    sys_apply_record_status: { 0: '待审批', 1: '审批通过', 2: '审批拒绝' },
  })
  const appUrl = `${page}smartoffice/archive/archiveKeji`
  const box = inbox(world, { id: 'archive', typeName: '档案移交审批', appUrl }, 4)
  const works = ['云栖科创园A区厂房', '望潮湾人才公寓一期', '北渚大道改造工程']
  const row = (application: Application): ArchiveTransfer => ({
    id: application.id,
    procBusinessId: application.uuid,
    recordStatus: application.status,
    deptName: application.department,
    projectName: works[application.index % works.length]!,
    projectCode: `GC-2025-${application.id}`,
    projectType: String(1 + (application.index % 3)),
    archiveType: '1',
    archiveModel: String(1 + (application.index % 2)),
    submitStage: String(1 + (application.index % 3)),
    createTime: application.filedAt,
    fileNum: `AJ-${application.id}`,
    totalPage: 214,
    shouldSubmitNum: 36,
    alreadySubmitNum: 20,
    currentSubmitNum: 14,
    hiatusSubmitNum: 2,
    submitOperatorName: application.person,
    alreadyReceiveNum: 34,
    shouldReceiveNum: 36,
    score: 94.5,
    receiveOperatorName: '韦静姝',
  })
  const lists = ['/smart-office/archiveKeji/todoList', '/smart-office/archiveKeji/doneList']
  box.addLists(app, lists as [string, string], (applications, c) => {
    const day = dayjs(c.req.query('businessDate') || null)
    const rows = applications
      .filter(({ filedAt }) => !day.isValid() || day.isSame(filedAt, 'day'))
      .map(row)
    return listed(rows)
  })
  app.post('/dev-api/smart-office/uni_app/archive/getArchiveOptionList/', () =>
    ok(
      ['施工组织设计.pdf', '隐蔽工程验收记录.pdf', '竣工图（电子版）'].map(name => ({
        optionName: name,
        url: name.endsWith('pdf') ? `/files/documents/${name}` : '',
      })),
    ),
  )
  app.get('/smart-office/workflowFormFlow/getProcessHistory', c =>
    ok(codedSteps(box.find(c.req.query('businessId')))),
  )
  for (const agreed of [true, false])
    app.post(
      `/smart-office/workflowApplyRecord/${agreed ? 'agreeApproval' : 'disagreeApproval'}`,
      async c => {
        const { businessId, approvalOpinion }: Record<string, string> = await c.req.json()
        return box.decide(businessId, agreed, approvalOpinion!)
      },
    )
}
