import { computed, nextTick, ref, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import {
  toChartData,
  splitIntoGroups,
  rank,
  rankField,
  rowsOrThrow,
  type Board,
  type Selection,
  type Dated,
  type ChartData,
  type Metric,
  type Member,
  type MetricGroup,
} from './board'
import { colors } from './palette'
import { lastYears, noLock, periodName, type DateWindow, type PeriodType } from './periods'
import { usePages } from './usePages'

const allTypes: PeriodType[] = ['year', 'month', 'day']
const current = { name: '当期', time: 'current' as const }
const timeChips = { one: [current], both: [current, { name: '累计', time: 'total' as const }] }

/** The state of a board: the selection, the page of periods, and the response that is drawn. */
export function usePeriodBoard<Row extends Dated>(board: Board<Row>) {
  const start = board.start ?? {}

  // The selection. Each row of chips reports its initial choice itself as soon as it has its entries.
  const chip = shallowRef<Metric<Row> | MetricGroup<Row>>()
  const basis = shallowRef<Metric<Row>>()
  const time = ref<Selection['time']>()
  const selected = shallowRef<Member[]>([])
  const { type, pageNum, pageSize, dates, page, setType, turn, lockWhenEmpty } = usePages(board)
  const split = computed(() => (chip.value && 'bases' in chip.value ? chip.value : undefined))
  const kind = computed(() => (split.value ? basis.value : (chip.value as Metric<Row> | undefined)))
  /**
   * The metric that decides which time chips and period buttons there are. It is the same for all `bases` of a split
   * metric.
   */
  const offeredBy = computed(() => split.value?.bases[0] ?? kind.value)
  const times = computed(() => {
    const chips = offeredBy.value && !offeredBy.value.value[1] ? timeChips.one : timeChips.both
    return board.restarts ? [...chips] : chips // a new array resets the chips
  })
  const types = computed(() => {
    const { periods = allTypes, totalPeriods = periods } = offeredBy.value ?? {}
    return time.value === 'total' ? totalPeriods : periods
  })

  // The chips of the third row.
  const entries = shallowRef<Member[]>([])
  let source: Board<Row>['members'] | undefined
  const list = takeLatest(
    (load: () => Promise<Member[]>) => load(),
    members => {
      entries.value = [...members]
      scheduleLoad()
    },
  )
  const memberChips = computed(() =>
    entries.value.length ? [{ id: '', name: board.all }, ...entries.value] : [],
  )
  const firstMember = computed(() =>
    Math.max(
      0,
      memberChips.value.findIndex(({ id }) => id !== '' && String(id) === start.member),
    ),
  )

  // What the chart and the table show.
  const drawing = shallowRef<ChartData<Row>>()
  /** The period whose ranking is shown. Undefined while loading, '' if the response has none at this place. */
  const period = ref<string>()
  const lock = ref(noLock)
  /** The index of the period that the next response shows. Default: the newest. */
  let { place = -1 } = start
  let loadedKind: Metric<Row> | undefined

  const figures = takeLatest(
    async (choice: Selection, kind: Metric<Row>) => rowsOrThrow(await kind.load(choice)),
    (rows, choice, kind) => {
      loadedKind = kind
      drawing.value = rows.length ? toChartData(rows, kind, choice, colors) : undefined
      const { periods } = drawing.value ?? {}
      lock.value = periods ? (board.lock?.(choice, periods) ?? noLock) : lockWhenEmpty()
      show(periods?.at(place) ?? '')
    },
  )
  const details = takeLatest(
    ({ metric, choice }: ChartData<Row>, of: string) => metric.loadRows!(choice, of),
    rows => void (detailRows.value = rows),
  )
  const detailRows = shallowRef<Row[]>([])

  /** Shows the ranking of a period, or clears it. */
  function show(label?: string) {
    period.value = label
    group.value = { at: 0, fromEnd: false }
    details.drop()
    detailRows.value = []
    if (label && drawing.value?.metric.loadRows) void details.run(drawing.value, label)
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
      const members = split.value ? entries.value : selected.value
      if (!kind.value || !time.value || !type.value || !(members.length || allowEmpty)) return
      lock.value = noLock
      show()
      void figures.run({ type: type.value, time: time.value, members, ...page() }, kind.value)
    })
  }

  /** Selects another period button if the metric or the time doesn't offer the current one. */
  function offerTypes() {
    if (!type.value) setType(types.value[start.period ?? 0] ?? types.value[0]!)
    else if (board.restarts === 'periods' || !types.value.includes(type.value))
      setType(types.value[0]!)
  }

  const ranking = computed(() => {
    if (!drawing.value || !period.value) return []
    const rows = drawing.value.metric.loadRows ? detailRows.value : drawing.value.rows
    return rank(
      rows.filter(row => String(row.date) === period.value),
      drawing.value,
    )
  })

  // The group of rows that is shown on boards with `splitIntoGroups`.
  const group = ref({ at: 0, fromEnd: false })
  const groups = computed(() =>
    splitIntoGroups(ranking.value, board.groupSize ?? Infinity, group.value.fromEnd),
  )
  function stepGroup(to: 'first' | 'last' | -1 | 1) {
    const last = groups.value.length - 1
    if (to === 'first') group.value = { at: 0, fromEnd: false }
    else if (to === 'last') group.value = { at: last, fromEnd: true }
    else group.value = { ...group.value, at: Math.min(last, Math.max(0, group.value.at + to)) }
  }

  function pickDates(next: DateWindow) {
    const { startDate, endDate } = dates.value
    if (next.startDate === startDate && next.endDate === endDate) return
    dates.value = next
    scheduleLoad()
  }

  return {
    kind,
    split,
    times,
    types,
    type,
    pageSize,
    dates,
    lock,
    drawing,
    period,
    memberChips,
    firstMember,
    shown: computed(() => groups.value[group.value.at] ?? []),
    isFirstGroup: computed(() => group.value.at <= 0),
    isLastGroup: computed(() => group.value.at >= groups.value.length - 1),
    loading: computed(() => figures.loading.value || details.loading.value),
    listLoading: list.loading,
    figuresLoading: figures.loading,
    failed: computed(() =>
      [list, figures].some(({ failed, loading }) => failed.value && !loading.value),
    ),
    detailsFailed: details.failed,
    heading: computed(() => {
      if (!drawing.value || !period.value) return '排名情况'
      const { metric, choice } = drawing.value
      if (typeof metric.heading === 'function') return metric.heading(period.value)
      return `${periodName(period.value)}${choice.time === 'total' ? '累计' : '当期'}${metric.heading}情况`
    }),
    sums: computed(() => {
      const { metric, choice } = drawing.value ?? {}
      // Without any rows in this period there is nothing to sum up.
      const hasRows = ranking.value.length || detailRows.value.length
      return (hasRows && metric?.summary?.(ranking.value, choice!)) || ''
    }),
    tapLabel(label: string) {
      if (figures.loading.value) return
      if (start.place !== undefined && !board.resetsPeriod)
        place = drawing.value!.periods.indexOf(label)
      show(label)
    },
    /** Draws another column of the same response. If that changes the ranking, it shows the newest period. */
    tapTitle(title: string) {
      const chart = loadedKind?.charts?.[title]
      if (!chart || !drawing.value || !period.value) return
      const { metric: before, choice, rows } = drawing.value
      const kind = { ...loadedKind!, ...chart }
      drawing.value = toChartData(rows, kind, choice, colors)
      if (rankField(kind, choice) !== rankField(before, choice)) show(drawing.value.periods.at(-1))
    },
    stepGroup,
    reload: () => scheduleLoad(),
    retry: () => (list.failed.value ? list.run(source!) : scheduleLoad()),
    retryDetails: () => show(period.value),

    onSelectionType(index: number) {
      chip.value = board.metrics[index]
      pageNum.value = 1
      offerTypes()
      const from = kind.value?.members ?? board.members
      if (from !== source) {
        source = from
        selected.value = []
        figures.drop()
        show()
        void list.run(from)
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
