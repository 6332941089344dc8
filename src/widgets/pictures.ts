import { showImagePreview } from 'vant'

/** In a module of its own, so that the viewer comes with the first picture that somebody opens. */
export { showImagePreview }
