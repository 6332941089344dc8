import { computed, ref, shallowRef, type Ref } from 'vue'
import { toast } from '@/platform/notices'
import { pagesArrived } from './pagesArrived'
import { RequestFailure, type ApiResponse } from './request'
import { isOk, recordOf, rowsIn, textOf, type Wire } from './wire'

/** A failed request is no fault of the screen: it shows what it has. Anything else is a fault of ours and stays loud. */
function swallow(failure: unknown) {
  if (!(failure instanceof RequestFailure)) throw failure
}
/** What the user has sent off and got no answer to, they must hear of. */
export function unanswered(failure: unknown): undefined {
  swallow(failure)
  void toast('没有收到答复，请检查网络后重试')
}

/** A gateway without its back-end answers too, with a page of its own: that must not look like an empty list. */
function refusePage(answer: unknown) {
  if (typeof answer === 'string') throw new RequestFailure('not an answer')
}
export async function answered<Answer>(request: Promise<Answer>) {
  const answer = await request
  refusePage(answer)
  return answer
}

/** Some answers bear no code at all: those refuse nothing. */
const isRefusal = ({ code }: { code?: unknown }) => code !== undefined && !isOk({ code })
/** Whether there is anything to read: some services send empty lists and a total of 0 along with a refusal. */
const holdsAnything = (value: unknown): boolean =>
  recordOf(value) ? Object.values(value as object).some(holdsAnything) : Boolean(value)

/** A refusal that brings nothing to read counts as no answer: what was asked for must not look empty. */
export function notRefused<Answer>(answer: Answer) {
  refusePage(answer)
  const { code, msg, data, rows } = recordOf(answer) ?? {}
  if (isRefusal({ code }) && !holdsAnything([data, rows]))
    throw new RequestFailure(textOf(msg) || 'refused')
  return answer
}

/** A refusal brings no rows. It must not look like an empty list, nor take the place of the rows that stand: it counts as no answer. */
export function acceptedRows<Row = Wire>(answer: Partial<ApiResponse> | undefined) {
  const { rows, total, isList } = rowsIn<Row>(answer)
  if (!rows.length && (isList ? isRefusal(answer!) : !isOk(answer)))
    throw new RequestFailure(answer?.msg ?? 'refused')
  return { rows, total }
}

/**
 * A load whose newest answer wins: one that was overtaken by a later call is dropped.
 * `failed` is true when the newest call got no answer, or a refusal that brings nothing. That leaves standing what is
 * there: `take` gets it only for `refusals`, if it has something to say about them.
 */
export function newestWins<Args extends unknown[], Answer extends object | void>(
  load: (...args: Args) => Promise<Answer>,
  take: (answer: Answer, ...args: Args) => unknown,
  { refusals = false } = {},
) {
  const loading = ref(false)
  const failed = ref(false)
  let newest = 0
  async function run(...args: Args) {
    const mine = ++newest
    loading.value = true
    try {
      const answer = await answered(load(...args))
      if (mine !== newest) return
      if (!refusals) notRefused(answer)
      failed.value = false
      await take(answer, ...args)
      notRefused(answer)
      if (recordOf(answer)?.isRemembered) throw new RequestFailure('remembered')
    } catch (failure) {
      if (mine === newest) failed.value = true
      swallow(failure)
    } finally {
      if (mine === newest) loading.value = false
    }
  }
  /** Whatever is still under way, or has failed, counts no more. */
  function drop() {
    newest++
    loading.value = failed.value = false
  }
  return { run, drop, loading, failed }
}

interface PageQuery {
  pageNum: number
  pageSize: number
}

/**
 * A list that grows page by page: one page load at a time, and a page counts when it has arrived. What `filter` gives at
 * a reload holds for all its pages, whatever the user has changed in the meantime.
 */
export function pagedList<Row, Filter = undefined>(
  load: (page: PageQuery, filter: Filter) => Promise<Partial<ApiResponse>>,
  pageSize = 10,
  filter: () => Filter = () => undefined as Filter,
) {
  const rows = shallowRef([]) as Ref<Row[]>
  const total = ref(0)
  const page = ref(0)
  const asked = ref(1)
  const loaded = ref(false)
  let current: Filter
  let hasGaps = false
  /** What the newest refresh has put in the place of the rows. */
  let refreshed: { number: number; rows?: Row[] } = { number: 0 }
  let refreshes = 0
  const {
    run,
    drop: dropAnswer,
    loading,
    failed,
  } = newestWins(
    (pageNum: number, filter: Filter) => load({ pageNum, pageSize }, filter),
    (answer, pageNum, filter) => {
      const { rows: arrived, total: all } = acceptedRows<Row>(answer)
      // After a row has been dropped, a page begins with some that stand here already.
      if (pageNum === 1) hasGaps = false
      const known = hasGaps ? Math.max(0, rows.value.length - (pageNum - 1) * pageSize) : 0
      rows.value = pageNum === 1 ? arrived : [...rows.value, ...arrived.slice(known)]
      total.value = Math.max(all, rows.value.length)
      page.value = pageNum
      loaded.value = true
      current = filter
    },
  )
  const isWhole = () => page.value * pageSize >= total.value || rows.value.length >= total.value
  async function turnTo(pageNum: number, filter: Filter) {
    asked.value = pageNum
    const before = pageNum === 1 ? 0 : rows.value.length
    await run(pageNum, filter)
    if (!loading.value && !failed.value && rows.value.length > before) pagesArrived.value++
  }
  const reload = () => turnTo(1, filter())
  const next = () => turnTo(page.value + 1, current)
  /** The same page once more: the first one with the filter as it stands by now, a further one behind the rows that do. */
  const again = () => (asked.value === 1 ? reload() : next())
  return {
    rows,
    total,
    loading,
    failed,
    loaded,
    /** The rows that stand here are those of an earlier load, perhaps with another filter. */
    stale: computed(() => failed.value && asked.value === 1),
    isWhole,
    reload,
    /** After a failure it is the same page again: the next one would not belong to the rows that stand here. */
    more: async () => {
      if (loading.value) return
      if (failed.value) await again()
      else if (loaded.value && !isWhole()) await next()
    },
    again,
    /** Asks again for as much as stands here. The rows keep their places until the answer takes theirs. */
    async refresh() {
      if (!loaded.value) return again()
      const before = rows.value
      const number = ++refreshes
      // After a row has been dropped, more stand here than the pages that are counted.
      const pages = Math.max(1, page.value, Math.ceil(before.length / pageSize))
      try {
        const whole = { pageNum: 1, pageSize: pages * pageSize }
        const { rows: arrived, total: all } = acceptedRows<Row>(
          await answered(load(whole, current)),
        )
        // More may have come in the meantime, and a server may give fewer rows than it was asked for.
        const isOverdue = refreshed.number > number
        const stand = rows.value === before || rows.value === refreshed.rows
        if (stand && !isOverdue && arrived.length >= Math.min(before.length, all)) {
          // Those that are as they were need not be drawn again.
          const isSame = (row: Row, i: number) => JSON.stringify(row) === JSON.stringify(before[i])
          rows.value = arrived.map((row, i) => (isSame(row, i) ? before[i]! : row))
          total.value = Math.max(all, arrived.length)
          page.value = pages
          refreshed = { number, rows: rows.value }
        }
      } catch (failure) {
        swallow(failure)
      }
    },
    /** Nothing is known any more, not even what is still on its way. */
    forget() {
      dropAnswer()
      rows.value = []
      total.value = page.value = 0
      loaded.value = false
    },
    /** Takes rows away that the server has no more either. Those behind them move up to fill its pages. */
    drop(gone: (row: Row) => boolean) {
      const left = rows.value.filter(row => !gone(row))
      if (left.length < rows.value.length) {
        hasGaps = true
        total.value -= rows.value.length - left.length
        rows.value = left
        page.value = Math.floor(left.length / pageSize)
      }
      // What is on its way may still have them, or begin too far behind.
      if (loading.value) void again()
    },
  }
}

/**
 * Something that may run only once at a time, such as a submission. It is free again when it has ended,
 * unless it gives `true` for "done": then it stays closed, because the screen is about to go.
 */
export function oneAtATime<Args extends unknown[]>(
  work: (...args: Args) => Promise<boolean | void>,
) {
  const running = ref(false)
  async function run(...args: Args) {
    if (running.value) return
    running.value = true
    let isDone: boolean | void = false
    try {
      isDone = await work(...args)
    } catch (failure) {
      unanswered(failure)
    } finally {
      if (!isDone) running.value = false
    }
  }
  return { run, running }
}

/** Several parts of a screen may ask for the same at the same moment: it is asked once for all of them. */
export function askedOnce<Args extends unknown[], Answer>(ask: (...args: Args) => Promise<Answer>) {
  const underWay = new Map<string, Promise<Answer>>()
  return (...args: Args) => {
    const name = JSON.stringify(args)
    const answer = underWay.get(name) ?? ask(...args).finally(() => underWay.delete(name))
    underWay.set(name, answer)
    return answer
  }
}
