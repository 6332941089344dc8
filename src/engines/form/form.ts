import type { Component, MaybeRefOrGetter } from 'vue'
import type { ApiResponse } from '@/backend/request'
import { definePageType } from '@/screens/pages'

/** A control of a form, with its props. The functions of `fields.ts` create them. */
export interface Field<R> {
  is: Component
  /** The key of the record under which the value is stored. */
  key?: string
  /** Identifies a field without a `key`, so that checks can refer to it. */
  name?: string
  props: object
  /** Called after the user has changed the value. `selected` is the choice or the result behind it, if there is one. */
  onChange?(value: unknown, selected: unknown): unknown
  /** Never called. Ties the field to the type of its record. */
  of?(record: R): void
}
/**
 * The fields of a form, from top to bottom. Falsy entries are skipped, so a condition shows or hides a field or a whole
 * array of them: `record.type === 9 && text('reason', '原因')`.
 */
export type Fields<R> = (Field<R> | Fields<R> | false | '' | undefined)[]
type KeyOf<R> = keyof R & string
/** The keys of nested records and of the rows of lists, as paths: "problems.photos". */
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
 * A validation rule with its error message, in one of two forms:
 *
 * - `['name', '请输入姓名']` fails while the value of this key is empty. The field is marked as required. It can depend on
 *   a condition: `[record.isGuest && 'name', '请输入姓名']`.
 * - `[record.count > 9, '最多9人', 'count']` fails while the condition is true. The key at the end is optional: it names
 *   the field to mark and to scroll to.
 */
export type Check<R = object> =
  | [required: KeyOf<R> | false, message: string]
  | [isInvalid: boolean | undefined, message: string, field?: KeyOf<R>]
  | InRow
type InRow = [
  check: string | boolean | undefined,
  message: string,
  field: string | undefined,
  row: object,
]
/**
 * Checks each row of a list. The messages appear at the fields of the row:
 *
 * ```ts
 * checks: () => [
 *   ['reason', '请输入事由'],
 *   ...checkRows(record.guests, (guest, i) => [['name', `请输入第${i + 1}位访客的姓名`]]),
 * ]
 * ```
 */
export const checkRows = <Row extends object>(
  rows: Row[],
  checks: (row: Row, i: number) => Check<NoInfer<Row>>[],
): InRow[] =>
  rows.flatMap((row, i) =>
    checks(row, i).map(([check, message, field, within = row]): InRow => [
      check,
      message,
      field,
      within,
    ]),
  )
/** Returns the visible fields as a flat list. Their ids stay the same when other fields are shown or hidden. */
export const visibleFields = (
  fields: Fields<object>,
  path = '',
): [id: string, field: Field<object>][] =>
  fields.flatMap((field, i) => {
    if (!field) return []
    return Array.isArray(field)
      ? visibleFields(field, `${path}${i}.`)
      : [[field.key ?? field.name ?? path + i, field]]
  })
/** True for undefined, null, an empty text and an empty list. */
export const isMissing = (value: unknown) => String(value ?? '') === ''

/** What a form shows and does. Only `fields` and `send` are required. */
export interface Form<R> {
  /** A title above the fields. */
  heading?: string
  /** Returns the fields. Called again when a value that it reads changes. */
  fields: () => Fields<R>
  /**
   * Returns the validation rules. On submission the first one that fails, in their order, shows its message and stops
   * the submission. They also run during rendering, to mark required fields, so they must not change anything.
   */
  checks?: () => Check<R>[]
  /** Called on submission before the checks, for example to repeat a failed request that they depend on. */
  prepare?: () => unknown
  /** Shows the message of a failed check. Default: a toast. */
  showError?: (text: string) => unknown
  /** A question that the user must confirm before the form is sent. */
  question?: string | { title: string; content: string }
  /**
   * Lets the user submit while photos are still uploading or the phone is offline. The form is sent once the uploads
   * have finished and the network is back, provided that it is still mounted. Called on each submission, for example to
   * hide the form. `rest` resolves when the submission has ended, whether it succeeded or not.
   */
  onBackgroundSend?: (rest: Promise<void>) => unknown
  /**
   * Sends the record. `agreed` is false if the user tapped the `refuseText` button. Returns nothing if there is no
   * request, as on a page that only returns its record to the previous page.
   */
  send: (agreed: boolean) => Promise<ApiResponse | void>
  /**
   * Called when the response has code 200. The user may have opened another screen by then: check `isVisible` of
   * `useScreen()` before you navigate.
   */
  onSuccess?: (response: ApiResponse) => unknown
  /** Called when the response has any other code. The input is kept. Default: a toast with the server's message. */
  onRefused?: (response: ApiResponse) => unknown
  /** The text of the submit button. Default: "提交". */
  submitText?: string
  /** Places the submit button in the title bar instead of at the foot of the form. */
  submitsInBar?: boolean
  /** The text of a second submit button, for a form that approves or rejects something. See `send`. */
  refuseText?: string
  /** False hides the submit buttons, for example if the user lacks the permission. Default: true. */
  maySubmit?: MaybeRefOrGetter<boolean>
  /** Adds a button that rotates the screen, for a form with wide tables. It opens in portrait. */
  rotation?: 'portrait'
  /**
   * Leaves the form editable after it was sent. It can be submitted again once something has changed. By default a form
   * that was sent is read-only.
   */
  staysOpen?: boolean
  /** More buttons, in front of the submit button. */
  buttons?: { text: string; tap: () => unknown }[]
}

/**
 * A form, as `defineForm` takes it. What the user enters is saved on the device as a draft until it has been submitted.
 *
 * ```ts
 * export default defineForm({
 *   initialValues: () => ({ name: '', photos: [] as StoredFile[] }),
 *   setup: record => ({
 *     fields: () => [text('name', '姓名'), photos('photos', '照片', { ...asStoredFiles, max: 9 })],
 *     checks: () => [['name', '请输入姓名']],
 *     send: () => addGuest(record),
 *     onSuccess: () => successToast('提交成功'),
 *   }),
 * })
 * ```
 */
export interface FormDefinition<R extends object = AnyRecord> {
  /** Returns the initial record. Keep all input in the record: nothing else is saved in the draft. */
  initialValues: () => R
  /**
   * Values that a draft loses on the next day, such as photos and positions that prove when and where they were taken.
   * "problems.photos" stands for the photos of all rows of `problems`.
   */
  expires?: (KeyOf<NoInfer<R>> | KeyWithin<NoInfer<R>>)[]
  /** Saves no draft. For personal data that must not be stored on the device. */
  noDraft?: boolean
  /**
   * Runs once when the form is opened, like the `setup` of a component, so composables can be used. `record` is
   * reactive and already contains the draft.
   */
  setup(record: R, tools: FormTools<R>): Form<NoInfer<R>>
}
export interface FormTools<R> {
  /** Submits the form. For a button outside of it, such as one in the title bar. */
  submit: () => unknown
  /** Sets default values that arrive later, for example from a request. Values that the user has changed are kept. */
  fill(values: Partial<R>): void
  /**
   * Like `fill`, for a stored record that the user edits. If the record has changed on the server since the draft was
   * saved, the draft's values for its keys are discarded, and a toast says so. Pass the record itself as `source` if
   * `stored` also contains values from elsewhere, whose changes should not count.
   */
  fillStored(stored: Partial<R>, source?: object): void
  /** Discards the input and the draft, and starts again with a blank form. */
  reset: () => void
}
/** Type-checks a definition and hides the type of its record, so that any component can show it. */
export const defineForm = <R extends object>(definition: FormDefinition<R>) =>
  definition as unknown as FormDefinition

/** The `load` of a page that consists of one form: `formPage(() => import('./forms/leave'))`. */
export const formPage = definePageType<FormDefinition>(() => import('./FormView.vue'), 'definition')
