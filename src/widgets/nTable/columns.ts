/** The content of a cell: a text, optionally with a colour and a small coloured square in front. */
export interface CellText {
  text: unknown
  color?: string
  square?: string
}
type Align = 'left' | 'center' | 'right'

/** A column, or with `children` a group of columns. Hosts can add their own fields to read in event handlers. */
export interface Column<Row = Record<string, unknown>> {
  /** "\n" starts a new line. */
  title?: string
  /** Replaces `title` in the header. */
  customName?: string
  /** The row field to show and to sort by. The table's `colKey` can name another property that holds it. */
  dataIndex?: string
  /** In px. Default: 100, or the width of the group. */
  width?: number
  children?: this[]
  /** A tap on the title sorts the rows. */
  sort?: boolean
  /** 0 or false turns off sorting, and lets a tap on the title emit `onHeaderClick`. */
  ableSort?: boolean | number | string
  hidden?: boolean
  Hidden?: boolean
  titleTextAlign?: Align
  /** The colour of the title. `bodyColor` is the colour of the cells. */
  color?: string
  bodyColor?: string
  /** Returns the content of a cell. Default: the value of the field. */
  template?: (row: Row) => CellText | string | number | null | undefined
  /** The field holds the path of a picture to show. */
  isImage?: boolean
  /** The sum row shows "-" in this column. */
  noSum?: boolean
  /** Shortens the sum with 万 and 亿. */
  formatNum?: boolean
}

export interface TableOpt {
  isShowSum?: boolean
  sumPlace?: 'top' | 'bottom'
  /** Keeps the first column in place while the others scroll sideways. Default: true. */
  stickSide?: boolean
  textAlign?: Align
  fontSize?: number
  color?: string
  bold?: boolean
  borderLeft?: boolean
  borderBottom?: boolean
  borderColor?: string
  sumBg?: string
  sumBold?: boolean
  sumTxColor?: string
  emptyText?: string
}
export interface HeaderOpt {
  height?: number
  fontSize?: number
  color?: string
  bg?: string
  bold?: boolean
  align?: Align
  border?: boolean
  borderColor?: string
}
export interface NameOpt {
  isShow?: boolean
  title?: string
  needMenu?: boolean
  align?: Align
  bg?: string
  color?: string
  bold?: boolean
  fontSize?: number
}
export interface PagerOpt {
  show?: boolean
  pageSize?: number
  btnFontSize?: number
  btnFontColor?: string
  btnFontBold?: boolean
  numFontSize?: number
  numFontColor?: string
  numFontBold?: boolean
  btnCustomClass?: string
}

/** A column without children: one that has cells in the rows. */
export interface Leaf<C> {
  column: C
  key: string
  width: number
  /** True for columns that stay in place while the others scroll sideways. */
  fixed: boolean
  /** True for columns of numbers, which are aligned by their digits. */
  figures?: boolean
}
/** A title in the header, with its position. */
export interface HeadCell<C> {
  column: C
  /** The top-level column that it belongs to. */
  top: C
  key: string
  level: number
  rows: number
  /** The range of leaves below it. `to` is exclusive. */
  from: number
  to: number
  isFirst: boolean
  align?: Align
}

export const isOff = (flag: unknown) => flag !== undefined && !Number(flag)
export const isSortable = ({ column, key }: { column: Column<never>; key: string }) =>
  Boolean(column.sort && key) && !isOff(column.ableSort)

const isRunningNumber = ({ title }: { title?: string }) => title === '序号'

/** Returns the header cells of a column tree with their spans, and its leaves. */
export function layout<Row, C extends Column<Row>>(
  columns: C[],
  colKey: string,
  stickSide: boolean,
) {
  const shown = (list: C[]) => list.filter(column => !column.hidden && !column.Hidden)
  const childrenOf = (column: C) => shown((column.children ?? []) as C[])
  const isHeading = (column: C) => Boolean(column.children?.length)
  const depthOf = (column: C): number =>
    isHeading(column) ? 1 + Math.max(0, ...childrenOf(column).map(depthOf)) : 1
  const depth = Math.max(1, ...shown(columns).map(depthOf))
  // A 序号 column doesn't identify a row, so the column after it stays in place as well.
  const [first, second] = shown(columns)
  const nameColumn =
    first && isRunningNumber(first) && second && !isHeading(second) ? second : undefined
  const cells: HeadCell<C>[] = []
  const leaves: Leaf<C>[] = []

  type Above = { top: C; level: number; width: number; align?: Align }
  function walk(column: C, { top, level, width, align }: Above) {
    const key = String((column as Record<string, unknown>)[colKey] ?? column.dataIndex ?? '')
    const isFirst = top === columns[0]
    const from = leaves.length
    const ownWidth = Number(column.width) || (isRunningNumber(column) ? 44 : width)
    const cell = {
      column,
      top,
      key,
      level,
      rows: 1,
      from,
      to: from,
      isFirst,
      align: column.titleTextAlign ?? align,
    }
    cells.push(cell)
    if (isHeading(column))
      for (const child of childrenOf(column))
        walk(child, { top, level: level + 1, width: ownWidth, align: cell.align })
    else {
      leaves.push({
        column,
        key,
        width: ownWidth,
        fixed: stickSide && (isFirst || column === nameColumn),
      })
      cell.rows = depth - level
    }
    cell.to = leaves.length
  }
  for (const column of shown(columns)) walk(column, { top: column, level: 0, width: 100 })
  return { cells: cells.filter(cell => cell.to > cell.from), leaves, depth }
}

/** Widens all columns in proportion until they fill the room. */
export function fillWidth<C>(leaves: Leaf<C>[], room: number): Leaf<C>[] {
  const width = totalWidth(leaves)
  if (!width || room <= width) return leaves
  const widths = leaves.map(leaf => Math.floor((leaf.width * room) / width))
  const rest = room - widths.reduce((sum, each) => sum + each, 0)
  return leaves.map((leaf, i) => ({
    ...leaf,
    width: widths[i]! + (i === leaves.length - 1 ? rest : 0),
  }))
}
export const totalWidth = (leaves: { width: number }[]) =>
  leaves.reduce((sum, leaf) => sum + leaf.width, 0)

export const lineHeight = (fontSize: number) => Math.ceil(fontSize * 1.4)
/** Returns the approximate width of a character, relative to the font size. */
function widthOfLetter(code: number) {
  if (code > 0x2e7f) return 1
  return code > 64 && code < 91 ? 0.72 : 0.6
}
/** Returns how many lines a text needs. The number is estimated, because measuring thousands of cells would be slow. */
export function lineCount(text: unknown, width: number, fontSize: number) {
  if (typeof text === 'number' || text === null || text === undefined) return 1
  const room = width - 10
  const all = String(text)
  if (all.length * fontSize <= room && !all.includes('\n')) return 1
  return all.split('\n').reduce((lines, line) => {
    let length = 0
    // A Chinese character that doesn't fit goes to the next line as a whole.
    const most = /[^\0-\u2e7f]/.test(line)
      ? Math.max(1, Math.floor(room / fontSize))
      : room / fontSize
    for (let i = 0; i < line.length; i++) length += widthOfLetter(line.charCodeAt(i))
    return lines + Math.max(1, Math.ceil(length / most))
  }, 0)
}

/** Returns the heights of the header rows: the height from the options, or more if a title needs it. */
export function headerHeights<C extends Column<never>>(
  { cells, depth }: { cells: HeadCell<C>[]; depth: number },
  leaves: Leaf<C>[],
  { height, fontSize }: { height: number; fontSize: number },
) {
  const heights = Array.from({ length: depth }, () => height)
  for (const cell of cells) {
    const ownLeaves = leaves.slice(cell.from, cell.to)
    const edges =
      (isSortable(cell) ? 12 : 0) + (ownLeaves.length === 1 && ownLeaves[0]!.figures ? 4 : 0)
    const width = totalWidth(ownLeaves) - edges
    const last = cell.level + cell.rows - 1
    const above = heights.slice(cell.level, last).reduce((sum, each) => sum + each, 0)
    const lines = lineCount(cell.column.customName ?? cell.column.title, width, fontSize)
    heights[last] = Math.max(heights[last]!, Math.ceil(lines * fontSize * 1.3) + 6 - above)
  }
  return heights
}
