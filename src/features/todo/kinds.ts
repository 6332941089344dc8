import type { TodoTypeItem } from './api'

/** Kinds with work in them stand together, the others beside those with the same picture. */
export function grouped(kinds: TodoTypeItem[]) {
  const groups = new Map<string, TodoTypeItem[]>()
  for (const kind of kinds) {
    const picture = Number(kind.count)
      ? 'waiting'
      : (/\/[^/]*(?=\.[^.]*$)/.exec(kind.pic ?? '')?.[0] ?? '')
    groups.set(picture, [...(groups.get(picture) ?? []), kind])
  }
  return [...groups.values()].flat()
}
