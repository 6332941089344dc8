import type { LineSeriesOption } from 'echarts/charts'
import type {
  DataZoomComponentOption,
  GridComponentOption,
  LegendComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'

// Sample data: no service has these ranks yet.
const ranks = {
  党政综合部: [11, 3, 2, 4, 10, 6, 7, 1, 3, 2, 4, 10, 6],
  计划统计部: [1, 4, 5, 6, 1, 8, 9, 10, 11, 12, 3, 14, 2],
}
const years = [2022, 2021, 2020, 2019, 2018]
const months = [4, 3, 2, 1, 12, 11, 10, 9, 8, 7, 6, 5, 4]

type RankOption = ComposeOption<
  | LineSeriesOption
  | GridComponentOption
  | LegendComponentOption
  | TooltipComponentOption
  | DataZoomComponentOption
>
/** Returns a line chart of the departments' ranks, by year or by month. */
export function rankChart(by: 'year' | 'month'): RankOption {
  // Put 月 below the number, so that thirteen months fit side by side on a phone.
  const [axis, unit, periods] = by === 'year' ? ['年份', '年', years] : ['月份', '\n月', months]
  return {
    grid: { left: 12, right: 12, top: 48, bottom: 8, outerBoundsMode: 'same' },
    legend: { top: 4 },
    tooltip: { trigger: 'axis', confine: true },
    dataZoom: [{ type: 'inside' }],
    xAxis: {
      type: 'category',
      name: axis,
      boundaryGap: false,
      data: periods.map(String),
      axisLabel: { interval: 0, formatter: `{value}${unit}` },
    },
    yAxis: { type: 'value', name: '排名' },
    series: Object.entries(ranks).map(([name, data]) => ({
      type: 'line',
      name,
      data: data.slice(0, periods.length),
      // Large enough to tap.
      symbolSize: 14,
      label: { show: by === 'year' },
    })),
  }
}
