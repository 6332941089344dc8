import { watch } from 'vue'
import { listOf, recordOf, type Arrived, type Wire } from '@/backend/wire'
import { online } from '@/platform/network'
import { useRecord, useScreen } from '@/screens/hooks'
import { namedAnswers, type Ask } from './answers'
import { afterLastAgreed, taskComment, turnIn, type Step } from './history'
import type { Part } from './sections'
import { whenRead } from './waiting'

/** What a definition sees of the record that is open. All that reads an answer is drawn anew when it arrives. */
export interface Opened<Row extends object = Wire, Form extends object = Wire> {
  /** What was handed over of it, such as the row of a list. */
  row: Arrived<Row>
  /** What was asked for: empty until it has arrived, the row itself where nothing is. */
  form: Arrived<Form>
  /** The steps as the back-end sends them, and the index of the one whose turn it is. */
  history: Wire[]
  current: number
  query: Record<string, string>
  ask: Ask
}

/** What there is to read. `Seen` is what its functions get to see. */
export interface Readable<Seen> {
  /** The record behind the row, where a request brings it. */
  form?: (seen: Seen) => unknown
  detail: (seen: Seen) => Part[]
  /** False asks again when the user comes back to it, as what opens from it changes it. */
  once?: boolean
  /** It has something to ask for also where the address names no record. */
  bare?: boolean
  /** Without it there is no section of the steps. */
  history?: (seen: Seen) => unknown
  historyTitle?: string
  historyFolded?: boolean
  /** `taskComment` if not given. */
  step?: (row: Wire, seen: Seen) => Step
  /** The index of the step whose turn it is; one past the last agreed step if not given. */
  current?: (steps: Step[], seen: Seen) => number
}

/** How an address says that a record is open, not which one. */
const manner = ['record', 'isView', 'token']

/** Opens the record that came in the address of the screen. Whoever shows more of it than `Opened` has adds the rest. */
export function useOpened<Seen extends Opened>(
  definition: Readable<Seen>,
  record = useRecord<Wire>(),
) {
  const { query, shown } = useScreen()
  const row = record ?? {}
  // An address that names no record leaves nothing to ask for, and nothing to open.
  const isNamed =
    definition.bare || record !== undefined || Object.keys(query).some(key => !manner.includes(key))
  const { ask, arrived, failed, retry, refresh } = namedAnswers()
  watch(online, isOnline => isOnline && retry())
  watch(shown, isShown => isShown && definition.once === false && refresh())

  const steps = () => opened.history.map(step => (definition.step ?? taskComment)(step, opened))
  const opened = {
    row,
    query,
    ask: ((...args: Parameters<Ask>) => (isNamed ? ask(...args) : undefined)) as Ask,
    get form() {
      const { form } = definition
      return form ? whenRead(() => recordOf(form(opened)) ?? {}) : row
    },
    get history() {
      return whenRead(() => listOf(definition.history?.(opened)))
    },
    get current() {
      const all = steps()
      return turnIn(all, (definition.current ?? afterLastAgreed)(all, opened))
    },
  } as Seen
  return { opened, steps, isNamed, arrived, failed, retry }
}
