import type { DictItem } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import type { Arrived, Wire } from '@/backend/wire'
import type { GrowingList, ListControl } from '@/engines/list/list'
import type { Application, Ask, Decision } from './application'
import type { Step } from '@/engines/record/history'
import type { Line, Link, Part } from '@/engines/record/sections'

export type Load = (query: Wire) => Promise<ApiResponse>
/** A line of a card. Short ones can stand beside the line before them. */
export type CardLine = Line | readonly [label: string, value: unknown, look: 'beside']

/** The list of a kind. Its filter, its tabs, its orders and when it loads are those of any list. */
interface InList<Row extends object> extends Pick<
  GrowingList<Row>,
  | 'filter'
  | 'pageSize'
  | 'tabsRest'
  | 'resetLoads'
  | 'once'
  | 'orders'
  | 'tabsReset'
  | 'narrow'
  | 'heading'
  | 'note'
> {
  tabs: { text: string; load: Load }[]
  /** What the header counts; no header without it, or a `heading`. */
  noun?: string
  unit?: string
  /** Sent with each load, whatever the filter holds. */
  fixed?: Wire
  /** Runs with the list's screen, to listen to what other screens tell. It keeps a list that loads `once` up to date. */
  setup?: (list: ListControl<Arrived<Row>>) => unknown
  title: (row: Arrived<Row>, ask: Ask) => string
  /** `tab` counts from 1. */
  card: (row: Arrived<Row>, ask: Ask, tab: number) => readonly CardLine[]
  /** Of a list that comes at once, the rows that belong here. */
  keeps?: (row: Arrived<Row>, tab: number) => boolean
  /** Adds to a row what the detail needs of the list. */
  derive?: (row: Arrived<Row>) => Wire
  /** In place of opening the detail. */
  open?: (row: Arrived<Row>, tab: number) => unknown
  /** The key under which the detail learns from which tab it was opened, counted from 1. */
  tabAs?: string
  /** The tab, counted from 1, whose rows can be ticked for what the list's own component does with them. */
  ticks?: number
  /** Passes all ticked rows of the first tab at once. Giving nothing means that nothing was sent. */
  batch?: (rows: Arrived<Row>[]) => Promise<ApiResponse | undefined>
}

/** What there is to read of one record. */
export interface Sheet<Row extends object = Wire, Form extends object = Row> {
  /** The form behind the row, where a request brings it. */
  form?: (application: Application<Row, Form>) => unknown
  detail: (application: Application<Row, Form>) => Part[]
  /** Asks again when the user comes back to it, as what opens from it changes it. */
  follows?: boolean
  /** It has something to ask for also where the address names no record. */
  bare?: boolean
  /** Without it there is no section of the steps. */
  history?: (application: Application<Row, Form>) => unknown
  historyTitle?: string
  historyFolded?: boolean
  /** `taskComment` if not given. */
  step?: (row: Wire, application: Application<Row, Form>) => Step
  /** The index of the step whose turn it is; one past the last agreed step if not given. */
  current?: (steps: Step[], application: Application<Row, Form>) => number
}

/** What the approver writes, signs and sends. */
interface Decidable<Row extends object, Form extends object> {
  canDecide: (application: Application<Row, Form>) => boolean
  commentTitle?: string
  placeholder?: string
  /** Nothing can be written or signed any more, but the buttons are there. */
  buttonsOnly?: (application: Application<Row, Form>) => boolean
  /** Who may only read sees the comment box too, locked. */
  commentStays?: boolean
  /** The dictionary of the shortcut phrases, or the phrases as an answer brings them. */
  phrases?: string | ((application: Application<Row, Form>) => unknown)
  /** What a tap on a phrase does, if not to add it to the comment. */
  tapPhrase?: (phrase: Arrived<DictItem>, application: Application<Row, Form>) => unknown
  sign?: Signature<Row, Form>
  /** False where there is no such button. */
  agreeText?: string | false
  refuseText?: string | false
  /** Ways to decide beside refusing and agreeing. */
  buttons?: (application: Application<Row, Form>) => Link[]
  /** Travels with every decision; the kind's own components may change it. */
  extra?: Wire
  /** Reads the answers without which no decision is checked or sent. They are waited for, and asked for again. */
  needs?: (application: Application<Row, Form>) => unknown
  /** What stops a decision, in this order. */
  checks?: (
    decision: Decision,
    application: Application<Row, Form>,
  ) => (readonly [fault: boolean, text: string])[]
  /** A refusal is sent without a question before it. */
  refusesAtOnce?: boolean
  /** Giving nothing means that nothing was sent, and that the user has been told why. */
  decide: (
    decision: Decision,
    application: Application<Row, Form>,
  ) => Promise<ApiResponse | undefined>
  /** Said in place of the server's words when a decision was accepted. */
  done?: string
  /** After how many ms the screen goes back; undefined to stay. */
  leave?: (accepted: boolean) => number | undefined
}
/**
 * A kind of application: its list, its detail, and what deciding it means. `Row` is what the list's back-end sends,
 * `Form` what the detail asks for. What the kinds of one back-end share is a function of that back-end, which takes the
 * rest: `features/general-affairs/commonRequest.ts`.
 */
export interface ApprovalKind<Row extends object = Wire, Form extends object = Row>
  extends InList<Row>, Sheet<Row, Form>, Decidable<Row, Form> {
  /** Its name towards the back-end. */
  type?: string
  /** What the address calls the row, if not "record". */
  recordAs?: string
  /** The address names the application by keys in place of its row. This one must be there; all of them are the row then. */
  key?: string
}
/** What holds where a kind says nothing. */
export const defaults = {
  /** The whole list comes at once. */
  pageSize: 0,
  unit: '条',
  historyTitle: '审核意见',
  commentTitle: '领导批示',
  placeholder: '请输入内容',
  phrases: 'colligate_shortcut',
  agreeText: '同意',
  refuseText: '拒绝',
  checks: ({ comment }: Decision) => [[!comment.trim(), '请输入批示内容！']] as const,
  leave: () => 1000,
}
/** The signature pad. */
interface Signature<Row extends object = Wire, Form extends object = Row> {
  uploadUrl: string
  /** Travels with the picture. As long as it gives nothing, nobody can sign. */
  fromData?: (
    application: Application<Row, Form>,
  ) => Record<string, string | number | undefined> | undefined
  /** Where the server keeps one signature for each user: asks for its picture, also after a new one was drawn. */
  stored?: () => Promise<unknown>
  /** Keeps a new one for the user, where its upload alone doesn't. Gets the server's path. */
  keep?: (path: string) => Promise<ApiResponse>
}
/** What a kind tells of itself: its detail, and whatever it does otherwise than the others on its back-end. */
export type Own<Row extends object, Form extends object = Row> = Partial<ApprovalKind<Row, Form>> &
  Pick<ApprovalKind<Row, Form>, 'detail'>

/** Whoever shows an application needs not know its records. */
export const approvalKind = <Row extends object, Form extends object = Row>(
  kind: ApprovalKind<Row, Form>,
) => kind as unknown as ApprovalKind

export const waitingAndDone = (todo: Load, done: Load): ApprovalKind['tabs'] => [
  { text: '待审核', load: todo },
  { text: '已审核', load: done },
]
