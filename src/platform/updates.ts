import settings, { serverUrl, versionInfo } from '@/settings'
import { installer, type Package } from './installer'
import { ask, working } from './notices'
import { runtime } from './runtime'

export interface UpdateManifest {
  version?: string
  apkVersion?: number
  wgtVersion?: number
  apkUrl?: string
  wgtUrl?: string
  /** The SHA-256 digests of the packages, in hexadecimal digits. */
  apkSha256?: string
  wgtSha256?: string
}

/** The manifest, or nothing when there is none to be had: nobody waits for it. */
export async function fetchManifest(
  address = serverUrl,
  query: Record<string, string> = {},
): Promise<UpdateManifest | undefined> {
  try {
    const url = new URL(address, location.href)
    for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value)
    const response = await fetch(url.href)
    console.debug('检查更新', response.status)
    if (response.status !== 200) return undefined
    const manifest = (await response.json()) as UpdateManifest | null
    return manifest ?? {}
  } catch (failure) {
    console.debug('检查更新失败：', failure)
    return undefined
  }
}

/** The app's own files are replaced in place; a new shell comes as a full package. */
export const packageOf = (manifest: UpdateManifest, isFull = false): Package => ({
  url: (isFull ? manifest.apkUrl : manifest.wgtUrl) ?? '',
  sha256: isFull ? manifest.apkSha256 : manifest.wgtSha256,
  isFull,
  edition: [manifest.version, manifest.apkVersion, manifest.wgtVersion].join(),
})

/** Whoever can put a package on the phone can read everything in the app. */
function isTrusted(address: string) {
  const hosts = settings.packageHosts.length
    ? settings.packageHosts
    : [new URL(serverUrl, location.href).host]
  try {
    const { protocol, host, hostname } = new URL(address)
    const isLoopback = /^(localhost|127\.\d+\.\d+\.\d+|\[::1\])$/.test(hostname)
    return (protocol === 'https:' || (protocol === 'http:' && isLoopback)) && hosts.includes(host)
  } catch {
    return false
  }
}

export async function checkAtLaunch() {
  const manifest = await fetchManifest(serverUrl, {
    appid: runtime.appid,
    version: runtime.version,
  })
  if (!manifest) return
  const isFull = manifest.apkVersion !== versionInfo.apkVersion
  if (!isFull && manifest.wgtVersion === versionInfo.wgtVersion) return
  // Only the shop may replace the shell there.
  if (isFull && runtime.platform === 'ios') return
  const newer = packageOf(manifest, isFull)
  if (!isTrusted(newer.url) || installer.has(newer)) return
  const content = `有新版本${manifest.version ?? ''}，是否下载更新`
  if (await ask({ title: '版本更新', content, confirmText: '下载', cancel: false, canWait: true }))
    await update(newer)
}

const done = '应用资源更新完成！'

/** Gives what the user is to know; nothing when the phone's own installer tells it. */
async function fetchAndInstall(newer: Package) {
  const { status, install } = await installer.download(newer, (received, total) => {
    working.value = `  正在下载${total > 0 ? Math.floor((received / total) * 100) : 0}%  `
  })
  if (status !== 200) return `Download failed: ${status}`
  return install().then(
    isInstalled => {
      if (!isInstalled) return undefined
      console.debug('安装wgt文件成功！')
      return done
    },
    ({ code = '', message }) => `安装wgt文件失败[${code}]：${message}`,
  )
}

/** Downloads a package, installs it and restarts the app. The user sees how far it is and how it ended. */
export async function update(newer: Package) {
  working.value = '正在下载'
  const outcome = isTrusted(newer.url)
    ? await fetchAndInstall(newer).catch((failure: unknown) => {
        console.debug('no package', failure)
        return 'Download failed: 请检查网络后重试'
      })
    : 'Download failed: 安装包地址不受信任'
  working.value = undefined
  if (!outcome) return
  await ask({ content: outcome, cancel: false })
  if (outcome === done) runtime.restart()
}
