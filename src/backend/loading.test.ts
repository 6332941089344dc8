import { expect, test } from 'vitest'
import { notice } from '@/platform/notices'
import { newestWins, notRefused, oneAtATime, pagedList } from './loading'
import { RequestFailure } from './request'

/** Answers that come when the test says so, in any order. */
function held<T>() {
  const waiting: { give: (answer: T) => void; fail: (why: unknown) => void }[] = []
  const ask = () => new Promise<T>((give, fail) => waiting.push({ give, fail }))
  const settle = () => new Promise(resolve => setTimeout(resolve))
  return { waiting, ask, settle }
}

test('an overtaken answer is dropped, also when the newer one fails', async () => {
  const { waiting, ask, settle } = held<{ age: string }>()
  const taken: string[] = []
  const { run, loading, failed } = newestWins(ask, ({ age }) => taken.push(age))
  void run()
  void run()
  waiting[1]!.give({ age: 'new' })
  await settle()
  waiting[0]!.give({ age: 'old' })
  await settle()
  expect([taken, loading.value, failed.value]).toEqual([['new'], false, false])
  void run()
  void run()
  waiting[3]!.fail(new RequestFailure('timeout'))
  waiting[2]!.give({ age: 'old' })
  await settle()
  expect([taken, loading.value, failed.value]).toEqual([['new'], false, true])
})

test("a gateway's own page is no answer", async () => {
  const taken: unknown[] = []
  const { run, failed } = newestWins(
    async () => '<html>' as unknown as object,
    answer => taken.push(answer),
  )
  await run()
  expect([taken, failed.value]).toEqual([[], true])
  // Some screens read an answer before it gets there.
  expect(() => notRefused('<html>')).toThrow(RequestFailure)
})

const records = (...ids: number[]) => ids.map(id => ({ id }))

test.each([
  [{ code: 500, msg: '系统繁忙' }, true],
  [{ code: 500, rows: [], total: 0 }, true],
  [{ code: 500, data: { list: [], total: 0 } }, true],
  [{ code: 500, rows: records(2) }, false],
  [{ code: 200, rows: [] }, false],
  [{ rows: [] }, false],
])('%j is a refusal that brings nothing: %s', async (answer, isRefusal) => {
  const answers: object[] = [{ code: 200, rows: records(1) }, answer]
  const list = pagedList(async () => answers.shift()!)
  await list.reload()
  await list.reload()
  expect(list.failed.value).toBe(isRefusal)
  if (isRefusal) expect(list.rows.value).toEqual(records(1))
  for (const refusals of [false, true]) {
    const taken: object[] = []
    const { run, failed } = newestWins(
      async () => answer as object,
      each => taken.push(each),
      { refusals },
    )
    await run()
    expect([failed.value, taken.length]).toEqual([isRefusal, Number(!isRefusal || refusals)])
  }
})

test('a growing list loads one page at a time and counts a page when it has arrived', async () => {
  const { settle } = held()
  const asked: number[] = []
  const answers = new Map<number, { give: (page: object) => void; fail: (why: unknown) => void }>()
  const list = pagedList<{ id: number }>(
    ({ pageNum }) =>
      new Promise((give, fail) => {
        asked.push(pageNum)
        answers.set(asked.length, { give: give as never, fail })
      }),
    2,
  )
  void list.reload()
  void list.more()
  answers.get(1)!.give({ rows: records(1, 2), total: 5 })
  await settle()
  void list.more()
  void list.more()
  answers.get(2)!.fail(new RequestFailure('no network'))
  await settle()
  void list.more()
  answers.get(3)!.give({ rows: records(3, 4), total: 5 })
  await settle()
  expect(asked).toEqual([1, 2, 2])
  expect(list.rows.value).toEqual(records(1, 2, 3, 4))
  void list.more()
  void list.reload()
  answers.get(5)!.give({ rows: records(9), total: 1 })
  answers.get(4)!.give({ rows: records(5), total: 5 })
  await settle()
  await list.more()
  expect([list.rows.value, asked]).toEqual([records(9), [1, 2, 2, 3, 1]])
})

test('later pages keep the filter of the first, and follow the server when a row has gone', async () => {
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
  await list.more()
  server.splice(2, 1)
  list.drop(({ id }) => id === 2)
  await list.more()
  await list.more()
  expect([list.rows.value, list.total.value]).toEqual([server, 11])
  expect(asked).toEqual([
    [1, 'old'],
    [2, 'old'],
    [2, 'old'],
    [3, 'old'],
  ])
})

test('a refresh follows the server also when rows have gone, here or only there', async () => {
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
  await list.more()
  list.drop(({ id }) => id === 2)
  for (const gone of [1, 0, 7]) {
    server.splice(2, gone)
    await list.refresh()
    seen.push([list.total.value, list.isWhole()])
    await list.more()
  }
  expect(seen).toEqual([
    [11, false],
    [11, true],
    [4, true],
  ])
  expect(list.rows.value).toEqual(server)
})

test('of two refreshes the later one counts, whichever answer comes first', async () => {
  const { waiting, ask, settle } = held<object>()
  const list = pagedList<{ id: number }>(ask, 5)
  void list.reload()
  waiting[0]!.give({ rows: records(1) })
  await settle()
  const seen = []
  for (const order of [
    [1, 2],
    [4, 3],
  ]) {
    void list.refresh()
    void list.refresh()
    for (const i of order) {
      waiting[i]!.give({ rows: records(i * 10) })
      await settle()
    }
    seen.push(list.rows.value)
  }
  expect(seen).toEqual([records(20), records(40)])
})

test('a refusal leaves the rows that stand, an empty answer does not, and without a total there are no more', async () => {
  const answers: object[] = [
    { code: 200, data: records(1, 2) },
    { code: 500, msg: '系统繁忙' },
    { code: 500, data: null },
    { code: 200, data: null },
  ]
  const list = pagedList<{ id: number }>(async () => answers.shift()!, 2)
  const seen = []
  for (const load of [list.reload, list.more, list.reload, list.more, list.reload]) {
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

test('a submission runs once at a time, says when it got no answer, and stays closed when it has done its work', async () => {
  const { waiting, ask, settle } = held<boolean>()
  const { run, running } = oneAtATime(ask)
  void run()
  void run()
  expect(waiting).toHaveLength(1)
  waiting[0]!.fail(new RequestFailure('no network'))
  await settle()
  expect(notice.value?.text).toContain('没有收到答复')
  void run()
  waiting[1]!.give(true)
  await settle()
  void run()
  expect([waiting.length, running.value]).toEqual([2, true])
})
