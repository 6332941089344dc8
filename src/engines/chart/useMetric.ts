import { computed, ref, shallowRef } from 'vue'
import type { Board, Dated, Metric, MetricGroup, Selection } from './board'
import type { PeriodType } from './periods'

const allTypes: PeriodType[] = ['year', 'month', 'day']
const current = { name: '当期', time: 'current' as const }
const timeChips = { one: [current], both: [current, { name: '累计', time: 'total' as const }] }

/** The selected metric of a board, with the time chips and the period buttons that it offers. */
export function useMetric<Row extends Dated>(board: Board<Row>) {
  const chip = shallowRef<Metric<Row> | MetricGroup<Row>>()
  const basis = shallowRef<Metric<Row>>()
  const time = ref<Selection['time']>()
  const split = computed(() => (chip.value && 'bases' in chip.value ? chip.value : undefined))
  const metric = computed(() =>
    split.value ? basis.value : (chip.value as Metric<Row> | undefined),
  )
  /** All `bases` of a metric offer the same times and periods. */
  const offeredBy = computed(() => split.value?.bases[0] ?? metric.value)
  const times = computed(() => {
    const chips = offeredBy.value && !offeredBy.value.value[1] ? timeChips.one : timeChips.both
    return board.restarts ? [...chips] : chips // a new array resets the chips
  })
  const types = computed(() => {
    const { periods = allTypes, totalPeriods = periods } = offeredBy.value ?? {}
    return time.value === 'total' ? totalPeriods : periods
  })
  return { chip, basis, time, split, metric, times, types }
}
