import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, isFiledBetween } from '~/sandbox/inbox'
import { htmlPage, existing, ok } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { OpinionDecision, ScoreRankDecision } from '../api'

const company = '岚栖建工集团有限公司'

interface Kind {
  name: string
  page: string
  /** The paths of its lists. Those of its decisions and of its rendered form follow. */
  lists: readonly [todo: string, done: string]
  decisions: readonly string[]
  printed?: string
  form: (application: Application) => object
}
const kinds: Record<string, Kind> = {
  dimission: {
    name: '员工离职',
    page: 'hr/dimission/dimission',
    lists: ['hrFormDimissionApply/listTodo', 'hrFormDimissionApply/listDone'],
    decisions: ['hrFormDimissionApply/deal'],
    printed: 'hrFormDimissionApply/downloadPDF',
    form: application => ({
      applyType: '离职申请',
      taskName: application.index % 2 ? '部门负责人' : '财务部负责人',
      workTableAttachment: '/files/documents/工作交接表.docx',
    }),
  },
  recruit: {
    name: '人员招聘',
    page: 'recruit/recruit',
    lists: ['hrFormRecruitApply/listTodo', 'hrFormRecruitApply/listDone'],
    decisions: ['hrFormRecruitApply/agreeApproval', 'hrFormRecruitApply/disagreeApproval'],
    printed: 'hrFormRecruitApply/downloadPDF',
    form: application => ({
      params: { deptName: application.department },
      attachmentUrl: '/files/documents/岗位说明书.pdf',
      currentAssigneeIsApproval: application.status,
    }),
  },
  insidePostPublish: {
    name: '内部招聘岗位发布',
    page: 'postPublish/postPublish',
    lists: ['insideRecruit/todoList', 'insideRecruit/doneList'],
    decisions: ['insideRecruit/dealPostPublish'],
    printed: 'insideRecruit/downloadPDF',
    form: () => ({
      applyType: '岗位发布',
      noticeName: '园区运营部招商经理内部选聘公告',
      scope: '集团及各子公司在岗员工',
      deadline: '2027-01-08 17:00',
      remark: '面试时间另行通知。',
    }),
  },
  insideDelivery: {
    name: '内部招聘岗位投递',
    page: 'hr/insideRecruit/insideRecruit',
    lists: ['insideRecruit/todoList', 'insideRecruit/doneList'],
    decisions: ['insideRecruit/dealDelivery'],
    form: application => ({
      applyType: '岗位投递',
      genderName: application.index % 2 ? '女' : '男',
      birthdate: '1992-04-16',
      educationBackgroundName: '本科',
      profession: '工程管理',
      workSeniority: '9年',
      skillCertificate: '一级建造师，中级工程师',
      currentCompanyName: application.department,
      currentPostName: '项目工程师',
      intentionCompanyName: '园区运营部',
      intentionPostName: '招商经理',
      workExperience: '2017年至今在工程管理部，先后参与三个园区项目的建设和交付。',
      applyReason: '熟悉园区厂房和入驻企业的需求，希望转向运营岗位。',
    }),
  },
  postTransfer: {
    name: '岗位调动',
    page: 'mobilize/mobilize',
    lists: ['postTransfer/todoList', 'postTransfer/doneList'],
    decisions: ['postTransfer/deal'],
    printed: 'postTransfer/downloadPDF',
    form: application => ({
      applyType: '岗位调动申请',
      moveEffectiveDate: '2027-01-04',
      outCompanyName: application.department,
      outPostName: '资料员',
      inCompanyName: '安全质量部',
      inPostName: '质量员',
      level: application.index % 2 ? '三级' : '',
      transferReason: '本人已取得质量员证书，部门缺员。',
    }),
  },
  wage: {
    name: '薪资',
    page: 'salary/salary',
    lists: ['wage/todoList', 'wage/doneList'],
    decisions: ['wage/deal'],
    form: application => ({
      module: 'wage',
      title: `${application.department}十二月绩效工资表`,
      params: { approveTypeName: '绩效工资', deptName: application.department },
      url: '/hr/api/wage/file',
    }),
  },
}

/** Adds the applications on the HR back-end. Returns those about wages, which another endpoint approves in a batch. */
export function addStaffApplications({ app, world }: Sandbox) {
  const boxes = new Map(
    Object.entries(kinds).map(([id, { name, page }]) => {
      const appUrl = `/pages/home/homeAgency/page/${page}`
      return [id, inbox(world, { id: `hr-${id}`, typeName: `${name}审批`, appUrl }, 2)]
    }),
  )
  const row = (application: Application, id: string, form: object) => ({
    id: application.id,
    uuid: String(application.formId),
    procInstId: application.uuid,
    deptName: application.department,
    nickName: application.person,
    createBy: application.person,
    createTime: application.filedAt,
    currentAssigneeIsApproval: application.status ? 1 : 0,
    actTaskCommentDTOList: application.steps.map(({ agreed, person, remark, task, time }) => ({
      taskName: task,
      userName: person,
      ...(id === 'recruit' || id === 'wage'
        ? { approveTime: time, approveStatus: agreed ? 1 : 0, approveDesc: remark }
        : { time, type: agreed, message: remark }),
    })),
    ...form,
  })
  for (const [id, { decisions, form, lists, name, printed }] of Object.entries(kinds)) {
    const box = boxes.get(id)!
    for (const [i, list] of lists.entries())
      app.get(`/hr/api/${list}`, (c, next) => {
        const { module, nickName = '', startDate, endDate } = c.req.query()
        if (id.startsWith('inside') && module !== id) return next()
        const found = box
          .list(i === 1)
          .filter(
            application =>
              application.person.includes(nickName) &&
              isFiledBetween(application, startDate, endDate),
          )
          .map(application => row(application, id, form(application)))
        return Promise.resolve(ok({ rows: found, total: found.length }, { rows: found }))
      })
    for (const path of decisions)
      app.post(`/hr/api/${path}`, async c => {
        const body: Partial<OpinionDecision & { procInstId: string; comment: string }> =
          await c.req.json()
        return box.decide(
          body.procInstId ?? box.ofForm(body.businessId)?.id,
          Boolean(body.isPass),
          body.comment ?? body.approvalOpinion ?? '',
        )
      })
    if (printed?.startsWith('hrForm'))
      app.get(`/hr/webView/${printed.split('/')[0]}View`, c => {
        const { person, department, filedAt } = existing(box.ofForm(c.req.query('uuid')))
        return htmlPage(`${name}申请`, `<p>${person}，${department}</p><p>${filedAt}</p>`)
      })
    if (printed)
      app.get(`/hr/api/${printed}/:id`, c => {
        const find = printed.startsWith('hrForm') ? box.ofForm : box.find
        return applicationPdf(`${name}申请表`, find(c.req.param('id')))
      })
  }
  app.get('/hr/api/wage/file', () => applicationPdf('绩效工资表', boxes.get('wage')!.all[0]))
  addPoints({ app, world })
  return boxes.get('wage')!
}

function addPoints({ app, world }: Sandbox) {
  const appUrl = '/pages/home/homeAgency/page/hr/scoreRank/scoreRank'
  const box = inbox(world, { id: 'points', typeName: '个人积分审批', appUrl }, 4)
  const points = '/dev-api/hr/api/hrApproval/scoreRank'
  for (const isDone of [false, true])
    app.post(`${points}/${isDone ? 'doneList' : 'todoList'}`, async c => {
      const { businessDate }: { businessDate: string | null } = await c.req.json()
      const found = box
        .list(isDone)
        .filter(application => application.filedAt.startsWith(businessDate ?? ''))
      return ok(
        found.map(application => ({
          id: application.id,
          applyUid: application.uuid,
          companyName: application.department,
          applyUserName: application.person,
          createTime: application.filedAt,
          businessDate: application.filedAt.slice(0, 10),
          approvalStatus: String(application.status),
        })),
        { total: found.length },
      )
    })
  app.get(`${points}/getInfo/:id`, c => {
    const application = box.find(c.req.param('id'))
    return ok(
      application && {
        id: application.id,
        createBy: `user${application.userId}`,
        optionType: '专业技能',
        optionSubType: '技能竞赛',
        prizeType: application.index % 2,
        prizeTypeStatusName: '二等奖',
        prizeContext: application.index % 2 ? '市建筑行业测量技能竞赛团体二等奖' : '',
        personList: [
          { nickName: application.person, score: 3 },
          { nickName: '叶知远', score: 2 },
        ],
        attachFileInfo: JSON.stringify({
          attachFile: [{ name: '获奖证书.jpg', url: '/files/documents/获奖证书.jpg' }],
        }),
        context: `${company}代表队参赛`,
        remark: '',
      },
    )
  })
  for (const prefix of ['/dev-api', ''])
    app.get(`${prefix}/hr/api/hrApproval/getProcessHistory/:uid`, c =>
      ok(
        box.find(c.req.param('uid'))?.steps.map(({ agreed, person, remark, task, time }) => ({
          name: task,
          userName: person,
          approveTime: time,
          approveStatus: time ? 2 - Number(agreed) : 0,
          approveDesc: remark,
        })),
      ),
    )
  app.post(`${points}/approval`, async c => {
    const { approveDesc, approveStatus, businessId }: ScoreRankDecision = await c.req.json()
    return box.decide(businessId, approveStatus === 1, approveDesc)
  })
  app.post(`${points}/approvalBatch`, async c => {
    const rows: { businessId: string }[] = await c.req.json()
    for (const { businessId } of rows) box.decide(businessId, true, '同意。')
    return ok()
  })
}
