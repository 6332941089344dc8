import { acceptedRows } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { listOf, textOf } from '@/backend/wire'
import { numberOf, ratio, sum } from '@/platform/figures'
import { comparePeriods, type DateWindow, type PageLock, type PeriodType } from './periods'

type Id = string | number
/** What a line of the chart stands for: a company, a project, a person. */
export interface Member {
  id: Id
  name: string
}
/** One figure of the back-ends: a member's in a period. */
export interface Dated {
  date: string | number
}
/** What is chosen on a board when it loads. The dates say which days the page covers, or in digits which periods were picked. */
export interface Selection extends DateWindow {
  type: PeriodType
  /** 当期 or 累计. */
  time: 'current' | 'total'
  members: Member[]
  pageNum: number
  pageSize: number
}
export const idsOf = ({ members }: Selection) => members.map(({ id }) => id)

/** The list of an answer; a refusal without one counts as no answer. */
export const rowsOrThrow = <Row>(answer: ApiResponse<Row[]> | Row[]) =>
  Array.isArray(answer) ? listOf<Row>(answer) : acceptedRows<Row>(answer).rows

/** A row of the ranking: the figure as it came, and what the table shows of it. */
export type Ranked<Row> = Row & {
  ranking: number
  name: string
  color?: string
  score: string | number
  record: Row
}

export interface Tap<Row> extends Selection {
  row: Ranked<Row>
  /** The title of the tapped column. */
  column: string
  /** The period whose ranking is shown. */
  period: string
  /** The places of the marked period button, of 当期 or 累计 and of the shown period, for the next board to start on. */
  yearMothDayIndex: number
  timeIndex: number
  currentTimeIndex: number
}

/** Starts a board with the chips and the button that were marked where it was opened: the `Tap` travelled in its address. */
export const startFrom = ({ dataIndex, timeIndex, yearMothDayIndex }: Record<string, string>) => ({
  kind: Number(dataIndex ?? 0),
  time: Number(timeIndex ?? 0),
  period: Number(yearMothDayIndex ?? 0),
})

export type BoardColumn = [title: string, field: string, width: number]
/** A field under 当期 and under 累计. */
type Field<Row> = [current: keyof Row & string, total?: keyof Row & string]

/** One chip of the row 数据: what is asked for, drawn and ranked. */
export interface Kind<Row extends Dated> {
  name: string
  /** How the line over the table calls it, before 情况; a function gives the whole line. */
  heading: string | ((period: string) => string)
  /** The period buttons; all three unless given. `totalPeriods` where 累计 offers fewer. */
  periods?: PeriodType[]
  totalPeriods?: PeriodType[]
  load: (choice: Selection) => Promise<ApiResponse<Row[]> | Row[]>
  /** The field that names the member of a row. */
  member: keyof Row & string
  /** The field that is drawn and ranked by. A kind without the second has no 累计. */
  value: Field<Row>
  /** Several rows of a member in one period, as people of a company, are drawn as their mean; the table lists them all. */
  several?: boolean
  /** How a value is written; as it came unless given. */
  shown?: (value: number, type: PeriodType) => string | number
  /** Descending unless given; `answer` keeps the order of the answer. */
  order?: 'ascending' | 'answer'
  /** The title of the y axis. */
  unit: string | ((type: PeriodType) => string)
  /** The table widens them to fill the screen: 320 px in all also fit the smallest phone. */
  columns: BoardColumn[] | ((type: PeriodType) => BoardColumn[])
  /** The column that shows the colour of a row's line: the name, unless given. */
  colored?: string
  /** More cells of a table row, and others than usual. */
  cells?: (row: Row, choice: Selection, score: string | number) => object
  keep?: (row: Row, choice: Selection) => boolean
  /** The red line under the table. */
  sums?: (rows: Ranked<Row>[], choice: Selection) => string
  /** A tap on a row of the ranking. */
  open?: (tap: Tap<Row>) => unknown

  /** The lines, where they aren't the chosen members. */
  lines?: (choice: Selection) => Member[]
  /** The entries of the third row, where they aren't those of the board. */
  members?: () => Promise<Member[]>
  /** The rows of the table, where they come with an answer of their own for each period. They may belong to no line. */
  details?: (choice: Selection, period: string) => Promise<Row[]>
  /** What the table is ranked by, where that isn't what is drawn. */
  rankedBy?: Field<Row>
  /** A tap on one of these titles draws its column, with what is different then. */
  charts?: Record<string, Partial<Kind<Row>>>
  /** A dashed line over the others: its value in a period, out of all rows of that period. */
  average?: 'mean' | ((rows: Row[], choice: Selection) => number)
}

/** A chip whose figures can be ranked in several ways: chips for these take the place of the members' row. */
export interface Split<Row extends Dated> {
  name: string
  label: string
  bases: Kind<Row>[]
}

/** A board of chips, a line chart over a page of periods, and the ranking of one period. */
export interface Board<Row extends Dated> {
  /** Takes the place of the registered title, for a board that is a page. */
  title?: string
  /** Such a page without the watermark that names who looks at it. */
  unmarked?: boolean
  kinds: (Kind<Row> | Split<Row>)[]
  /** The third row of chips: its label, the entry that stands for all others, and how to get those. */
  label: string
  all: string
  members: () => Promise<Member[]>
  /** The chips and the period button to start with, and the place of the period whose ranking is shown. */
  start?: { kind?: number; time?: number; period?: number; member?: string; place?: number }
  /** A tap on a period shows its ranking once: the next answer is shown at the place of the start again. */
  staysAtPlace?: boolean
  lock?: (choice: Selection, periods: string[]) => PageLock
  /** In place of turning pages the user picks the first and the last period: up to now, or some years ahead. */
  range?: { yearsAhead?: number }
  /** Another period button leaves the page number as it is. */
  keepsPage?: boolean
  /** Choosing a kind goes back to 当期; with `periods`, a kind or a time also to the first period button. */
  restarts?: 'times' | 'periods'
  /** A tap on the marked period button sets size and page back, and loads or doesn't. */
  onMarked?: 'load' | 'reset'
  /** Choosing nothing in the third row leaves what is shown; else it loads for nobody. */
  keepsWhenEmpty?: boolean
  /** The table and the chart show this many at a time, with buttons to step on. */
  groupsOf?: number
  /** A bar under the chart to zoom with. */
  slider?: boolean
  /** Stands in red under the title of the table. */
  note?: string
}

/** An answer as it is drawn: the choice that it belongs to, its periods, and a line for each member. */
export interface Drawing<Row extends Dated> {
  kind: Kind<Row>
  choice: Selection
  rows: Row[]
  periods: string[]
  lines: Curve[]
  average?: number[]
}
export interface Curve extends Member {
  color: string
  /** By period; null where the member has no figure. */
  values: (string | number | null)[]
}

const fieldOf = <Row>([current, total]: Field<Row>, { time }: Selection) =>
  (time === 'total' && total) || current
export const rankField = <Row extends Dated>({ rankedBy, value }: Kind<Row>, choice: Selection) =>
  fieldOf(rankedBy ?? value, choice)
const scoreOf = <Row extends Dated>(row: Row, kind: Kind<Row>, choice: Selection) => {
  const value = row[fieldOf(kind.value, choice)]
  return kind.shown ? kind.shown(numberOf(value), choice.type) : (value as string | number)
}

/** Rounded as the lines are, so that it lies among them. */
const meanOf = <Row extends Dated>(rows: Row[], { value, shown }: Kind<Row>, choice: Selection) => {
  const all = sum(rows, fieldOf(value, choice))
  return ratio(numberOf(shown ? shown(all, choice.type) : all), rows.length)
}

export function draw<Row extends Dated>(
  rows: Row[],
  kind: Kind<Row>,
  choice: Selection,
  colors: string[],
): Drawing<Row> {
  const members = kind.lines?.(choice) ?? choice.members
  const scores = new Map(members.map(({ id }) => [String(id), new Map<string, string | number>()]))
  // What belongs to no period has no place on the board.
  const ours = rows.filter(row => textOf(row.date) && scores.has(String(row[kind.member])))
  for (const row of ours) {
    const { member, several } = kind
    const those =
      several && ours.filter(other => other[member] === row[member] && other.date === row.date)
    const score = those ? meanOf(those, kind, choice) : scoreOf(row, kind, choice)
    scores.get(String(row[member]))!.set(String(row.date), score)
  }
  const periods = [...new Set(ours.map(({ date }) => String(date)))].sort(comparePeriods)
  const lines = members.map(({ id, name }, i) => {
    const own = scores.get(String(id))!
    return {
      id,
      name,
      color: colors[i % colors.length]!,
      values: periods.map(period => own.get(period) ?? null),
    }
  })
  const { average: averageOf } = kind
  const average =
    averageOf &&
    periods.map(period => {
      const those = ours.filter(({ date }) => String(date) === period)
      return averageOf === 'mean' ? meanOf(those, kind, choice) : averageOf(those, choice)
    })
  return { kind, choice, rows: ours, periods, lines, average }
}

/** The ranking of the rows of one period. Those with equal values keep the order of the answer. */
export function rank<Row extends Dated>(
  rows: Row[],
  { kind, choice, lines }: Drawing<Row>,
): Ranked<Row>[] {
  const by = rankField(kind, choice)
  const direction = { ascending: 1, answer: 0, descending: -1 }[kind.order ?? 'descending']
  const lineOf = new Map(lines.map(line => [String(line.id), line]))
  return rows
    .filter(row => kind.keep?.(row, choice) ?? true)
    .sort((a, b) => direction * (numberOf(a[by]) - numberOf(b[by])))
    .map((row, i) => {
      const line = lineOf.get(String(row[kind.member]))
      const score = scoreOf(row, kind, choice)
      return {
        ...row,
        ...(line && { name: line.name, color: line.color }),
        score,
        ...kind.cells?.(row, choice, score),
        ranking: i + 1,
        record: row,
      } as Ranked<Row>
    })
}

/**
 * Rows in groups to step through. The odd ones make the last group, or the first when one starts from the end.
 * There is no empty group.
 */
export function groupsOf<Row>(rows: Row[], size: number, fromEnd = false) {
  const odd = fromEnd ? rows.length % size : 0
  const groups = odd ? [rows.slice(0, odd)] : []
  for (let from = odd; from < rows.length; from += size) groups.push(rows.slice(from, from + size))
  return groups
}
