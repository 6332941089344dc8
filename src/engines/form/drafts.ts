import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { storedUserId } from '@/backend/user'
import { formatDate, today } from '@/platform/dates'
import { deviceStore } from '@/platform/deviceStore'
import { online } from '@/platform/network'
import { toast } from '@/platform/notices'
import { resumeCount } from '@/platform/resumeCount'
import { isMissing } from './form'

/** The unsaved input of a user at an address. */
export interface Draft {
  /** When it was last changed, in milliseconds. */
  at: number
  /** Only what the user has changed or cleared, so that defaults such as the current date stay up to date. */
  values: Record<string, unknown>
  /** The hash of the stored record that the user has edited. */
  over?: string
  /** True if it was submitted and there has been no response. */
  isSent: boolean
}

/**
 * Saves the user's input on the device. Call `restore` before the form is set up: its requests may depend on the
 * values.
 */
export function useDraft<R extends object>(
  blank: R,
  address: string,
  { expires = [], noDraft }: { expires?: string[]; noDraft?: boolean } = {},
) {
  const record = reactive({ ...blank }) as R
  /** The values that don't come from the user, as JSON: defaults and the stored record. */
  const baseline = jsonOf(blank)
  const { draft, isKept, write, adopt, isOvertaken } = useStoredDraft(address, noDraft)
  const isRestored = ref(false)
  /** The restored draft, until `fillStored` has compared it with the stored record. */
  let restored: Draft | undefined

  function editedValues() {
    const edits = [...jsonOf(record)].filter(([key, text]) => text !== baseline.get(key))
    return Object.fromEntries(edits.map(([key, text]) => [key, parseValue(text)]))
  }
  const save = (change: Partial<Draft> = {}) =>
    write({ ...draft.value, values: editedValues(), ...change })
  watch(
    record,
    () => {
      expire()
      save()
    },
    { deep: true },
  )
  watch(resumeCount, expire)

  /** Sets values of the record, except those that the user has changed. */
  function assignUnedited(values: object) {
    const edits = editedValues()
    for (const [key, text] of jsonOf(values))
      if (!(key in edits)) Object.assign(record, { [key]: parseValue(text) })
  }
  /** Applies a draft. Values that the user has entered in the meantime are kept. */
  function restore(saved?: Draft | null) {
    if (!saved) return
    assignUnedited(saved.values)
    // A cleared value equals that of the blank record. The space marks it as changed until `fillStored` runs.
    for (const [key, text] of jsonOf(saved.values))
      if (text === baseline.get(key)) baseline.set(key, ` ${text}`)
    adopt(saved)
    restored = saved
    isRestored.value = true
    expire()
  }
  function fill(values: Partial<R>) {
    assignUnedited(values)
    for (const [key, text] of jsonOf(values)) baseline.set(key, text)
    isRestored.value &&= Object.keys(editedValues()).length > 0
  }
  function fillStored(stored: Partial<R>, source: object = stored) {
    const over = hashOf(source)
    const outdated = restored ? outdatedEdits(restored, stored, over) : []
    // They no longer count as edits, so that `fill` replaces them.
    for (const [key, text] of outdated) baseline.set(key, text)
    restored = undefined
    fill(stored)
    save({ over })
    if (outdated.length) void toast('这条记录已有更新，上次未提交的修改没有保留')
  }

  /** Clears the values that expire, if the draft is from another day. Returns true if there were any. */
  function expire() {
    if (formatDate(draft.value.at) === today()) return false
    draft.value = { ...draft.value, at: Date.now() }
    const before = JSON.stringify(record)
    const edits = editedValues()
    for (const path of expires.filter(each => Object.hasOwn(edits, each.split('.')[0]!)))
      if (path.includes('.')) clearPath([record as Record<string, unknown>], path.split('.'))
      else Object.assign(record, { [path]: parseValue(baseline.get(path)) })
    if (JSON.stringify(record) === before) return false
    void toast('照片和定位只在当天有效，请重新添加')
    return true
  }

  /** The values of the last submission, as JSON. */
  let submitted = baseline
  /** Drops these values from the draft, as they were saved or discarded. What was typed since then stays in it. */
  function release(texts = jsonOf(record)) {
    for (const [key, text] of texts) baseline.set(key, text)
    // The hash of the stored record is unknown until it is loaded again.
    save({ isSent: false, over: undefined })
  }
  return {
    record,
    isRestored,
    isKept,
    restore,
    fill,
    fillStored,
    expire,
    isSent: computed(() => draft.value.isSent),
    /** Call this when the form is submitted. Offline the server can't have received it. */
    markAsSent() {
      submitted = jsonOf(record)
      save({ isSent: online.value })
    },
    /** Call this when the response has arrived. */
    settle: (isAccepted: boolean) => (isAccepted ? release(submitted) : save({ isSent: false })),
    discard: () => release(),
    isOvertaken,
  }
}

/** Saves input outside of a form. The draft is applied once it is loaded. */
export function useInputDraft<R extends object>(blank: R, address: string) {
  const draft = useDraft(blank, address)
  void loadDraft(address).then(draft.restore)
  return draft
}

/** The latest version of a draft, and its copy on the device. */
function useStoredDraft(address: string, noDraft?: boolean) {
  const draft = shallowRef<Draft>({ at: Date.now(), values: {}, isSent: false })
  const isKept = ref(false)
  let storageKey: string | undefined
  return {
    draft,
    /** True while the device has a copy. */
    isKept,
    /** Replaces the draft if anything has changed. A draft without values is deleted. */
    write(next: Draft) {
      // It stays the same when another user signs in.
      if (!noDraft && storedUserId()) storageKey ??= storageKeyOf(address)
      if (!storageKey || contentOf(next) === contentOf(draft.value)) return
      updateFiles(next.values, draft.value.values)
      draft.value = { ...next, at: Date.now() }
      const writing = Object.keys(next.values).length
        ? deviceStore.put(storageKey, draft.value)
        : deviceStore.remove(storageKey)
      void writing.then(isStored => (isKept.value = Boolean(isStored)))
    },
    /** Continues a draft that was loaded from the device. */
    adopt(saved: Draft) {
      storageKey = storageKeyOf(address)
      updateFiles(saved.values)
      draft.value = saved
      isKept.value = true
    },
    /**
     * True if another tab of the browser has saved a newer version, has sent the form and so deleted the draft, or has
     * signed in another user.
     */
    async isOvertaken() {
      if (!storedUserId()) return false // signed out: the draft can't be found
      if (storageKey && storageKey !== storageKeyOf(address)) return true
      const saved = await loadDraft(address)
      if (saved === null) return isKept.value && Object.keys(draft.value.values).length > 0
      return saved !== undefined && saved.at > draft.value.at
    },
  }
}
/** JSON omits undefined, but clearing a value is a change. */
const contentOf = (draft: Draft) => JSON.stringify(draft, (_, value: unknown) => value ?? null)
const storageKeyOf = (address: string) => `draft-${storedUserId()}-${address}`
/**
 * Loads a draft. Gives up after 5 s, so that a broken IndexedDB can't block the form. Slow phones need up to a second
 * after a restart of the app; a form that starts without its draft would overwrite it.
 */
export const loadDraft = (address: string) =>
  Promise.race([
    deviceStore.get<Draft>(storageKeyOf(address)),
    new Promise<undefined>(resolve => setTimeout(resolve, 5000)),
  ])
/** Returns which forms of a page have a draft, by the names that `FormView` gets as `draft`. */
export async function draftNames(address: string) {
  const start = storageKeyOf(`${address}#`)
  return (await deviceStore.keys(start)).map(key => key.slice(start.length))
}

/** A placeholder in a list of files, for one that isn't uploaded yet. */
export interface FilePlaceholder {
  /** The id under which the device stores the file. */
  kept: string
}
/** Returns the ids of all placeholders in the values, at any depth. */
export const placeholderIds = (values: object) =>
  [...JSON.stringify(values).matchAll(/"kept":"([^"]+)"/g)].map(([, id]) => id!)
/**
 * Removes all placeholders. Before a form is submitted, only hidden fields still have some, which the user can't
 * remove.
 */
export function removePlaceholders(values: unknown) {
  if (typeof values !== 'object' || !values) return
  if (Array.isArray(values)) {
    const uploaded = values.filter((each: Partial<FilePlaceholder> | undefined) => !each?.kept)
    if (uploaded.length < values.length) values.splice(0, values.length, ...uploaded)
  }
  for (const each of Object.values(values)) removePlaceholders(each)
}
/** The ids of the files that belong to a draft. They are deleted with it. */
const draftFileIds = new Set<string>()
/** Stores a file on the device, unless it has been removed from its draft by then. */
export async function keepFile(id: string, value: { file: File }) {
  await deviceStore.put(id, value)
  if (!draftFileIds.has(id)) await deviceStore.remove(id)
}
/** Updates the files that belong to a draft, and deletes those that its new values lack. */
function updateFiles(values: object, previousValues: object = {}) {
  const ids = placeholderIds(values)
  for (const id of ids) draftFileIds.add(id)
  for (const id of placeholderIds(previousValues))
    if (!ids.includes(id) && draftFileIds.delete(id)) void deviceStore.remove(id)
}

/** Returns a short hash, from which the record can't be restored. */
function hashOf(record: object) {
  let hash = 7
  for (const character of JSON.stringify(record))
    hash = (hash * 31 + character.codePointAt(0)!) % 0xffffffffffff
  return hash.toString(36)
}
type JsonValues = Map<string, string | undefined>
const jsonOf = (values: object): JsonValues =>
  new Map(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]))
const parseValue = (text?: string) => text && (JSON.parse(text) as unknown)
/** Clears the value at a path such as "problems.photos", in all rows. */
function clearPath(rows: Record<string, unknown>[], [key = '', ...rest]: string[]) {
  for (const row of rows.filter(each => !isMissing(each[key])))
    if (rest.length) clearPath([row[key]].flat() as typeof rows, rest)
    else row[key] = Array.isArray(row[key]) ? [] : ''
}
/**
 * Returns the edits that would overwrite newer values of the stored record. Values that the server has too aren't
 * outdated: they may come from a submission that got no response.
 */
function outdatedEdits(draft: Draft, stored: object, over: string) {
  if (!draft.over || draft.over === over) return []
  const storedTexts = jsonOf(stored)
  return [...jsonOf(draft.values)].filter(
    ([key, text]) => storedTexts.has(key) && storedTexts.get(key) !== text,
  )
}

/**
 * Returns the rows of a new response with the answers that the user has entered into the previous ones. `keys` are
 * those of the answers. Rows are matched by their other values, as their order may have changed.
 */
export function mergeAnswers<Row extends object>(rows: Row[], before: Row[], keys: (keyof Row)[]) {
  const matchKeyOf = (row: Row) =>
    JSON.stringify(row, (key, value: unknown) => (keys.includes(key as keyof Row) ? '' : value))
  const remaining = [...before]
  return rows.map(row => {
    const at = remaining.findIndex(each => matchKeyOf(each) === matchKeyOf(row))
    return at < 0 ? row : remaining.splice(at, 1)[0]!
  })
}
