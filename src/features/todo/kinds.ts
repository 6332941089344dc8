import type { TodoTypeItem } from './api'

/** Sorts kinds with pending tasks together, and all others next to those with the same icon. */
export function groupKinds(kinds: TodoTypeItem[]) {
  const groups = new Map<string, TodoTypeItem[]>()
  for (const kind of kinds) {
    const picture = Number(kind.count)
      ? 'waiting'
      : (/\/[^/]*(?=\.[^.]*$)/.exec(kind.pic ?? '')?.[0] ?? '')
    groups.set(picture, [...(groups.get(picture) ?? []), kind])
  }
  return [...groups.values()].flat()
}
