import { reactive, watch } from 'vue'
import { storedUserId } from '@/backend/user'
import { storage } from '@/platform/storage'

interface Draft {
  at: number
  values: object
}
const longest = 30 * 86_400_000
const place = () => `drafts-${storedUserId()}`
const recent = () =>
  Object.entries(storage.get<Record<string, Draft>>(place()) ?? {}).filter(
    ([, { at }]) => at > Date.now() - longest,
  )

function write(address: string, values: object) {
  if (!storedUserId()) return // nobody knows yet whose it would be
  const others = recent().filter(([each]) => each !== address)
  const own: [string, Draft][] = Object.keys(values).length
    ? [[address, { at: Date.now(), values }]]
    : []
  try {
    storage.set(place(), Object.fromEntries([...others, ...own]))
  } catch (full) {
    console.warn('No room for a draft', full)
  }
}

/**
 * Keeps what a user enters at an address on his device, over a reload and a lost connection. Only the keys that he has
 * changed are kept: a date that was preset to today must be tomorrow's when the form is opened tomorrow.
 */
export function useDraft<R extends object>(blank: R, address: string, brief: string[] = []) {
  const before = new Map(Object.entries(blank).map(([key, value]) => [key, JSON.stringify(value)]))
  const draft = recent().find(([each]) => each === address)?.[1]
  const isOld = draft && new Date(draft.at).toDateString() !== new Date().toDateString()
  const kept =
    draft &&
    Object.fromEntries(
      Object.entries(draft.values).filter(([key]) => !isOld || !brief.includes(key)),
    )
  const record = reactive({ ...blank, ...kept }) as R
  /** The server's record as it came. Until the user changes something in it, nothing is his. */
  let taken: string | undefined
  function changed() {
    if (taken !== undefined && JSON.stringify(record) === taken) return {}
    return Object.fromEntries(
      Object.entries(record).filter(([key, value]) => JSON.stringify(value) !== before.get(key)),
    )
  }
  watch(record, () => write(address, changed()), { deep: true })
  function fill(values: Partial<R>) {
    const own = changed()
    for (const [key, value] of Object.entries(values)) {
      before.set(key, JSON.stringify(value))
      if (!(key in own)) Object.assign(record, { [key]: value })
    }
  }
  function take(stored: R) {
    for (const key of Object.keys(record)) if (!(key in stored)) delete record[key as keyof R]
    Object.assign(record, stored)
    taken = JSON.stringify(record)
  }
  return {
    take,
    record,
    restored: kept !== undefined,
    changed,
    fill,
    drop: () => write(address, {}),
  }
}

/** Changes what is kept for a form that isn't alive at the moment, as after a reload on the page above it. */
export function addToDraft(address: string, key: string, rows: unknown[]) {
  const values = (recent().find(([each]) => each === address)?.[1].values ?? {}) as Record<
    string,
    unknown[]
  >
  write(address, { ...values, [key]: [...(values[key] ?? []), ...rows] })
}
