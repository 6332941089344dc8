import type { Component } from 'vue'
import type { Choice, Choices } from '@/widgets/choices'
import DateField, { type DateKind, type DateProps } from '@/widgets/DateField.vue'
import { previewFile } from '@/widgets/preview'
import SelectField, { type SelectProps } from '@/widgets/SelectField.vue'
import TextField, { type TextProps } from '@/widgets/TextField.vue'
import ValueRow from '@/widgets/ValueRow.vue'
import AddressField, { type LookUp, type RegeoResult } from './controls/AddressField.vue'
import FilesField, { type FilesProps } from './controls/FilesField.vue'
import FromPageField, { type FromPageProps } from './controls/FromPageField.vue'
import Heading from './controls/Heading.vue'
import MultiSelectField, { type MultiSelectProps } from './controls/MultiSelectField.vue'
import PeopleField, { type Person } from './controls/PeopleField.vue'
import PhotoField, { type PhotoProps } from './controls/PhotoField.vue'
import RowsField, { type RowSource, type RowsProps } from './controls/RowsField.vue'
import SwitchField from './controls/SwitchField.vue'
import TableField, { type TableProps } from './controls/TableField.vue'
import VoiceNotesField, { type Voice } from './controls/VoiceNotesField.vue'
import type { Field, Fields } from './form'
import { fileStore } from './uploads'

export type { RowSource, Person, PhotoProps, RegeoResult }

/** The keys of a record whose type accepts the value of a control. */
type KeyFor<R, Value> = {
  [K in keyof R]-?: Value extends R[K] ? K : R[K] extends Value | undefined | null ? K : never
}[keyof R] &
  string
type ItemOf<List> = NonNullable<List> extends (infer Item)[] ? Item : unknown
interface Changes<Value, Selected = unknown> {
  /** Called after the user has changed the value. The record already contains the new one. */
  onChange?: (value: Value, selected: Selected) => unknown
}

function field<R>(
  is: Component,
  key: string | undefined,
  props: { [prop: string]: unknown; onChange?: unknown },
): Field<R> {
  const { onChange, ...rest } = props
  return { is, key, props: rest, onChange: onChange as Field<R>['onChange'] }
}
const textField =
  (type: 'text' | 'number' | 'tel' | 'textarea') =>
  <R>(key: KeyFor<R, string>, label: string, options: TextProps & Changes<string> = {}): Field<R> =>
    field(TextField, key, { label, type, ...options })

/** A line of text. */
export const text = textField('text')
/** A number. The record stores it as it was typed, as a string. */
export const number = textField('number')
/** A phone number. */
export const phone = textField('tel')
/** Several lines of text. Shows a character counter if `max` is given. */
export const textArea = textField('textarea')

/**
 * One choice from a list or a tree. `widgets/choices.ts` makes the choices: `textChoices('班', '休')`,
 * `dictionary('good_type')`, or `choicesFrom` for the records of a request.
 *
 * A value that is not, or no longer, among the choices is reset to undefined, unless `keepsUnlisted` is set.
 */
export const select = <R, Row = unknown>(
  key: KeyFor<R, string | number>,
  label: string,
  choices: Choice<Row>[] | Choices<Row>,
  options: SelectProps & Changes<string | number | undefined, Choice<Row> | undefined> = {},
): Field<R> => field(SelectField, key, { label, choices, ...options })

/** Several choices from a list or a tree. The record stores their values, or what `toEntry` makes of each choice. */
export const multiSelect = <R, Key extends KeyFor<R, never[]>, Row = unknown>(
  key: Key,
  label: string,
  choices: Choice<Row>[] | Choices<Row>,
  options: MultiSelectProps<ItemOf<R[Key]>, Row> & Changes<R[Key]> = {},
): Field<R> => field(MultiSelectField, key, { label, choices, ...options })

const dateField =
  <Value>(kind: DateKind) =>
  <R>(key: KeyFor<R, Value>, label: string, options: DateProps & Changes<Value> = {}): Field<R> =>
    field(DateField, key, { label, kind, ...options })
/** A date, stored as "2026-03-05". */
export const date = dateField<string>('day')
/** A month, stored as "2026-03". */
export const month = dateField<string>('month')
/** A date with a time, stored as "2026-03-05 09:30:00". */
export const dateTime = dateField<string>('time')
/** A first and a last date, stored as an array of the two. */
export const dateRange = dateField<string[]>('range')

/** A switch. */
export const toggle = <R>(
  key: KeyFor<R, boolean>,
  label: string,
  options: Changes<boolean> = {},
): Field<R> => field(SwitchField, key, { label, ...options })

/**
 * Several people from a searchable list. Choices that aren't loaded yet are requested when the list is first opened, so
 * there is no need to call `load`.
 */
export const people = <R>(
  key: KeyFor<R, Person[]>,
  label: string,
  choices: Choices<Person>,
): Field<R> => field(PeopleField, key, { label, choices })

/**
 * Photos from the camera or the album, uploaded as soon as they are taken. `toEntry` makes what the record stores of an
 * uploaded photo, `urlOf` returns its address: `asStoredFiles` has both for a list of `StoredFile`.
 *
 * Until a photo is uploaded, the list contains a `FilePlaceholder` for it. Prepare the list for the request in `send`,
 * which runs after all uploads.
 */
export const photos = <R, Entry extends object>(
  key: KeyFor<R, Entry[]>,
  label: string,
  options: PhotoProps<Entry>,
): Field<R> => field(PhotoField, key, { label, ...options })

/**
 * Files of any type, uploaded as soon as they are selected. See `photos`. For a list of `StoredFile` use `attachment`.
 */
export const files = <R, Entry extends { name: string }>(
  key: KeyFor<R, Entry[]>,
  label: string,
  options: FilesProps<Entry>,
): Field<R> => field(FilesField, key, { label, ...options })

/** Voice notes, recorded while a button is held and uploaded at once to the address `to`. */
export const voiceNotes = <R>(
  key: KeyFor<R, Voice[]>,
  label: string,
  options: { to: string },
): Field<R> => field(VoiceNotesField, key, { label, ...options })

/** An uploaded file, as most back-ends expect it. */
export interface StoredFile {
  name: string
  /** The path on the server. */
  url: string
}
const storedFileOptions = {
  ...fileStore,
  toEntry: ({ url }: StoredFile, { name }: File): StoredFile => ({ name, url }),
}
/** Options for `photos` that store a list of `StoredFile`: `photos('site', '现场照片', { ...asStoredFiles, max: 9 })`. */
export const asStoredFiles = { ...storedFileOptions, urlOf: ({ url }: StoredFile) => url }
/** Files of any type, stored as a list of `StoredFile`. Takes one file unless `max` is given. */
export const attachment = <R>(
  key: KeyFor<R, StoredFile[]>,
  label: string,
  options: Partial<FilesProps<StoredFile>> = {},
): Field<R> =>
  files(key, label, {
    ...storedFileOptions,
    open: ({ url }) => previewFile(url),
    ...options,
  })

/**
 * A list of records, shown as a table. Each entry of `addButtons` is a button with a function that returns new rows,
 * usually from another page: `addButtons: { 选择出库单: () => openForResult<Line[]>('/pages/stock/lines') }`.
 */
export const table = <R, Row extends object>(
  key: KeyFor<R, Row[]>,
  label: string,
  options: TableProps<Row> & Changes<Row[]>,
): Field<R> => field(TableField, key, { label, ...options })

/**
 * A list of records, each with its own fields. Each entry of `addButtons` is a button that adds a row:
 *
 * ```ts
 * rows('guests', '访客', {
 *   addButtons: { 添加访客: () => ({ name: '' }) },
 *   removable: true,
 *   fields: () => [text('name', '姓名')],
 * })
 * ```
 */
export const rows = <R, Row extends object>(
  key: KeyFor<R, Row[]>,
  label: string,
  options: RowsProps<Row> & Changes<Row[]>,
): Field<R> => field(RowsField, key, { label, ...options })

/**
 * For `addButtons` of `rows`: lets the user pick a record and makes a row of it, as in
 * `fromChoices(goods, ({ name }) => ({ name }))`.
 */
export const fromChoices = <Row, Item>(
  choices: Choice<Item>[] | Choices<Item>,
  row: (item: Item) => Row,
): RowSource<Row> => ({
  choices,
  row: ({ row: item }) => row(item as Item),
})

/**
 * A value that the user picks on another page, such as a project or a contract. `toText` returns the text to show and
 * to store. Take anything else from the result in `onChange`:
 *
 * ```ts
 * fromPage('projectName', '项目', {
 *   page: '/pages/projects/picker',
 *   toText: (project: Project) => project.name,
 *   onChange: (_, project) => (record.projectId = project.id),
 * })
 * ```
 */
export const fromPage = <R, Result>(
  key: KeyFor<R, string>,
  label: string,
  options: FromPageProps<Result> & Changes<string, Result>,
): Field<R> => field(FromPageField, key, { label, ...options })

/** The user's current address. `lookUp` requests the address of a position. */
export const currentAddress = <R>(
  key: KeyFor<R, string>,
  label: string,
  lookUp: LookUp,
): Field<R> => field(AddressField, key, { label, lookUp })

/** A read-only value, which doesn't have to be part of the record. */
export const readOnly = (label: string, value: string | number | undefined): Field<never> =>
  field(ValueRow, undefined, { label, text: value })
/** A heading above the fields that follow. */
export const heading = (title: string): Field<never> => field(Heading, undefined, { text: title })
/** Makes the fields read-only while `inert` is true: `locked(record.isPaid, [text('name', '姓名')])`. */
export const locked = <R>(inert: boolean, fields: Fields<NoInfer<R>>): Fields<R> =>
  fields.map(field => {
    if (!field) return field
    return Array.isArray(field)
      ? locked(inert, field)
      : { ...field, props: { ...field.props, inert } }
  })
/** The props of a component, and its click listener. */
type PropsOf<C> = { onClick?: () => unknown } & (C extends new (...args: never[]) => {
  $props: infer Props
}
  ? Props
  : C extends (props: infer Props, ...rest: never[]) => unknown
    ? Props
    : object)
/** Any component, for what the other controls can't do. If `key` is given, its value is bound like with `v-model`. */
export const custom = <C extends Component, R = never>(
  is: C,
  props: Partial<PropsOf<C>> = {},
  key?: keyof R & string,
): Field<R> => field(is, key, props as Record<string, unknown>)
