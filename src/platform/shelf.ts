interface Packed {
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
    const opening = indexedDB.open('shelf', 1)
    opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore('things'))
    const database = await answer(opening)
    const result = answer(run(database.transaction('things', mode).objectStore('things')))
    database.close() // once the work is done
    return await result
  } catch (failure) {
    console.warn('The device keeps nothing', failure)
    return undefined
  }
}

/**
 * Keeps on the device what is too large for `storage`, or must outlive an app that the phone ends at any moment: a web
 * view writes down what `storage` has only a minute later.
 */
export const shelf = {
  /** What lies under such an id is forgotten after 30 days. */
  newId: () => `${Date.now()}-${Math.random()}`,
  async put(id: string, thing: object) {
    const { file, ...rest } = thing as { file?: File }
    const packed: Packed = { ...rest }
    if (file) packed.file = { name: file.name, type: file.type, bytes: await file.arrayBuffer() }
    await use('readwrite', things => {
      // Texts are compared: on a phone whose clock stands in 2000 the shorter number would be above all ids.
      const oldest = Math.max(0, Date.now() - longest)
      things.delete(IDBKeyRange.upperBound(String(oldest).padStart(13, '0')))
      return things.put(packed, id)
    })
  },
  async get<Thing extends object>(id: string): Promise<Thing | undefined> {
    const packed = await use<Packed | undefined>('readonly', things => things.get(id))
    if (!packed?.file) return packed as Thing | undefined
    const { bytes, name, type } = packed.file
    return { ...packed, file: new File([bytes], name, { type }) } as Thing
  },
  drop: (id: string) => use('readwrite', things => things.delete(id)),
}
