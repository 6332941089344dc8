import { ref } from 'vue'

/** True while the device has a network connection. */
export const online = ref(navigator.onLine)
addEventListener('online', () => (online.value = true))
addEventListener('offline', () => (online.value = false))
