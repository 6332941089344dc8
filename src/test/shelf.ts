import { shelf } from '@/platform/shelf'

/** What the device keeps: the browser of the tests has no IndexedDB. */
export const things = new Map<string, object>()
Object.assign(shelf, {
  put: async (id: string, thing: object) => void things.set(id, thing),
  get: async (id: string) => things.get(id),
  drop: async (id: string) => void things.delete(id),
})
export const keptFiles = () => [...things.values()].filter(thing => 'file' in thing).length
