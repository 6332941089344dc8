import type { Component } from 'vue'
import { listOf, textOf, type Falsy, type Unchecked, type UncheckedList } from '@/backend/response'
import { previewFile, previewImg } from '@/widgets/preview'
import { readAll, takePendingMark } from './pendingMark'

/** Something that opens on a tap. A list of links can be the value of a label: `['审批表单', [{ text: '点击查看', open }]]`. */
export interface Link {
  text: string
  /** The type of a file, shown in front of its name: "PDF". */
  kind?: string
  /** Addresses of pictures, shown as thumbnails instead of the text. */
  pictures?: string[]
  /** Makes the link look like normal text, if a tap only explains why there is nothing to open. */
  plain?: boolean
  open: () => unknown
}
export type Value = string | Link[]
/**
 * How a value is highlighted:
 *
 * - "main" is the amount to approve, in large type. Further lines of the text, such as the amount in words, are small.
 * - "state" is coloured by its text.
 * - "alert" is red.
 * - "accent" has the colour of links.
 */
type Look = 'main' | 'state' | 'alert' | 'accent'
/**
 * A label with its value, or a title above the lines that follow. Falsy entries are skipped:
 * `form.account && ['账号', form.account]`.
 */
export type Line =
  | readonly [label: string, value: unknown, look?: Look]
  | readonly [title: string]
  | Falsy
export type DetailRow = readonly [label: string, value?: Value, look?: Look]

/** A component with its props. */
export interface CustomComponent {
  component: Component
  props?: object
}
/** A part of a section, made by the functions below. `isPending` is true while it depends on a pending response. */
export type Block = { isPending: boolean } & (
  | { rows: DetailRow[] }
  | { documentTitle: string; details: DetailRow[]; link?: Link }
  | { remarks: Remark[] }
  | { title: string; collapsed?: boolean; heading?: string; entries: DetailRow[][] }
  | { columns: string[]; cells: DetailRow[][] }
  | { text: string }
  | { links: Link[] }
  | CustomComponent
  | { lazyParts: () => Part[] }
)
/** A comment on a record. */
export interface Remark {
  /** The department of the author. */
  from?: string
  person: string
  time: string
  text: string
}
/** A section that can be collapsed, unless its title is empty. */
export interface Section {
  section: string
  collapsed?: boolean
  blocks: Block[]
  isPending: boolean
}
/**
 * An entry of a detail. Blocks outside of a section are shown in "详细信息", or in a card without a title if they follow a
 * section. Falsy entries are skipped.
 */
export type Part = Block | Section | Falsy

/** Only definitions can create links: the data of a back-end contains no functions. */
const isLink = (value: unknown) => typeof (value as Link | undefined)?.open === 'function'
const valueOf = (value: unknown): Value =>
  Array.isArray(value) && value.some(isLink) ? (value as Link[]) : textOf(value)
const toDetailRows = (lines: readonly Line[]): DetailRow[] =>
  lines.flatMap(line =>
    line ? [line.length === 1 ? line : ([line[0], valueOf(line[1]), line[2]] as const)] : [],
  )

/**
 * Labels with their values: `rows(['姓名', form.name], ['状态', form.state, 'state'])`. Accepts any value of a response.
 */
export const rows = (...lines: Line[]): Block => ({
  rows: toDetailRows(lines),
  isPending: takePendingMark(),
})

/** A list as the back-end sends it, or one that the definition has made. */
type Items<Item> = UncheckedList<Item> | readonly Unchecked<Item>[] | null | undefined

interface LinesOptions {
  /** False omits the block if there are no items. Default: true. */
  always?: boolean
  /** Collapses the list at first. */
  collapsed?: boolean
  /** A heading for each item, followed by its number. */
  heading?: string
}
/**
 * A list of items, each with its labels and values, that can be collapsed:
 *
 * ```ts
 * itemList('来访人员', form.guests, guest => [['姓名', guest.name], ['电话', guest.phone]], { heading: '访客' })
 * ```
 */
export function itemList<Item>(
  title: string,
  items: Items<Item>,
  toLines: (item: Unchecked<Item>, i: number) => readonly Line[],
  { always = true, ...look }: LinesOptions = {},
): Part {
  const entries = listOf(items as UncheckedList<Item>).map((item, i) =>
    toDetailRows(toLines(item, i)),
  )
  return (entries.length > 0 || always) && { title, ...look, entries, isPending: takePendingMark() }
}
/** Items as the rows of a table. The labels are the column titles. Omitted if there are no items. */
export function table<Item>(
  items: Items<Item>,
  toLines: (item: Unchecked<Item>) => readonly Line[],
): Part {
  const entries = listOf(items as UncheckedList<Item>).map(item => toDetailRows(toLines(item)))
  if (!entries.length) return undefined
  const columns = entries[0]!.map(([label]) => label)
  return { columns, cells: entries, isPending: takePendingMark() }
}
/** A section with its own title. Omitted if it has no content. */
export function section(title: string, ...parts: Part[]): Part {
  const blocks = parts.filter((part): part is Block => Boolean(part))
  return (
    blocks.length > 0 && {
      section: title,
      blocks,
      isPending: takePendingMark() || blocks.some(({ isPending }) => isPending),
    }
  )
}
/** A section that is collapsed at first. */
export function collapsedSection(title: string, ...parts: Part[]): Part {
  const content = section(title, ...parts)
  return content && { ...content, collapsed: true }
}
/**
 * Content that is created when its section is first opened, so that its requests are sent only then:
 * `collapsedSection('审批记录', lazy(() => [rows(['审批人', load(getApprover, row.id)?.data])]))`.
 */
export const lazy = (make: () => Part[]): Block => ({ lazyParts: make, isPending: false })
/** The title of a document with its details. A tap anywhere on it opens `link`. */
export const documentTitle = (
  title: unknown,
  link: Link | undefined,
  ...details: Line[]
): Block => ({
  documentTitle: textOf(title),
  details: toDetailRows(details),
  link,
  isPending: takePendingMark(),
})
/** A section with comments. `one` converts an item to a comment. */
export const remarks = <Item>(
  title: string,
  items: Items<Item>,
  toRemark: (item: Unchecked<Item>) => Remark,
) =>
  section(title, {
    remarks: listOf(items as UncheckedList<Item>).map(toRemark),
    isPending: takePendingMark(),
  })
/** A short text, such as one that says why there is nothing to show. */
export const note = (text: string): Block => ({ text, isPending: false })
/** A section with a longer text. */
export const textSection = (title: string, value: unknown) =>
  section(title, { text: textOf(value), isPending: takePendingMark() })

/** A list of things to open, one below the other. */
export const links = (...lists: Link[][]): Block => ({
  links: lists.flat(),
  isPending: takePendingMark(),
})
/** The section "附件信息": `attachments(files(form.fileList, ({ name, url }) => file(name, url)))`. */
export const attachments = (...lists: Link[][]) => section('附件信息', links(...lists))
/** The section "附件信息". Omitted if there are no files. */
export const attachmentsIfAny = (...lists: Link[][]) =>
  lists.flat().length > 0 && attachments(...lists)
/** A link to a stored file. Omitted if the name is empty. */
export function file(name: unknown, address: unknown): Link[] {
  const [text, path] = [textOf(name), textOf(address)]
  const [, kind] = /\.(\w{2,4}?)x?(?:\?.*)?$/.exec(path) ?? /\.(\w{2,4}?)x?$/.exec(text) ?? []
  return text ? [{ text, kind: kind?.toUpperCase(), open: () => previewFile(path) }] : []
}
/** Thumbnails of stored pictures, as a value: `['现场照片', pictures(form.photo)]`. */
export const pictures = (...addresses: unknown[]): Link[] => {
  const paths = addresses.flat().map(textOf).filter(Boolean)
  return paths.length ? [{ text: '图片', pictures: paths, open: () => previewImg(paths) }] : []
}
/** Converts a list to links: `files(form.fileList, ({ name, url }) => file(name, url))`. */
export const files = <Item>(items: Items<Item>, toLinks: (item: Unchecked<Item>) => Link[]) =>
  listOf(items as UncheckedList<Item>).flatMap(toLinks)

/**
 * Any component, for what the other blocks can't show. It receives the prop `record`, or `application` in an approval.
 * Pass the responses that it shows as `needs`: it is rendered when they have arrived, so that it doesn't change its
 * height.
 */
export function custom(component: Component, ...needs: unknown[]): Block {
  needs.forEach(readAll)
  return { component, isPending: takePendingMark() }
}

/** Removes all links, for a page without a record. */
export const withoutLinks = (parts: Part[]): Part[] =>
  parts.map(part => {
    if (!part) return part
    if ('section' in part) return section(part.section, ...withoutLinks(part.blocks))
    if ('links' in part) return undefined
    if ('documentTitle' in part) return { ...part, link: undefined }
    if (!('rows' in part)) return part
    const rows = part.rows.map(([label, value, look]): DetailRow => [
      label,
      Array.isArray(value) ? '' : value,
      look,
    ])
    return { ...part, rows }
  })

interface RenderedSection {
  key: number
  title: string
  collapsed?: boolean
  blocks: { key: number; block: Block }[]
}
/** Groups the parts into sections. The keys preserve the state of a block when others are shown or hidden. */
export function sectionsOf(parts: Part[]): RenderedSection[] {
  const sections: RenderedSection[] = [{ key: -1, title: '详细信息', blocks: [] }]
  for (const [key, part] of parts.entries()) {
    if (!part) continue
    if ('section' in part)
      sections.push({
        key,
        title: part.section,
        collapsed: part.collapsed,
        blocks: part.blocks.map((block, i) => ({ key: i, block })),
      })
    else {
      const last = sections.at(-1)!
      if (last.key < 0 || !last.title) last.blocks.push({ key, block: part })
      else sections.push({ key, title: '', blocks: [{ key: 0, block: part }] })
    }
  }
  return sections.filter(({ blocks }) => blocks.length)
}
