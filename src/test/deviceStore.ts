import { deviceStore } from '@/platform/deviceStore'

/** Replaces the store on the device, as happy-dom has no IndexedDB. */
export const storedEntries = new Map<string, object>()
Object.assign(deviceStore, {
  put: async (name: string, entry: object) =>
    Boolean(storedEntries.set(name, { at: Date.now(), ...entry })),
  get: async (name: string) => {
    const entry = storedEntries.get(name) ?? null
    return entry && 'file' in entry ? entry : structuredClone(entry)
  },
  remove: async (name: string) => void storedEntries.delete(name),
  keys: async (start: string) => [...storedEntries.keys()].filter(name => name.startsWith(start)),
})
/** Returns the number of stored files. */
export const countStoredFiles = () =>
  [...storedEntries.values()].filter(entry => 'file' in entry).length
/** Returns the values of the stored drafts, oldest first. */
export const storedDrafts = () =>
  [...storedEntries.values()].flatMap(entry => ('values' in entry ? [entry.values] : []))
