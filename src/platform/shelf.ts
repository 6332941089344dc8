interface Packed {
  at: number
  /** Not the file itself: the web views of iPhones refuse some, and lose others. */
  file?: { name: string; type: string; bytes: ArrayBuffer }
}
const longest = 30 * 86_400_000

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result))
    request.addEventListener('error', () => reject(request.error))
  })
/** Opened anew each time, as a phone may cut the connection of an app that sleeps. */
async function use<T>(mode: IDBTransactionMode, run: (things: IDBObjectStore) => IDBRequest<T>) {
  try {
    const opening = indexedDB.open('shelf', 2)
    opening.addEventListener('upgradeneeded', () => {
      const { result } = opening
      if (result.objectStoreNames.contains('things')) result.deleteObjectStore('things')
      result.createObjectStore('things').createIndex('at', 'at')
    })
    const database = await answer(opening)
    const result = answer(run(database.transaction('things', mode).objectStore('things')))
    database.close() // once the work is done
    return await result
  } catch (failure) {
    console.warn('The device keeps nothing', failure)
    return undefined
  }
}
function forgetOld(things: IDBObjectStore) {
  const search = things.index('at').openKeyCursor(IDBKeyRange.upperBound(Date.now() - longest))
  search.addEventListener('success', () => {
    if (!search.result) return
    things.delete(search.result.primaryKey)
    search.result.continue()
  })
}

/**
 * Keeps on the device for 30 days what is too large for `storage`, or must outlive an app that the phone ends at any
 * moment: a web view writes down what `storage` has only a minute later.
 */
export const shelf = {
  /** Tells whether there was room for it. */
  async put(name: string, thing: object) {
    const { file, ...rest } = thing as { file?: File }
    const packed: Packed = { at: Date.now(), ...rest }
    if (file) packed.file = { name: file.name, type: file.type, bytes: await file.arrayBuffer() }
    const stored = await use('readwrite', things => {
      forgetOld(things)
      return things.put(packed, name)
    })
    return stored !== undefined
  },
  /** Null when there is nothing, undefined when the device doesn't tell. */
  async get<Thing extends object>(name: string): Promise<Thing | null | undefined> {
    const found = await use<Packed[]>('readonly', things => things.getAll(name))
    if (!found) return undefined
    const [packed] = found
    if (!packed || packed.at < Date.now() - longest) return null
    if (!packed.file) return packed as unknown as Thing
    const { bytes, name: fileName, type } = packed.file
    return { ...packed, file: new File([bytes], fileName, { type }) } as unknown as Thing
  },
  drop: (name: string) => use('readwrite', things => things.delete(name)),
  /** The names that begin so. */
  names: async (start: string) =>
    ((await use('readonly', things =>
      things.getAllKeys(IDBKeyRange.bound(start, `${start}\uffff`)),
    )) ?? []) as string[],
}
