import { textOf, type Arrived, type Wire } from '@/backend/wire'

/**
 * Asks once for each set of arguments: `ask(getSteps, { id: row.uuid })`. Gives the answer when it is there, undefined
 * until then. As long as an argument has not arrived, nothing is sent.
 */
export type Ask = <Args extends unknown[], Answer extends object | void>(
  request: (...args: Args) => Promise<Answer>,
  ...args: Args
) => Arrived<Answer> | undefined

/** What a definition sees of the application that is open. All that reads an answer is drawn anew when it arrives. */
export interface Application<Row extends object = Wire, Form extends object = Wire> {
  /** The kind's name towards its back-end. */
  type: string
  /** The row of the list as it was handed over. */
  row: Arrived<Row>
  /** The form that was filled in: empty until it has arrived, the row itself where the kind asks for none. */
  form: Arrived<Form>
  /** The steps as the back-end sends them, and the index of the one whose turn it is. */
  history: Wire[]
  current: number
  query: Record<string, string>
  /** What the kind's own components add to every decision. */
  extra: Wire
  ask: Ask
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

export interface Deciding {
  comment: string
  /** What he has filled in besides. It is kept on the device like his words. */
  entered: Wire
  /** The server's path of the signature, or its picture. */
  signature: string
  readonly running: boolean
  /** Asks, checks, sends and leaves. `extra` travels with this decision only. */
  decide: (agree: boolean, extra?: Wire) => Promise<void>
  /** Whether the last attempt has failed for want of this. */
  lacks: (filled: Partial<Decision>) => boolean
  /** Takes what the server says about a new signature. */
  sign: (stored: { url?: string }) => void
}

/** Asked before several applications are decided at once. */
export const questionAbout = (count: number, agree = true) =>
  `确定${agree ? '通过' : '拒绝'}${count}条申请吗？`

/**
 * Tells an application apart from all others, for `sendAbout` and for what is kept on the device. One id alone may come
 * again in another table.
 */
export function nameOfApplication(detail: string, row: Wire) {
  const ids = Object.entries(row)
    .filter(([key]) => /^(uu|sw)?id$|(Id|Key|Type|Table)$/.test(key))
    .map(([, id]) => textOf(id))
  return `${detail}#${ids.join('') ? ids.join() : JSON.stringify({ ...row, checked: undefined })}`
}
