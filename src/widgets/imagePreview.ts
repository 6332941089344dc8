import { showImagePreview } from 'vant'

/** A module of its own, so that the viewer loads with the first picture. */
export { showImagePreview }
