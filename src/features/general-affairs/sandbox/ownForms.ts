import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, isFiledBetween } from '~/sandbox/inbox'
import { existing, ok, refuse } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { OwnForm } from '../api'
import type { AuthorityAdjustment } from '../kinds/authorityAdjustment'
import type { DailyPurchase } from '../kinds/dailyPurchase'
import type { InsuranceDeferral } from '../kinds/insuranceDeferral'
import type { Punishment } from '../kinds/punishment'
import type { Reward } from '../kinds/reward'
import type { SealBorrowing } from '../kinds/sealBorrowing'
import type { TripChange } from '../kinds/tripChange'

interface Kind {
  /** The `type` parameter of the list endpoint. */
  type: string
  name: string
  page: string
  form: (application: Application) => object
}
const forms: Record<OwnForm, Kind> = {
  borrow: {
    type: 'borrow',
    name: '印章借用',
    page: 'borrow/borrow',
    form: ({ department, person, filedAt, index }): SealBorrowing => ({
      deptName: department,
      userName: person,
      borrowTime: `${addDays(1, filedAt)} 09:00`,
      estimatedReturnTime: `${addDays(2, filedAt)} 17:00`,
      officialType: index % 2 ? 'sub_official' : 'lq_official',
      officialSeal: index % 2 ? '岚栖物业公章' : '建筑业企业资质证书（正本）',
      remark: '由两人同行保管',
      reasonUsage: '鹭洲体育馆项目开标现场核验原件，当日核验完毕即归还。',
    }),
  },
  change: {
    type: 'change',
    name: '出差改签情况说明',
    page: 'change/change',
    form: ({ filedAt }): TripChange => ({
      createTime: filedAt,
      travelDesc: '原定周三上午返程，改签为周四下午返程。',
      situationDesc: '供应商的出厂检验推迟一天，需留在现场见证取样，改签费 86 元。',
    }),
  },
  insurance: {
    type: 'insurance',
    name: '延期办理社保缴纳',
    page: 'insurance/insurance',
    form: ({ person, department, filedAt }): InsuranceDeferral => ({
      username: person,
      entryTime: addDays(-20, filedAt),
      createTime: filedAt,
      companyName: '岚栖建工集团有限公司',
      deptName: department,
      extensionTime: addDays(30, filedAt),
      extensionDesc: '原单位尚未办结停保手续，待减员完成后办理缴纳。',
    }),
  },
  adjAuth: {
    type: 'authAdj',
    name: 'OA系统审批权限调整',
    page: 'authAdj/authAdj',
    form: ({ index, department }): AuthorityAdjustment => ({
      applyType: (index % 2) + 1,
      beApplyUserName: '叶知远',
      beDeptName: department,
      bePostName: '部门负责人',
      beApprovalAuth: '本部门 5 万元以内的采购申请',
      afApplyUserName: '江书遥',
      afDeptName: department,
      afPostName: '部门副职',
      afApprovalAuth: '本部门 10 万元以内的采购申请和用车申请',
      handerName: '韦静姝',
      locus: '部门分工调整，采购事项改由副职负责。',
    }),
  },
  purchase: {
    type: 'dailyPurchase',
    name: '日常物资采购',
    page: 'dailyPurchase/dailyPurchase',
    form: ({ index, filedAt }): DailyPurchase => ({
      applyDate: filedAt.slice(0, 10),
      materialCategory: '办公用品',
      puchMethodx: index % 2 ? '集中采购' : '零星采购',
      dailyMaterialDatas: [
        ['A4 复印纸', '80g，500 张/包', '箱', 12, 138, '各部门打印室'],
        ['硒鼓', '黑色，2500 页', '支', 4, 265, '综合部打印机'],
        ['档案盒', 'A4，55mm', '个', 60, 6.5, '工程资料归档'],
      ]
        .slice(0, 1 + (index % 3))
        .map(([name, type, unit, number, price, usageDesc], i) => ({
          id: i + 1,
          name: String(name),
          type: String(type),
          unit: String(unit),
          number: Number(number),
          prePrice: Number(price),
          preTotalPrice: Number(number) * Number(price),
          usageDesc: String(usageDesc),
        })),
    }),
  },
  reward: {
    type: 'reward',
    name: '奖励发放',
    page: 'reward/reward',
    form: ({ id, department, filedAt }): Reward => ({
      date: filedAt.slice(0, 10),
      number: `JL-2026-${id}`,
      deptName: department,
      postName: '安全员',
      name: '黄明澈',
      rewardReason: '巡检时发现高支模立杆松动，及时停工整改，避免了事故。',
      rewardPunish: '员工奖惩办法第十二条',
      admReward: '通报表扬',
      ecoReward: '1000元',
    }),
  },
  punish: {
    type: 'punish',
    name: '处罚',
    page: 'punish/punish',
    form: ({ id, department, filedAt }): Punishment => ({
      date: filedAt.slice(0, 10),
      number: `CF-2026-${id}`,
      deptName: department,
      postName: '材料员',
      name: '叶知远',
      violationTime: addDays(-2, filedAt),
      violationPosition: '鹭洲体育馆项目部',
      violationDesc: '材料进场未登记。',
      basisPunish: '员工奖惩办法第二十条',
      admSanction: '口头警告',
      ecoPunish: '200元',
    }),
  },
}

/** Adds the applications whose forms have their own endpoints. They share one list endpoint. */
export function addOwnForms(
  { app, world }: Sandbox,
  rowOf: (name: string) => (application: Application) => object,
) {
  const boxes = new Map(
    Object.entries(forms).map(([form, { type, name, page }]) => {
      const appUrl = `/pages/home/homeAgency/page/${page}`
      return [form, inbox(world, { id: type, typeName: `${name}审批`, appUrl }, 3)]
    }),
  )
  const lists = ['getApprovalListByType', 'getApprovalListHisByType']
  for (const [i, list] of lists.entries())
    app.get(`/colligate/api/commonRequest/${list}`, c => {
      const { type, startDate, endDate } = c.req.query()
      const [form, kind] = Object.entries(forms).find(([, each]) => each.type === type) ?? []
      if (!form) return refuse('类型不存在')
      const found = boxes.get(form)!.list(i === 1)
      return ok(
        found
          .filter(application => isFiledBetween(application, startDate, endDate))
          .map(rowOf(kind!.name)),
      )
    })

  for (const [form, { name, form: formOf }] of Object.entries(forms)) {
    const box = boxes.get(form)!
    const path = `/colligate/api/${form}`
    app.get(`${path}/exportPDF/:id`, c =>
      applicationPdf(`${name}申请表`, box.find(c.req.param('id'))),
    )
    app.get(`${path}/:id`, c => {
      const application = box.find(c.req.param('id'))
      return application ? ok(formOf(application)) : refuse('申请不存在')
    })
    for (const agreed of [true, false])
      app.post(`${path}/${agreed ? 'agree' : 'reject'}`, async c => {
        const { id, approveDesc }: { id: number; approveDesc: string } = await c.req.json()
        return box.decide(id, agreed, approveDesc)
      })
  }
  app.get('/colligate/api/:place{commonRequest|reward|punish}/previewByType/:id', c => {
    const [form, box] = existing([...boxes].find(([, each]) => each.find(c.req.param('id'))))
    return applicationPdf(`${forms[form as OwnForm].name}申请表`, box.find(c.req.param('id')))
  })
}
