import { textOf, type Wire } from '@/backend/wire'
import type { Opened } from '@/engines/record/opened'

/** The record that waits for a decision, and the way to decide. `Entered` is what the approver fills in besides words. */
export interface Application<
  Row extends object = Wire,
  Form extends object = Wire,
  Entered extends object = Wire,
> extends Opened<Row, Form> {
  /** The kind's name towards its back-end. */
  type: string
  deciding: Deciding<Entered>
}

export interface Decision<Entered extends object = Wire> {
  agree: boolean
  comment: string
  /** The server's path of the signature, "" without one; undefined on kinds that have none, so that no key travels. */
  signature?: string
  entered: Partial<Entered>
}

export interface Deciding<Entered extends object = Wire> {
  /** What the approver has written. It is kept on the device until the decision is accepted, as is what was filled in. */
  comment: string
  /** What the approver has filled in. Whoever only reads sees what the application has. */
  readonly entered: Partial<Entered>
  /** Presets of it that are known only now. What the approver has changed stays. */
  fill: (values: Partial<Entered>) => void
  /** The server's path of the signature, or its picture. */
  signature: string
  readonly running: boolean
  /** Asks, checks, sends and leaves. What is given here counts for this decision only. */
  decide: (agree: boolean, entered?: Partial<Entered>) => Promise<void>
  /** Whether the last attempt has failed for want of this. */
  lacks: (filled: Partial<Decision<Entered>>) => boolean
  /** Takes what the server says about a new signature. */
  sign: (stored: { url?: string }) => void
}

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
