import type { Component } from 'vue'
import type { Choice, Choices } from '@/widgets/choices'
import DateField, { type DateKind, type DateProps } from '@/widgets/DateField.vue'
import PickField, { type PickProps } from '@/widgets/PickField.vue'
import TextField, { type TextProps } from '@/widgets/TextField.vue'
import ValueRow from '@/widgets/ValueRow.vue'
import { previewFile } from '@/widgets/viewing'
import AddressField, { type LookUp, type RegeoResult } from './controls/AddressField.vue'
import FilesField, { type FilesProps } from './controls/FilesField.vue'
import Heading from './controls/Heading.vue'
import PeopleField, { type Person } from './controls/PeopleField.vue'
import PhotoField, { type PhotoProps } from './controls/PhotoField.vue'
import RowsField, { type Among, type RowsProps } from './controls/RowsField.vue'
import SeveralField, { type SeveralProps } from './controls/SeveralField.vue'
import ScreenField, { type ScreenProps } from './controls/ScreenField.vue'
import SwitchField from './controls/SwitchField.vue'
import TableField, { type TableProps } from './controls/TableField.vue'
import VoicesField, { type Voice } from './controls/VoicesField.vue'
import type { Field, Fields } from './form'
import { fileStore } from './uploads'

export type { Among, Person, PhotoProps, RegeoResult }

/** The keys of a record under which a control can keep what it gives. */
type KeyFor<R, Value> = {
  [K in keyof R]-?: Value extends R[K] ? K : R[K] extends Value | undefined | null ? K : never
}[keyof R] &
  string
type ItemOf<List> = NonNullable<List> extends (infer Item)[] ? Item : unknown
interface Changes<Value, Chosen = unknown> {
  /** Runs after the user has changed the field; the record holds the new value already. */
  changed?: (value: Value, chosen: Chosen) => unknown
}

function field<R>(
  is: Component,
  key: string | undefined,
  props: { [prop: string]: unknown; changed?: unknown },
): Field<R> {
  const { changed, ...rest } = props
  return { is, key, props: rest, changed: changed as Field<R>['changed'] }
}
const textual =
  (type: 'text' | 'number' | 'tel' | 'textarea') =>
  <R>(key: KeyFor<R, string>, label: string, more: TextProps & Changes<string> = {}): Field<R> =>
    field(TextField, key, { label, type, ...more })

export const text = textual('text')
/** Digits as they were typed: the record keeps them as text. */
export const number = textual('number')
export const phone = textual('tel')
export const area = textual('textarea')

export const pick = <R, Row = unknown>(
  key: KeyFor<R, string | number>,
  label: string,
  choices: Choice<Row>[] | Choices<Row>,
  /** Nothing has been chosen when the choices, loaded anew, no longer offer the value. */
  more: PickProps & Changes<string | number | undefined, Choice<Row> | undefined> = {},
): Field<R> => field(PickField, key, { label, choices, ...more })

/** Several choices of a list or a tree. */
export const several = <R, Key extends KeyFor<R, never[]>, Row = unknown>(
  key: Key,
  label: string,
  choices: Choice<Row>[] | Choices<Row>,
  more: SeveralProps<ItemOf<R[Key]>, Row> & Changes<R[Key]> = {},
): Field<R> => field(SeveralField, key, { label, choices, ...more })

const dated =
  <Value>(kind: DateKind) =>
  <R>(key: KeyFor<R, Value>, label: string, more: DateProps & Changes<Value> = {}): Field<R> =>
    field(DateField, key, { label, kind, ...more })
export const day = dated<string>('day')
export const month = dated<string>('month')
export const dayAndTime = dated<string>('time')
/** Two days in one list. */
export const period = dated<string[]>('range')

/** Yes or no. */
export const toggle = <R>(
  key: KeyFor<R, boolean>,
  label: string,
  more: Changes<boolean> = {},
): Field<R> => field(SwitchField, key, { label, ...more })

/** The choices may be loaded by the first look at them. */
export const people = <R>(
  key: KeyFor<R, Person[]>,
  label: string,
  choices: Choices<Person>,
): Field<R> => field(PeopleField, key, { label, choices })

/**
 * Pictures that are sent as soon as they are taken. One that has not arrived yet stands in the list as a `Kept`, so what
 * travels is made of them in `send`, when all are there.
 */
export const photos = <R, Entry extends object>(
  key: KeyFor<R, Entry[]>,
  label: string,
  more: PhotoProps<Entry>,
): Field<R> => field(PhotoField, key, { label, ...more })

export const files = <R, Entry extends { name: string }>(
  key: KeyFor<R, Entry[]>,
  label: string,
  more: FilesProps<Entry>,
): Field<R> => field(FilesField, key, { label, ...more })

/** Voice notes, spoken while a button is held. Each is sent as soon as it was spoken. */
export const voices = <R>(key: KeyFor<R, Voice[]>, label: string, more: { to: string }): Field<R> =>
  field(VoicesField, key, { label, ...more })

export interface StoredFile {
  name: string
  /** The server's path. */
  url: string
}
const kept = {
  ...fileStore,
  entry: ({ url }: StoredFile, { name }: File): StoredFile => ({ name, url }),
}
/** Keeps photos where an attachment goes: `photos('site', '现场照片', { ...stored, max: 9 })`. */
export const stored = { ...kept, shows: ({ url }: StoredFile) => url }
/** One file of any kind, such as a voucher. It is sent as soon as it is chosen. */
export const attachment = <R>(
  key: KeyFor<R, StoredFile[]>,
  label: string,
  more: Partial<FilesProps<StoredFile>> = {},
): Field<R> =>
  files(key, label, {
    ...kept,
    open: ({ url }) => previewFile(url),
    ...more,
  })

/** Records within the record, which come from other pages and stand in a table. */
export const table = <R, Row extends object>(
  key: KeyFor<R, Row[]>,
  label: string,
  more: TableProps<Row> & Changes<Row[]>,
): Field<R> => field(TableField, key, { label, ...more })

/** Records within the record, each with fields of its own. */
export const rows = <R, Row extends object>(
  key: KeyFor<R, Row[]>,
  label: string,
  more: RowsProps<Row> & Changes<Row[]>,
): Field<R> => field(RowsField, key, { label, ...more })

/** For a button that adds rows: each is made of a record that the user chooses. */
export const among = <Row, Item>(
  choices: Choice<Item>[] | Choices<Item>,
  row: (item: Item) => Row,
): Among<Row> => ({
  choices,
  row: ({ row: item }) => row(item as Item),
})

/** A choice that is made on a page of its own, such as a project or a contract. */
export const fromPage = <R, Result>(
  key: KeyFor<R, string>,
  label: string,
  more: ScreenProps<Result> & Changes<string, Result>,
): Field<R> => field(ScreenField, key, { label, ...more })

/** The address of the place where the user stands. */
export const located = <R>(key: KeyFor<R, string>, label: string, lookUp: LookUp): Field<R> =>
  field(AddressField, key, { label, lookUp })

/** A value that is only read. */
export const shows = (label: string, value: string | number | undefined): Field<never> =>
  field(ValueRow, undefined, { label, text: value })
export const heading = (title: string): Field<never> => field(Heading, undefined, { text: title })
/** Fields that can only be read as long as the condition holds. */
export const locked = <R>(inert: boolean, fields: Fields<NoInfer<R>>): Fields<R> =>
  fields.map(field => {
    if (!field) return field
    return Array.isArray(field)
      ? locked(inert, field)
      : { ...field, props: { ...field.props, inert } }
  })
/** What a component is given, and a tap on it. */
type Given<C> = { onClick?: () => unknown } & (C extends new (...args: never[]) => {
  $props: infer Props
}
  ? Props
  : C extends (props: infer Props, ...rest: never[]) => unknown
    ? Props
    : object)
/** A component for what no control can do. It gets the value of `key` as its model. */
export const custom = <C extends Component, R = never>(
  is: C,
  props: Partial<Given<C>> = {},
  key?: keyof R & string,
): Field<R> => field(is, key, props as Record<string, unknown>)
