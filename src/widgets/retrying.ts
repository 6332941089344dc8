import { watch } from 'vue'
import { online } from '@/platform/network'

/** What has failed is asked for again when the network is back: nobody need tap for it. */
export const useRetryOnline = (failed: () => boolean, retry: () => void) =>
  watch(online, isOnline => isOnline && failed() && retry())
