import type { DictItem } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import type { Arrived, Wire } from '@/backend/wire'
import type { GrowingList, ListControl } from '@/engines/list/list'
import type { Ask } from '@/engines/record/answers'
import type { Readable } from '@/engines/record/opened'
import type { Line, Link, OwnComponent } from '@/engines/record/sections'
import type { Application, Decision } from './application'

export type Load = (query: Wire) => Promise<ApiResponse>
/**
 * A line of a card. "time" stands beside the title, "state" becomes a tag, "beside" joins the line before it. Without a
 * look the label decides: 创建时间, 申请时间 and 提交时间 are such times, and what ends in 状态 is the state.
 */
export type CardLine =
  | Line
  | readonly [label: string, value: unknown, look: 'time' | 'state' | 'beside']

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
  /**
   * Rows can be ticked on the first tab, or on the one that is named, counted from 1. `batch` implies it. Without one the
   * marks last until the list loads again, and only the eye follows them.
   */
  ticks?: true | number
  /** Passes all ticked rows at once. Giving nothing means that nothing was sent. */
  batch?: (rows: Arrived<Row>[]) => Promise<ApiResponse | undefined>
}

/** What the approver writes, fills in, signs and sends. */
interface Decidable<Seen, Entered extends object> {
  canDecide: (application: Seen) => boolean
  commentTitle?: string
  placeholder?: string
  /** Nothing can be written or signed any more, but the buttons are there. */
  buttonsOnly?: (application: Seen) => boolean
  /** Who may only read sees the comment box too, locked. */
  commentStays?: boolean
  /** The dictionary of the shortcut phrases, or the phrases as an answer brings them. */
  phrases?: string | ((application: Seen) => unknown)
  /** What a tap on a phrase does, if not to add it to the comment. */
  tapPhrase?: (phrase: Arrived<DictItem>, application: Seen) => unknown
  sign?: Signature<Seen>
  /** False where there is no such button. */
  agreeText?: string | false
  refuseText?: string | false
  /** Ways to decide beside refusing and agreeing. One that opens something is a component that draws its button too. */
  buttons?: (application: Seen) => (Link | OwnComponent)[]
  /** What the approver fills in beside the words, as it begins: see `inputs.ts`. All of it travels. */
  blank?: () => Partial<Entered>
  /** Reads the answers without which no decision is checked or sent. They are waited for, and asked for again. */
  needs?: (application: Seen) => unknown
  /** What stops a decision, in this order. `lacksWords` is the rule that something must be written. */
  checks: (
    decision: Decision<Entered>,
    application: Seen,
  ) => (readonly [fault: boolean, text: string])[]
  /** A refusal is sent without a question before it. */
  refusesAtOnce?: boolean
  /** Giving nothing means that nothing was sent, and that the user has been told why. */
  decide: (decision: Decision<Entered>, application: Seen) => Promise<ApiResponse | undefined>
  /** Said in place of the server's words when a decision was accepted. */
  done?: string
  /** After how many ms the screen goes back; undefined to stay. */
  leave?: (accepted: boolean) => number | undefined
}
/**
 * A kind of application: its list, its detail, and what deciding it means. `Row` is what the list's back-end sends,
 * `Form` what the detail asks for, `Entered` what the approver fills in. What the kinds of one back-end share is a
 * function of that back-end, which takes the rest: `features/general-affairs/commonRequest.ts`.
 */
export interface ApprovalKind<
  Row extends object = Wire,
  Form extends object = Row,
  Entered extends object = Wire,
>
  extends
    InList<Row>,
    Readable<Application<Row, Form, Entered>>,
    Decidable<Application<Row, Form, Entered>, Entered> {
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
  commentTitle: '领导批示',
  placeholder: '请输入内容',
  phrases: 'colligate_shortcut',
  agreeText: '同意',
  refuseText: '拒绝',
  leave: () => 1000,
}
/** A decision needs words, for whoever has applied. */
export const lacksWords = ({ comment }: { comment: string }, text = '请输入批示内容！') =>
  [!comment.trim(), text] as const

/** The signature pad. */
interface Signature<Seen> {
  uploadUrl: string
  /** Travels with the picture. As long as it gives nothing, nobody can sign. */
  fromData?: (application: Seen) => Record<string, string | number | undefined> | undefined
  /** Where the server keeps one signature for each user: asks for its picture, also after a new one was drawn. */
  stored?: () => Promise<unknown>
  /** Keeps a new one for the user, where its upload alone doesn't. Gets the server's path. */
  keep?: (path: string) => Promise<ApiResponse>
}
/** What a kind tells of itself: its detail, and whatever it does otherwise than the others on its back-end. */
export type Own<
  Row extends object,
  Form extends object = Row,
  Entered extends object = Wire,
> = Partial<ApprovalKind<Row, Form, Entered>> & Pick<ApprovalKind<Row, Form, Entered>, 'detail'>

/** Whoever shows an application needs not know its records. */
export const defineApproval = <
  Row extends object,
  Form extends object = Row,
  Entered extends object = Wire,
>(
  kind: ApprovalKind<Row, Form, Entered>,
) => kind as unknown as ApprovalKind

export const waitingAndDone = (todo: Load, done: Load): ApprovalKind['tabs'] => [
  { text: '待审核', load: todo },
  { text: '已审核', load: done },
]
