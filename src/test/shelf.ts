import { shelf } from '@/platform/shelf'

/** What the device keeps: the browser of the tests has no IndexedDB. */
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
export const keptFiles = () => [...things.values()].filter(thing => 'file' in thing).length
/** What is kept of forms and words, in the order in which it was begun. */
export const keptValues = () =>
  [...things.values()].flatMap(thing => ('values' in thing ? [thing.values] : []))
