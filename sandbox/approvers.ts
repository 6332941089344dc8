import type { Context, Hono } from 'hono'
import { ok } from './responses'
import { departments, people } from './staff'
import type { World } from './world'

/** Returns the sample approvers of a department. */
export const staffOf = (deptId: number) => people.filter((_, i) => i % 3 === deptId % 3)

/** Adds the user's departments and the approval chains. Features define their chains in `world.chains`. */
export function addApprovers(app: Hono, world: World) {
  const defaultChain = ['部门负责人', '部门分管领导', '集团总经理']
  const chainOf = (c: Context) => {
    const { applyType = '', deptId } = c.req.query()
    const chain = world.chains[applyType] ?? defaultChain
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
