import { expectRows } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { listOf, textOf } from '@/backend/response'
import { numberOf, ratio, sum } from '@/platform/figures'
import { comparePeriods, type DateWindow, type PageLock, type PeriodType } from './periods'

type Id = string | number
/** A company, a project or a person: a chip in the third row of a board, and a line in its chart. */
export interface Member {
  id: Id
  name: string
}
/** A back-end's figures for one member in one period. */
export interface Dated {
  /** The label of the period, such as 2024, 2024-5 or 20240501. */
  date: string | number
}
/**
 * What a board loads: the user's selection and the page of periods. Back-ends read the page number or the dates. The
 * dates cover the page, or hold the picked periods as digits if the board has a `range`.
 */
export interface Selection extends DateWindow {
  type: PeriodType
  /** 当期 or 累计. */
  time: 'current' | 'total'
  members: Member[]
  pageNum: number
  pageSize: number
}
export const idsOf = ({ members }: Selection) => members.map(({ id }) => id)

/** Returns the rows of a response. Throws if it is a refusal without rows. */
export const rowsOrThrow = <Row>(response: ApiResponse<Row[]> | Row[]) =>
  Array.isArray(response) ? listOf<Row>(response) : expectRows<Row>(response).rows

/** A row of the ranking table. `score` is the value as it is shown, `record` the row of the response. */
export type Ranked<Row> = Row & {
  ranking: number
  name: string
  color?: string
  score: string | number
  record: Row
}

/** What `open` gets when the user taps a row of the ranking. */
export interface RowTap<Row> extends Selection {
  row: Ranked<Row>
  /** The title of the tapped column. */
  column: string
  /** The period whose ranking is shown. */
  period: string
  /**
   * The indexes of the selected period button, of 当期 or 累计, and of the shown period, so that the next board can start
   * with them.
   */
  yearMothDayIndex: number
  timeIndex: number
  currentTimeIndex: number
}

/**
 * Returns the `start` of a board that was opened from another one, with the same selection. Takes the query of the
 * page, which contains the `RowTap`.
 */
export const startFromQuery = ({
  dataIndex,
  timeIndex,
  yearMothDayIndex,
}: Record<string, string>) => ({
  metric: Number(dataIndex ?? 0),
  time: Number(timeIndex ?? 0),
  period: Number(yearMothDayIndex ?? 0),
})

/** A column of the ranking table. `field` is one of `Ranked`, or of the response. The width is in px. */
export type BoardColumn = [title: string, field: string, width: number]
/** The field to read under 当期, and the one to read under 累计. */
type ValueFields<Row> = [current: keyof Row & string, total?: keyof Row & string]

/** A metric of a board: one chip in the row 数据, with its request, its lines and its ranking. */
export interface Metric<Row extends Dated> {
  name: string
  /** The metric in the heading of the table: 2024年当期`heading`情况. A function returns the whole heading. */
  heading: string | ((period: string) => string)
  /** The period buttons. Default: all three. `totalPeriods` replaces them under 累计. */
  periods?: PeriodType[]
  totalPeriods?: PeriodType[]
  /** Loads the figures of the selected members and periods. */
  load: (choice: Selection) => Promise<ApiResponse<Row[]> | Row[]>
  /** The field with the member's id. */
  member: keyof Row & string
  /** The fields with the value to draw and to rank by. Without the second one the metric has no 累计. */
  value: ValueFields<Row>
  /**
   * Set this if a member can have several rows in one period, such as a company with a row for each employee. Its line
   * shows their mean, and the table lists them all.
   */
  averagesRows?: boolean
  /** Formats a value for the chart and the table. Default: the value as it is in the response. */
  format?: (value: number, type: PeriodType) => string | number
  /** How the ranking is sorted. `'response'` keeps the order of the response. Default: descending. */
  order?: 'ascending' | 'response'
  /** The title of the y axis. */
  unit: string | ((type: PeriodType) => string)
  /**
   * The columns of the ranking table. They are widened to fill the screen. Keep their sum within 320 px to fit small
   * phones.
   */
  columns: BoardColumn[] | ((type: PeriodType) => BoardColumn[])
  /** The field of the column that shows the colour of the row's line. Default: `name`. */
  colorColumn?: string
  /** Returns additional cells of a table row by field. They can replace existing ones. */
  cells?: (row: Row, choice: Selection, score: string | number) => object
  /** Returns false for rows to leave out of the ranking. */
  includeRow?: (row: Row, choice: Selection) => boolean
  /** Returns a text to show in red below the table, such as totals. */
  summary?: (rows: Ranked<Row>[], choice: Selection) => string
  /** Called when the user taps a row of the ranking. */
  open?: (tap: RowTap<Row>) => unknown

  /** The lines of the chart. Default: the selected members. */
  lines?: (choice: Selection) => Member[]
  /** Loads the chips of the third row. Default: `members` of the board. */
  members?: () => Promise<Member[]>
  /**
   * Loads the rows of the table separately, for each period that is shown. They need not belong to a line. Default: the
   * rows from `load`.
   */
  loadRows?: (choice: Selection, period: string) => Promise<Row[]>
  /** The fields to rank by, if not `value`. */
  rankedBy?: ValueFields<Row>
  /** Columns that can be drawn in place of `value`, by title. A tap on the title applies these options. */
  charts?: Record<string, Partial<Metric<Row>>>
  /** Adds a dashed line with the average of each period. A function calculates it from all rows of the period. */
  average?: 'mean' | ((rows: Row[], choice: Selection) => number)
}

/**
 * A metric that can be ranked in several ways, such as by company and by project. Chips for `bases`, under the name
 * `label`, replace the third row of the board. All members are loaded.
 */
export interface MetricGroup<Row extends Dated> {
  name: string
  label: string
  bases: Metric<Row>[]
}

/**
 * A board: a line chart over several periods with the ranking of one of them, and chips to choose what they show.
 * Register it as a page with `boardPage`, or on the data tab with `board`, both in `dashboards.ts`.
 * `PeriodBoard.gallery.vue` has an example.
 */
export interface Board<Row extends Dated> {
  /** The title of the page, if the board is a page of its own. Default: the registered title. */
  title?: string
  /** Leaves out the watermark with the user's name on such a page. */
  noWatermark?: boolean
  /** The metrics, with one chip each. */
  metrics: (Metric<Row> | MetricGroup<Row>)[]
  /** The third row of chips: its label, the chip that selects all members, and the request that loads the members. */
  label: string
  all: string
  members: () => Promise<Member[]>
  /**
   * The initial selection: the indexes of the metric, of 当期 or 累计 and of the period button, and the id of a member.
   * `shownPeriod` is the index of the period whose ranking is shown, `shownDate` its label: it applies if the first
   * response has such a period. Default: the first of each, all members and the newest period.
   */
  start?: {
    metric?: number
    time?: number
    period?: number
    member?: string
    shownPeriod?: number
    shownDate?: string
  }
  /**
   * With `start.shownPeriod`: the next response shows the period at `start.shownPeriod` again, even if the user has
   * tapped another one. Default: it shows the period at the tapped place.
   */
  resetsPeriod?: boolean
  /**
   * Called in the setup of the board, for example to subscribe to events. `reloadRows` calls `loadRows` of the metric
   * again.
   */
  setup?: (reloadRows: () => void) => unknown
  /** Disables the buttons 上一页 and 下一页 where there is no more data. See `checkLock` and its variants in periods.ts. */
  lock?: (choice: Selection, periods: string[]) => PageLock
  /**
   * Lets the user pick the first and the last period, instead of turning pages. The last one can be at most
   * `yearsAhead` years from now. Default: 0.
   */
  range?: { yearsAhead?: number }
  /** Keeps the page number when the user taps another period button. Default: returns to page 1. */
  keepsPage?: boolean
  /**
   * `'times'`: choosing another metric also selects 当期. `'periods'`: choosing another metric, or 当期 or 累计, also selects
   * the first period button.
   */
  restarts?: 'times' | 'periods'
  /**
   * What a tap on the selected period button does: `'reset'` returns to the first page and the default page size,
   * `'load'` also loads. Default: nothing.
   */
  onActivePeriodTap?: 'load' | 'reset'
  /** Keeps what is shown when the user deselects all members. Default: loads with an empty selection. */
  keepsWhenEmpty?: boolean
  /** Shows only this many rows and their lines at a time, with buttons for the other groups. */
  groupSize?: number
  /** Adds a slider below the chart to zoom with. */
  slider?: boolean
  /** A note in red below the heading of the table. */
  note?: string
}

/** A response prepared for the chart: the selection it belongs to, its periods, and a line for each member. */
export interface ChartData<Row extends Dated> {
  metric: Metric<Row>
  choice: Selection
  rows: Row[]
  periods: string[]
  lines: ChartLine[]
  average?: number[]
}
/** A line of the chart. */
export interface ChartLine extends Member {
  color: string
  /** One value for each period, or null if the member has none. */
  values: (string | number | null)[]
}

const fieldOf = <Row>([current, total]: ValueFields<Row>, { time }: Selection) =>
  (time === 'total' && total) || current
export const rankField = <Row extends Dated>({ rankedBy, value }: Metric<Row>, choice: Selection) =>
  fieldOf(rankedBy ?? value, choice)
const scoreOf = <Row extends Dated>(row: Row, metric: Metric<Row>, choice: Selection) => {
  const value = row[fieldOf(metric.value, choice)]
  return metric.format ? metric.format(numberOf(value), choice.type) : (value as string | number)
}

/** Returns the mean of the rows. It is formatted like the values of the lines, so that it lies among them. */
const meanOf = <Row extends Dated>(
  rows: Row[],
  { value, format }: Metric<Row>,
  choice: Selection,
) => {
  const all = sum(rows, fieldOf(value, choice))
  return ratio(numberOf(format ? format(all, choice.type) : all), rows.length)
}

/** Prepares the rows of a response for the chart. */
export function toChartData<Row extends Dated>(
  rows: Row[],
  metric: Metric<Row>,
  choice: Selection,
  colors: string[],
): ChartData<Row> {
  const members = metric.lines?.(choice) ?? choice.members
  const scores = new Map(members.map(({ id }) => [String(id), new Map<string, string | number>()]))
  // Skip rows without a period, and those of members without a line.
  const knownRows = rows.filter(row => textOf(row.date) && scores.has(String(row[metric.member])))
  for (const row of knownRows) {
    const { member, averagesRows } = metric
    const memberRows =
      averagesRows &&
      knownRows.filter(other => other[member] === row[member] && other.date === row.date)
    const score = memberRows ? meanOf(memberRows, metric, choice) : scoreOf(row, metric, choice)
    scores.get(String(row[member]))!.set(String(row.date), score)
  }
  const periods = [...new Set(knownRows.map(({ date }) => String(date)))].sort(comparePeriods)
  const lines = members.map(({ id, name }, i) => {
    const memberScores = scores.get(String(id))!
    return {
      id,
      name,
      color: colors[i % colors.length]!,
      values: periods.map(period => memberScores.get(period) ?? null),
    }
  })
  const { average: averageOf } = metric
  const average =
    averageOf &&
    periods.map(period => {
      const periodRows = knownRows.filter(({ date }) => String(date) === period)
      return averageOf === 'mean'
        ? meanOf(periodRows, metric, choice)
        : averageOf(periodRows, choice)
    })
  return { metric, choice, rows: knownRows, periods, lines, average }
}

/** Returns the ranking for the rows of one period. Rows with equal values keep the order of the response. */
export function rank<Row extends Dated>(
  rows: Row[],
  { metric, choice, lines }: ChartData<Row>,
): Ranked<Row>[] {
  const by = rankField(metric, choice)
  const direction = { ascending: 1, response: 0, descending: -1 }[metric.order ?? 'descending']
  const lineOf = new Map(lines.map(line => [String(line.id), line]))
  return rows
    .filter(row => metric.includeRow?.(row, choice) ?? true)
    .sort((a, b) => direction * (numberOf(a[by]) - numberOf(b[by])))
    .map((row, i) => {
      const line = lineOf.get(String(row[metric.member]))
      const score = scoreOf(row, metric, choice)
      return {
        ...row,
        ...(line && { name: line.name, color: line.color }),
        score,
        ...metric.cells?.(row, choice, score),
        ranking: i + 1,
        record: row,
      } as Ranked<Row>
    })
}

/**
 * Splits rows into groups of `size`. If they don't divide evenly, the smaller group comes last, or first with
 * `fromEnd`.
 */
export function splitIntoGroups<Row>(rows: Row[], size: number, fromEnd = false) {
  const remainder = fromEnd ? rows.length % size : 0
  const groups = remainder ? [rows.slice(0, remainder)] : []
  for (let from = remainder; from < rows.length; from += size)
    groups.push(rows.slice(from, from + size))
  return groups
}
