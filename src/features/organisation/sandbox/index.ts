import type { Sandbox } from '~/sandbox/app'
import { seededRandom, ok, refuse } from '~/sandbox/responses'
import { createStaff } from '~/sandbox/staff'
import type { World } from '~/sandbox/world'
import type { ArchiveRecord, Employee, InstTypeGroup, OrgTreeNode } from '../api'
import { staffRecords } from './staff'

/** Departments by name, each with its sub-departments or its number of staff. */
type Units = { [name: string]: Units | number }
const units: Units = {
  岚栖集团总部: {
    综合管理部: 16,
    工程管理部: 28,
    成本合约部: 14,
    园区运营部: 22,
    财务部: 12,
    安全质量部: 18,
    供应链中心: 20,
    设计研发中心: { 建筑设计所: 24, 结构设计所: 19, 数字化设计室: 11 },
    法务部: 7,
    人力资源部: 10,
  },
  岚栖建工集团有限公司: {
    经营部: 23,
    技术质量部: 31,
    青梓科创园项目部: { 工程组: 64, 安全组: 18, 物资组: 22, 资料室: 6 },
    澜州湾管廊项目部: { 工程组: 58, 安全组: 16, 物资组: 19 },
    清和里安置房项目部: { 工程组: 71, 安全组: 20, 物资组: 24 },
    望舒路学校项目部: { 工程组: 46, 安全组: 12 },
    试验检测中心: 38,
    机电安装分公司: { 第一安装队: 86, 第二安装队: 79, 调试组: 17 },
  },
  岚栖物业服务有限公司: {
    客户服务中心: 65,
    工程维修部: { 东片区维修站: 44, 西片区维修站: 41, 电梯组: 15 },
    秩序维护部: 168,
    环境管理部: 214,
    收费结算室: 12,
  },
  岚栖园区发展有限公司: {
    招商一部: 14,
    招商二部: 13,
    企业服务部: 26,
    智慧园区运维室: 18,
    会展中心: 33,
  },
  岚栖供应链有限公司: { 采购部: 27, 仓储物流部: 96, 混凝土厂: 142, 预制构件厂: 118 },
  岚栖数字科技有限公司: { 产品部: 21, 研发部: 74, 实施部: 36, 数据运营部: 19 },
}
const surnames = '陈林黄许谢郑苏叶方何沈江温尤邱汪顾孟贺韦'
const givenNames = ['知若景以嘉明子书怀清云思望静', '远溪行宁树澈衿遥瑾和舟齐舒姝'] as const
const posts = ['管理岗', '技术岗', '业务岗']

interface Department extends OrgTreeNode {
  children?: Department[]
  people: (Employee & { post: string })[]
}
function createTree(user: World['user']) {
  let id = 129
  let count = 0
  const staff = new Map(createStaff(user).map(({ deptName, users }) => [deptName, users]))
  const person = (at: number, department: string) => {
    const i = count++
    const generatedName = `${surnames[i % 20]}${givenNames[0][(i * 5 + Math.floor(i / 20)) % 14]}${givenNames[1][Math.floor(i / 9) % 14]}`
    const { userId: uid, nickName: name } = staff.get(department)?.[at] ?? {
      userId: 4000 + i,
      nickName: generatedName,
    }
    return {
      id: 70_000 + i,
      uid,
      name,
      nickName: name,
      cellphone: `1380${String(1_000_000 + i * 37)}`,
      post: posts[at ? 1 + (at % 2) : 0]!,
    }
  }
  function department(name: string, content: Units | number): Department {
    const ownId = id++
    if (typeof content === 'number')
      return {
        id: ownId,
        name,
        people: Array.from({ length: content }, (_, at) => person(at, name)),
      }
    const children = Object.entries(content).map(each => department(...each))
    return { id: ownId, name, children, people: children.flatMap(({ people }) => people) }
  }
  return department('岚栖控股集团', units)
}

const institutions: InstTypeGroup[] = [
  {
    instType: '行政管理',
    instList: [
      {
        instTitle: '用印管理办法',
        instDesc:
          '第一条 公章由综合管理部专人保管。\n第二条 用印须先在移动办公平台申请，经部门负责人同意。\n第三条 合同类文件加盖骑缝章，逾 10% 比例的变更须重新申请。',
      },
      {
        instTitle: '会议室使用规定',
        instDesc: '会议室提前一天预约；取消会议的，至少提前两小时释放。',
      },
    ],
  },
  {
    instType: '安全生产',
    instList: [
      {
        instTitle: '施工现场临时用电制度',
        instDesc: '三级配电、两级保护；电工持证上岗，每日巡查并记录。',
      },
      { instTitle: '高处作业审批流程', instDesc: '作业前四小时提交申请，由安全组到场确认后开工。' },
    ],
  },
]
const archiveGroups = [
  {
    name: '项目档案',
    displayField: 'projectName',
    list: ['青梓科创园三期', '澜州湾综合管廊', '清和里安置房'].map((projectName, i) => ({
      id: i + 1,
      archiveType: 1,
      projectName: `${projectName}竣工资料`,
    })),
  },
  {
    name: '合同档案',
    displayField: 'contractName',
    list: [{ id: 11, archiveType: 2, contractName: '科创园幕墙分包合同' }],
  },
  { name: '声像档案', displayField: 'title', list: [] },
]
const archive: ArchiveRecord = {
  projectCode: 'LQ-2025-031',
  archiveModel: 1,
  projectType: 2,
  submitStage: 3,
  deptName: '青梓科创园项目部',
  submitOperatorName: '叶书遥',
  fileNum: 'JG-0318',
  shouldSubmitNum: 126,
  alreadySubmitNum: 118,
  currentSubmitNum: 34,
  hiatusSubmitNum: 8,
  totalPage: 2460,
  receiveOperatorName: '许静姝',
  alreadyReceiveNum: 118,
  shouldReceiveNum: 126,
  score: 94,
}

export default function organisation(sandbox: Sandbox) {
  const { app, world } = sandbox
  const root = createTree(world.user)
  const { duties } = staffRecords(sandbox, { tree: root, people: root.people })
  const departmentsById = new Map<string, Department>()
  const register = (department: Department) => {
    departmentsById.set(String(department.id), department)
    department.children?.forEach(register)
  }
  register(root)
  const withoutPeople = ({ id, name, children }: Department): OrgTreeNode => ({
    id,
    name,
    ...(children && { children: children.map(withoutPeople) }),
  })
  const find = (id?: string) =>
    departmentsById.get(id ?? '') ?? { id: 0, name: '', people: [] as never[] }
  const lastSegment = (path: string) => path.split('/').pop()

  const config = '/dev-api/system/deptOrgCfg'
  app.get(`${config}/getOrgTreeSelect`, () => ok(withoutPeople(root)))
  app.get(`${config}/getTooltip/:id`, c => {
    const { name, people } = find(c.req.param('id'))
    return ok([
      `${name}共 ${people.length} 人，设岗位 ${Math.ceil(people.length / 6)} 个`,
      '负责本部门职责范围内的计划、执行与考核',
      '每月 25 日前提交下月工作计划',
    ])
  })
  app.get(`${config}Personnel/getPersonTooltip/:id`, c => {
    const { people } = find(c.req.param('id'))
    const managers = people.filter(({ post }) => post === '管理岗').length
    return ok({
      在岗人数: people.length,
      管理人员: managers,
      专业技术人员: Math.round(people.length * 0.4),
      本月入职: Math.round(people.length / 50),
      本月离职: Math.round(people.length / 90),
    })
  })
  app.get(`${config}Salary/getSalaryTooltip`, c => {
    const { id, people } = find(c.req.query('deptId'))
    const month = Number(c.req.query('month'))
    const random = seededRandom(Number(id) * 13 + month + Number(c.req.query('year')))
    const total = people.length * random(8200, 9400) * (month ? 1 : 12)
    return ok({
      应发合计: `${(total / 10_000).toFixed(2)}万`,
      人均: people.length ? Math.round(total / people.length) : 0,
      发放人数: people.length,
    })
  })
  app.get(`${config}Asset/getAssetTooltip/:id`, c => {
    const { people } = find(c.req.param('id'))
    return ok({
      电脑: people.length,
      打印机: Math.ceil(people.length / 15),
      车辆: Math.floor(people.length / 40),
      测量仪器: Math.floor(people.length / 12),
    })
  })
  app.get(`${config}DangAn/getTooltip/:id`, () =>
    ok(Object.fromEntries(archiveGroups.map(({ name, list }) => [name, list.length]))),
  )

  app.get(`${config}Personnel/personList/*`, c => {
    const { children, people = [] } = find(lastSegment(c.req.path)) as Department
    return ok(
      children
        ? children.map(({ name, people: list }) => ({ name, list }))
        : posts.map(name => ({ name, list: people.filter(({ post }) => post === name) })),
    )
  })
  app.get(`${config}Salary/employList/*`, c => ok(find(lastSegment(c.req.path)).people))
  app.get(`${config}Duty/getEmpListByMainDept`, c =>
    ok(
      (find(c.req.query('deptId')).people as Employee[]).map(({ uid, name }) => ({
        userId: uid,
        nickName: name,
      })),
    ),
  )
  app.post(`${config}/getVirtualDeptOption`, () =>
    ok({
      deptOption: [
        { optionName: '部门定位', optionDetail: '统筹本板块的计划、资源和协调，对结果负责。' },
        { optionName: '工作职责' },
        { optionName: '制度建设' },
        { optionName: '权限管理' },
        { optionName: '考核指标' },
      ],
      dutyList: duties,
      instTypeList: institutions,
    }),
  )
  app.get('/dev-api/system/deptInstitution/getInstDeptList', () =>
    ok(
      [...departmentsById.values()]
        .filter(({ children }) => !children)
        .slice(0, 24)
        .map(({ name }) => ({ deptName: name, params: { instTypeList: institutions } })),
    ),
  )

  const office = '/dev-api/smart-office/uni_app/archive'
  app.get(`${office}/getDangAnByDeptGroupByType/*`, () => ok(archiveGroups))
  app.get(`${office}/getArchiveInfo`, c => {
    const { id, archiveType } = c.req.query()
    const found = archiveGroups
      .flatMap(({ list }) => list as { id: number; archiveType: number; projectName?: string }[])
      .find(file => String(file.id) === id && String(file.archiveType) === archiveType)
    return found
      ? ok({ ...archive, projectName: found.projectName ?? '青梓科创园三期' })
      : refuse('档案不存在')
  })
  Object.assign(world.dictionaries, {
    archive_model: ['纸质', '电子', '纸质和电子'],
    archive_project_type: ['房建', '市政', '装修'],
    archive_submit_stage: ['开工', '主体', '竣工'],
  })
}
