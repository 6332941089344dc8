import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

export default function materials({ app, world }: Sandbox) {
  Object.assign(world.chains, {
    gcgl_gcwzcg_1: ['经办人', '部门负责人', '分管领导'],
    gcgl_gcwzcg_2: ['经办人', '部门负责人', '分管领导', '总经理'],
  })
  app.post('/dev-api/gcgl/pmTableGcwzcg/addAttach', async c => {
    const filed = (world.filed.pmTableGcwzcg ??= [])
    filed.unshift({ id: 8000 + filed.length, ...(await c.req.json()) })
    return ok()
  })
}
