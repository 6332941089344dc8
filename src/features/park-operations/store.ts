import { defineStore } from 'pinia'
import { onSignedOut } from '@/backend/user'
import type { LeaseContract, LeaseRoom, Tenant } from './api'

/** What was chosen last for an acceptance: the next one begins with it, for as long as the app runs. */
export const useDeliveryAccept = defineStore('deliveryAccept', {
  state: () => ({
    tenant: {} as Partial<Tenant>,
    /** One contract, whatever the name says. */
    contractList: {} as Partial<LeaseContract>,
    tenantAddressList: [] as LeaseRoom[],
  }),
})
onSignedOut(() => useDeliveryAccept().$reset())
