import { deviceStore } from '@/platform/deviceStore'

/** Replaces the store on the device, as happy-dom has no IndexedDB. */
export const storedEntries = new Map<string, object>()
Object.assign(deviceStore, {
  put: async (name: string, thing: object) =>
    Boolean(storedEntries.set(name, { at: Date.now(), ...thing })),
  get: async (name: string) => {
    const thing = storedEntries.get(name) ?? null
    return thing && 'file' in thing ? thing : structuredClone(thing)
  },
  drop: async (name: string) => void storedEntries.delete(name),
  names: async (start: string) => [...storedEntries.keys()].filter(name => name.startsWith(start)),
})
/** Returns the number of stored files. */
export const countStoredFiles = () =>
  [...storedEntries.values()].filter(thing => 'file' in thing).length
/** Returns the values of the stored drafts, oldest first. */
export const storedDrafts = () =>
  [...storedEntries.values()].flatMap(thing => ('values' in thing ? [thing.values] : []))
