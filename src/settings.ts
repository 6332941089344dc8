/** The settings of the build; `.env.example` explains them. */
const env = import.meta.env
const list = (text = '') => text.split(/\s+/).filter(Boolean)
const origin = (text = '') => text.replace(/\/+$/, '')

/**
 * The gateway. Without a setting the app's own origin serves, so that the built app runs behind any server.
 * The stand-in loads this file too, outside of any page.
 */
export const BASE_URL = origin(env.VITE_GATEWAY) || (globalThis.location?.origin ?? '')
export const WEB_SERVICE_URL = origin(env.VITE_WEB_SERVICE) || BASE_URL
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
    /** An address, or a path on the gateway. Without it nobody serves the tenants. */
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

export const versionInfo = { version: '1.0.174', wgtVersion: 174, apkVersion: 5 }
export const appPackageName = 'com.tarnix.lqapp'
/** The time stamp is taken once, so that every look at the manifest in one run asks the same address. */
export const serverUrl = `${env.VITE_UPDATE_MANIFEST || `${BASE_URL}/assets/lq-app-update/app.json`}?timestamp=${Date.now()}`

/** Undefined for what is no address: those of messages are typed by people. */
export function originOf(address: string) {
  try {
    return new URL(address, BASE_URL).origin
  } catch {
    return undefined
  }
}
/** The sign-in token travels to the gateway and to the group's own origins, to nobody else. */
export function mayReceiveToken(address: string) {
  const to = originOf(address)
  const ours = [BASE_URL, WEB_SERVICE_URL, HR_BASE_URL, ...settings.groupOrigins]
  return to !== undefined && ours.some(each => originOf(each) === to)
}
