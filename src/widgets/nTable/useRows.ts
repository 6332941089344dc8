import { computed, ref, shallowReactive, shallowRef, toRaw, watch } from 'vue'
import type { Leaf, PagerOpt } from './columns'
import { flatten, rowsWithChildren, sortList, sumRow, type Entry } from './rows'

interface Given<Row> {
  tableData?: readonly Row[] | boolean
  idKey: string
  pagerOpt?: PagerOpt
  currentPage?: number | boolean
  defaultOpen?: boolean
  isGroup?: boolean
}

/** The rows to show: in the host's order or sorted, split into pages, each followed by its children. */
export function useRows<Row extends object>(
  props: Given<Row>,
  leaves: () => Leaf<{ isImage?: boolean; noSum?: boolean; formatNum?: boolean }>[],
  sums: () => { isShowSum?: boolean; sumPlace?: string },
) {
  const hostRows = computed(() =>
    Array.isArray(props.tableData) ? (props.tableData as Row[]) : [],
  )
  const sorted = shallowRef<Row[]>()
  const nowSortKey = ref('')
  const sortType = ref<'asc' | 'desc'>('desc')
  const innerCurPage = ref(1)
  const isOpenAll = ref(props.defaultOpen ?? false)
  /** Rows whose state, open or closed, differs from the initial one. */
  const toggled = shallowReactive(new Set<object>())
  watch([hostRows, () => hostRows.value.length], () => {
    sorted.value = undefined
    innerCurPage.value = 1
    toggled.clear()
  })

  const topLevel = computed(() => {
    const rows = sorted.value ?? hostRows.value
    return props.isGroup ? rowsWithChildren(rows) : rows
  })
  const hasSum = computed(() => Boolean(sums().isShowSum) && !props.isGroup)
  const pagesItself = computed(
    () => Boolean(props.pagerOpt?.show) && typeof props.currentPage !== 'number',
  )
  const perPage = computed(() =>
    Math.max(1, (props.pagerOpt?.pageSize ?? 10) - Number(hasSum.value)),
  )
  const entries = computed(() => {
    const from = (innerCurPage.value - 1) * perPage.value
    const all = flatten(
      pagesItself.value ? topLevel.value.slice(from, from + perPage.value) : topLevel.value,
    )
    if (!hasSum.value || !all.length) return all
    const sum = sumRow(all, leaves(), props.idKey)
    return sums().sumPlace === 'top' ? [sum, ...all] : [...all, sum]
  })

  const isTree = computed(() => entries.value.some(entry => entry.hasChildren))
  const isOpen = ({ row }: Entry<Row>) =>
    toggled.has(toRaw(row)) !==
    (props.isGroup ? Boolean((row as { open?: boolean }).open) : isOpenAll.value)
  const isShown = ({ parent }: Entry<Row>): boolean =>
    !parent || (isOpen(parent) && isShown(parent))

  return {
    shown: computed(() => (isTree.value ? entries.value.filter(isShown) : entries.value)),
    nowSortKey,
    sortType,
    /** Sorts in descending order first. The same column again reverses the order. */
    sortBy(key: string, autoSort: boolean) {
      sortType.value = nowSortKey.value === key && sortType.value === 'desc' ? 'asc' : 'desc'
      nowSortKey.value = key
      if (autoSort)
        sorted.value = sortList({ list: hostRows.value, sortBy: key, sortOrder: sortType.value })
    },
    pagesItself,
    innerCurPage,
    innerTotalPage: computed(() => Math.ceil(topLevel.value.length / perPage.value)),
    isTree,
    isOpenAll,
    isOpen,
    toggle({ row }: Entry<Row>) {
      if (!toggled.delete(toRaw(row))) toggled.add(toRaw(row))
    },
    toggleAll() {
      isOpenAll.value = !isOpenAll.value
      toggled.clear()
    },
  }
}
