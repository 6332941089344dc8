import type { Component } from 'vue'
import { listOf, textOf, type Wire } from '@/backend/wire'
import { previewFile } from '@/widgets/viewing'
import type { Application, Ask } from './kind'

/** A label with the key of its value, or with a function that gives it. On a card, short lines can share one. */
export type CardLine = [label: string, field: string | ((row: Wire, ask: Ask) => unknown), beside?: 'beside']
export type Line = [
  label: string,
  field: string | ((application: Application) => unknown),
  /** The line stands only while this holds. */
  when?: (value: Value, application: Application) => boolean,
]
export interface Link {
  text: string
  open: () => unknown
}
/** A function may also give things to tap in place of a text. Cards show texts only. */
export type Value = string | Link[]
type Shown = [label: string, value: Value]

/** What stands in a section. */
export type Block =
  | { rows: Shown[] }
  | { title: string; folded?: boolean; heading?: string; entries: Shown[][] }
  | { columns: string[]; cells: Value[][] }
  | { text: string }
  | { links: Link[] }
  | { component: Component }
/** A section with a title and a toggle; one without a title can't be folded. */
export interface Section {
  section: string
  folded?: boolean
  blocks: Block[]
}
/** Draws one part of the detail; nothing leaves it out. Blocks join the section before them, at first "详细信息". */
export type Part<Drawn = Block | Section> = (application: Application) => Drawn | undefined

export const filled = (value: Value) => value !== ''
/** The words for a code that counts from 0. */
export const oneOf =
  (key: string, ...words: string[]) =>
  (row: Wire) =>
    words[Number(textOf(row[key]) || -1)]

/** What comes from a back-end holds no functions. */
const isLink = (value: unknown) => typeof (value as Link | undefined)?.open === 'function'
const shown = (value: unknown): Value =>
  Array.isArray(value) && value.some(isLink) ? (value as Link[]) : textOf(value)
export const valueOf = (record: Wire, field: CardLine[1], ask: Ask) =>
  typeof field === 'string' ? record[field] : field(record, ask)

/** A value of the row, where there is a form too. */
export const fromRow =
  (key: string) =>
  ({ row }: Application) =>
    row[key]
/** Labels with values of the form, or of what a function gives. */
export const rows =
  (...lines: Line[]): Part<Block> =>
  application => ({
    rows: lines
      .map(([label, field, when]) => {
        const value = shown(typeof field === 'string' ? application.form[field] : field(application))
        return !when || when(value, application) ? ([label, value] as Shown) : undefined
      })
      .filter(line => line !== undefined),
  })

type List = string | ((application: Application) => unknown)
const records = (list: List, application: Application) =>
  listOf(typeof list === 'string' ? application.form[list] : list(application))

interface LinesOptions {
  /** The key under which each item holds its record. */
  inside?: string
  /** False leaves the title out when there are no items. */
  always?: boolean
  folded?: boolean
  /** Heads each item, with its number after it. */
  heading?: string
}
/** The items of an application one below the other, under a title with a toggle of its own. */
export const lines =
  (title: string, list: List, fields: CardLine[], { inside, always = true, ...look }: LinesOptions = {}): Part<Block> =>
  application => {
    const items = records(list, application).map(item => (inside ? ((item[inside] as Wire | undefined) ?? {}) : item))
    const entry = (item: Wire) =>
      fields.map(([label, field]): Shown => [label, shown(valueOf(item, field, application.ask))])
    if (items.length || always) return { title, ...look, entries: items.map(entry) }
  }
/** The same side by side; there only with items. */
export const table =
  (list: List, columns: CardLine[]): Part<Block> =>
  application => {
    const items = records(list, application)
    if (items.length)
      return {
        columns: columns.map(([label]) => label),
        cells: items.map(item => columns.map(([, field]) => shown(valueOf(item, field, application.ask)))),
      }
  }
/** A section of its own around blocks; it is left out when none of them is there. */
export const section =
  (title: string, ...parts: Part<Block>[]): Part<Section> =>
  application => {
    const blocks = parts.map(part => part(application)).filter(block => block !== undefined)
    if (blocks.length) return { section: title, blocks }
  }
/** The same section, closed at first. */
export const folded =
  (part: Part<Section>): Part<Section> =>
  application => {
    const drawn = part(application)
    return drawn && { ...drawn, folded: true }
  }
/** A longer text to read, in a section of its own. */
export const text = (title: string, field: Line[1], when: (value: string) => boolean = () => true) =>
  section(title, application => {
    const value = textOf(typeof field === 'string' ? application.form[field] : field(application))
    if (when(value)) return { text: value }
  })
type Source = (application: Application) => Link[]
/** What can be opened. Each source gives links for what has arrived. */
export const links =
  (...sources: Source[]) =>
  (application: Application) => ({ links: sources.flatMap(source => source(application)) })
/** The same, there only with something to open. */
export const anyLinks =
  (...sources: Source[]): Part<Block> =>
  application => {
    const drawn = links(...sources)(application)
    if (drawn.links.length) return drawn
  }
/** Stored files, by the keys of their name and address. Those without a name are left out, unless a text is given for them. */
export const files =
  (list: List, name = 'name', address = 'url', unnamed = ''): Source =>
  application =>
    records(list, application)
      .map(file => ({ text: textOf(file[name]) || unnamed, open: () => previewFile(textOf(file[address])) }))
      .filter(({ text }) => text)
export const attachments = (...sources: Source[]) => section('附件信息', links(...sources))
export const anyAttachments = (...sources: Source[]) => section('附件信息', anyLinks(...sources))
/** A component of the kind's own. It gets the application, and may put into `extra` what the decision carries. */
export const own =
  (component: Component): Part<Block> =>
  ({ form, history }) =>
    // It appears when both have come, so that it has its size from the start.
    form && history && { component }

export interface DrawnSection {
  key: number
  title: string
  folded?: boolean
  blocks: { key: number; block: Block }[]
}
/** Puts the drawn parts into their sections. The keys keep a block's state while others come and go. */
export function sectionsOf(parts: ReturnType<Part>[]): DrawnSection[] {
  const sections: DrawnSection[] = [{ key: -1, title: '详细信息', blocks: [] }]
  for (const [key, drawn] of parts.entries()) {
    if (!drawn) continue
    if ('section' in drawn)
      sections.push({
        key,
        title: drawn.section,
        folded: drawn.folded,
        blocks: drawn.blocks.map((block, i) => ({ key: i, block })),
      })
    else sections.at(-1)!.blocks.push({ key, block: drawn })
  }
  return sections.filter(({ blocks }) => blocks.length)
}
