import type { BarSeriesOption } from 'echarts/charts'
import type {
  GridComponentOption,
  LegendComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { listOf, textOf, type Arrived } from '@/backend/wire'
import { fixed } from '@/engines/chart/figures'
import type { BarGraph } from './api'

/** The table behind each area of a company, by the code of the area. */
export const areaTables: Record<string, string> = {
  0: 'check/check',
  1: 'purchase/purchase',
  2: 'sale/sale',
  3: 'produce/produce',
  4: 'stock/stock',
  5: 'asset/asset',
  6: 'expense/expense',
  8: 'power/power',
  9: 'parking/parking',
  10: 'shop/shop',
}

/** Amounts come in 万, power in MW; they are shown with one decimal. */
export function shortFigure(sent: unknown) {
  const text = textOf(sent)
  const unit = text.includes('万') ? '万' : 'MW'
  const number = text.replace(unit, '').trim()
  return number && Number.isFinite(Number(number)) ? fixed(Number(number), 1) + unit : text
}

type BarChartOption = ComposeOption<
  BarSeriesOption | GridComponentOption | TooltipComponentOption | LegendComponentOption
>
const colors = ['#fbb43c', '#57ecad', '#5c74fc']
const texts = (list: unknown) => (Array.isArray(list) ? list.map(textOf) : [])

/** Up to three bars side by side. */
export const barChart = ({ col, x, data }: Arrived<BarGraph> = {}): BarChartOption => ({
  color: colors,
  grid: { left: 12, right: 16, top: 36, bottom: 8, outerBoundsMode: 'same' },
  tooltip: { trigger: 'axis', axisPointer: { type: 'shadow' }, confine: true },
  legend: { top: 4, data: texts(col) },
  xAxis: {
    type: 'category',
    data: texts(x),
    axisTick: { show: false },
    axisLabel: { rotate: -45, interval: 0 },
  },
  yAxis: { type: 'value' },
  series: listOf(data)
    .slice(0, colors.length)
    .map(({ name, data: values }) => ({
      type: 'bar',
      name: textOf(name),
      data: texts(values),
      barGap: 0,
      emphasis: { focus: 'series' },
    })),
})
