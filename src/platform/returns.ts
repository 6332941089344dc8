import { ref } from 'vue'

/** Incremented each time the app returns to the foreground. */
export const returns = ref(0)
document.addEventListener('visibilitychange', () => document.hidden || returns.value++)
