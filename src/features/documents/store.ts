import { defineStore } from 'pinia'

/** The received documents that wait for the user, and those that he is to check. */
export const useRvFile = defineStore('rvFile', {
  state: () => ({
    rvhandleList: [] as Record<string, unknown>[],
    checkList: [] as Record<string, unknown>[],
    rvhanldeTotal: 0,
    checkTotal: 0,
  }),
})
