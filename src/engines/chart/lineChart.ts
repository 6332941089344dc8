import type { LineSeriesOption } from 'echarts/charts'
import type {
  DataZoomComponentOption,
  GridComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { numberOf } from '@/platform/figures'
import type { Dated, Drawing, Curve } from './board'
import { periodName, shortPeriod } from './periods'

type LineChartOption = ComposeOption<
  LineSeriesOption | GridComponentOption | TooltipComponentOption | DataZoomComponentOption
>

const touch: DataZoomComponentOption = {
  type: 'inside',
  filterMode: 'weakFilter',
  preventDefaultMouseMove: false,
}
const slider: DataZoomComponentOption = {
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

type Line = Omit<Curve, 'id'>
/** What the lines reach in one period, the highest first. Long names wrap, so that the figures stay in sight. */
function told(lines: Line[], caption: string, at: number) {
  const table = document.createElement('table')
  table.createCaption().textContent = caption
  const reached = lines.filter(({ values }) => (values[at] ?? null) !== null)
  for (const { name, values, color } of reached.sort(
    (a, b) => numberOf(b.values[at]) - numberOf(a.values[at]),
  )) {
    const row = table.insertRow()
    row.style.setProperty('--color', color)
    for (const text of [name, values[at]]) row.insertCell().textContent = String(text)
  }
  return table
}

/** What many lines have in common that nobody asks for just now. */
export const faint = '#c3c8d4'
/** So many can be told apart by their colours. */
export const few = 10

const hasFigure = ({ values }: Curve) => values.some(value => value !== null)
/** A value without neighbours makes no line: it is shown as a dot. */
const pointsOf = ({ values }: Line) =>
  values.map((value, i) =>
    value !== null && (values[i - 1] ?? null) === null && (values[i + 1] ?? null) === null
      ? { value: [i, value], symbol: 'circle' }
      : [i, value],
  )
/**
 * Hundreds of lines in one stroke: as many by themselves would take a slow phone seconds. The gap between two of them is in
 * every period, as the zoom leaves out what lies beside it.
 */
const together = (lines: Line[]) =>
  lines.flatMap(line => [...pointsOf(line), ...line.values.map((_, i) => [i, null])])
const average = { name: '平均', color: '#000000' }

/** What stands over the chart: the lines in colour, in the order in which they were chosen. */
export const namesOf = <Row extends Dated>(drawing?: Drawing<Row>, inView?: Set<string>) => [
  ...(drawing?.lines ?? [])
    .filter(line => hasFigure(line) && (inView?.has(String(line.id)) ?? true))
    .map(({ name, color }) => ({ name, color })),
  ...(drawing?.average ? [average] : []),
]

/**
 * The chart of a board. The lines of the members `inView` stand out from the others; drawn `alone`, the higher they are in
 * `period`, the thicker they are.
 */
export function lineChart<Row extends Dated>(
  drawing?: Drawing<Row>,
  {
    hasSlider = false,
    inView,
    alone = false,
    period = '',
  }: { hasSlider?: boolean; inView?: Set<string>; alone?: boolean; period?: string } = {},
): LineChartOption {
  const { kind, choice, periods = [], lines = [] } = drawing ?? {}
  const at = periods.indexOf(period)
  const isInView = ({ id }: Curve) => inView?.has(String(id)) ?? true
  const near = lines.filter(isInView)
  if (alone) near.sort((a, b) => numberOf(a.values[at]) - numberOf(b.values[at]))
  const far = alone
    ? []
    : lines.filter(each => !isInView(each)).map(each => ({ ...each, color: faint }))
  const mean = drawing?.average ? [{ ...average, values: drawing.average }] : []
  const stroke = (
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
  const unit = (typeof kind?.unit === 'function' ? kind.unit(choice!.type) : kind?.unit) ?? ''
  const isCount = lines.every(({ values }) =>
    values.every(each => Number.isInteger(numberOf(each))),
  )
  return {
    grid: { left: 12, right: 16, top: 8, bottom: hasSlider ? 34 : 12, outerBoundsMode: 'same' },
    tooltip: {
      trigger: 'axis',
      // On the other half of the chart, so that it doesn't hide what it tells of.
      position(...[[x], , , , { contentSize, viewSize }]) {
        return [x < viewSize[0] / 2 ? viewSize[0] - contentSize[0] : 0, 0]
      },
      formatter(points) {
        const [{ name = '' } = {}] = points as { name?: string }[]
        const caption = `${periodName(name)} ${unit}`
        return told([...far, ...near, ...mean], caption, periods.indexOf(name))
      },
      enterable: true, // so that a long list can be scrolled
      padding: 8,
      className: 'told',
    },
    dataZoom: hasSlider && drawing ? [touch, slider] : [touch],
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
      ...(far.length ? [stroke({ name: '', color: faint }, together(far), { width: 1 })] : []),
      ...near.map((line, k) =>
        stroke(line, pointsOf(line), { width: alone ? 1 + 0.3 * (k + 1) : 1.5 }),
      ),
      ...mean.map(line => stroke(line, pointsOf(line), { width: 1, type: 'dashed' })),
    ],
  }
}
