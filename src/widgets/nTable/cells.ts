import { h, toRaw, type FunctionalComponent } from 'vue'
import { isNumeric } from '../isNumeric'
import { fileUrl } from '../preview'
import { lineHeight, lineCount, type CellText, type Column, type Leaf } from './columns'
import type { Entry } from './rows'

function cellOf({ column, key }: Leaf<Column<never>>, { row, isSum }: Entry<object>): CellText {
  const content =
    column.template && !isSum
      ? column.template(row as never)
      : (row as Record<string, unknown>)[key]
  return content !== null && typeof content === 'object' && 'text' in content
    ? (content as CellText)
    : { text: content }
}
const picture = (address: string) =>
  address ? h('img', { src: fileUrl(address), loading: 'lazy', alt: '' }) : undefined

/**
 * Returns the length of the longest number in a column, or 0 if it mostly contains text. For columns of codes, such as
 * contract numbers, the length is negative: they need the width, but aren't aligned. A few other texts are ignored,
 * because total rows contain "/" or 合计. Only the first 20 rows and the last one are checked.
 */
export function figureLength(leaf: Leaf<Column<never>>, rows: readonly object[]) {
  if (leaf.column.isImage) return 0
  const texts = [...rows.slice(0, 20), ...rows.slice(Math.max(20, rows.length - 1))]
    .map(row => cellOf(leaf, { row, level: 0, hasChildren: 0 }).text)
    .filter(text => text !== '' && text !== null && text !== undefined)
  const figures = texts.filter(isNumeric)
  const codes = texts.filter(text => /^[\w*-]{8,20}$/.test(String(text)))
  const longest = (list: unknown[]) => Math.max(...list.map(text => String(text).length))
  if (figures.length && figures.length * 2 >= texts.length) return longest(figures)
  return codes.length * 2 > texts.length ? -longest(codes) : 0
}

const timestamp = /^(\d{4}-\d\d-\d\d )(\d\d:\d\d(?::\d\d)?)$/
/** Lets a timestamp that is too long for its column wrap only between date and time. Other texts wrap anywhere. */
function wrapTimestamp(text: string, width: number) {
  const [, day, time] = (width < text.length * 8 && timestamp.exec(text)) || []
  return time ? [day, h('span', { class: 'time' }, time)] : text
}

/** The indentation of each level of nested rows, in px. */
const indent = 12

/**
 * Returns a function that calculates the height of a row. Every row has room for two lines, so that it is easy to tap,
 * or for as many as its texts need.
 */
export function heightOf(leaves: Leaf<Column<never>>[], fontSize: number, isTree: boolean) {
  const texts = leaves.filter(leaf => !leaf.column.isImage)
  const nests = (leaf: (typeof leaves)[number]) => isTree && leaf === leaves[0]
  // Short texts always fit. For them, which are most, checking the length is enough.
  const fits = texts.map(leaf =>
    nests(leaf) ? 0 : Math.floor((leaf.width - 10) / fontSize) * (leaf.column.template ? 1 : 2),
  )
  return (entry: Entry<object>) => {
    const row = toRaw(entry.row) as Record<string, unknown>
    let lines = 2
    for (let i = 0; i < texts.length; i++) {
      const leaf = texts[i]!
      const value = row[leaf.key]
      if (typeof value === 'number' || (typeof value === 'string' && value.length <= fits[i]!))
        continue
      const { text, square } = cellOf(leaf, entry)
      const before = (nests(leaf) ? entry.level * indent + 26 : 0) + (square ? 15 : 0)
      lines = Math.max(lines, lineCount(text, leaf.width - before, fontSize))
    }
    return lines * lineHeight(fontSize) + 8
  }
}

/**
 * A block of rows on one side of the table. It is a plain render function, because tables have thousands of cells. It
 * runs again only when a prop changes.
 */
export const Cells: FunctionalComponent<{
  entries: Entry<object>[]
  heights: number[]
  leaves: Leaf<Column<never>>[]
  isTotal?: (row: never) => boolean
  /** Set on the side with the first column if rows are nested. */
  isOpen?: (entry: never) => boolean
}> = ({ entries, heights, leaves, isTotal, isOpen }) =>
  entries.map((entry, r) =>
    h(
      'div',
      {
        class: entry.isSum || isTotal?.(toRaw(entry.row) as never) ? 'row sum' : 'row',
        style: `height:${heights[r]}px`,
        'data-level': entry.level || undefined,
      },
      leaves.map((leaf, i) => {
        const { text, color = leaf.column.bodyColor, square } = cellOf(leaf, entry)
        const style = `width:${leaf.width}px${color && !entry.isSum ? `;color:${color}` : ''}`
        const cellText = text === null || text === undefined ? '' : String(text)
        if (isOpen && i === 0)
          return h(
            'div',
            { class: 'cell first', style: `${style};padding-left:${entry.level * indent + 30}px` },
            [
              entry.hasChildren
                ? h('i', {
                    class: isOpen(entry as never) ? 'toggle open' : 'toggle',
                    style: `left:${entry.level * indent}px`,
                  })
                : undefined,
              cellText,
            ],
          )
        if (leaf.column.isImage && !entry.isSum)
          return h('div', { class: 'cell', style }, [picture(cellText)])
        if (square)
          return h('div', { class: 'cell', style }, [
            h('span', [h('i', { class: 'square', style: `background:${square}` }), cellText]),
          ])
        return h(
          'div',
          { class: leaf.figures ? 'cell figure' : 'cell', style },
          wrapTimestamp(cellText, leaf.width),
        )
      }),
    ),
  )
Cells.props = ['entries', 'heights', 'leaves', 'isTotal', 'isOpen']
