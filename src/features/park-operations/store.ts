import { defineStore } from 'pinia'
import { onSignedOut } from '@/backend/user'
import type { LeaseContract, LeaseRoom, Tenant } from './api'

/** What was chosen last for an acceptance: the next one begins with it, for as long as the app runs. */
export const useLastAcceptance = defineStore('lastAcceptance', {
  state: () => ({
    tenant: {} as Partial<Tenant>,
    contract: {} as Partial<LeaseContract>,
    rooms: [] as LeaseRoom[],
  }),
})
onSignedOut(() => useLastAcceptance().$reset())
