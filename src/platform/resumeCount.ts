import { ref } from 'vue'

/** Incremented each time the app returns to the foreground. */
export const resumeCount = ref(0)
document.addEventListener('visibilitychange', () => document.hidden || resumeCount.value++)
