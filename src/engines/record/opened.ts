import { watch } from 'vue'
import { listOf, recordOf, type Arrived, type Wire } from '@/backend/wire'
import { online } from '@/platform/network'
import { useRecord, useScreen } from '@/screens/hooks'
import { namedAnswers, type Ask } from './answers'
import { afterLastAgreed, taskComment, turnIn, type Step } from './history'
import type { Part } from './sections'
import { whenRead } from './waiting'

/**
 * The open record, as the functions of a definition receive it. Its values are reactive: what has read a pending
 * response is rendered again when that arrives.
 */
export interface Opened<Row extends object = Wire, Form extends object = Wire> {
  /** The record in the address of the page, usually the row of a list. */
  row: Arrived<Row>
  /** The result of `form` in the definition. Empty until the response has arrived. Without `form` it is the row. */
  form: Arrived<Form>
  /** The steps of the history, as the back-end sends them. */
  history: Wire[]
  /** The index of the step in progress. */
  current: number
  /** The query of the page's address. */
  query: Record<string, string>
  /** Requests further data. */
  ask: Ask
}

/** The content of a record or an application. `Seen` is what the functions receive. */
export interface Readable<Seen> {
  /** Requests the full record, if the row doesn't contain it: `({ row, ask }) => ask(getItem, row.id)?.data`. */
  form?: (seen: Seen) => unknown
  /** Returns the content, made with the functions of `sections.ts`. */
  detail: (seen: Seen) => Part[]
  /** False reloads the data when the user returns to the page, for example after editing the record. Default: true. */
  once?: boolean
  /** The page needs no record in its address. Otherwise it sends no requests and shows no links without one. */
  bare?: boolean
  /** Requests the steps of the history. They are shown below the content. */
  history?: (seen: Seen) => unknown
  /** Default: "审核意见". */
  historyTitle?: string
  /** Collapses the history at first. */
  historyFolded?: boolean
  /** Converts a row of the history. `history.ts` has the functions for most back-ends. Default: `taskComment`. */
  step?: (row: Wire, seen: Seen) => Step
  /** Returns the index of the step in progress. Default: the one after the last approved step. */
  current?: (steps: Step[], seen: Seen) => number
}

/** The keys of a query that don't identify a record. */
const generalKeys = ['record', 'isView', 'token']

/**
 * Provides the record in the screen's address to a definition. If `Seen` has more than `Opened`, the caller adds the
 * rest.
 */
export function useOpened<Seen extends Opened>(
  definition: Readable<Seen>,
  record = useRecord<Wire>(),
) {
  const { query, shown } = useScreen()
  const row = record ?? {}
  // Without a record there is nothing to request.
  const isNamed =
    definition.bare ||
    record !== undefined ||
    Object.keys(query).some(key => !generalKeys.includes(key))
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
