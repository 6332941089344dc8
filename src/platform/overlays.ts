const overlays: { dismiss: () => void }[] = []

/**
 * Registers an overlay, so that the next back navigation dismisses it instead of leaving the screen. Returns a function
 * that unregisters it.
 */
export function addOverlay(dismiss: () => void) {
  const overlay = { dismiss }
  overlays.push(overlay)
  return () => {
    if (overlays.includes(overlay)) overlays.splice(overlays.indexOf(overlay), 1)
  }
}
/** Dismisses the topmost overlay. Returns false when there is none. */
export function dismissOverlay() {
  const overlay = overlays.at(-1)
  overlay?.dismiss()
  return Boolean(overlay)
}
