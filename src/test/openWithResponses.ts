import { openScreen } from './kit'

/** Opens a page with fixed responses, by the end of the request's path. Other requests succeed without data. */
export async function openWithResponses(
  path: string,
  query: Record<string, unknown>,
  answers: Record<string, unknown>,
) {
  const sent: { path: string; query: object; body: unknown; method: string }[] = []
  const screen = await openScreen(path, query, {
    answer: async request => {
      const url = new URL(request.url)
      const text = await request.clone().text()
      sent.push({
        path: url.pathname,
        query: Object.fromEntries(url.searchParams),
        method: request.method,
        body: text && JSON.parse(text),
      })
      const key = Object.keys(answers).find(end => url.pathname.endsWith(end))
      return Response.json(key === undefined ? { code: 200, msg: '' } : answers[key])
    },
  })
  return { ...screen, sent: (end: string) => sent.filter(each => each.path.endsWith(end)) }
}
