import { ref } from 'vue'

/**
 * Goes up with each page of rows, for the screens that then see whether there is room for another. It stands apart from
 * `loading.ts` so that the sign-in can do without that.
 */
export const pagesArrived = ref(0)
