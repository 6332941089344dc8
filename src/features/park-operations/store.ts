import { defineStore } from 'pinia'

type Fields = Record<string, unknown>

/** What the screens of one acceptance hand on to each other. */
export const useDeliveryAccept = defineStore('deliveryAccept', {
  state: () => ({
    tenant: {} as Fields,
    contractList: [] as Fields[],
    tenantAddressList: [] as Fields[],
  }),
  actions: {
    setTenant(tenant: Fields = {}) {
      this.tenant = tenant
    },
    setContractList(contracts: Fields[] = []) {
      this.contractList = contracts
    },
    setAddressList(addresses: Fields[] = []) {
      this.tenantAddressList = addresses
    },
  },
})
