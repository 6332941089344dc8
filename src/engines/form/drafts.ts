import { reactive, ref, watch } from 'vue'
import { storedUserId } from '@/backend/user'
import { toast } from '@/platform/notices'
import { returns } from '@/platform/returns'
import { shelf } from '@/platform/shelf'
import { storage } from '@/platform/storage'
import { isMissing } from './form'

/** Stands in a list of a record for a file that the server hasn't got yet. */
export interface Kept {
  kept: string
}
/** Their ids, wherever in the values they stand. */
export const keptIn = (values: object) =>
  [...JSON.stringify(values).matchAll(/"kept":"([^"]+)"/g)].map(([, id]) => id!)
/** Takes them out: those of a hidden field nobody can see, send again or remove. */
export function dropKept(values: unknown) {
  if (typeof values !== 'object' || !values) return
  if (Array.isArray(values)) {
    const arrived = values.filter((each: Partial<Kept> | undefined) => !each?.kept)
    if (arrived.length < values.length) values.splice(0, values.length, ...arrived)
  }
  for (const each of Object.values(values)) dropKept(each)
}

interface Draft {
  at: number
  values: object
  /** What the server had in their place when they were typed, as JSON. */
  from?: Record<string, string>
  /** It was submitted, and no answer has come. */
  sent?: boolean
}
const longest = 30 * 86_400_000
const place = () => `drafts-${storedUserId()}`
const all = () => storage.get<Record<string, Draft>>(place()) ?? {}
const recent = (drafts = all()) =>
  Object.entries(drafts).filter(([, { at }]) => at > Date.now() - longest)

/** Of the forms that stand on one page, each with a name of its own: the names of those that hold something unsent. */
export const keptOn = (address: string) =>
  recent().flatMap(([each]) =>
    each.startsWith(`${address}#`) ? [each.slice(address.length + 1)] : [],
  )

function keepDraft(
  address: string,
  values: object,
  at = Date.now(),
  { from = {}, sent }: Pick<Draft, 'from' | 'sent'> = {},
) {
  if (!storedUserId()) return // nobody knows yet whose it would be
  const before = all()
  const others = recent(before).filter(([each]) => each !== address)
  const kept = { at, values, from, sent }
  const own: [string, Draft][] = Object.keys(values).length ? [[address, kept]] : []
  const drafts = Object.fromEntries([...others, ...own])
  try {
    storage.set(place(), drafts)
  } catch (full) {
    console.warn('No room for a draft', full)
  }
  // Nothing is kept as well: where the phone ends the app, the storage comes back with what was sent.
  if (own.length || before[address])
    void shelf.put(place() + address, { ...kept, values: JSON.parse(JSON.stringify(values)) })
  const named = keptIn(drafts)
  for (const id of keptIn(before)) if (!named.includes(id)) void shelf.drop(id)
}
/** The device has a file for as long as a draft names it. */
export async function keep(id: string, parcel: { file: File }) {
  await shelf.put(id, parcel)
  if (!keptIn(all()).includes(id)) await shelf.drop(id)
}

/** Empties what a path such as "problems.photos" leads to, in all rows. */
function empty(rows: Record<string, unknown>[], [key = '', ...rest]: string[]) {
  for (const row of rows.filter(each => !isMissing(each[key])))
    if (rest.length) empty([row[key]].flat() as typeof rows, rest)
    else row[key] = Array.isArray(row[key]) ? [] : ''
}

/**
 * Keeps what a user enters at an address on his device, over a reload and a lost connection. Only the keys that he has
 * changed are kept: a date that was preset to today must be tomorrow's when the form is opened tomorrow.
 */
export function useDraft<R extends object>(
  blank: R,
  address: string,
  { brief = [], unkept, isStored }: { brief?: string[]; unkept?: boolean; isStored?: boolean } = {},
) {
  const write = unkept ? () => {} : keepDraft
  const before = new Map(Object.entries(blank).map(([key, value]) => [key, JSON.stringify(value)]))
  const draft = unkept ? undefined : recent().find(([each]) => each === address)?.[1]
  /** What the server had when the user typed in its place. */
  const from: Record<string, string> = isStored ? Object.fromEntries(before) : { ...draft?.from }
  const valid = ({ values, from: then }: Draft) =>
    Object.fromEntries(
      Object.entries(values).filter(
        ([key]) => !isStored || (then?.[key] ?? from[key]) === from[key],
      ),
    )
  const kept = draft && valid(draft)
  const record = reactive({ ...blank, ...kept }) as R
  /** The server's record as it came. Until the user changes something in it, nothing is his. */
  let taken: string | undefined
  function changed() {
    if (taken !== undefined && JSON.stringify(record) === taken) return {}
    return Object.fromEntries(
      Object.entries(record).filter(([key, value]) => JSON.stringify(value) !== before.get(key)),
    )
  }
  let day = new Date(draft?.at ?? Date.now()).toDateString()
  /** What is brief goes with its day. Tells whether there was any. */
  function expire() {
    const today = new Date().toDateString()
    if (day === today) return false
    day = today
    const own = changed()
    const text = JSON.stringify(record)
    for (const path of brief.map(each => each.split('.')))
      if (Object.hasOwn(own, path[0]!)) empty([record as Record<string, unknown>], path)
    if (JSON.stringify(record) === text) return false
    void toast('照片和定位只在当天有效，请重新添加')
    return true
  }
  const isSent = ref(draft?.sent ?? false)
  function keepAll() {
    const own = changed()
    const typedOver = Object.entries(from).filter(([key]) => key in own)
    write(address, own, undefined, {
      from: Object.fromEntries(typedOver),
      sent: isSent.value || undefined,
    })
  }
  /** Until the answer comes nobody knows whether the server has it. */
  function mark(sent: boolean) {
    isSent.value = sent
    keepAll()
  }
  watch(
    record,
    () => {
      expire()
      keepAll()
    },
    { deep: true },
  )
  expire()
  watch(returns, expire)
  const restored = ref(kept !== undefined && Object.keys(kept).length > 0)
  // Where the phone has ended the app, the storage may lack the last minute. The shelf has it.
  void (unkept ? undefined : shelf.get<Draft>(place() + address))?.then(later => {
    if (!later || later.at <= (draft?.at ?? Date.now() - longest)) return
    if (!Object.keys(later.values).length && !draft) return
    const values = valid(later)
    write(address, values, later.at, later)
    for (const key of Object.keys(kept ?? {}) as (keyof R)[]) (record as R)[key] = blank[key]
    Object.assign(record, values)
    if (!isStored) Object.assign(from, later.from)
    day = new Date(later.at).toDateString()
    isSent.value = later.sent ?? false
    restored.value = Object.keys(values).length > 0
    expire()
  })
  const filled = new Set<string>()
  function fill(values: Partial<R>) {
    const own = changed()
    for (const [key, value] of Object.entries(values)) {
      const text = JSON.stringify(value)
      // Somebody else has changed it since: what was typed before is no change of that.
      const isOutdated = !filled.has(key) && (from[key] ?? text) !== text
      filled.add(key)
      before.set(key, text)
      from[key] = text
      if (!(key in own) || isOutdated) Object.assign(record, { [key]: value })
    }
  }
  /** What was typed since the record went out, as `sent`, is no part of what has come back. */
  function take(stored: R, sent?: string) {
    const gone = sent && (JSON.parse(sent) as Record<string, unknown>)
    const since = Object.entries(record).filter(
      ([key, value]) => gone && JSON.stringify(value) !== JSON.stringify(gone[key]),
    )
    for (const key of Object.keys(record)) if (!(key in stored)) delete record[key as keyof R]
    Object.assign(record, stored)
    taken = JSON.stringify(record)
    for (const [key, value] of Object.entries(stored)) {
      from[key] = JSON.stringify(value)
      if (gone) before.set(key, from[key])
    }
    Object.assign(record, Object.fromEntries(since))
  }
  return {
    take,
    record,
    restored,
    isSent,
    mark,
    changed,
    expire,
    fill,
    drop() {
      isSent.value = false
      write(address, {})
    },
  }
}

/** Changes what is kept for a form that isn't alive at the moment, as after a reload on the page above it. */
export function addToDraft(address: string, key: string, rows: unknown[]) {
  const { at, values = {} } = recent().find(([each]) => each === address)?.[1] ?? {}
  const list = (values as Record<string, unknown[]>)[key] ?? []
  keepDraft(address, { ...values, [key]: [...list, ...rows] }, at)
}
