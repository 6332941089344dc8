import type { Sandbox } from '~/sandbox/app'
import { ok } from '~/sandbox/responses'
import type { Contract, ProjectGoodsItem } from '../api'

const twoSteps = ['经办人', '部门负责人']
const materials = [
  ['螺纹钢', 'HRB400E φ20', '吨', 3680],
  ['普通硅酸盐水泥', 'P.O 42.5', '吨', 420],
  ['机制砂', '中砂', '立方米', 96],
  ['商品混凝土', 'C30', '立方米', 465],
  ['镀锌钢管', 'DN50', '米', 38],
  ['防水卷材', 'SBS 4mm', '平方米', 31],
] as const

/** The codes under which submitted forms appear among the user's approvals. */
const tables = {
  pmTableGcwzcg: 'pm_table_gcwzcg',
  pmTableGcwzrkd: 'pm_table_gcwzrkd',
  pmTableGcwzsyjhb: 'pm_table_gcwzsyjhb',
  pmTableGcwzthd: 'pm_table_gcwzthd',
  pmTableGcwzysb: 'pm_table_gcwzysb',
  pmTableWzdbd: 'pm_table_wzdbd',
  constructionOut: 'constructionOut',
  machineReturn: 'machineReturn',
}

export default function engineeringMaterials({ app, world }: Sandbox) {
  Object.assign(world.chains, {
    gcgl_gcwzcg_1: ['经办人', '部门负责人', '分管领导'],
    gcgl_gcwzcg_2: ['经办人', '部门负责人', '分管领导', '总经理'],
    gcgl_gcwzrkd_1: twoSteps,
    gcgl_gcwzrkd_3: ['项目负责人'],
    gcgl_gcwzsyjh_1: ['经办人', '部门负责人', '分管领导', '子公司经理', '集团领导'],
    gcgl_gcwzthd_1: ['项目负责人'],
    gcgl_gcwzthd_2: ['材料员'],
    gcgl_gcwzthd_3: ['仓储员'],
    gcgl_gcwzys_1: ['经办人', '部门负责人', '分管领导'],
    gcgl_gcwzys_2: ['经办人', '部门负责人', '分管领导'],
    gcgl_gcwzys_3: ['子公司经理', '集团领导'],
    gcgl_machineReturn_1: twoSteps,
    gcgl_machineReturn_2: ['仓储管理员'],
    gcgl_gcwzckd_1: twoSteps,
    gcgl_gcwzckd_2: ['仓储管理员'],
    gcgl_gcwzckd_3: ['项目负责人'],
  })
  for (const [name, table] of Object.entries(tables)) {
    const path = name.startsWith('pmTableGc') ? `/dev-api/gcgl/${name}/addAttach` : `/gcgl/${name}`
    app.post(path, async c => {
      const form: Record<string, unknown> = await c.req.json()
      const filed = (world.submittedForms[name] ??= [])
      filed.unshift({ id: 8000 + filed.length, ...form })
      world.addApplication[table]?.(form)
      return ok()
    })
  }
  for (const path of ['/gcgl/projectBudget', '/gcgl/projectSettle']) app.post(path, () => ok())

  const contracts: Contract[] = [1, 2].map(id => ({
    id,
    name: id === 1 ? '主体工程施工合同' : '室外配套工程合同',
    number: `GC-2026-${100 + id}`,
    lawContractLists: materials.slice(0, 8 - id * 2).map(([name, specs, unit, price], i) => ({
      id: id * 100 + i,
      name,
      code: `01040${i}`,
      specs,
      unit,
      price,
      num: 120 * (i + 1),
      tax: 0.13,
      remark: i ? '' : '甲供材料',
    })),
  }))
  app.get('/dev-api/law/law/api/contract_new/list', () =>
    ok(contracts.map(({ id, name, number }) => ({ id, name, number }))),
  )
  app.get('/dev-api/law/law/api/contract_new/:id', (c, next) => {
    const found = contracts.find(({ id }) => String(id) === c.req.param('id'))
    return found ? ok(found) : next() // other features have contracts too
  })
  app.get('/gcgl/api/control/initGoodsList', () =>
    ok(
      materials.map(([name, specs, unit], i): ProjectGoodsItem => ({
        name,
        specs,
        unit,
        num: 20 * (i + 1),
        partybName: '青麓建材有限公司',
      })),
    ),
  )
}
