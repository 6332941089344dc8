import { ref } from 'vue'

/**
 * Incremented when a list has loaded a page of rows, so that screens can check whether the next one fits in too.
 * Separate from `loading.ts`, to keep that out of the sign-in's bundle.
 */
export const loadedPages = ref(0)
