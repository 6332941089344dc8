import { computed, ref, shallowRef, type Ref } from 'vue'
import { takeLatest } from '@/backend/loading'
import { rank, type ChartData, type Dated } from './board'
import { periodName } from './periods'
import { useRowGroups } from './useRowGroups'

/** The table below the chart: the ranking of one period. */
export function useRanking<Row extends Dated>(
  chartData: Ref<ChartData<Row> | undefined>,
  groupSize?: number,
) {
  /** The period that is shown. Undefined while the chart is loading, '' if the response has none at this place. */
  const period = ref<string>()
  /** The rows from `loadRows` of the metric. */
  const loadedRows = shallowRef<Row[]>([])
  const { run, cancel, loading, failed } = takeLatest(
    ({ metric, choice }: ChartData<Row>, of: string) => metric.loadRows!(choice, of),
    rows => {
      loadedRows.value = rows
    },
  )
  const ranked = computed(() => {
    if (!chartData.value || !period.value) return []
    const rows = chartData.value.metric.loadRows ? loadedRows.value : chartData.value.rows
    return rank(
      rows.filter(row => String(row.date) === period.value),
      chartData.value,
    )
  })
  const { showFirst, ...groups } = useRowGroups(() => ranked.value, groupSize)

  /** Shows the ranking of a period, or clears it. */
  function show(label?: string) {
    period.value = label
    showFirst()
    cancel()
    loadedRows.value = []
    if (label && chartData.value?.metric.loadRows) void run(chartData.value, label)
  }

  return {
    ...groups,
    period,
    loading,
    failed,
    show,
    reload: () => show(period.value),
    heading: computed(() => {
      if (!chartData.value || !period.value) return '排名情况'
      const { metric, choice } = chartData.value
      if (typeof metric.heading === 'function') return metric.heading(period.value)
      return `${periodName(period.value)}${choice.time === 'total' ? '累计' : '当期'}${metric.heading}情况`
    }),
    summary: computed(() => {
      const { metric, choice } = chartData.value ?? {}
      // Without any rows in this period there is nothing to sum up.
      const hasRows = ranked.value.length || loadedRows.value.length
      return (hasRows && metric?.summary?.(ranked.value, choice!)) || ''
    }),
  }
}
