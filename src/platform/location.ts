import { isNative, runtime } from './runtime'

export interface Place {
  latitude: number
  longitude: number
}
// Resolves to the module, never to the plugin: that is a proxy which responds to `then`, so `await` would call it.
const loadPlugin = () => import('@capacitor/geolocation')
const highAccuracy = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 10_000 }

/** Prompts for location permission if needed. Returns whether it is granted. */
export async function requestLocationPermission() {
  const { Geolocation: geolocation } = await loadPlugin()
  try {
    if (isNative) {
      const { location, coarseLocation } = await geolocation.requestPermissions()
      return location === 'granted' || coarseLocation === 'granted'
    }
    const { location } = await geolocation.checkPermissions()
    if (location !== 'prompt') return location === 'granted'
  } catch {
    // The location service is off, or the browser can't report the permission.
    if (isNative) return false
  }
  // Browsers prompt when the position is first requested.
  return geolocation.getCurrentPosition(highAccuracy).then(
    () => true,
    ({ code }: { code?: number }) => code !== 1,
  )
}

/**
 * Gets the position from the web view, which also uses the network. On Android without Google's services the plugin
 * uses GPS alone, which fails indoors.
 */
const fromNetwork = () =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      timeout: 10_000,
      maximumAge: 60_000,
    }),
  )

/** Returns the current position in GCJ-02, the coordinate system of the back-ends. Rejects when there is none. */
export async function locate(): Promise<Place> {
  const [{ Geolocation: geolocation }, { default: gcoord }] = await Promise.all([
    loadPlugin(),
    import('gcoord'),
  ])
  const { coords } = await geolocation
    .getCurrentPosition(highAccuracy)
    .catch((failure: unknown) => {
      if (!isNative || runtime.platform !== 'android') throw failure
      return fromNetwork()
    })
  const [longitude, latitude] = gcoord.transform(
    [coords.longitude, coords.latitude],
    gcoord.WGS84,
    gcoord.GCJ02,
  )
  const rounded = (degrees: number) => Number(degrees.toFixed(6))
  return { latitude: rounded(latitude!), longitude: rounded(longitude!) }
}
