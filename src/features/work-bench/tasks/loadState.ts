import type { Ref } from 'vue'
import { custom } from '@/engines/form/fields'
import ListState from '@/widgets/ListState.vue'
import StaleNote from '@/widgets/StaleNote.vue'

/** The loading state of a form: replaces the fields until they have loaded, then reports a failed reload. */
export function loadState(
  { run, loading, failed }: { run: () => unknown; loading: Ref<boolean>; failed: Ref<boolean> },
  hasData: boolean,
) {
  const state = { loading: loading.value, failed: failed.value, onRetry: () => run() }
  if (!hasData) return custom(ListState, { ...state, plain: true })
  return failed.value && custom(StaleNote, state)
}
