import { Hono } from 'hono'
import { addApprovers } from './approvers'
import { addDictionaries } from './dictionaries'
import { addFiles } from './files'
import { withSampleProjects } from './projects'
import { refuse } from './responses'
import { createWorld, type World } from './world'

interface Recorded {
  method: string
  path: string
  query: Record<string, string>
  body: unknown
  headers: Record<string, string>
}

/** Passed to the sandbox of each feature: the server to add routes to, and the state that features share. */
export interface Sandbox {
  app: Hono
  world: World
}

/** Paths that need no token: those used before the sign-in, and uploads that the app sends without one. */
const publicPaths =
  /^\/(dev-api\/)?(auth\/|code$)|^\/(push-service|assets|files|public|law\/webView|gcgl\/api\/schedule\/wv)\/|\/(uploadGcPicMarkSingle|roomMeterEditPic|(suggestion|meet)\/api\/file\/upload|writeoff\/upload|leave\/upload|epidemic\/upload|uploadFile\/upload|gcgl\/file\/upload|khresult\/kh-company)$/

const features = import.meta.glob<(sandbox: Sandbox) => void>(
  '../src/features/*/sandbox/index.ts',
  {
    eager: true,
    import: 'default',
  },
)

type Route = ReturnType<typeof createSandbox>['app']['routes'][number]

/** Returns true if the first route matches every path that the second one matches. */
function covers(firstParts: string[], secondParts: string[]) {
  const matches = (first: string, second: string) => {
    if (first === second || !second || !first.startsWith(':')) return first === second
    const pattern = /\{(.+)\}/.exec(first)?.[1]
    return !pattern || (!second.startsWith(':') && new RegExp(`^(${pattern})$`).test(second))
  }
  return (
    firstParts.length === secondParts.length &&
    firstParts.every((part, i) => matches(part, secondParts[i]!))
  )
}
let isChecked = false
/** Throws if a route is never reached because of an earlier one. Only a handler with `next` can pass a request on. */
function checkRoutes(routes: Route[]) {
  if (isChecked) return
  const earlierRoutes: Record<string, { path: string; parts: string[] }[]> = {}
  const unreachable = routes.flatMap(({ method, path, handler }) => {
    const parts = path.split('/')
    const earlier = (earlierRoutes[method] ??= [])
    const firstParts = earlier.find(each => covers(each.parts, parts))
    if (handler.length < 2) earlier.push({ path, parts })
    return firstParts
      ? [`${method} ${path} is never reached, because ${firstParts.path} matches first`]
      : []
  })
  if (unreachable.length) throw new Error(unreachable.join('\n'))
  isChecked = true
}

/** Creates the sandbox, which mocks the group's back-ends. It keeps its state in memory and records all requests. */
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
    if (!token && !publicPaths.test(c.req.path))
      return c.json({ code: 1002, msg: '登录状态已失效' })
    if (c.req.method === 'GET') c.req.raw = new Request(withSampleProjects(c.req.url), c.req.raw)
    await next()
  })
  for (const add of Object.values(features)) add({ app, world })
  addFiles(app)
  addDictionaries(app, world)
  addApprovers(app, world)
  checkRoutes(app.routes)
  app.notFound(c => {
    const { method, path } = c.req
    // The path lacks an id.
    if (/\/(\/|$)/.test(path)) return refuse('缺少编号')
    unknown.push(`${method} ${path}`)
    return c.json({ code: 404, msg: `No handler for ${method} ${path}` }, 404)
  })
  return { app, world, requests, unknown }
}
