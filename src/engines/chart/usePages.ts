import { ref } from 'vue'
import { today } from '@/platform/dates'
import {
  lastYears,
  moveWindow,
  periodTypes,
  windowUpTo,
  type DateWindow,
  type PageLock,
  type PeriodType,
} from './periods'

/** The page of periods that a board loads. Most back-ends take it as a number, others as dates. */
export function usePages({ keepsPage, range }: { keepsPage?: boolean; range?: object }) {
  const type = ref<PeriodType>()
  const pageNum = ref(1)
  const pageSize = ref(4)
  const dates = ref<DateWindow>({ startDate: '', endDate: today() })
  let lastStep: 'backward' | 'forward' | undefined
  return {
    type,
    pageNum,
    pageSize,
    dates,
    page: () => ({ pageNum: pageNum.value, pageSize: pageSize.value, ...dates.value }),
    setType(next: PeriodType) {
      type.value = next
      pageSize.value = periodTypes[next].defaultSize
      if (!keepsPage) pageNum.value = 1
      dates.value = range ? lastYears(next) : windowUpTo(dates.value.endDate, next)
    },
    /** Page 1 holds the newest periods. Earlier periods have higher page numbers. */
    turn(direction: 'backward' | 'forward') {
      lastStep = direction
      const by = direction === 'backward' ? -1 : 1
      pageNum.value -= by
      dates.value = moveWindow(dates.value, by * pageSize.value, type.value!)
    },
    /** Disables the button that has led to an empty page. */
    lockWhenEmpty: (): PageLock => ({
      backwardLock: lastStep === 'backward',
      forwardLock: lastStep === 'forward',
    }),
  }
}
