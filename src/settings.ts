/** The settings of the build; `.env.example` explains them. */
const env = import.meta.env
const list = (text = '') => text.split(/\s+/).filter(Boolean)
const origin = (text = '') => text.replace(/\/+$/, '')

/**
 * The origin of the gateway. By default that of the page, so that a build runs on any server. There is no `location`
 * when the sandbox imports this file in Node.js.
 */
export const BASE_URL = origin(env.VITE_GATEWAY) || (globalThis.location?.origin ?? '')
const WEB_SERVICE_URL = origin(env.VITE_WEB_SERVICE) || BASE_URL
export const HR_BASE_URL = origin(env.VITE_HR_ORIGIN) || BASE_URL

const settings = {
  profiles: (env.VITE_PROFILE || 'prod') as 'prod' | 'dev',
  system: env.VITE_SYSTEM || 'test-dev',
  sign: env.VITE_SIGN || '',
  base_dev_url: origin(env.VITE_BASE_DEV) || BASE_URL,
  schedule: origin(env.VITE_SCHEDULE) || `${BASE_URL}/gcgl`,
  groupOrigins: list(env.VITE_GROUP_ORIGINS).map(origin),
  packageHosts: list(env.VITE_PACKAGE_HOSTS),
  maker: env.VITE_MAKER || '',
  miniProgram: env.VITE_MINI_PROGRAM || '',
  miniProgramPicture: env.VITE_MINI_PROGRAM_PICTURE || '',
  procurement: env.VITE_PROCUREMENT || '',
  machineReturn: env.VITE_MACHINE_RETURN || '/gcgl/machineReturn',
  cameraStream: env.VITE_CAMERA_STREAM || '',
  partyPictures: origin(env.VITE_PARTY_PICTURES) || BASE_URL,
  selfService: {
    /** A URL, or a path on the gateway. Without it the tenants' self-service isn't available. */
    origin: origin(env.VITE_SELF_SERVICE),
    token: env.VITE_SELF_SERVICE_TOKEN || '',
    files: env.VITE_SELF_SERVICE_FILES || '',
    paths: Object.fromEntries(
      list(env.VITE_SELF_SERVICE_PATHS).map(pair => pair.split('=')),
    ) as Record<string, string | undefined>,
  },
  sampleContract: env.VITE_SAMPLE_CONTRACT || '/files/documents/合同样本.pdf',
}
export default settings

/** The version of this build. `apkVersion` is that of the native shell, `wgtVersion` that of the web assets. */
export const versionInfo = { version: '1.0.174', wgtVersion: 174, apkVersion: 5 }
export const appPackageName = 'com.tarnix.lqapp'
/** The URL of the update manifest. The timestamp bypasses the HTTP cache, and stays the same while the app runs. */
export const manifestUrl = `${env.VITE_UPDATE_MANIFEST || `${BASE_URL}/assets/lq-app-update/app.json`}?timestamp=${Date.now()}`

/** Returns the origin of a URL, or undefined if it is invalid: those in messages are typed by users. */
export function originOf(address: string) {
  try {
    return new URL(address, BASE_URL).origin
  } catch {
    return undefined
  }
}
/** Returns true for the gateway and the group's own origins. No other server may receive the session's token. */
export function mayReceiveToken(address: string) {
  const to = originOf(address)
  const trustedAddresses = [BASE_URL, WEB_SERVICE_URL, HR_BASE_URL, ...settings.groupOrigins]
  return to !== undefined && trustedAddresses.some(each => originOf(each) === to)
}
