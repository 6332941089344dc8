import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { storedUserId } from '@/backend/user'
import { dayOf, today } from '@/platform/dates'
import { online } from '@/platform/network'
import { toast } from '@/platform/notices'
import { returns } from '@/platform/returns'
import { shelf } from '@/platform/shelf'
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
/** The files that drafts name. The device has them for as long. */
const named = new Set<string>()
export async function keepFile(id: string, parcel: { file: File }) {
  await shelf.put(id, parcel)
  if (!named.has(id)) await shelf.drop(id)
}

/** What a user has entered at an address, as long as the server hasn't said that it has it. */
export interface Draft {
  at: number
  /** What the user has changed, also to nothing. The rest comes anew: a preset today must be tomorrow's tomorrow. */
  values: Record<string, unknown>
  /** Tells the server's record in which they have changed it. */
  over?: string
  /** It was submitted, and no answer has come. */
  isSent: boolean
}
const placeOf = (address: string) => `draft-${storedUserId()}-${address}`
/**
 * A device that never answers stops nobody. A cheap phone may take a second, just after it has ended the app: a form that
 * began without its draft would write over it.
 */
export const draftAt = (address: string) =>
  Promise.race([
    shelf.get<Draft>(placeOf(address)),
    new Promise<undefined>(resolve => setTimeout(resolve, 5000)),
  ])
/** Of the forms that stand on one page, each with a name of its own: the names of those that hold something unsent. */
export async function draftsOn(address: string) {
  const start = placeOf(`${address}#`)
  return (await shelf.names(start)).map(place => place.slice(start.length))
}

/** Short, and tells nothing of the record itself. */
function markOf(record: object) {
  let mark = 7
  for (const letter of JSON.stringify(record))
    mark = (mark * 31 + letter.codePointAt(0)!) % 0xffffffffffff
  return mark.toString(36)
}
type Texts = Map<string, string | undefined>
const textsOf = (values: object): Texts =>
  new Map(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]))
const valueOf = (text?: string) => text && (JSON.parse(text) as unknown)
/** Empties what a path such as "problems.photos" leads to, in all rows. */
function empty(rows: Record<string, unknown>[], [key = '', ...rest]: string[]) {
  for (const row of rows.filter(each => !isMissing(each[key])))
    if (rest.length) empty([row[key]].flat() as typeof rows, rest)
    else row[key] = Array.isArray(row[key]) ? [] : ''
}

/** Keeps on the device what a user enters. What was kept is restored before a form begins: it asks for what belongs to it. */
export function useDraft<R extends object>(
  blank: R,
  address: string,
  { expires = [], noDraft }: { expires?: string[]; noDraft?: boolean } = {},
) {
  const record = reactive({ ...blank }) as R
  /** What stands there without the user. */
  const given = textsOf(blank)
  const draft = shallowRef<Draft>({ at: Date.now(), values: {}, isSent: false })
  const isRestored = ref(false)
  const isKept = ref(false)
  /** Restored, and not compared yet with what the server has. */
  let old: Draft | undefined
  /** The record as it went out. */
  let sent = given
  let place: string | undefined

  function changed() {
    const own = [...textsOf(record)].filter(([key, text]) => text !== given.get(key))
    return Object.fromEntries(own.map(([key, text]) => [key, valueOf(text)]))
  }
  function keep(change: Partial<Draft> = {}) {
    const next = { ...draft.value, values: changed(), ...change }
    if (!noDraft && storedUserId()) place ??= placeOf(address) // the user's, also when another one signs in
    // JSON knows no undefined, but something that was emptied is a change.
    const [now, before] = [next, draft.value].map(each =>
      JSON.stringify(each, (_, value: unknown) => value ?? null),
    )
    if (!place || now === before) return
    const files = keptIn(next.values)
    for (const id of files) named.add(id)
    for (const id of keptIn(draft.value.values))
      if (!files.includes(id) && named.delete(id)) void shelf.drop(id)
    draft.value = { ...next, at: Date.now() }
    const hasAny = Object.keys(next.values).length > 0
    void (hasAny ? shelf.put(place, draft.value) : shelf.drop(place)).then(
      isStored => (isKept.value = Boolean(isStored)),
    )
  }
  /** What expires goes with its day. Tells whether there was any. */
  function expire() {
    if (dayOf(draft.value.at) === today()) return false
    draft.value = { ...draft.value, at: Date.now() }
    const before = JSON.stringify(record)
    const own = changed()
    for (const path of expires.filter(each => Object.hasOwn(own, each.split('.')[0]!)))
      if (path.includes('.')) empty([record as Record<string, unknown>], path.split('.'))
      else Object.assign(record, { [path]: valueOf(given.get(path)) })
    if (JSON.stringify(record) === before) return false
    void toast('照片和定位只在当天有效，请重新添加')
    return true
  }
  watch(record, () => void (expire(), keep()), { deep: true })
  watch(returns, expire)

  /** What the user has entered in the meantime stays. */
  function restore(found?: Draft | null) {
    if (!found) return
    const own = changed()
    for (const [key, text] of textsOf(found.values)) {
      // Until the server's record is there, what was emptied looks like a blank form. The space makes it the user's.
      if (text === given.get(key)) given.set(key, ` ${text}`)
      if (!(key in own)) Object.assign(record, { [key]: valueOf(text) })
    }
    for (const id of keptIn(found.values)) named.add(id)
    draft.value = old = found
    isRestored.value = isKept.value = true
    expire()
  }
  function fill(values: Partial<R>) {
    const own = changed()
    for (const [key, text] of textsOf(values)) {
      given.set(key, text)
      if (!(key in own)) Object.assign(record, { [key]: valueOf(text) })
    }
  }
  function take(stored: Partial<R>, source: object = stored) {
    const over = markOf(source)
    const { values = {}, over: before = over } = old ?? {}
    const own = textsOf(values)
    // What the server has too is not lost: it may have come from here, and only the answer was missing.
    const outdated = [...textsOf(stored)].filter(
      ([key, text]) => before !== over && own.has(key) && own.get(key) !== text,
    )
    for (const [key] of outdated) given.set(key, own.get(key))
    old = undefined
    fill(stored)
    keep({ over })
    isRestored.value &&= Object.keys(changed()).length > 0
    if (outdated.length) void toast('这条记录已有更新，上次未提交的修改没有保留')
  }
  /** The server has it, or nobody wants it. What was typed since is still the user's own. */
  function letGo(texts = textsOf(record)) {
    for (const [key, text] of texts) given.set(key, text)
    // Nobody knows yet what the server has made of its record.
    keep({ isSent: false, over: undefined })
  }
  return {
    record,
    isRestored,
    isKept,
    restore,
    fill,
    take,
    expire,
    isSent: computed(() => draft.value.isSent),
    /** Until the answer comes, nobody knows whether the server has it. Without a network it hasn't. */
    send() {
      sent = textsOf(record)
      keep({ isSent: online.value })
    },
    settle: (isAccepted: boolean) => (isAccepted ? letGo(sent) : keep({ isSent: false })),
    drop: () => letGo(),
    /** Another tab of the browser has gone on with it, or has sent it: then nothing is kept any more. */
    async isOvertaken() {
      const found = await draftAt(address)
      if (found === null) return isKept.value && Object.keys(draft.value.values).length > 0
      return found !== undefined && found.at > draft.value.at
    },
  }
}

/** The same for words outside of a form, which nothing waits for. */
export function useWords<R extends object>(blank: R, address: string) {
  const words = useDraft(blank, address)
  void draftAt(address).then(words.restore)
  return words
}

/** The server's rows as they are now, each with what the user has said to it, wherever it stood then. */
export function withSaid<Row extends object>(rows: Row[], before: Row[], said: (keyof Row)[]) {
  const nameOf = (row: Row) =>
    JSON.stringify(row, (key, value: unknown) => (said.includes(key as keyof Row) ? '' : value))
  const left = [...before]
  return rows.map(row => {
    const at = left.findIndex(each => nameOf(each) === nameOf(row))
    return at < 0 ? row : left.splice(at, 1)[0]!
  })
}
