import { nextTick, shallowRef } from 'vue'
import type { Board, Dated, Member, Metric, Selection } from './board'
import { lastYears, type DateWindow, type PeriodType } from './periods'
import { useMemberChips } from './useMemberChips'
import { useMetric } from './useMetric'
import { usePages } from './usePages'

/**
 * What the user selects on a board. Calls `load` after a change, and `clear` if the new metric has other members, which
 * are loaded first.
 */
export function useBoardSelection<Row extends Dated>(
  board: Board<Row>,
  { load, clear }: { load: (choice: Selection, metric: Metric<Row>) => void; clear: () => void },
) {
  const { chip, basis, time, split, metric, times, types } = useMetric(board)
  const { type, pageNum, pageSize, dates, page, setType, turn, lockWhenEmpty } = usePages(board)
  const memberList = useMemberChips(board, () => scheduleLoad())
  const selected = shallowRef<Member[]>([])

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
      load({ type: type.value, time: time.value, members, ...page() }, metric.value)
    })
  }

  /** Selects another period button if the metric or the time doesn't offer the current one. */
  function offerTypes() {
    if (!type.value) setType(types.value[board.start?.period ?? 0] ?? types.value[0]!)
    else if (board.restarts === 'periods' || !types.value.includes(type.value))
      setType(types.value[0]!)
  }

  function selectDates(next: DateWindow) {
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
    memberList,
    lockWhenEmpty,
    reload: () => scheduleLoad(),

    selectMetric(index: number) {
      chip.value = board.metrics[index]
      pageNum.value = 1
      offerTypes()
      const loadMembers = metric.value?.members ?? board.members
      if (!memberList.isFrom(loadMembers)) {
        selected.value = []
        clear()
        void memberList.load(loadMembers)
      }
      scheduleLoad()
    },
    selectBasis(index: number) {
      basis.value = split.value?.bases[index]
      scheduleLoad()
    },
    selectTime(next: Selection['time']) {
      time.value = next
      pageNum.value = 1
      offerTypes()
      scheduleLoad()
    },
    selectMembers({ data, all }: { data: Member[]; all: Member[] }) {
      pageNum.value = 1
      selected.value = data.length === 1 && data[0]!.id === '' ? all : data
      if (data.length) scheduleLoad()
      else if (!board.keepsWhenEmpty) scheduleLoad({ allowEmpty: true })
    },
    selectPeriodType(next: PeriodType) {
      const isSelected = next === type.value
      if (isSelected && board.range) return selectDates(lastYears(next))
      if (isSelected && !board.onActivePeriodTap) return
      setType(next)
      if (!isSelected || board.onActivePeriodTap === 'load') scheduleLoad()
    },
    selectDates,
    selectPageSize(size: number) {
      pageSize.value = size
      scheduleLoad()
    },
    turnPage(direction: 'backward' | 'forward') {
      turn(direction)
      scheduleLoad()
    },
  }
}
