import { Hono } from 'hono'
import { refuse } from './answers'
import { addDictionaries } from './dictionaries'
import { addFiles } from './files'
import { addApprovers } from './approvers'
import { amongKnown } from './projects'
import { createWorld, type World } from './world'

interface Recorded {
  method: string
  path: string
  query: Record<string, string>
  body: unknown
  headers: Record<string, string>
}

/** What the stand-in of a feature gets: the routes to add to, and the state that several features share. */
export interface Sandbox {
  app: Hono
  world: World
}

/** Paths that the gateway answers before anybody has signed in, and uploads that travel without a token. */
const open =
  /^\/(dev-api\/)?(auth\/|code$)|^\/(push-service|assets|files|public|law\/webView|gcgl\/api\/schedule\/wv)\/|\/(uploadGcPicMarkSingle|roomMeterEditPic|(suggestion|meet)\/api\/file\/upload|writeoff\/upload|leave\/upload|epidemic\/upload|uploadFile\/upload|gcgl\/file\/upload|khresult\/kh-company)$/

const parts = import.meta.glob<(sandbox: Sandbox) => void>('../src/features/*/sandbox/index.ts', {
  eager: true,
  import: 'default',
})

type Route = ReturnType<typeof createSandbox>['app']['routes'][number]

/** Whether the first path stands for each address that is meant for the second. */
function covers(first: string[], second: string[]) {
  const takes = (one: string, other: string) => {
    if (one === other || !other || !one.startsWith(':')) return one === other
    const form = /\{(.+)\}/.exec(one)?.[1]
    return !form || (!other.startsWith(':') && new RegExp(`^(${form})$`).test(other))
  }
  return first.length === second.length && first.every((one, i) => takes(one, second[i]!))
}
let isChecked = false
/** Of two answers to one path the first wins, and nobody notices. Only one that takes `next` may leave it to another. */
function refuseDoubles(routes: Route[]) {
  if (isChecked) return
  const before: Record<string, { path: string; parts: string[] }[]> = {}
  const lost = routes.flatMap(({ method, path, handler }) => {
    const parts = path.split('/')
    const earlier = (before[method] ??= [])
    const first = earlier.find(each => covers(each.parts, parts))
    if (handler.length < 2) earlier.push({ path, parts })
    return first ? [`${method} ${path} is answered by ${first.path} before it`] : []
  })
  if (lost.length) throw new Error(lost.join('\n'))
  isChecked = true
}

/** The stand-in for the group's back-ends: state in memory, and a record of all that it was asked. */
export function createSandbox() {
  const app = new Hono()
  const world = createWorld()
  const requests: Recorded[] = []
  const unknown: string[] = []

  app.use(async (c, next) => {
    const isJson = c.req.header('content-type')?.startsWith('application/json')
    const body = isJson ? await c.req.json() : undefined
    requests.push({
      method: c.req.method,
      path: c.req.path,
      query: c.req.query(),
      body,
      headers: c.req.header(),
    })
    const token =
      c.req.header('authorization')?.replace(/^Bearer\s*/, '') ||
      c.req.query('token') ||
      c.req.query('Authorization')
    if (!token && !open.test(c.req.path)) return c.json({ code: 1002, msg: '登录状态已失效' })
    if (c.req.method === 'GET') c.req.raw = new Request(amongKnown(c.req.url), c.req.raw)
    await next()
  })
  for (const add of Object.values(parts)) add({ app, world })
  addFiles(app)
  addDictionaries(app, world)
  addApprovers(app, world)
  refuseDoubles(app.routes)
  app.notFound(c => {
    const { method, path } = c.req
    // An id is missing from the address.
    if (/\/(\/|$)/.test(path)) return refuse('缺少编号')
    unknown.push(`${method} ${path}`)
    return c.json({ code: 404, msg: `No answer for ${method} ${path}` }, 404)
  })
  return { app, world, requests, unknown }
}
