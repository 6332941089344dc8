import type { Ref } from 'vue'
import { custom } from '@/engines/form/fields'
import ListState from '@/widgets/ListState.vue'
import StaleNote from '@/widgets/StaleNote.vue'

/** Stands over what a form has of the server, or in its place while there is nothing. */
export function loadState(
  { run, loading, failed }: { run: () => unknown; loading: Ref<boolean>; failed: Ref<boolean> },
  isThere: boolean,
) {
  const state = { loading: loading.value, failed: failed.value, onRetry: () => run() }
  if (!isThere) return custom(ListState, { ...state, plain: true })
  return failed.value && custom(StaleNote, state)
}
