interface StoredEntry {
  at: number
  /** Stored as bytes: iOS web views reject some File objects and lose others. */
  file?: { name: string; type: string; bytes: ArrayBuffer }
}
const maxAge = 30 * 86_400_000

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result))
    request.addEventListener('error', () => reject(request.error))
  })
/**
 * Runs a request on the object store; resolves to undefined on failure. Opens a connection each time, as the system may
 * close one while the app is in the background.
 */
async function withStore<T>(
  mode: IDBTransactionMode,
  run: (store: IDBObjectStore) => IDBRequest<T>,
) {
  try {
    const opening = indexedDB.open('shelf', 2)
    opening.addEventListener('upgradeneeded', () => {
      const { result } = opening
      if (result.objectStoreNames.contains('things')) result.deleteObjectStore('things')
      result.createObjectStore('things').createIndex('at', 'at')
    })
    const database = await resultOf(opening)
    const result = resultOf(run(database.transaction('things', mode).objectStore('things')))
    database.close() // takes effect after the transaction
    return await result
  } catch (failure) {
    console.warn('An IndexedDB request failed', failure)
    return undefined
  }
}
function deleteExpired(store: IDBObjectStore) {
  const cursorRequest = store.index('at').openKeyCursor(IDBKeyRange.upperBound(Date.now() - maxAge))
  cursorRequest.addEventListener('success', () => {
    if (!cursorRequest.result) return
    store.delete(cursorRequest.result.primaryKey)
    cursorRequest.result.continue()
  })
}

/**
 * A store for files, drafts and other large values, which expire after 30 days. Unlike `storage`, which a web view may
 * write to disk only a minute later, it keeps them even if the system kills the app.
 */
export const deviceStore = {
  /** Returns false when the value could not be stored. */
  async put(name: string, value: object) {
    const { file, ...rest } = value as { file?: File }
    const entry: StoredEntry = { at: Date.now(), ...rest }
    if (file) entry.file = { name: file.name, type: file.type, bytes: await file.arrayBuffer() }
    const stored = await withStore('readwrite', store => {
      deleteExpired(store)
      return store.put(entry, name)
    })
    return stored !== undefined
  },
  /** Resolves to null if there is no such entry, and to undefined if the store can't be read. */
  async get<Value extends object>(name: string): Promise<Value | null | undefined> {
    const entries = await withStore<StoredEntry[]>('readonly', store => store.getAll(name))
    if (!entries) return undefined
    const [entry] = entries
    if (!entry || entry.at < Date.now() - maxAge) return null
    if (!entry.file) return entry as unknown as Value
    const { bytes, name: fileName, type } = entry.file
    return { ...entry, file: new File([bytes], fileName, { type }) } as unknown as Value
  },
  remove: (name: string) => withStore('readwrite', store => store.delete(name)),
  /** Returns the names with this prefix. */
  keys: async (prefix: string) =>
    ((await withStore('readonly', store =>
      store.getAllKeys(IDBKeyRange.bound(prefix, `${prefix}\uffff`)),
    )) ?? []) as string[],
}
