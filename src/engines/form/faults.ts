import { computed, ref, toRaw, type InjectionKey } from 'vue'
import { isMissing, type Form } from './form'

/** What a form marks in its record, or in one of the records within it. */
export interface Marks {
  /** What must be filled, by the names of the fields. */
  needed?: Set<string>
  /** What is missing or wrong now, and what to say about it. */
  faulty?: Map<string, string>
}
/** For the rows of a form. */
export const marksKey: InjectionKey<(row: object) => Marks> = Symbol('marks')

/** What the checks of a form say about its fields. */
export function faultsIn(form: Form<Record<string, unknown>>, record: Record<string, unknown>) {
  const checks = () =>
    (form.checks?.() ?? []).map(([fault, text, at, row = record]) => {
      const must = typeof fault === 'string'
      const key = must ? fault : at
      const isEmpty = key !== undefined && isMissing((row as typeof record)[key])
      return { text, key, row: toRaw(row), must, isEmpty, fails: must ? isEmpty : Boolean(fault) }
    })

  /** Checks that have found an empty field. Its mark stays when it is filled. */
  const gaps = new WeakMap<object, Set<string>>()
  /** From the first attempt on, all gaps are marked until they are filled. */
  const isTried = ref(false)
  const marks = computed(() => {
    const all = new Map<object, Required<Marks>>()
    for (const { text, key, row, must, isEmpty, fails } of checks()) {
      if (!key) continue
      if (!all.has(row)) all.set(row, { needed: new Set(), faulty: new Map() })
      if (!gaps.has(row)) gaps.set(row, new Set())
      const { needed, faulty } = all.get(row)!
      const found = gaps.get(row)!
      if (fails && isEmpty) found.add(key + text)
      if (must || found.has(key + text)) needed.add(key)
      if (isTried.value && fails && !faulty.has(key)) faulty.set(key, text)
    }
    return all
  })
  function firstFault() {
    const first = checks().find(({ fails }) => fails)
    isTried.value = first !== undefined
    return first?.text
  }
  return { marksOf: (row: object): Marks => marks.value.get(toRaw(row)) ?? {}, firstFault }
}
