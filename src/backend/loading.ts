import { computed, ref, shallowRef, type Ref } from 'vue'
import { toast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import { loadedPages } from './loadedPages'
import { RequestFailure, type ApiResponse } from './request'
import { isOk, recordOf, rowsIn, textOf, type ApiRecord } from './response'

/** Ignores a failed request, which the screen shows by itself. Rethrows any other error: it is a bug. */
function ignoreRequestFailure(failure: unknown) {
  if (!(failure instanceof RequestFailure)) throw failure
}
/** Tells the user that a submission got no response. */
export function reportNoResponse(failure: unknown): undefined {
  ignoreRequestFailure(failure)
  void toast('没有收到答复，请检查网络后重试')
}

/** Throws for text: if a back-end is down, the gateway responds with an HTML page, which isn't an empty list. */
function rejectErrorPage(response: unknown) {
  if (typeof response === 'string') throw new RequestFailure('error page')
}
/** Rejects if the response is the gateway's error page instead of JSON. */
export async function expectJson<Result>(request: Promise<Result>) {
  const response = await request
  rejectErrorPage(response)
  return response
}

/** Some responses have no code. They aren't refusals. */
const isRefusal = ({ code }: { code?: unknown }) => code !== undefined && !isOk({ code })
/** Returns true if there is anything to show. Some services send empty lists and a total of 0 with a refusal. */
const hasContent = (value: unknown): boolean =>
  recordOf(value) ? Object.values(value as object).some(hasContent) : Boolean(value)

/** Throws for a refusal without data, so that it counts as a failed request and not as an empty result. */
export function throwIfRefused<Result>(response: Result) {
  rejectErrorPage(response)
  const { code, msg, data, rows } = recordOf(response) ?? {}
  if (isRefusal({ code }) && !hasContent([data, rows]))
    throw new RequestFailure(textOf(msg) || 'refused')
  return response
}

/** Returns the rows and total of a list response. Throws for a refusal, which must not look like an empty list. */
export function expectRows<Row = ApiRecord>(response: Partial<ApiResponse> | undefined) {
  const { rows, total, isList } = rowsIn<Row>(response)
  if (!rows.length && (isList ? isRefusal(response!) : !isOk(response)))
    throw new RequestFailure(response?.msg ?? 'refused')
  return { rows, total }
}

/**
 * Wraps a request whose parameters may change while it is in flight: only the latest call's response reaches
 * `onResponse`, earlier ones are dropped. If the latest call gets no response, or a refusal without data, `failed` is
 * true and `onResponse` isn't called, so the screen keeps what it shows. With `refusals` it gets refusals too. A cached
 * response is passed to `onResponse`, but counts as failed.
 */
export function takeLatest<Args extends unknown[], Result extends object | void>(
  load: (...args: Args) => Promise<Result>,
  onResponse: (response: Result, ...args: Args) => unknown,
  { refusals = false } = {},
) {
  const loading = ref(false)
  const failed = ref(false)
  let latestId = 0
  async function run(...args: Args) {
    const requestId = ++latestId
    loading.value = true
    try {
      const response = await expectJson(load(...args))
      if (requestId !== latestId) return
      // A refusal without data counts as failed. Only with `refusals`, `onResponse` gets it first.
      if (!refusals) throwIfRefused(response)
      failed.value = false
      await onResponse(response, ...args)
      if (refusals) throwIfRefused(response)
      if (recordOf(response)?.isCached) throw new RequestFailure('cached response')
    } catch (failure) {
      if (requestId === latestId) failed.value = true
      ignoreRequestFailure(failure)
    } finally {
      if (requestId === latestId) loading.value = false
    }
  }
  /** Ignores the request in flight and resets `loading` and `failed`. */
  function cancel() {
    latestId++
    loading.value = failed.value = false
  }
  return { run, cancel, loading, failed }
}

interface PageQuery {
  pageNum: number
  pageSize: number
}

/**
 * A list that loads page by page, one page at a time. All pages use the value that `filter` had at the last reload,
 * even if the user has changed it since.
 */
export function pagedList<Row, Filter = undefined>(
  load: (page: PageQuery, filter: Filter) => Promise<Partial<ApiResponse>>,
  pageSize = 10,
  filter: () => Filter = () => undefined as Filter,
) {
  const rows = shallowRef([]) as Ref<Row[]>
  const total = ref(0)
  const page = ref(0)
  const requestedPage = ref(1)
  const loaded = ref(false)
  let currentFilter: Filter
  let isShifted = false
  /** The latest refresh that has replaced the rows. */
  let refreshed: { number: number; rows?: Row[] } = { number: 0 }
  let refreshCount = 0
  const {
    run,
    cancel: dropRequest,
    loading,
    failed,
  } = takeLatest(
    (pageNum: number, filter: Filter) => load({ pageNum, pageSize }, filter),
    (response, pageNum, filter) => {
      const { rows: newRows, total: newTotal } = expectRows<Row>(response)
      // After `removeRows` the next page starts with rows that are in the list already.
      if (pageNum === 1) isShifted = false
      const overlap = isShifted ? Math.max(0, rows.value.length - (pageNum - 1) * pageSize) : 0
      rows.value = pageNum === 1 ? newRows : [...rows.value, ...newRows.slice(overlap)]
      total.value = Math.max(newTotal, rows.value.length)
      page.value = pageNum
      loaded.value = true
      currentFilter = filter
    },
  )
  const isComplete = () => page.value * pageSize >= total.value || rows.value.length >= total.value
  async function loadPage(pageNum: number, filter: Filter) {
    requestedPage.value = pageNum
    const before = pageNum === 1 ? 0 : rows.value.length
    await run(pageNum, filter)
    if (!loading.value && !failed.value && rows.value.length > before) loadedPages.value++
  }
  const reload = () => loadPage(1, filter())
  const next = () => loadPage(page.value + 1, currentFilter)
  /** Requests the same page again: the first one with the current filter, a later one with that of the list. */
  const retry = () => (requestedPage.value === 1 ? reload() : next())
  return {
    rows,
    total,
    loading,
    failed,
    loaded,
    /** True during a reload, when the rows may be those of another filter. False while a further page loads. */
    reloading: computed(() => loading.value && requestedPage.value === 1),
    /** True when a reload has failed, so that the rows are those of an earlier one, perhaps with another filter. */
    stale: computed(() => failed.value && requestedPage.value === 1),
    isComplete,
    reload,
    /** Loads the next page, or the last requested one again if that has failed. */
    loadMore: async () => {
      if (loading.value) return
      if (failed.value) await retry()
      else if (loaded.value && !isComplete()) await next()
    },
    retry,
    /** Updates all loaded rows with one request, without emptying the list meanwhile. */
    async refresh() {
      if (!loaded.value) return retry()
      const before = rows.value
      const number = ++refreshCount
      // After `removeRows` the list can have more rows than `page` accounts for.
      const pages = Math.max(1, page.value, Math.ceil(before.length / pageSize))
      try {
        const allPages = { pageNum: 1, pageSize: pages * pageSize }
        const { rows: newRows, total: newTotal } = expectRows<Row>(
          await expectJson(load(allPages, currentFilter)),
        )
        // Drop the response if the rows have changed meanwhile, or the server has returned fewer than requested.
        const isOutdated = refreshed.number > number
        const isUnchanged = rows.value === before || rows.value === refreshed.rows
        if (isUnchanged && !isOutdated && newRows.length >= Math.min(before.length, newTotal)) {
          // Keep unchanged rows, so that they aren't rendered again.
          const isSame = (row: Row, i: number) => JSON.stringify(row) === JSON.stringify(before[i])
          rows.value = newRows.map((row, i) => (isSame(row, i) ? before[i]! : row))
          total.value = Math.max(newTotal, newRows.length)
          page.value = pages
          refreshed = { number, rows: rows.value }
        }
      } catch (failure) {
        ignoreRequestFailure(failure)
      }
    },
    /** Empties the list and ignores the request in flight. */
    clear() {
      dropRequest()
      rows.value = []
      total.value = page.value = 0
      loaded.value = false
    },
    /** Removes rows that the server no longer has. There the later rows have moved up, which shifts its pages. */
    removeRows(isGone: (row: Row) => boolean) {
      const remaining = rows.value.filter(row => !isGone(row))
      if (remaining.length < rows.value.length) {
        isShifted = true
        total.value -= rows.value.length - remaining.length
        rows.value = remaining
        page.value = Math.floor(remaining.length / pageSize)
      }
      // The response in flight may still contain them, or skip rows: request it again.
      if (loading.value) void retry()
    },
  }
}

/**
 * Wraps an action that must not run twice at the same time, such as a submission: calls during a run are ignored. If it
 * resolves to true, it stays locked, because the screen is about to close. Tells the user when there is no response.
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
      reportNoResponse(failure)
    } finally {
      if (!isDone) running.value = false
    }
  }
  return { run, running }
}

/** Wraps a request so that simultaneous calls with the same arguments share one, but not with those of another user. */
export function shareInFlight<Args extends unknown[], Result>(
  request: (...args: Args) => Promise<Result>,
) {
  const inFlight = new Map<string, Promise<Result>>()
  return (...args: Args) => {
    const key = JSON.stringify([getToken(), ...args])
    const response = inFlight.get(key) ?? request(...args).finally(() => inFlight.delete(key))
    inFlight.set(key, response)
    return response
  }
}
