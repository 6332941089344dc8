import { computed, ref } from 'vue'
import { isMissing, type Form } from './form'

/** What the checks of a form say about its fields. */
export function faultsIn(form: Form<Record<string, unknown>>, record: Record<string, unknown>) {
  const find = () =>
    (form.checks?.() ?? []).flatMap(([fault, text, at]) => {
      if (typeof fault !== 'string') return fault ? [{ text, at }] : []
      return isMissing(record[fault]) ? [{ text, at: fault }] : []
    })

  /** Checks that have found an empty field. Its mark stays when it is filled. */
  const gaps = new Set<string>()
  const needed = computed(() => {
    const keys = new Set<string>()
    for (const [fault, text, at] of form.checks?.() ?? []) {
      if (typeof fault === 'string') keys.add(fault)
      else if (at && (gaps.has(at + text) || (fault && isMissing(record[at])))) {
        gaps.add(at + text)
        keys.add(at)
      }
    }
    return keys
  })
  /** From the first attempt on, all gaps are marked until they are filled. */
  const isTried = ref(false)
  const faulty = computed(() => {
    const texts = new Map<string, string>()
    if (isTried.value)
      for (const { text, at } of find()) if (at && !texts.has(at)) texts.set(at, text)
    return texts
  })
  function firstFault() {
    const [first] = find()
    isTried.value = first !== undefined
    return first?.text
  }
  return { needed, faulty, firstFault }
}

/** Those of one field that has rows, or of one row, by the places within it. */
export function faultsWithin(faulty: Map<string, string> | undefined, place: string) {
  const start = `${place}.`
  const inner = [...(faulty ?? [])].filter(([at]) => at.startsWith(start))
  return inner.length
    ? new Map(inner.map(([at, text]) => [at.slice(start.length), text]))
    : undefined
}
