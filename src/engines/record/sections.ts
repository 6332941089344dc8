import type { Component } from 'vue'
import { listOf, textOf, type Arrived, type Sent } from '@/backend/wire'
import { previewFile, previewImg } from '@/widgets/viewing'
import { readAll, takeMark } from './waiting'

/** Something to tap. It may stand in place of a text. */
export interface Link {
  text: string
  /** Of a file, the letters by which its kind is known, such as "PDF". */
  kind?: string
  /** Shown in place of the text. */
  pictures?: string[]
  /** Looks like a text that opens nothing, because all a tap does is tell why. */
  plain?: boolean
  open: () => unknown
}
export type Value = string | Link[]
/**
 * A label with its value, or a title over the lines that follow. A condition in front leaves the line out:
 * `form.account && ['账号', form.account]`. "main" marks the sum that is decided; what follows it on further lines, such as
 * the sum in capitals, steps back. "state" gives a state its colour, "alert" makes any value red, "accent" gives it the
 * colour of the app.
 */
type Look = 'main' | 'state' | 'alert' | 'accent'
export type Line =
  | readonly [label: string, value: unknown, look?: Look]
  | readonly [title: string]
  | Nothing
export type Nothing = false | '' | 0 | null | undefined
export type Shown = readonly [label: string, value?: Value, look?: Look]

/** A component for what no block can show, and what it is given. */
export interface OwnComponent {
  component: Component
  props?: object
}
/** What stands in a section. */
export type Block = { waits: boolean } & (
  | { rows: Shown[] }
  | { cover: string; about: Shown[]; link?: Link }
  | { remarks: Remark[] }
  | { title: string; folded?: boolean; heading?: string; entries: Shown[][] }
  | { columns: string[]; cells: Shown[][] }
  | { text: string }
  | { links: Link[] }
  | OwnComponent
  | { later: () => Part[] }
)
/** What somebody has written about an application. */
export interface Remark {
  /** Where the writer belongs to. */
  from?: string
  person: string
  time: string
  text: string
}
/** A section with a title and a toggle; one without a title can't be folded. */
export interface Section {
  section: string
  folded?: boolean
  blocks: Block[]
  waits: boolean
}
/** Blocks join those before them, at first in "详细信息". Behind a section with a title they stand on their own. */
export type Part = Block | Section | Nothing

/** What comes from a back-end holds no functions. */
const isLink = (value: unknown) => typeof (value as Link | undefined)?.open === 'function'
const valueOf = (value: unknown): Value =>
  Array.isArray(value) && value.some(isLink) ? (value as Link[]) : textOf(value)
export const shown = (lines: readonly Line[]): Shown[] =>
  lines.flatMap(line =>
    line ? [line.length === 1 ? line : ([line[0], valueOf(line[1]), line[2]] as const)] : [],
  )

/** Labels with values. */
export const rows = (...lines: Line[]): Block => ({ rows: shown(lines), waits: takeMark() })

/** As a back-end sends them, or put together by the definition. */
type Items<Item> = Sent<Item> | readonly Arrived<Item>[] | null | undefined

interface LinesOptions {
  /** False leaves the title out when there are no items. */
  always?: boolean
  folded?: boolean
  /** Heads each item, with its number after it. */
  heading?: string
}
/** The items of an application one below the other, under a title with a toggle of its own. */
export function lines<Item>(
  title: string,
  items: Items<Item>,
  line: (item: Arrived<Item>, i: number) => readonly Line[],
  { always = true, ...look }: LinesOptions = {},
): Part {
  const entries = listOf(items as Sent<Item>).map((item, i) => shown(line(item, i)))
  return (entries.length > 0 || always) && { title, ...look, entries, waits: takeMark() }
}
/** The same side by side; there only with items. */
export function table<Item>(
  items: Items<Item>,
  line: (item: Arrived<Item>) => readonly Line[],
): Part {
  const entries = listOf(items as Sent<Item>).map(item => shown(line(item)))
  if (!entries.length) return undefined
  const columns = entries[0]!.map(([label]) => label)
  return { columns, cells: entries, waits: takeMark() }
}
/** A section of its own around blocks; it is left out when none of them is there. */
export function section(title: string, ...parts: Part[]): Part {
  const blocks = parts.filter((part): part is Block => Boolean(part))
  return (
    blocks.length > 0 && {
      section: title,
      blocks,
      waits: takeMark() || blocks.some(({ waits }) => waits),
    }
  )
}
/** The same, closed at first. */
export function foldedSection(title: string, ...parts: Part[]): Part {
  const drawn = section(title, ...parts)
  return drawn && { ...drawn, folded: true }
}
/** Makes the parts of a closed section when it is opened: what they show is asked for only then. */
export const later = (make: () => Part[]): Block => ({ later: make, waits: false })
/** A document under its own title, with what it says of itself. A tap anywhere on it opens it. */
export const cover = (title: unknown, link: Link | undefined, ...about: Line[]): Block => ({
  cover: textOf(title),
  about: shown(about),
  link,
  waits: takeMark(),
})
/** What people have written about the application, in a section of its own. */
export const remarks = <Item>(
  title: string,
  items: Items<Item>,
  one: (item: Arrived<Item>) => Remark,
) => section(title, { remarks: listOf(items as Sent<Item>).map(one), waits: takeMark() })
/** A longer text to read, in a section of its own. */
export const passage = (title: string, value: unknown) =>
  section(title, { text: textOf(value), waits: takeMark() })

/** What can be opened. */
export const links = (...found: Link[][]): Block => ({ links: found.flat(), waits: takeMark() })
export const attachments = (...found: Link[][]) => section('附件信息', links(...found))
/** The same, there only with something to open. */
export const anyAttachments = (...found: Link[][]) =>
  found.flat().length > 0 && attachments(...found)
/** A stored file under its name. */
export function file(name: unknown, address: unknown): Link[] {
  const [text, path] = [textOf(name), textOf(address)]
  const [, kind] = /\.(\w{2,4}?)x?(?:\?.*)?$/.exec(path) ?? /\.(\w{2,4}?)x?$/.exec(text) ?? []
  return text ? [{ text, kind: kind?.toUpperCase(), open: () => previewFile(path) }] : []
}
/** Stored pictures, as the value of a label or in a table. */
export const pictures = (...addresses: unknown[]): Link[] => {
  const found = addresses.flat().map(textOf).filter(Boolean)
  return found.length ? [{ text: '图片', pictures: found, open: () => previewImg(found) }] : []
}
export const files = <Item>(items: Items<Item>, one: (item: Arrived<Item>) => Link[]) =>
  listOf(items as Sent<Item>).flatMap(one)

/**
 * A component of the definition's own. It gets the `record`, or the `application` of an approval. What it shows of answers
 * is named here, so that it appears with its size.
 */
export function own(component: Component, ...needs: unknown[]): Block {
  needs.forEach(readAll)
  return { component, waits: takeMark() }
}

/** What is left of them without a record: there is nothing that could be opened. */
export const withoutLinks = (parts: Part[]): Part[] =>
  parts.map(part => {
    if (!part) return part
    if ('section' in part) return section(part.section, ...withoutLinks(part.blocks))
    if ('links' in part) return undefined
    if ('cover' in part) return { ...part, link: undefined }
    if (!('rows' in part)) return part
    const rows = part.rows.map(([label, value, look]): Shown => [
      label,
      Array.isArray(value) ? '' : value,
      look,
    ])
    return { ...part, rows }
  })

interface DrawnSection {
  key: number
  title: string
  folded?: boolean
  blocks: { key: number; block: Block }[]
}
/** Puts the parts into their sections. The keys keep a block's state while others come and go. */
export function sectionsOf(parts: Part[]): DrawnSection[] {
  const sections: DrawnSection[] = [{ key: -1, title: '详细信息', blocks: [] }]
  for (const [key, part] of parts.entries()) {
    if (!part) continue
    if ('section' in part)
      sections.push({
        key,
        title: part.section,
        folded: part.folded,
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
