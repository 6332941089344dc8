import { textOf, type ApiRecord } from '@/backend/response'
import type { OpenRecord } from '@/engines/record/openRecord'

/**
 * An open application, as the functions of an `ApprovalKind` get it. `Entered` is what the approver fills in besides
 * the comment.
 */
export interface Application<
  Row extends object = ApiRecord,
  Form extends object = ApiRecord,
  Entered extends object = ApiRecord,
> extends OpenRecord<Row, Form> {
  /** The name of the kind in requests to its back-end, '' if it has none. */
  type: string
  decisionForm: DecisionForm<Entered>
}

/** What the user has decided, as `checks` and `decide` get it. */
export interface Decision<Entered extends object = ApiRecord> {
  agree: boolean
  comment: string
  /**
   * The path of the signature on the server, '' if there is none yet. Undefined for kinds without `sign`, so that
   * requests leave the key out.
   */
  signature?: string
  entered: Partial<Entered>
}

export const maxCommentLength = 180
/** Appends a shortcut phrase to a comment, as far as it fits. */
export const addPhrase = (comment: string, phrase: unknown) =>
  `${comment}${textOf(phrase)}。`.slice(0, maxCommentLength)

/** The state of the decision bar, and what it can do. */
export interface DecisionForm<Entered extends object = ApiRecord> {
  /** The comment. Like `entered` it is saved on the device until the decision is accepted. */
  comment: string
  /** What the approver has filled in. Users who can't decide see the values of the application instead. */
  readonly entered: Partial<Entered>
  /**
   * Sets initial values of `entered` that become known later. Fields that the approver has changed keep their values.
   */
  fill: (values: Partial<Entered>) => void
  /** The path of the signature on the server, or a data URL. */
  signature: string
  /** True from the confirmation dialog until the response, and after an accepted decision until the screen closes. */
  readonly running: boolean
  /** Like `running`, but only from the moment the decision is sent. */
  readonly sending: boolean
  /**
   * Asks for confirmation, validates and sends the decision, and closes the screen. The values in `entered` are added
   * for this attempt only.
   */
  decide: (agree: boolean, entered?: Partial<Entered>) => Promise<void>
  /**
   * Contains the field of the check that stopped the last attempt, until the user changes something. The message is
   * empty, because a toast shows it.
   */
  readonly errors: Map<string, string>
  /** Called with the upload's response when the user has drawn a new signature. */
  sign: (stored: { url?: string }) => void
}

/**
 * Returns a key that identifies an application in its list. It contains all ids of the row, because a single id can
 * occur again in another table.
 */
export function rowKey(row: ApiRecord) {
  const ids = Object.entries(row)
    .filter(([key]) => /^(uu|sw)?id$|(Id|Key|Type|Table)$/.test(key))
    .map(([, id]) => textOf(id))
  return ids.join('') ? ids.join() : JSON.stringify({ ...row, checked: undefined })
}
/** Returns a key that identifies an application among all kinds, for `submitForAll` and for drafts. */
export const applicationKey = (detail: string, row: ApiRecord) => `${detail}#${rowKey(row)}`
