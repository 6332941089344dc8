import { ref, watch } from 'vue'
import { today } from './dates'

/** Incremented each time the app returns to the foreground. */
export const resumeCount = ref(0)
document.addEventListener('visibilitychange', () => document.hidden || resumeCount.value++)

/** Registers a listener for when the app, kept open overnight, returns to the foreground. Gets the day before that. */
export function onNewDay(run: (before: string) => unknown) {
  let day = today()
  watch(resumeCount, () => {
    const before = day
    day = today()
    if (day !== before) void run(before)
  })
}
