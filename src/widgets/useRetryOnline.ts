import { watch } from 'vue'
import { online } from '@/platform/network'

/** Calls `retry` when the network is back, if `failed` returns true. */
export const useRetryOnline = (failed: () => boolean, retry: () => void) =>
  watch(online, isOnline => isOnline && failed() && retry())
