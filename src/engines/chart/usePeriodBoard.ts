import { computed, ref, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import {
  toChartData,
  rankField,
  rowsOrThrow,
  type Board,
  type Selection,
  type Dated,
  type ChartData,
  type Metric,
} from './board'
import { colors } from './palette'
import { noLock } from './periods'
import { useBoardSelection } from './useBoardSelection'
import { useRanking } from './useRanking'

/** The state of a board: the selection, the chart that is loaded for it, and the ranking of one of its periods. */
export function usePeriodBoard<Row extends Dated>(board: Board<Row>) {
  const chartData = shallowRef<ChartData<Row>>()
  const ranking = useRanking(chartData, board.groupSize)
  const lock = ref(noLock)
  /** The index of the period that the next response shows. Default: the newest. */
  let { shownPeriod = -1, shownDate = '' } = board.start ?? {}
  let loadedMetric: Metric<Row> | undefined

  const figures = takeLatest(
    async (choice: Selection, metric: Metric<Row>) => rowsOrThrow(await metric.load(choice)),
    (rows, choice, metric) => {
      loadedMetric = metric
      chartData.value = rows.length ? toChartData(rows, metric, choice, colors) : undefined
      const { periods } = chartData.value ?? {}
      const place = periods?.indexOf(shownDate) ?? -1
      if (place >= 0) shownPeriod = place
      shownDate = ''
      lock.value = periods ? (board.lock?.(choice, periods) ?? noLock) : selection.lockWhenEmpty()
      ranking.show(periods?.at(shownPeriod) ?? '')
    },
  )
  const selection = useBoardSelection(board, {
    load(choice, metric) {
      lock.value = noLock
      ranking.show()
      void figures.run(choice, metric)
    },
    clear() {
      figures.cancel()
      ranking.show()
    },
  })
  const { memberList } = selection
  board.setup?.(ranking.reload)

  return {
    selection,
    ranking,
    chartData,
    lock,
    loading: figures.loading,
    failed: computed(() =>
      [memberList, figures].some(({ failed, loading }) => failed.value && !loading.value),
    ),
    retry: () => (memberList.failed.value ? memberList.retry() : selection.reload()),
    selectPeriod(label: string) {
      if (figures.loading.value) return
      if (board.start?.shownPeriod !== undefined && !board.resetsPeriod)
        shownPeriod = chartData.value!.periods.indexOf(label)
      ranking.show(label)
    },
    /** Draws another column of the same response. If that changes the ranking, it shows the newest period. */
    drawColumn(title: string) {
      const chart = loadedMetric?.charts?.[title]
      if (!chart || !chartData.value || !ranking.period.value) return
      const { metric: before, choice, rows } = chartData.value
      const metric = { ...loadedMetric!, ...chart }
      chartData.value = toChartData(rows, metric, choice, colors)
      if (rankField(metric, choice) !== rankField(before, choice))
        ranking.show(chartData.value.periods.at(-1))
    },
  }
}
