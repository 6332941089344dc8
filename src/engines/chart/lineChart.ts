import type { LineSeriesOption } from 'echarts/charts'
import type {
  DataZoomComponentOption,
  GridComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { numberOf } from '@/platform/figures'
import type { Dated, ChartData, ChartLine } from './board'
import { periodName, shortPeriod } from './periods'

type LineChartOption = ComposeOption<
  LineSeriesOption | GridComponentOption | TooltipComponentOption | DataZoomComponentOption
>

const touchZoom: DataZoomComponentOption = {
  type: 'inside',
  filterMode: 'weakFilter',
  preventDefaultMouseMove: false,
}
const sliderZoom: DataZoomComponentOption = {
  type: 'slider',
  filterMode: 'weakFilter',
  height: 10,
  bottom: 14,
  showDataShadow: false,
  showDetail: false,
  brushSelect: false,
  handleSize: 20,
  borderColor: 'transparent',
  backgroundColor: '#e2e2e2',
}

type Line = Omit<ChartLine, 'id'>
/**
 * The content of the tooltip: the values of all lines in one period, the highest first. Long names wrap, so that the
 * values stay in view.
 */
function tooltipTable(lines: Line[], caption: string, index: number) {
  const table = document.createElement('table')
  table.createCaption().textContent = caption
  const present = lines.filter(({ values }) => (values[index] ?? null) !== null)
  for (const { name, values, color } of present.sort(
    (a, b) => numberOf(b.values[index]) - numberOf(a.values[index]),
  )) {
    const row = table.insertRow()
    row.style.setProperty('--color', color)
    for (const text of [name, values[index]]) row.insertCell().textContent = String(text)
  }
  return table
}

/** The colour of lines that aren't highlighted. */
export const inactiveColor = '#c3c8d4'
/** Up to this many lines can be told apart by their colours. */
export const maxColoredLines = 10

const hasValues = ({ values }: ChartLine) => values.some(value => value !== null)
/** A value without neighbours draws no line, so it gets a dot. */
const pointsOf = ({ values }: Line) =>
  values.map((value, i) =>
    value !== null && (values[i - 1] ?? null) === null && (values[i + 1] ?? null) === null
      ? { value: [i, value], symbol: 'circle' }
      : [i, value],
  )
/**
 * Joins many lines into one series. Hundreds of series would take a slow phone seconds. The lines are separated by a
 * null in every period, because zooming removes the points outside the visible range.
 */
const joinedPoints = (lines: Line[]) =>
  lines.flatMap(line => [...pointsOf(line), ...line.values.map((_, i) => [i, null])])
const toSeries = (
  { name, color }: Omit<Line, 'values'>,
  data: LineSeriesOption['data'],
  lineStyle: LineSeriesOption['lineStyle'],
): LineSeriesOption => ({
  type: 'line',
  name,
  data,
  color,
  smooth: true,
  smoothMonotone: 'x',
  symbol: 'none',
  symbolSize: 5,
  showAllSymbol: true,
  lineStyle,
})
const average = { name: '平均', color: '#000000' }

/** The legend: the lines with values, in the order in which the user has selected them. */
export const legendOf = <Row extends Dated>(chartData?: ChartData<Row>, inView?: Set<string>) => [
  ...(chartData?.lines ?? [])
    .filter(line => hasValues(line) && (inView?.has(String(line.id)) ?? true))
    .map(({ name, color }) => ({ name, color })),
  ...(chartData?.average ? [average] : []),
]

/**
 * Returns the chart option of a board. The members `inView` are highlighted. With `alone` the other lines are left out,
 * and a line is thicker the higher its value in `period` is.
 */
export function lineChart<Row extends Dated>(
  chartData?: ChartData<Row>,
  {
    hasSlider = false,
    inView,
    alone = false,
    period = '',
  }: { hasSlider?: boolean; inView?: Set<string>; alone?: boolean; period?: string } = {},
): LineChartOption {
  const { metric, choice, periods = [], lines = [] } = chartData ?? {}
  const index = periods.indexOf(period)
  const isInView = ({ id }: ChartLine) => inView?.has(String(id)) ?? true
  const highlighted = lines.filter(isInView)
  if (alone) highlighted.sort((a, b) => numberOf(a.values[index]) - numberOf(b.values[index]))
  const others = alone
    ? []
    : lines.filter(each => !isInView(each)).map(each => ({ ...each, color: inactiveColor }))
  const mean = chartData?.average ? [{ ...average, values: chartData.average }] : []
  const unit = (typeof metric?.unit === 'function' ? metric.unit(choice!.type) : metric?.unit) ?? ''
  const isCount = lines.every(({ values }) =>
    values.every(each => Number.isInteger(numberOf(each))),
  )
  return {
    grid: { left: 12, right: 16, top: 8, bottom: hasSlider ? 34 : 12, outerBoundsMode: 'same' },
    tooltip: {
      trigger: 'axis',
      // Place it in the other half of the chart, so that it doesn't cover the tapped period.
      position(...[[x], , , , { contentSize, viewSize }]) {
        return [x < viewSize[0] / 2 ? viewSize[0] - contentSize[0] : 0, 0]
      },
      formatter(points) {
        const [{ name = '' } = {}] = points as { name?: string }[]
        const caption = `${periodName(name)} ${unit}`
        return tooltipTable([...others, ...highlighted, ...mean], caption, periods.indexOf(name))
      },
      enterable: true, // makes a long list scrollable
      padding: 8,
      className: 'chart-tooltip',
    },
    dataZoom: hasSlider && chartData ? [touchZoom, sliderZoom] : [touchZoom],
    xAxis: {
      type: 'category',
      show: periods.length > 0,
      boundaryGap: false,
      data: periods,
      axisLabel: { showMaxLabel: true, hideOverlap: true, formatter: shortPeriod },
    },
    yAxis: {
      type: 'value',
      scale: true,
      minInterval: isCount ? 1 : undefined,
      name: unit,
      nameTextStyle: { align: 'left' },
    },
    series: [
      ...(others.length
        ? [toSeries({ name: '', color: inactiveColor }, joinedPoints(others), { width: 1 })]
        : []),
      ...highlighted.map((line, k) =>
        toSeries(line, pointsOf(line), { width: alone ? 1 + 0.3 * (k + 1) : 1.5 }),
      ),
      ...mean.map(line => toSeries(line, pointsOf(line), { width: 1, type: 'dashed' })),
    ],
  }
}
