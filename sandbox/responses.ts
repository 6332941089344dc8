import { HTTPException } from 'hono/http-exception'

/** Responds with success, in the envelope of all services. */
export const ok = (data?: unknown, extraFields: object = {}) =>
  Response.json({ code: 200, msg: '操作成功', data, ...extraFields })
/** Responds with a refusal. */
export const refuse = (msg: string, code = 500) => Response.json({ code, msg })

/** Returns the item, or ends the request with a refusal if it is undefined. Works anywhere in a handler. */
export function existing<Item>(item: Item | undefined): Item {
  if (item === undefined) throw new HTTPException(200, { res: refuse('记录不存在') })
  return item
}
/** Parses an id that was sent as text or as a number. Ends the request with a refusal if it is missing. */
export const idOf = (value: unknown) => existing(Number(value) || undefined)
export const includesId = (ids: unknown[], id: number) => ids.map(Number).includes(id)

/** Responds with a web page, as rendered by a back-end. */
export const htmlPage = (title: string, body: string) =>
  new Response(
    `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body { max-width: 40em; margin: auto; padding: 8px 20px 40px; font: 16px/1.8 system-ui; color: #23262f } h1 { font-size: 20px } h3 { margin-bottom: 0 } p { margin-top: 4px }</style>
<h1>${title}</h1>${body}</html>`,
    { headers: { 'Content-Type': 'text/html; charset=utf-8' } },
  )

/** Responds with a complete list. */
export const listed = (rows: unknown[]) => ok(undefined, { rows, total: rows.length })
/** Returns the page of a list that the query or the body asks for. */
export function pageOf<T>(
  rows: T[],
  { pageNum = 1, pageSize = 10 }: { pageNum?: string | number; pageSize?: string | number },
) {
  return { total: rows.length, rows: rows.slice((+pageNum - 1) * +pageSize, +pageNum * +pageSize) }
}
/** Responds with one page of a list. */
export const paged = <T>(
  rows: T[],
  query: { pageNum?: string | number; pageSize?: string | number },
) => Response.json({ code: 200, msg: '查询成功', ...pageOf(rows, query) })

/** Creates a random number generator that returns the same numbers at every start. */
export function seededRandom(seed: number) {
  return (from: number, to: number) => {
    seed = (seed * 1103515245 + 12345) % 2147483648
    return from + Math.floor((seed / 2147483648) * (to - from + 1))
  }
}
