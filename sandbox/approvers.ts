import type { Context, Hono } from 'hono'
import { ok } from './answers'
import type { World } from './world'

const departments = [
  '综合管理部',
  '工程管理部',
  '成本合约部',
  '园区运营部',
  '财务部',
  '安全质量部',
].map((deptName, i) => ({ deptId: 131 + i, deptName }))
export const people = [
  ...[
    '陈若溪',
    '林知远',
    '黄景行',
    '许以宁',
    '谢嘉树',
    '郑明澈',
    '苏子衿',
    '叶书遥',
    '方怀瑾',
    '何清和',
  ],
  ...[
    '沈云舟',
    '江思齐',
    '温望舒',
    '尤静姝',
    '邱一诺',
    '汪向晚',
    '顾南乔',
    '孟初晴',
    '贺长风',
    '韦安澜',
  ],
].map((nickName, i) => ({ userId: 3001 + i, nickName }))
export const staffOf = (deptId: number) => people.filter((_, i) => i % 3 === deptId % 3)

/** The departments of the user, and the approvers among whom he chooses. Features put their chains into `world.chains`. */
export function addApprovers(app: Hono, world: World) {
  const usual = ['部门负责人', '部门分管领导', '集团总经理']
  const chainOf = (c: Context) => {
    const { applyType = '', deptId } = c.req.query()
    const chain = world.chains[applyType] ?? usual
    const staff = staffOf(Number(deptId || world.user.deptId))
    return ok(
      Object.entries(Array.isArray(chain) ? { 集团流程: chain } : chain).map(
        ([workflowName, steps], variant) => ({
          workflowType: variant ? 'sub_company_process' : 'bloc_process',
          workflowName,
          nodeParam: steps.map((nodeName, i) => ({
            nodeName,
            orderNum: i + 1,
            required: String(i < 2),
            userOption: staff.slice(i, i + 3),
          })),
        }),
      ),
    )
  }
  app.get(
    '/dev-api/system/api/system/sysFormWorkflowDefine/getWorkflowDefineByApplyTypeAndDeptId',
    chainOf,
  )
  app.get('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', chainOf)
  app.get('/dev-api/system/sysFormCommon/userDeptFn/getAuthDeptListByUserFnCode', () =>
    ok(departments),
  )
}
