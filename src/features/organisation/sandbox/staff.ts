import { now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { pdfPage } from '~/sandbox/documents'
import { seededRandom, ok, pageOf, refuse } from '~/sandbox/responses'
import { duties as staffDuties } from '~/sandbox/staff'
import type { Employee, OrgTreeNode } from '../api'

const schools = ['澜州大学', '东屿理工学院', '海岚建筑大学', '清和工业职业学院']
const professions = ['土木工程', '工程管理', '会计学', '给排水科学与工程', '行政管理']
const dutyDetails = [
  {
    dutyDesc: '每年 11 月编制下一年度计划，按季度分解到各岗位；完成率低于 90% 的说明原因。',
    processPicUrl: '/files/documents/年度计划流程.jpg',
  },
  { dutyDesc: '每月 5 日前组织例会，会后两日内下发督办事项。' },
  { dutyDesc: '对接主管部门、设计和监理单位，往来文件当日登记。' },
  { dutyDesc: '项目资料随进度归档，竣工后一个月内移交。' },
]
const duties = staffDuties.map((duty, i) => ({
  ...duty,
  ...dutyDetails[i],
  empId: 3001 + i,
  roleId: i + 1,
  functionCode: `F${i + 1}`,
}))

interface Staff {
  tree: OrgTreeNode
  people: Employee[]
}

const sampleFor = <Item>(list: readonly Item[], seed: number) => list[seed % list.length]!
const findByUser = (people: Employee[], uid: unknown) =>
  people.find(each => String(each.uid) === uid)

/** Adds the employees' profiles, assets, pay slips and duties, and the contracts. */
export function staffRecords(sandbox: Sandbox, staff: Staff) {
  addProfiles(sandbox, staff)
  addPaySlips(sandbox, staff)
  addDuties(sandbox, staff)
  addContracts(sandbox, staff)
  return { duties }
}

function addProfiles({ app }: Sandbox, { people }: Staff) {
  const lastSegment = (path: string) => path.split('/').pop()
  const byUser = (uid: unknown) => findByUser(people, uid)
  const byRecord = (id: unknown) => people.find(each => String(each.id) === id)

  const personnel = '/dev-api/system/deptOrgCfgPersonnel'
  app.get(`${personnel}/personInfo/*`, c => {
    const found = byUser(lastSegment(c.req.path))
    const seed = Number(found?.uid)
    return ok(
      found && {
        name: found.name,
        position: sampleFor(['主管', '专员', '工程师', '项目经理'], seed),
        firstGraduateInstitution: sampleFor(schools, seed),
        firstProfession: sampleFor(professions, seed),
        ...(seed % 2 && {
          secondGraduateInstitution: sampleFor(schools, seed + 1),
          secondProfession: sampleFor(professions, seed + 2),
        }),
        technicalTitle: sampleFor(['助理工程师', '工程师', '高级工程师'], seed),
        rewardsPunishment: seed % 3 ? '' : '2024年度集团优秀员工',
      },
    )
  })
  app.get(`${personnel}/personEduList/*`, c => {
    const seed = Number(byRecord(lastSegment(c.req.path))?.id)
    const year = 2005 + (seed % 12)
    return ok(
      seed
        ? [
            {
              admissionDate: `${year}-09-01`,
              graduationDate: `${year + 4}-06-30`,
              schoolName: sampleFor(schools, seed),
              profession: sampleFor(professions, seed),
            },
          ]
        : [],
    )
  })
  app.get(`${personnel}/personSkillCertificateList/*`, () =>
    ok(
      ['二级建造师注册证书', '安全生产考核合格证'].map(name => ({
        name,
        certificate: `/files/documents/${name}.jpg`,
      })),
    ),
  )
  app.get(`${personnel}/personFamily/*`, c => {
    const found = byRecord(lastSegment(c.req.path))
    return ok([
      {
        relation: '配偶',
        name: `${sampleFor([...'陈林黄许谢'], Number(found?.id ?? 0))}静遥`,
        organization: '澜州市第三小学',
        position: '教师',
      },
    ])
  })
  app.get(`${personnel}/personOtherAttachment/*`, () =>
    ok([{ name: '劳动合同.pdf', attachment: '/files/documents/劳动合同.pdf' }]),
  )

  app.get('/dev-api/system/deptOrgCfgAsset/getAssetDetailByUserId/*', c => {
    const seed = Number(byUser(lastSegment(c.req.path))?.uid ?? 0)
    return ok(
      [
        ['笔记本电脑', '霁川 L14 / 16G / 512G', '随身'],
        ['显示器', '霁川 27 寸 2K', '办公楼 3 层'],
        ['全站仪', '测远 T2', '测量仪器室'],
      ]
        .slice(0, 1 + (seed % 3))
        .map(([assetName, assetModel, storageRoom], i) => ({
          id: seed * 10 + i,
          assetName,
          assetCode: `LQ-ZC-${seed}${i}`,
          assetModel,
          storageRoom,
        })),
    )
  })
}

function addPaySlips({ app, world }: Sandbox, { people }: Staff) {
  app.get('/hr/api/personBusiness/salary/list', c => {
    const { year, empId } = c.req.query()
    const found = empId
      ? findByUser(people, empId)
      : { uid: world.user.userId, name: world.user.nickName }
    const now = new Date()
    const paid = Number(year) === now.getFullYear() ? now.getMonth() : 12
    const months = Number(year) < 2021 ? 0 : paid
    const isOther = empId && Number(empId) !== world.user.userId
    const userType = isOther && Number(empId) % 4 === 0 ? 5 : 1
    return ok({
      userType,
      salaryList:
        found &&
        Array.from({ length: months }, (_, i) => {
          const random = seededRandom((found.uid as number) + Number(year) * 12 + i)
          const pay = {
            baseSalary: 3200,
            lastPostWage: 3600,
            ...(userType === 5
              ? {
                  payScaleWage: 1250,
                  subsidy: 300,
                  mealAllowances: 400,
                  communicationAllowance: 100,
                  transportationAllowance: 200,
                  incentiveSalaryAdvance: 900,
                }
              : { lastOvertimeWage: random(0, 8) * 60, bestAward: i === 1 ? 500 : 0 }),
            retroactiveWage: 0,
            allowance: i > 4 && i < 9 ? 200 : 0,
          }
          const ownContributions = {
            endowmentSelf: 456,
            accumulationFundSelf: 570,
            unemploymentSelf: 28.5,
            baseMedicalSelf: 114,
            seriousIllnessSelf: 7,
          }
          const sum = (amounts: object) =>
            (Object.values(amounts) as number[]).reduce((all, each) => all + each, 0)
          const deduct = random(0, 3) ? 0 : 50
          const subtotal = sum(pay) - deduct
          const planDutySalary = subtotal - sum(ownContributions)
          const withholdingIncomeTax = Math.round(Math.max(0, planDutySalary - 5000) * 3) / 100
          return {
            id: Number(year) * 100 + i + 1,
            year: Number(year),
            month: i + 1,
            userCode: `LQ${String(found.uid).padStart(5, '0')}`,
            idCard: '350000199001010000',
            debitCard: '6200000000000000000',
            level: '专业岗 6 级 2 档',
            ...pay,
            deduct,
            ...ownContributions,
            insuranceFundSubtotal: sum(ownContributions),
            subtotal,
            planDutySalary,
            withholdingIncomeTax,
            netPayroll: Math.round((planDutySalary - withholdingIncomeTax) * 100) / 100,
            remark: i === 1 ? '含优秀员工奖 & 补贴 #2' : '',
            params: { nickName: found.name, belongToCompany: '岚栖控股集团' },
          }
        }).reverse(),
    })
  })
}

function addDuties({ app }: Sandbox, { tree, people }: Staff) {
  const config = '/dev-api/system/deptOrgCfgDuty'
  const dutiesByUser = new Map<string, unknown[]>()
  const scopes = new Map<string, object>()
  const keyOf = ({ deptId, userId }: Record<string, unknown>) =>
    `${String(deptId)}/${String(userId)}`
  const toTreeOption = ({ id, name, children }: OrgTreeNode): object => ({
    id,
    label: name,
    ...(children && { children: children.map(toTreeOption) }),
  })
  app.get(`${config}/getTreeselectByAppAdminFunction/*`, () => ok([toTreeOption(tree)]))
  app.get(`${config}/getUserDutyConfig`, c =>
    ok({ dutyList: duties, checked: dutiesByUser.get(keyOf(c.req.query())) ?? [1, 4] }),
  )
  app.post(`${config}/updateUserDutyConfig`, async c => {
    const body = await c.req.json()
    dutiesByUser.set(keyOf(body), body.checked)
    return ok()
  })
  app.post(`${config}/getDeptDutyUser`, async c => {
    const { userId, dutyId } = await c.req.json()
    return ok(scopes.get(`${userId}/${dutyId}`))
  })
  app.post(`${config}/updateUserDutyAttr`, async c => {
    const { userId, dutyId, ...attributes } = await c.req.json()
    scopes.set(`${userId}/${dutyId}`, { optionId: scopes.size + 1, ...attributes })
    return ok()
  })
  app.get(`${config}/getDutyRelInfo`, c => {
    const { empId } = c.req.query()
    return ok({
      empName: findByUser(people, empId)?.name ?? '',
      roleName: '部门负责人',
      functionDesc: '计划管理、督办管理',
    })
  })
}

function addContracts({ app, world }: Sandbox, { people }: Staff) {
  const parties = [
    '澜州恒筑幕墙有限公司',
    '东屿机电设备有限公司',
    '青禾园林工程有限公司',
    '霁川信息技术有限公司',
  ]
  const subjects = [
    '幕墙分包',
    '电梯采购',
    '绿化养护',
    '机房维保',
    '桩基检测',
    '办公家具采购',
    '物业服务',
  ]
  const contracts = Array.from({ length: 34 }, (_, i) => ({
    id: 9000 + i,
    uuid: `law-${9000 + i}`,
    procInstId: `law-process-${9000 + i}`,
    name: `${sampleFor(['青梓科创园', '清和里安置房', '澜州湾管廊'], i)}${sampleFor(subjects, i)}合同`,
    deptName: sampleFor(['工程管理部', '园区运营部', '综合管理部', '采购部'], i),
    number: `LQ-HT-2026-${String(i + 1).padStart(3, '0')}`,
    partyaName: '岚栖建工集团有限公司',
    partybName: sampleFor(parties, i),
    userName: people[i * 7]!.name,
    contractCategory: 1 + (i % 4),
    typeName: sampleFor(['分包合同', '采购合同', '服务合同'], i),
    way: 1,
    amount: 86_000 + i * 12_500,
    remark: '经询价比选，拟与该单位签订合同。',
    lawContractLists: [],
    currentAssigneeIsApproval: i === 2 ? 0 : 1,
  }))
  app.get('/dev-api/law/lawContractNew/list', c => {
    const query = c.req.query()
    const texts = ['name', 'deptName', 'number', 'partyaName', 'partybName', 'userName'] as const
    const found = contracts.filter(
      each =>
        texts.every(key => each[key].includes(query[key] ?? '')) &&
        (!query.contractCategory || String(each.contractCategory) === query.contractCategory),
    )
    return ok(undefined, pageOf(found, query))
  })
  app.get('/dev-api/law/law/api/contract_new/:id', c => {
    const found = contracts.find(({ id }) => String(id) === c.req.param('id'))
    return found ? ok(found) : refuse('合同不存在')
  })
  const decisions = new Map<string, object>()
  app.get('/dev-api/law/process/getProcessHistoryAndNext/:id', c => {
    const id = c.req.param('id')
    const isPending = contracts.some(
      each => each.procInstId === id && !each.currentAssigneeIsApproval,
    )
    const done = { time: '2026-11-03 09:20:00', type: true, message: '同意。' }
    return ok([
      { taskName: '部门负责人', userName: '叶知远', userId: 2101, ...done },
      {
        taskName: '集团法务部',
        userName: world.user.nickName,
        userId: world.user.userId,
        ...(!isPending && { ...done, time: '2026-11-04 15:05:00', ...decisions.get(id) }),
      },
    ])
  })
  app.get('/law/api/contractApproval/previewById', c => {
    const { name = '合同' } = contracts.find(({ id }) => String(id) === c.req.query('id')) ?? {}
    return pdfPage('法务合同审批表', [`合同名称：${name}`, '审批结果：见审批意见'])
  })
  app.post('/law/api/contractApproval/deal', async c => {
    const decision: { procInstId: string; isPass: boolean; comment: string } = await c.req.json()
    const { procInstId, isPass: type, comment: message } = decision
    const found = contracts.find(each => each.procInstId === procInstId)
    if (!found || found.currentAssigneeIsApproval) return refuse('该申请已处理')
    found.currentAssigneeIsApproval = 1
    const time = now()
    decisions.set(procInstId, { time, type, message })
    return ok()
  })
}
