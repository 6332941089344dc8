const layers: { dismiss: () => void }[] = []

/** Says that something lies over the screen: the next step back dismisses it first. Gives what ends that. */
export function addLayer(dismiss: () => void) {
  const layer = { dismiss }
  layers.push(layer)
  return () => {
    if (layers.includes(layer)) layers.splice(layers.indexOf(layer), 1)
  }
}
/** Gives false when nothing lies over the screen. */
export function dismissLayer() {
  const layer = layers.at(-1)
  layer?.dismiss()
  return Boolean(layer)
}
