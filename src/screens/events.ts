import { getCurrentScope, onScopeDispose } from 'vue'

/** Creates an event that any screen can listen to. `event<string>()` has a payload. */
export function event<Payload = void>() {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    /** Calls all listeners. */
    emit(payload: Payload) {
      for (const run of [...listeners]) void run(payload)
    },
    /** Adds a listener. It is removed with the component, or by the returned function. */
    on(run: (payload: Payload) => unknown) {
      listeners.add(run)
      const stop = () => void listeners.delete(run)
      if (getCurrentScope()) onScopeDispose(stop)
      return stop
    },
  }
}
