import type { BarSeriesOption } from 'echarts/charts'
import type {
  GridComponentOption,
  LegendComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { listOf, textOf, type Unchecked } from '@/backend/response'

/** A bar chart as the back-end describes it. */
export interface BarGraph {
  /** The names in the legend. */
  col: string[]
  /** The labels below the bars. */
  x: string[]
  data: { name: string; data: (number | string)[] }[]
}
type BarChartOption = ComposeOption<
  BarSeriesOption | GridComponentOption | TooltipComponentOption | LegendComponentOption
>
const colors = ['#fbb43c', '#57ecad', '#5c74fc']
const texts = (list: unknown) => (Array.isArray(list) ? list.map(textOf) : [])

/** Returns the chart option for up to three groups of bars, side by side. */
export const barChart = ({ col, x, data }: Unchecked<BarGraph> = {}): BarChartOption => ({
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
