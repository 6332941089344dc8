import { isNative, runtime } from './runtime'

export interface Place {
  latitude: number
  longitude: number
}
// The plugin itself must not come out of a promise: it takes any call for one of its own, `then` too.
const plugin = () => import('@capacitor/geolocation')
const precise = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 }

/** Asks the user for the use of their position, if they haven't been asked yet. */
export async function askForLocation() {
  const { Geolocation: geolocation } = await plugin()
  try {
    if (isNative) {
      const { location, coarseLocation } = await geolocation.requestPermissions()
      return location === 'granted' || coarseLocation === 'granted'
    }
    const { location } = await geolocation.checkPermissions()
    if (location !== 'prompt') return location === 'granted'
  } catch {
    // The device's location service is off, or a browser that can't tell beforehand.
    if (isNative) return false
  }
  // A browser asks when the position is first used.
  return geolocation.getCurrentPosition(precise).then(
    () => true,
    ({ code }: { code?: number }) => code !== 1,
  )
}

/**
 * On an Android phone without Google's services the plugin listens to satellites only, which nobody hears indoors. The
 * web view asks the network too.
 */
const fromNetwork = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      timeout: 10_000,
      maximumAge: 60_000,
    }),
  )

/** The position in the coordinates that the group's services count in (GCJ-02), to some centimetres. */
export async function locate(): Promise<Place> {
  const [{ Geolocation: geolocation }, { default: gcoord }] = await Promise.all([
    plugin(),
    import('gcoord'),
  ])
  const { coords } = await geolocation.getCurrentPosition(precise).catch((failure: unknown) => {
    if (!isNative || runtime.platform !== 'android') throw failure
    return fromNetwork()
  })
  const [longitude, latitude] = gcoord.transform(
    [coords.longitude, coords.latitude],
    gcoord.WGS84,
    gcoord.GCJ02,
  )
  const short = (degrees: number) => Number(degrees.toFixed(6))
  return { latitude: short(latitude!), longitude: short(longitude!) }
}
