import { HTTPException } from 'hono/http-exception'

/** The envelope of every answer. */
export const ok = (data?: unknown, more: object = {}) =>
  Response.json({ code: 200, msg: '操作成功', data, ...more })
export const refuse = (msg: string, code = 500) => Response.json({ code, msg })

/** What was asked for. If there is no such thing, the request is refused, however deep in its answer. */
export function existing<Item>(item: Item | undefined): Item {
  if (item === undefined) throw new HTTPException(200, { res: refuse('记录不存在') })
  return item
}
/** The id that was sent, as text or as a number. Without one nobody can tell what was meant. */
export const idOf = (sent: unknown) => existing(Number(sent) || undefined)
export const isAmong = (sent: unknown[], id: number) => sent.map(Number).includes(id)

/** A web page that a back-end draws. */
export const drawnPage = (title: string, body: string) =>
  new Response(
    `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<style>body { max-width: 40em; margin: auto; padding: 8px 20px 40px; font: 16px/1.8 system-ui; color: #23262f } h1 { font-size: 20px } h3 { margin-bottom: 0 } p { margin-top: 4px }</style>
<h1>${title}</h1>${body}</html>`,
    { headers: { 'Content-Type': 'text/html; charset=utf-8' } },
  )

/** A list that comes whole. */
export const listed = (rows: unknown[]) => ok(undefined, { rows, total: rows.length })
/** One page of a list, as the query or the body asks for it. */
export function pageOf<T>(
  rows: T[],
  { pageNum = 1, pageSize = 10 }: { pageNum?: string | number; pageSize?: string | number },
) {
  return { total: rows.length, rows: rows.slice((+pageNum - 1) * +pageSize, +pageNum * +pageSize) }
}
export const paged = <T>(
  rows: T[],
  query: { pageNum?: string | number; pageSize?: string | number },
) => Response.json({ code: 200, msg: '查询成功', ...pageOf(rows, query) })

/** Figures that look alive and are the same at every start. */
export function numbers(seed: number) {
  return (from: number, to: number) => {
    seed = (seed * 1103515245 + 12345) % 2147483648
    return from + Math.floor((seed / 2147483648) * (to - from + 1))
  }
}
