import { shelf } from '@/platform/shelf'

/** Replaces the store on the device, as happy-dom has no IndexedDB. */
export const things = new Map<string, object>()
Object.assign(shelf, {
  put: async (name: string, thing: object) =>
    Boolean(things.set(name, { at: Date.now(), ...thing })),
  get: async (name: string) => {
    const thing = things.get(name) ?? null
    return thing && 'file' in thing ? thing : structuredClone(thing)
  },
  drop: async (name: string) => void things.delete(name),
  names: async (start: string) => [...things.keys()].filter(name => name.startsWith(start)),
})
/** Returns the number of stored files. */
export const keptFiles = () => [...things.values()].filter(thing => 'file' in thing).length
/** Returns the values of the stored drafts, oldest first. */
export const keptValues = () =>
  [...things.values()].flatMap(thing => ('values' in thing ? [thing.values] : []))
