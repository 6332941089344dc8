import type { LineSeriesOption } from 'echarts/charts'
import type {
  DataZoomComponentOption,
  GridComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import type { Dated, Drawing, Curve } from './board'
import { numberOf } from './figures'
import { periodName } from './periods'

export type LineChartOption = ComposeOption<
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
}

interface Point {
  name: string
  seriesName?: string
  value: unknown
  color?: unknown
}
/** What the lines reach in one period, the highest first. Long names wrap, so that the figures stay in sight. */
function told(points: Point[], unit: string) {
  const table = document.createElement('table')
  table.createCaption().textContent = `${periodName(points[0]?.name ?? '')} ${unit}`
  const reached = points.filter(({ value }) => value !== null && value !== undefined)
  for (const { seriesName, value, color } of reached.sort(
    (a, b) => numberOf(b.value) - numberOf(a.value),
  )) {
    const row = table.insertRow()
    row.style.setProperty('--color', String(color))
    for (const text of [seriesName, value]) row.insertCell().textContent = String(text)
  }
  return table
}

/** What many lines have in common that nobody asks for just now. */
export const faint = '#c3c8d4'
/** So many can be told apart by their colours, and have room for their names. */
export const few = 6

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
  const { kind, choice, periods = [], lines = [], average } = drawing ?? {}
  const at = periods.indexOf(period)
  const isInView = ({ id }: Curve) => !inView?.size || inView.has(String(id))
  const near = lines.filter(isInView)
  const isNamed = near.length <= few
  const shown: [Curve, width: number][] =
    alone && inView?.size
      ? near
          .sort((a, b) => numberOf(a.values[at]) - numberOf(b.values[at]))
          .map((line, k) => [line, 1 + 0.3 * (k + 1)])
      : [
          ...lines
            .filter(each => !isInView(each))
            .map((each): [Curve, number] => [{ ...each, color: faint }, 1]),
          ...near.map((each): [Curve, number] => [each, 1.5]),
        ]
  const line = (
    name: string,
    data: Curve['values'],
    color: string,
    width: number,
  ): LineSeriesOption => ({
    type: 'line',
    name,
    data,
    color,
    smooth: true,
    smoothMonotone: 'x',
    showSymbol: false,
    connectNulls: true,
    lineStyle: { width },
    endLabel: {
      show: isNamed && color !== faint,
      formatter: '{a}',
      color,
      fontSize: 11,
      width: 64,
      overflow: 'truncate',
      distance: 4,
    },
    labelLayout: { moveOverlap: 'shiftY' },
  })
  const unit = (typeof kind?.unit === 'function' ? kind.unit(choice!.type) : kind?.unit) ?? ''
  return {
    animationDuration: 300,
    grid: {
      left: 12,
      right: isNamed && lines.length ? 76 : 16,
      top: 8,
      bottom: hasSlider ? 34 : 12,
      outerBoundsMode: 'same',
    },
    tooltip: {
      trigger: 'axis',
      // On the other half of the chart, so that it doesn't hide what it tells of.
      position(...[[x], , , , { contentSize, viewSize }]) {
        return [x < viewSize[0] / 2 ? viewSize[0] - contentSize[0] : 0, 0]
      },
      formatter: points => told(points as Point[], unit),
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
      axisLabel: { showMaxLabel: true },
    },
    yAxis: { type: 'value', scale: true, name: unit, nameTextStyle: { align: 'left' } },
    series: [
      ...shown.map(([{ name, values, color }, width]) => line(name, values, color, width)),
      ...(average
        ? [
            {
              ...line('平均', average, '#000000', 1),
              lineStyle: { width: 1, type: 'dashed' as const },
            },
          ]
        : []),
    ],
  }
}
