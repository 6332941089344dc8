import { computed, shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import type { Board, Dated, Member } from './board'

type LoadMembers = () => Promise<Member[]>

/** The chips of the third row of a board, which a request loads. `onLoad` is called after each response. */
export function useMemberChips<Row extends Dated>(board: Board<Row>, onLoad: () => void) {
  const members = shallowRef<Member[]>([])
  let source: LoadMembers | undefined
  const { run, loading, failed } = takeLatest(
    (load: LoadMembers) => load(),
    loaded => {
      members.value = [...loaded]
      onLoad()
    },
  )
  const chips = computed(() =>
    members.value.length ? [{ id: '', name: board.all }, ...members.value] : [],
  )
  return {
    members,
    chips,
    /** The index of the chip that is selected at first. */
    firstChip: computed(() =>
      Math.max(
        0,
        chips.value.findIndex(({ id }) => id !== '' && String(id) === board.start?.member),
      ),
    ),
    loading,
    failed,
    isFrom: (load: LoadMembers) => load === source,
    load(load: LoadMembers) {
      source = load
      return run(load)
    },
    retry: () => run(source!),
  }
}
