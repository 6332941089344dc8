import type { Component, MaybeRefOrGetter } from 'vue'
import type { ApiResponse } from '@/backend/request'
import { definedIn } from '@/screens/pages'

/** One row of a form: a control and what it is given. The functions of `fields.ts` make them. */
export interface Field<R> {
  is: Component
  /** The key of the record that the control writes. */
  key?: string
  /** What a check calls a field that has no key. */
  name?: string
  props: object
  changed?(value: unknown, chosen: unknown): unknown
  /** Never called: it ties the field to the type of its record. */
  of?(record: R): void
}
/** A condition in front of a field, or of a list of them, hides it: `record.type === 9 && day(…)`. */
export type Fields<R> = (Field<R> | Fields<R> | false | '' | undefined)[]
type KeyOf<R> = keyof R & string
/** The keys of the records within a record, or within one of its lists: "problems.photos". */
type KeyWithin<R> = {
  [K in KeyOf<R>]: NonNullable<R[K]> extends infer Inner
    ? Inner extends readonly (infer Row)[]
      ? `${K}.${KeyOf<Row>}`
      : Inner extends object
        ? `${K}.${KeyOf<Inner>}`
        : never
    : never
}[KeyOf<R>]
type AnyRecord = Record<string, unknown>
/**
 * What stops a submission, and what to say about it: a key that must be filled, or a fault. A fault can name the key
 * where it lies, so that the user is led there.
 */
export type Check<R = object> =
  | [missing: KeyOf<R>, text: string]
  | [fault: boolean | undefined, text: string, at?: KeyOf<R>]
  | InRow
type InRow = [
  fault: string | boolean | undefined,
  text: string,
  at: string | undefined,
  row: object,
]
/**
 * The checks of records within the record, each of which is checked like a form of its own, so that the user is led into
 * its row: `inRows(record.guests, (_, i) => [['name', `第${i + 1}位没有姓名`]])`.
 */
export const inRows = <Row extends object>(
  rows: Row[],
  checks: (row: Row, i: number) => Check<NoInfer<Row>>[],
): InRow[] =>
  rows.flatMap((row, i) =>
    checks(row, i).map(([fault, text, at, within = row]): InRow => [fault, text, at, within]),
  )
/** All fields that are there. A field is known by its key or its place in the definition. */
export const listed = (fields: Fields<object>, at = ''): [id: string, field: Field<object>][] =>
  fields.flatMap((field, i) => {
    if (!field) return []
    return Array.isArray(field)
      ? listed(field, `${at}${i}.`)
      : [[field.key ?? field.name ?? at + i, field]]
  })
/** An empty list counts too. */
export const isMissing = (value: unknown) => String(value ?? '') === ''

export interface Form<R> {
  heading?: string
  fields: () => Fields<R>
  /**
   * They have an order of their own; the first fault stops the submission. They are read while the form is drawn too, as
   * what must be filled is marked.
   */
  checks?: () => Check<R>[]
  /** Runs when the user submits, before the checks. */
  prepare?: () => unknown
  /** Shows the text of a fault. A plain toast when it isn't given. */
  warn?: (text: string) => unknown
  /** A question that must be confirmed before anything is sent. It may have a title of its own. */
  question?: string | { title: string; content: string }
  /**
   * Lets the user go on when they have submitted, though photos are still on their way or there is no network: the rest
   * follows by itself, for as long as the form is there. `rest` ends with it, well or not.
   */
  sendsLater?: (rest: Promise<void>) => unknown
  /**
   * `agreed` is false when the button of `refuse` was tapped. Gives nothing when no back-end is asked, as on a page that
   * hands its record to the one below.
   */
  send: (agreed: boolean) => Promise<ApiResponse | void>
  /** The user may have gone on by then: `useScreen` tells whether the form is still `shown`. */
  done?: (answer: ApiResponse) => unknown
  /** Any `code` but 200. The input stays whatever this does. A toast with the server's words when it isn't given. */
  refused?: (answer: ApiResponse) => unknown
  submit?: string
  /** The button that submits stands in the title bar, not at the foot. */
  submitsInBar?: boolean
  /** A second button that submits, for a form that decides something. */
  refuse?: string
  /** False hides the button, as for somebody without the permission. A function follows the record. */
  maySubmit?: MaybeRefOrGetter<boolean>
  /** Opens upright, with a button that turns the screen. */
  turning?: 'upright'
  /** The form stays open after a success, and can be sent again when something in it has changed. */
  stays?: boolean
  /** Further buttons beside the submission. */
  buttons?: { text: string; tap: () => unknown }[]
}

/**
 * `blank` gives the record of a fresh form. Whatever the user enters belongs into it, as it is kept on the device until
 * it has been sent. `form` runs once for each opened form, like the setup of a component.
 */
export interface FormDefinition<R extends object = AnyRecord> {
  blank: () => R
  /** Gone from a draft the next day, as it proves where and when it was made. "problems.photos" are those of all rows. */
  expires?: (KeyOf<NoInfer<R>> | KeyWithin<NoInfer<R>>)[]
  /** The device keeps nothing of what is typed, as it tells about a person. */
  noDraft?: boolean
  form(record: R, tools: FormTools<R>): Form<NoInfer<R>>
}
export interface FormTools<R> {
  /** For a button of the form's own, such as one in the title bar. */
  submit: () => unknown
  /** Presets what is known only now. What the user has changed already stays. */
  fill(values: Partial<R>): void
  /**
   * The same for a record of the server's. What the user has changed in it at another time is dropped when the record has
   * changed since: `source` tells that, where more than the record has gone into the values.
   */
  take(stored: Partial<R>, source?: object): void
  /** Starts anew with a blank form. */
  reset: () => void
}
/** Whoever shows a form needs not know its record. */
export const defineForm = <R extends object>(definition: FormDefinition<R>) =>
  definition as unknown as FormDefinition

/** The `load` of a page that is nothing but a form. */
export const formPage = definedIn<FormDefinition>(() => import('./FormView.vue'), 'definition')
