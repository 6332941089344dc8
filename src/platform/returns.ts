import { ref } from 'vue'

/** Goes up each time the user comes back to the app. */
export const returns = ref(0)
document.addEventListener('visibilitychange', () => document.hidden || returns.value++)
