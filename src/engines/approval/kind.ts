import type { DictItem } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import type { Unchecked, ApiRecord } from '@/backend/response'
import type { ListDefinition, ListControl } from '@/engines/list/list'
import type { DetailDefinition } from '@/engines/record/openRecord'
import type { LoadData } from '@/engines/record/requests'
import type { Line, Link, CustomComponent } from '@/engines/record/sections'
import type { Application, Decision } from './application'

export type Load = (query: ApiRecord) => Promise<ApiResponse>
/**
 * One line of a card: a label with its value. `'time'` places it next to the title, `'state'` shows it as a coloured
 * tag, `'beside'` puts it on the same line as the one before. By default the label decides: 创建时间, 申请时间 and 提交时间 are
 * shown as the time, and a label that ends in 状态 as the state.
 */
export type ApprovalCardLine =
  | Line
  | readonly [label: string, value: unknown, look: 'time' | 'state' | 'beside']

/** Options of the list page. Those taken from `ListDefinition` work as in any other list. */
interface ListOptions<Row extends object> extends Pick<
  ListDefinition<Row>,
  | 'filter'
  | 'applyText'
  | 'pageSize'
  | 'skipTabReload'
  | 'reloadOnReset'
  | 'loadOnce'
  | 'sortOptions'
  | 'resetFilterOnTab'
  | 'matchesFilter'
  | 'heading'
  | 'note'
> {
  /**
   * The tabs with their requests. The first one holds the applications that still need a decision. See
   * `pendingAndDone`.
   */
  tabs: { text: string; load: Load }[]
  /** What the heading counts: 当前累计待审核`noun`(12条). Without `noun` or `heading` the list has no heading. */
  noun?: string
  /** The unit in that heading. Default: 条. */
  unit?: string
  /** Parameters added to every list request. They override filter values of the same name. */
  extraParams?: ApiRecord
  /**
   * Called in the setup of the list page, for example to subscribe to events. Needed to keep a list with `loadOnce` up
   * to date.
   */
  setup?: (list: ListControl<Unchecked<Row>>) => unknown
  /** The title of a card. If it is empty, the first line of `card` takes its place. */
  title: (row: Unchecked<Row>, load: LoadData) => string
  /** The other lines of a card. `tab` counts from 1. `load` requests what the row itself lacks. */
  card: (row: Unchecked<Row>, load: LoadData, tab: number) => readonly ApprovalCardLine[]
  /** Returns false for rows that don't belong on this tab. Only for lists that load all rows at once. */
  includeRow?: (row: Unchecked<Row>, tab: number) => boolean
  /** Returns fields to add to each loaded row, for the card and the detail. */
  derive?: (row: Unchecked<Row>) => ApiRecord
  /** Called when a card is tapped. Default: opens the detail page. */
  open?: (row: Unchecked<Row>, tab: number) => unknown
  /**
   * The query parameter that tells the detail page from which tab it was opened, counted from 1. Not sent by default.
   */
  tabParam?: string
  /**
   * The tab, counted from 1, whose cards have a checkbox, or `true` for the first one. Implied by `approveBatch`.
   * Without `approveBatch`, only a component around the list can use the selection. It is cleared when the list
   * reloads.
   */
  selectableTab?: true | number
  /**
   * Approves all selected rows in one request. Adds the button 一键通过. Return undefined if nothing was sent.
   */
  approveBatch?: (rows: Unchecked<Row>[]) => Promise<ApiResponse | undefined>
}

/**
 * A validation rule with its error message. `field` names what to mark: the comment, the signature or a key of
 * `entered`. A rejection waits for the stored signature only if a check with `'signature'` fails.
 */
type Check<Entered extends object> = readonly [
  isInvalid: boolean,
  message: string,
  field?: 'comment' | 'signature' | (keyof Entered & string),
]

/** Options of the decision bar at the bottom of the detail page. */
interface DecisionOptions<Context, Entered extends object> {
  /** Returns true if the user may decide this application. Otherwise the detail is read-only. */
  canDecide: (application: Context) => boolean
  /** The label of the comment box. Default: 领导批示. */
  commentTitle?: string
  /** The placeholder of the comment box. Default: 请输入内容. */
  placeholder?: string
  /**
   * Returns true to show only the buttons, without comment and signature. A kind with `sign` then has no agree button
   * either.
   */
  buttonsOnly?: (application: Context) => boolean
  /** Also shows the comment box, locked, to users who can't decide. */
  alwaysShowComment?: boolean
  /**
   * The shortcut phrases for the comment: a dictionary type, or a function that returns the entries from a response.
   * Default: `colligate_shortcut`.
   */
  phrases?: string | ((application: Context) => unknown)
  /** Called when a phrase is tapped. Default: appends it to the comment. */
  onPhraseTap?: (phrase: Unchecked<DictItem>, application: Context) => unknown
  /** Set this if the approver can sign. */
  sign?: SignatureOptions<Context>
  /** The text of the agree button, or false to leave it out. Default: 同意. */
  agreeText?: string | false
  /** The text of the refuse button, or false to leave it out. Default: 拒绝. */
  refuseText?: string | false
  /** Further buttons between refuse and agree. Use a component for a button that opens something, such as a sheet. */
  buttons?: (application: Context) => (Link | CustomComponent)[]
  /**
   * The initial values of what the approver fills in besides the comment. `decide` gets all of them, whether or not
   * there is a field for each. See `inputs` in inputs.ts for the fields.
   */
  initialValues?: () => Partial<Entered>
  /**
   * Reads the responses that a decision depends on: `({ form }) => form`. `checks` and `decide` are called only when
   * these have arrived. Failed requests are retried first.
   */
  requiredData?: (application: Context) => unknown
  /**
   * Validation rules in order. The text of the first one that is true is shown, and nothing is sent. `requireComment`
   * requires a comment.
   */
  checks: (decision: Decision<Entered>, application: Context) => Check<Entered>[]
  /** Refuses without asking for confirmation first. */
  skipConfirmation?: boolean
  /** Sends the decision. If it returns undefined, nothing was sent, and it must have told the user why. */
  decide: (decision: Decision<Entered>, application: Context) => Promise<ApiResponse | undefined>
  /** The message after an accepted decision. Default: the server's message, or 操作成功. */
  successText?: string
  /**
   * Returns the delay in ms after which the screen closes, or undefined to keep it open. `accepted` is false if the
   * back-end refused the decision. Default: 1000 in both cases.
   */
  closeDelay?: (accepted: boolean) => number | undefined
}
/**
 * A kind of application: its list page, its detail page and how it is decided. `approval` in pages.ts registers the
 * pages. `Approval.gallery.vue` has an example.
 *
 * `Row` is a row of the list, `Form` the record that the detail loads, and `Entered` what the approver fills in besides
 * the comment. For kinds that share a back-end, write a function that sets the common options and takes the others as
 * `KindOverrides`. See `features/general-affairs/commonRequest.ts`.
 */
export interface ApprovalKind<
  Row extends object = ApiRecord,
  Form extends object = Row,
  Entered extends object = ApiRecord,
>
  extends
    ListOptions<Row>,
    DetailDefinition<Application<Row, Form, Entered>>,
    DecisionOptions<Application<Row, Form, Entered>, Entered> {
  /** The name of the kind in requests to its back-end. */
  type?: string
  /** The query parameter that holds the row as JSON. Default: `record`. */
  recordParam?: string
  /**
   * Lets the detail open without a row, as from a link: if the query has this parameter, all of its parameters together
   * are used as the row.
   */
  requiredParam?: string
}
/** The values of options that a kind leaves out. */
export const defaults = {
  /** All rows come in one response. */
  pageSize: 0,
  unit: '条',
  commentTitle: '领导批示',
  placeholder: '请输入内容',
  phrases: 'colligate_shortcut',
  agreeText: '同意',
  refuseText: '拒绝',
  closeDelay: () => 1000,
}
/** A rule for `checks`: the approver must write a comment. */
export const requireComment = ({ comment }: { comment: string }, text = '请输入批示内容！') =>
  [!comment.trim(), text, 'comment'] as const

/** The signature field and its pad. */
interface SignatureOptions<Context> {
  /** The path on the gateway that stores the picture. */
  uploadUrl: string
  /** Form fields to send with the picture. As long as it returns undefined, the pad can't be opened. */
  formData?: (application: Context) => Record<string, string | number | undefined> | undefined
  /**
   * For back-ends that store one signature per user: loads its path or data URL. Called again after a new one was
   * drawn, unless there is `save`.
   */
  loadStored?: () => Promise<unknown>
  /**
   * Stores a new signature for the user, if uploading it doesn't do so already. Gets the path from the upload's
   * response.
   */
  save?: (path: string) => Promise<ApiResponse>
}
/**
 * The options that a kind sets itself when a function of its back-end sets the common ones. Only `detail` is required.
 */
export type KindOverrides<
  Row extends object,
  Form extends object = Row,
  Entered extends object = ApiRecord,
> = Partial<ApprovalKind<Row, Form, Entered>> & Pick<ApprovalKind<Row, Form, Entered>, 'detail'>

/** Defines a kind. Checks it against its record types, and returns the general type that the pages expect. */
export const defineApproval = <
  Row extends object,
  Form extends object = Row,
  Entered extends object = ApiRecord,
>(
  kind: ApprovalKind<Row, Form, Entered>,
) => kind as unknown as ApprovalKind

/** The usual two tabs, 待审核 and 已审核. */
export const pendingAndDone = (todo: Load, done: Load): ApprovalKind['tabs'] => [
  { text: '待审核', load: todo },
  { text: '已审核', load: done },
]
