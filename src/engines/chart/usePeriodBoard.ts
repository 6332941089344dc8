import { computed, nextTick, ref, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import {
  toChartData,
  rank,
  rankField,
  rowsOrThrow,
  type Board,
  type Selection,
  type Dated,
  type ChartData,
  type Metric,
  type Member,
} from './board'
import { colors } from './palette'
import { lastYears, noLock, periodName, type DateWindow, type PeriodType } from './periods'
import { useMemberChips } from './useMemberChips'
import { useMetric } from './useMetric'
import { usePages } from './usePages'
import { useRowGroups } from './useRowGroups'

/** The state of a board: the selection, the page of periods, and the response that is drawn. */
export function usePeriodBoard<Row extends Dated>(board: Board<Row>) {
  const start = board.start ?? {}

  // The selection. Each row of chips reports its initial choice itself as soon as it has its entries.
  const { chip, basis, time, split, metric, times, types } = useMetric(board)
  const { type, pageNum, pageSize, dates, page, setType, turn, lockWhenEmpty } = usePages(board)
  const memberList = useMemberChips(board, () => scheduleLoad())
  const selected = shallowRef<Member[]>([])

  // What the chart and the table show.
  const chartData = shallowRef<ChartData<Row>>()
  /** The period whose ranking is shown. Undefined while loading, '' if the response has none at this place. */
  const period = ref<string>()
  const lock = ref(noLock)
  /** The index of the period that the next response shows. Default: the newest. */
  let { shownPeriod = -1, shownDate = '' } = start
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
      lock.value = periods ? (board.lock?.(choice, periods) ?? noLock) : lockWhenEmpty()
      show(periods?.at(shownPeriod) ?? '')
    },
  )
  const details = takeLatest(
    ({ metric, choice }: ChartData<Row>, of: string) => metric.loadRows!(choice, of),
    rows => {
      detailRows.value = rows
    },
  )
  const detailRows = shallowRef<Row[]>([])

  /** Shows the ranking of a period, or clears it. */
  function show(label?: string) {
    period.value = label
    rowGroups.showFirst()
    details.cancel()
    detailRows.value = []
    if (label && chartData.value?.metric.loadRows) void details.run(chartData.value, label)
  }

  // Sends one request for changes in the same tick: on opening, all rows of chips report their initial choice.
  let isLoadScheduled = false
  let mayBeEmpty = false
  function scheduleLoad({ allowEmpty = false } = {}) {
    mayBeEmpty ||= allowEmpty
    if (isLoadScheduled) return
    isLoadScheduled = true
    void nextTick(() => {
      const allowEmpty = mayBeEmpty
      isLoadScheduled = mayBeEmpty = false
      const members = split.value ? memberList.members.value : selected.value
      if (!metric.value || !time.value || !type.value || !(members.length || allowEmpty)) return
      lock.value = noLock
      show()
      void figures.run({ type: type.value, time: time.value, members, ...page() }, metric.value)
    })
  }

  /** Selects another period button if the metric or the time doesn't offer the current one. */
  function offerTypes() {
    if (!type.value) setType(types.value[start.period ?? 0] ?? types.value[0]!)
    else if (board.restarts === 'periods' || !types.value.includes(type.value))
      setType(types.value[0]!)
  }

  const ranking = computed(() => {
    if (!chartData.value || !period.value) return []
    const rows = chartData.value.metric.loadRows ? detailRows.value : chartData.value.rows
    return rank(
      rows.filter(row => String(row.date) === period.value),
      chartData.value,
    )
  })

  const rowGroups = useRowGroups(() => ranking.value, board.groupSize)

  const reloadRows = () => show(period.value)
  board.setup?.(reloadRows)

  function pickDates(next: DateWindow) {
    const { startDate, endDate } = dates.value
    if (next.startDate === startDate && next.endDate === endDate) return
    dates.value = next
    scheduleLoad()
  }

  return {
    metric,
    split,
    times,
    types,
    type,
    pageSize,
    dates,
    lock,
    chartData,
    period,
    memberChips: memberList.chips,
    firstMember: memberList.firstChip,
    shown: rowGroups.shown,
    isFirstGroup: rowGroups.isFirst,
    isLastGroup: rowGroups.isLast,
    loading: computed(() => figures.loading.value || details.loading.value),
    listLoading: memberList.loading,
    figuresLoading: figures.loading,
    failed: computed(() =>
      [memberList, figures].some(({ failed, loading }) => failed.value && !loading.value),
    ),
    detailsFailed: details.failed,
    heading: computed(() => {
      if (!chartData.value || !period.value) return '排名情况'
      const { metric, choice } = chartData.value
      if (typeof metric.heading === 'function') return metric.heading(period.value)
      return `${periodName(period.value)}${choice.time === 'total' ? '累计' : '当期'}${metric.heading}情况`
    }),
    summary: computed(() => {
      const { metric, choice } = chartData.value ?? {}
      // Without any rows in this period there is nothing to sum up.
      const hasRows = ranking.value.length || detailRows.value.length
      return (hasRows && metric?.summary?.(ranking.value, choice!)) || ''
    }),
    tapLabel(label: string) {
      if (figures.loading.value) return
      if (start.shownPeriod !== undefined && !board.resetsPeriod)
        shownPeriod = chartData.value!.periods.indexOf(label)
      show(label)
    },
    /** Draws another column of the same response. If that changes the ranking, it shows the newest period. */
    tapTitle(title: string) {
      const chart = loadedMetric?.charts?.[title]
      if (!chart || !chartData.value || !period.value) return
      const { metric: before, choice, rows } = chartData.value
      const metric = { ...loadedMetric!, ...chart }
      chartData.value = toChartData(rows, metric, choice, colors)
      if (rankField(metric, choice) !== rankField(before, choice))
        show(chartData.value.periods.at(-1))
    },
    stepGroup: rowGroups.step,
    reload: () => scheduleLoad(),
    retry: () => (memberList.failed.value ? memberList.retry() : scheduleLoad()),
    retryDetails: reloadRows,

    onSelectionType(index: number) {
      chip.value = board.metrics[index]
      pageNum.value = 1
      offerTypes()
      const loadMembers = metric.value?.members ?? board.members
      if (!memberList.isFrom(loadMembers)) {
        selected.value = []
        figures.cancel()
        show()
        void memberList.load(loadMembers)
      }
      scheduleLoad()
    },
    onSelectionTime(next: Selection['time']) {
      time.value = next
      pageNum.value = 1
      offerTypes()
      scheduleLoad()
    },
    onSelectionBasis(index: number) {
      basis.value = split.value?.bases[index]
      scheduleLoad()
    },
    onSelectionMembers({ data, all }: { data: Member[]; all: Member[] }) {
      pageNum.value = 1
      selected.value = data.length === 1 && data[0]!.id === '' ? all : data
      if (data.length) scheduleLoad()
      else if (!board.keepsWhenEmpty) scheduleLoad({ allowEmpty: true })
    },
    ymdClick(next: PeriodType) {
      const isMarked = next === type.value
      if (isMarked && board.range) return pickDates(lastYears(next))
      if (isMarked && !board.onActivePeriodTap) return
      setType(next)
      if (!isMarked || board.onActivePeriodTap === 'load') scheduleLoad()
    },
    pickDates,
    confirm(size: number) {
      pageSize.value = size
      scheduleLoad()
    },
    turn(direction: 'backward' | 'forward') {
      turn(direction)
      scheduleLoad()
    },
  }
}
