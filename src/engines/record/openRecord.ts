import { watch } from 'vue'
import { listOf, recordOf, type Unchecked, type ApiRecord } from '@/backend/response'
import { online } from '@/platform/network'
import { useRecord, useScreen } from '@/screens/hooks'
import { afterLastAgreed, taskComment, currentStepIn, type Step } from './history'
import { markOnRead } from './pendingMark'
import { useRequests, type LoadData } from './requests'
import type { Part } from './sections'

/**
 * The open record, as the functions of a definition receive it. Its values are reactive: what has read a pending
 * response is rendered again when that arrives.
 */
export interface OpenRecord<Row extends object = ApiRecord, Form extends object = ApiRecord> {
  /** The record in the address of the page, usually the row of a list. */
  row: Unchecked<Row>
  /** The result of `form` in the definition. Empty until the response has arrived. Without `form` it is the row. */
  form: Unchecked<Form>
  /** The steps of the history, as the back-end sends them. */
  history: ApiRecord[]
  /** The index of the step in progress. */
  current: number
  /** The query of the page's address. */
  query: Record<string, string>
  /** Requests further data. */
  load: LoadData
}

/** The content of a record or an application. `Context` is what the functions receive. */
export interface DetailDefinition<Context> {
  /** Requests the full record, if the row doesn't contain it: `({ row, load }) => load(getItem, row.id)?.data`. */
  form?: (context: Context) => unknown
  /** Returns the content, made with the functions of `sections.ts`. */
  detail: (context: Context) => Part[]
  /** Expanding a section collapses the one that was expanded before. */
  oneSectionOpen?: boolean
  /** False reloads the data when the user returns to the page, for example after editing the record. Default: true. */
  loadOnce?: boolean
  /** The page needs no record in its address. Otherwise it sends no requests and shows no links without one. */
  needsNoRecord?: boolean
  /** Requests the steps of the history. They are shown below the content. */
  history?: (context: Context) => unknown
  /** Default: "审核意见". */
  historyTitle?: string
  /** Collapses the history at first. */
  historyCollapsed?: boolean
  /** Converts a row of the history. `history.ts` has the functions for most back-ends. Default: `taskComment`. */
  toStep?: (row: ApiRecord, context: Context) => Step
  /** Returns the index of the step in progress. Default: the one after the last approved step. */
  currentStep?: (steps: Step[], context: Context) => number
}

/** The keys of a query that don't identify a record. */
const generalKeys = ['record', 'isView', 'token']

/**
 * Provides the record in the screen's address to a definition. If `Context` has more than `OpenRecord`, the caller adds
 * the rest.
 */
export function useOpenRecord<Context extends OpenRecord>(
  definition: DetailDefinition<Context>,
  record = useRecord<ApiRecord>(),
) {
  const { query, isVisible } = useScreen()
  const row = record ?? {}
  // Without a record there is nothing to request.
  const hasRecord =
    definition.needsNoRecord ||
    record !== undefined ||
    Object.keys(query).some(key => !generalKeys.includes(key))
  const { load, waitFor, failed, retry, refresh } = useRequests()
  watch(online, isOnline => isOnline && retry())
  watch(isVisible, now => now && definition.loadOnce === false && refresh())

  const steps = () => opened.history.map(step => (definition.toStep ?? taskComment)(step, opened))
  const opened = {
    row,
    query,
    load: ((...args: Parameters<LoadData>) => (hasRecord ? load(...args) : undefined)) as LoadData,
    get form() {
      const { form } = definition
      return form ? markOnRead(() => recordOf(form(opened)) ?? {}) : row
    },
    get history() {
      return markOnRead(() => listOf(definition.history?.(opened)))
    },
    get current() {
      const allSteps = steps()
      return currentStepIn(allSteps, (definition.currentStep ?? afterLastAgreed)(allSteps, opened))
    },
  } as Context
  return { opened, steps, hasRecord, waitFor, failed, retry, refresh }
}
