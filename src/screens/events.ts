import { getCurrentScope, onScopeDispose } from 'vue'

/** Something that has happened, for whatever screen needs to know. `event<string>()` where a name goes with it. */
export function event<Payload = void>() {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    /** Tells all screens, whether or not any of them listens. */
    tell(payload: Payload) {
      for (const run of [...listeners]) void run(payload)
    },
    /** Listens until the component is gone, or until the function that it gives is called. */
    on(run: (payload: Payload) => unknown) {
      listeners.add(run)
      const stop = () => void listeners.delete(run)
      if (getCurrentScope()) onScopeDispose(stop)
      return stop
    },
  }
}
