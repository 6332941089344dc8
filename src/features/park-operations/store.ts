import { defineStore } from 'pinia'
import { onSignedOut } from '@/backend/user'
import type { LeaseContract, LeaseRoom, Tenant } from './api'

/** The last selections in the acceptance forms. The next form starts with them, until the app is closed. */
export const useLastAcceptance = defineStore('lastAcceptance', {
  state: () => ({
    tenant: {} as Partial<Tenant>,
    contract: {} as Partial<LeaseContract>,
    rooms: [] as LeaseRoom[],
  }),
})
onSignedOut(() => useLastAcceptance().$reset())
