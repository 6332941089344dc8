import type { IncomingMessage, ServerResponse } from 'node:http'
import { buffer } from 'node:stream/consumers'
import type { Plugin } from 'vite'

/** Matches the app's own files. All other requests go to the back-ends. */
const ownFile = /^\/(app|static)\/|^\/(icons\.svg|index\.html)?(\?|$)/

/** Replaces the values in all records of a response by null. */
function hollow(value: unknown): unknown {
  if (!value || typeof value !== 'object') return value
  const fields = (of: object, to: (field: unknown) => unknown) =>
    Object.fromEntries(Object.entries(of).map(([key, field]) => [key, to(field)]))
  if (!Array.isArray(value)) return fields(value, hollow)
  return value.map(each => (each && typeof each === 'object' ? fields(each, () => null) : each))
}

type Answer = (response: ServerResponse, request: IncomingMessage) => unknown

/** Forwards the request to the sandbox, and removes the values from its response. */
const hollowOut: Answer = async (response, request) => {
  const {
    'x-answers': _,
    'content-length': _length,
    connection: _connection,
    ...headers
  } = request.headers
  const answer = await fetch(`http://${headers.host}${request.url}`, {
    method: request.method,
    headers: headers as Record<string, string>,
    body: /GET|HEAD/.test(request.method!) ? undefined : await buffer(request),
  })
  const type = answer.headers.get('content-type') ?? ''
  const body = type.includes('json')
    ? JSON.stringify(hollow(await answer.json()))
    : Buffer.from(await answer.arrayBuffer())
  response.writeHead(answer.status, { 'Content-Type': type }).end(body)
}
const send =
  (status: number, type: string, body: string): Answer =>
  response =>
    response.writeHead(status, { 'Content-Type': type }).end(body)
const json = (body: unknown, status = 200) => send(status, 'application/json', JSON.stringify(body))

export const broken: Record<string, Answer> = {
  'records without values': hollowOut,
  'no rows': json({ code: 200, msg: '' }),
  null: json(null),
  'data null': json({ code: 200, data: null, rows: null, total: null }),
  'an error code': json({ code: 500, msg: '系统繁忙' }, 500),
  'a page of HTML': send(502, 'text/html', '<html><h1>502</h1></html>'),
  'no answer': (_response, request) => request.socket.destroy(),
}

/** Breaks the responses of the back-ends, in the way that the request header `x-answers` selects. */
export const brokenAnswers = (): Plugin => ({
  name: 'broken-answers',
  enforce: 'pre',
  configurePreviewServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      const answer = broken[decodeURIComponent(String(request.headers['x-answers']))]
      if (!answer || ownFile.test(request.url!)) next()
      else void answer(response, request)
    })
  },
})
