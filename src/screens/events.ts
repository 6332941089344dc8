import { getCurrentScope, onScopeDispose } from 'vue'

const listeners = new Map<string, Set<(payload: never) => void>>()

/** Tells all screens that something has changed, whether or not any of them listens. */
export function emit(name: string, payload?: unknown) {
  for (const run of [...(listeners.get(name) ?? [])]) run(payload as never)
}
/** Listens until the component is gone, or until the function that it gives is called. */
export function on<Payload = void>(name: string, run: (payload: Payload) => void) {
  const those = listeners.get(name) ?? new Set()
  listeners.set(name, those.add(run))
  const stop = () => void those.delete(run)
  if (getCurrentScope()) onScopeDispose(stop)
  return stop
}
