import type { ApiResponse } from '@/backend/request'
import type { Wire } from '@/backend/wire'
import type { Control } from '@/engines/list/filter'
import type { Deciding } from './deciding'
import type { Step } from './history'
import type { CardLine, Link, Part } from './sections'

export type Load = (query: Wire) => Promise<ApiResponse>
/** Asks once under this name. Gives the answer when it is there, undefined until then. */
export type Ask = <Answer extends object | void>(name: string, request: () => Promise<Answer>) => Answer | undefined

/** What a definition sees of the application that is open. Whatever it gives is drawn anew when an answer arrives. */
export interface Application {
  /** The kind's name towards its back-end. */
  type: string
  /** The row of the list as it was handed over. */
  row: Wire
  /** The form that was filled in: empty until it has arrived, the row itself where the kind asks for none. */
  form: Wire
  /** The steps as the back-end sends them, and the index of the one whose turn it is. */
  history: Wire[]
  current: number
  query: Record<string, string>
  /** What the kind's own components add to every decision. */
  extra: Wire
  ask: Ask
  /** For a decision that can't do without it: waits for an answer, and asks again when none has come. */
  sure: <Answer>(name: string) => Promise<Answer>
  /** What the approver has written, and the way to decide by something else than the two buttons. */
  deciding: Deciding
}

export interface Decision {
  agree: boolean
  comment: string
  /** The server's path of the signature, "" without one; undefined on kinds that have none, so that no key travels. */
  signature?: string
  /** What the kind adds, and its own components. */
  extra: Wire
}

/** What the kinds on one back-end share. */
export interface Backend {
  type?: string
  tabs: { text: string; load: Load }[]
  /** Lists that the server pages. Without it the whole list comes at once. */
  pageSize?: number
  title: (row: Wire, ask: Ask) => string
  /** `tab` counts from 1. */
  card: CardLine[] | ((row: Wire, tab: number) => CardLine[])
  /** The key under which the detail learns from which tab it was opened, counted from 1. */
  tabAs?: string
  /** Rows that wait can be ticked. `batch` implies it. */
  ticks?: boolean
  /** Passes all ticked rows at once. Giving nothing means that nothing was sent. */
  batch?: (rows: Wire[]) => Promise<ApiResponse | undefined>

  canDecide: (application: Application) => boolean
  /** The form behind the row, where a request brings it. */
  form?: (application: Application) => unknown
  /** Without it there is no section of the steps. */
  history?: (application: Application) => unknown
  /** `taskComment` if not given. */
  step?: (row: Wire, application: Application) => Step
  /** The index of the step whose turn it is; one past the last agreed step if not given. */
  current?: (steps: Step[], application: Application) => number
  /** The dictionary of the shortcut phrases, or another request that brings them. */
  phrases?: string | ((application: Application) => Promise<ApiResponse>)
  /** What stops a decision, in this order. A comment must not be blank if it isn't given. */
  checks?: (decision: Decision, application: Application) => [fault: boolean, text: string][]
  /** A refusal is sent without a question before it. */
  refusesAtOnce?: boolean
  /** Giving nothing means that nothing was sent, and that the user has been told why. */
  decide: (decision: Decision, application: Application) => Promise<ApiResponse | undefined>
  /** After how many ms the screen goes back; undefined to stay. */
  leave?: (accepted: boolean) => number | undefined
  /** Said in place of the server's words when a decision was accepted. */
  done?: string
}

/** What is particular to one kind. It may also set anything of its back-end otherwise. */
export interface Kind extends Partial<Backend> {
  /** What the header counts; no header without it. */
  noun?: string
  unit?: string
  filter?: Control[]
  /** Sent with each load, whatever the filter holds. */
  fixed?: Wire
  /** "重置" also loads. */
  resetLoads?: boolean
  /** The list loads when it is opened and not at each return: `setup` then keeps it up to date. */
  loadsOnce?: boolean
  firstTab?: (query: Record<string, string>) => number
  /** Adds to a row what the card and the detail need. */
  derive?: (row: Wire) => Wire
  /** In place of opening the detail. */
  open?: (row: Wire, tab: number) => unknown
  /** Runs with the list's screen, to listen to what other screens tell. */
  setup?: (list: { reload: () => unknown; drop: (gone: (row: Wire) => boolean) => void }) => unknown

  detail: Part[]
  historyTitle?: string
  historyFolded?: boolean
  sign?: Signature
  /** Travels with every decision; the kind's own components may change it. */
  extra?: Wire
  agreeText?: string
  /** Ways to decide beside refusing and agreeing. */
  buttons?: (application: Application) => Link[]
  commentTitle?: string
  placeholder?: string
}
/** The signature pad. */
export interface Signature {
  uploadUrl: string
  /** Travels with the picture. */
  fromData?: (application: Application) => Record<string, string | number | undefined>
  /** Where the server keeps one signature for each user: asks for its picture, also after a new one was drawn. */
  stored?: () => Promise<unknown>
}
export type ApprovalKind = Backend & Kind

export const approvalKind = ({ backend, ...kind }: Kind & { backend: Backend }): ApprovalKind => ({
  ...backend,
  ...kind,
})

export const waitingAndDone = (todo: Load, done: Load): Backend['tabs'] => [
  { text: '待审核', load: todo },
  { text: '已审核', load: done },
]
