/*
 * Checks how the request wrappers handle responses that come late, out of order, as refusals or
 * not at all. Responses are held back or prepared in advance, then the wrapper is called and its
 * refs are compared with what a screen should show. Calls start with `void` where the test must go
 * on before they end.
 */
import { expect, test } from 'vitest'
import { notice } from '@/platform/notices'
import { setToken } from '@/platform/storage'
import { takeLatest, throwIfRefused, oneAtATime, pagedList, shareInFlight } from './loading'
import { RequestFailure } from './request'

/** Requests that the test settles itself, in any order. */
function controlledRequests<T>() {
  // Entries stay in the order of the calls and are never removed, so `waiting[2]` is the third
  // request even after earlier ones were settled.
  const waiting: { resolve: (answer: T) => void; reject: (why: unknown) => void }[] = []
  const ask = () => new Promise<T>((resolve, reject) => waiting.push({ resolve, reject }))
  // A timer fires only after the pending promise callbacks have run, so the wrapper has handled
  // the answer by then.
  const settle = () => new Promise(resolve => setTimeout(resolve))
  return { waiting, ask, settle }
}

test('a stale response is dropped, even if the newer request fails', async () => {
  const { waiting, ask, settle } = controlledRequests<{ age: string }>()
  const taken: string[] = []
  const { run, loading, failed } = takeLatest(ask, ({ age }) => taken.push(age))
  // These calls get the ids 1 and 2. `waiting[1]` belongs to the latest id and is taken;
  // `waiting[0]` arrives with id 1 and changes nothing.
  void run()
  void run()
  waiting[1]!.resolve({ age: 'new' })
  await settle()
  waiting[0]!.resolve({ age: 'old' })
  await settle()
  expect([taken, loading.value, failed.value]).toEqual([['new'], false, false])
  void run()
  void run()
  waiting[3]!.reject(new RequestFailure('timeout'))
  waiting[2]!.resolve({ age: 'old' })
  await settle()
  expect([taken, loading.value, failed.value]).toEqual([['new'], false, true])
})

test('an HTML error page counts as a failed request', async () => {
  const taken: unknown[] = []
  const { run, failed } = takeLatest(
    async () => '<html>' as unknown as object,
    answer => taken.push(answer),
  )
  await run()
  expect([taken, failed.value]).toEqual([[], true])
  // Some screens read a response before passing it on.
  expect(() => throwIfRefused('<html>')).toThrow(RequestFailure)
})

const records = (...ids: number[]) => ids.map(id => ({ id }))

// A refusal without data has an unsuccessful code and no truthy value at any depth: `{ list: [],
// total: 0 }` holds nothing, whereas `records(2)` holds the id 2. Without a code it isn't a
// refusal.
test.each([
  [{ code: 500, msg: '系统繁忙' }, true],
  [{ code: 500, rows: [], total: 0 }, true],
  [{ code: 500, data: { list: [], total: 0 } }, true],
  [{ code: 500, rows: records(2) }, false],
  [{ code: 200, rows: [] }, false],
  [{ rows: [] }, false],
])('%j is a refusal without data: %s', async (answer, isRefusal) => {
  const answers: object[] = [{ code: 200, rows: records(1) }, answer]
  const list = pagedList(async () => answers.shift()!)
  await list.reload()
  await list.reload()
  expect(list.failed.value).toBe(isRefusal)
  if (isRefusal) expect(list.rows.value).toEqual(records(1))
  // With `refusals` the callback runs before the refusal is thrown, so `taken` has one entry
  // although `failed` is true. Without it the throw comes first.
  for (const refusals of [false, true]) {
    const taken: object[] = []
    const { run, failed } = takeLatest(
      async () => answer as object,
      each => taken.push(each),
      { refusals },
    )
    await run()
    expect([failed.value, taken.length]).toEqual([isRefusal, Number(!isRefusal || refusals)])
  }
})

test('a paged list loads one page at a time, and requests a failed page again', async () => {
  const { settle } = controlledRequests()
  const asked: number[] = []
  const answers = new Map<
    number,
    { resolve: (page: object) => void; reject: (why: unknown) => void }
  >()
  const list = pagedList<{ id: number }>(
    ({ pageNum }) =>
      new Promise((resolve, reject) => {
        // The key is the number of the request and not of the page, because page 2 is requested
        // twice.
        asked.push(pageNum)
        answers.set(asked.length, { resolve: resolve as never, reject })
      }),
    2,
  )
  void list.reload()
  void list.loadMore()
  answers.get(1)!.resolve({ rows: records(1, 2), total: 5 })
  await settle()
  void list.loadMore()
  void list.loadMore()
  answers.get(2)!.reject(new RequestFailure('no network'))
  await settle()
  void list.loadMore()
  answers.get(3)!.resolve({ rows: records(3, 4), total: 5 })
  await settle()
  expect(asked).toEqual([1, 2, 2])
  expect(list.rows.value).toEqual(records(1, 2, 3, 4))
  void list.loadMore()
  void list.reload()
  // The reload overtakes request 4, which is then dropped. The last `loadMore` sends nothing,
  // because 1 row of 1 is loaded.
  answers.get(5)!.resolve({ rows: records(9), total: 1 })
  answers.get(4)!.resolve({ rows: records(5), total: 5 })
  await settle()
  await list.loadMore()
  expect([list.rows.value, asked]).toEqual([records(9), [1, 2, 2, 3, 1]])
})

test('later pages use the filter of the first, and skip no rows after one was removed', async () => {
  const server = records(...Array(12).keys())
  let filter = 'old'
  const asked: unknown[] = []
  const list = pagedList<{ id: number }, string>(
    async ({ pageNum }, filter) => {
      asked.push([pageNum, filter])
      return { rows: server.slice(pageNum * 5 - 5, pageNum * 5), total: server.length }
    },
    5,
    () => filter,
  )
  await list.reload()
  filter = 'new'
  await list.loadMore()
  server.splice(2, 1)
  // This leaves 9 rows, so `page` falls from 2 to 1 and page 2 is requested again. The server now
  // returns the ids 6 to 10 there. The overlap is 9 - 5 = 4, so only 10 is added, and page 3
  // brings 11.
  list.removeRows(({ id }) => id === 2)
  await list.loadMore()
  await list.loadMore()
  expect([list.rows.value, list.total.value]).toEqual([server, 11])
  expect(asked).toEqual([
    [1, 'old'],
    [2, 'old'],
    [2, 'old'],
    [3, 'old'],
  ])
})

test('a refresh matches the server after rows were removed locally or only on the server', async () => {
  const server = records(...Array(12).keys())
  const list = pagedList<{ id: number }>(
    async ({ pageNum, pageSize }) => ({
      rows: server.slice((pageNum - 1) * pageSize, pageNum * pageSize),
      total: server.length,
    }),
    5,
  )
  const seen = []
  await list.refresh()
  await list.reload()
  await list.loadMore()
  list.removeRows(({ id }) => id === 2)
  // The first round removes row 2 on the server too. The 9 local rows need 2 pages, so the refresh
  // gets 10 of 11 rows. The second round removes nothing, and the third removes 7 rows on the
  // server alone, leaving 4.
  for (const gone of [1, 0, 7]) {
    server.splice(2, gone)
    await list.refresh()
    seen.push([list.total.value, list.isComplete()])
    await list.loadMore()
  }
  expect(seen).toEqual([
    [11, false],
    [11, true],
    [4, true],
  ])
  expect(list.rows.value).toEqual(server)
})

test('the later of two refreshes wins, whichever response arrives first', async () => {
  const { waiting, ask, settle } = controlledRequests<object>()
  const list = pagedList<{ id: number }>(ask, 5)
  void list.reload()
  waiting[0]!.resolve({ rows: records(1) })
  await settle()
  const seen = []
  for (const order of [
    [1, 2],
    [4, 3],
  ]) {
    // In the order 1, 2 both responses are applied, the second because the rows are still those of
    // the previous refresh. In the order 4, 3 the last one is dropped, because a later refresh has
    // already replaced the rows.
    void list.refresh()
    void list.refresh()
    for (const i of order) {
      waiting[i]!.resolve({ rows: records(i * 10) })
      await settle()
    }
    seen.push(list.rows.value)
  }
  expect(seen).toEqual([records(20), records(40)])
})

test('a refusal keeps the rows, an empty response clears them, and a list without a total has one page', async () => {
  const answers: object[] = [
    { code: 200, data: records(1, 2) },
    { code: 500, msg: '系统繁忙' },
    { code: 500, data: null },
    { code: 200, data: null },
  ]
  const list = pagedList<{ id: number }>(async () => answers.shift()!, 2)
  const seen = []
  // Five loads need only four answers: without a total, 2 rows count as complete, so the first
  // `loadMore` sends nothing. The second one repeats the failed reload.
  for (const load of [list.reload, list.loadMore, list.reload, list.loadMore, list.reload]) {
    await load()
    seen.push([list.rows.value.length, list.total.value, list.stale.value])
  }
  expect(seen).toEqual([
    [2, 2, false],
    [2, 2, false],
    [2, 2, true],
    [2, 2, true],
    [0, 0, false],
  ])
})

test('a submission runs once at a time, reports a missing response, and stays locked after success', async () => {
  const { waiting, ask, settle } = controlledRequests<boolean>()
  const { run, running } = oneAtATime(ask)
  void run()
  void run()
  expect(waiting).toHaveLength(1)
  waiting[0]!.reject(new RequestFailure('no network'))
  await settle()
  expect(notice.value?.text).toContain('没有收到答复')
  // The failure has released the lock, so this sends a second request. Its `true` keeps the lock.
  void run()
  waiting[1]!.resolve(true)
  await settle()
  void run()
  expect([waiting.length, running.value]).toEqual([2, true])
})

test('simultaneous calls share a request, unless another user has signed in', async () => {
  const { waiting, ask } = controlledRequests<string>()
  const load = shareInFlight(ask)
  setToken('first')
  const first = [load(), load()]
  setToken('second')
  const second = load()
  // Three calls have made two requests, because the token is part of the key.
  for (const [i, { resolve }] of waiting.entries()) resolve(`response ${i}`)
  expect(await Promise.all([...first, second])).toEqual(['response 0', 'response 0', 'response 1'])
})
