import type { Hono } from 'hono'
import { ok } from './responses'
import type { World } from './world'

/** Adds the dictionaries of both services. Features define theirs in `world.dictionaries`. */
export function addDictionaries(app: Hono, { dictionaries }: World) {
  const rows = (type = '') => {
    const labels = dictionaries[type]
    if (!labels) return undefined
    const byValue = Array.isArray(labels)
      ? labels.map((label, i) => [String(i + 1), label])
      : Object.entries(labels)
    return ok(byValue.map(([dictValue, dictLabel]) => ({ dictValue, dictLabel })))
  }
  app.get('/wx/api/wechat/common/dicList', c => rows(c.req.query('dictType')) ?? c.notFound())
  app.get('/dev-api/system/dict/data/type/:type', c => rows(c.req.param('type')) ?? c.notFound())
}
