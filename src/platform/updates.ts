import settings, { manifestUrl, versionInfo } from '@/settings'
import { installer, type Package } from './installer'
import { ask, blockingText } from './notices'
import { runtime } from './runtime'

export interface UpdateManifest {
  version?: string
  apkVersion?: number
  wgtVersion?: number
  apkUrl?: string
  wgtUrl?: string
  /** The SHA-256 digests of the packages, in hexadecimal. */
  apkSha256?: string
  wgtSha256?: string
}

/** Loads the update manifest. Resolves to undefined on any failure, without telling the user. */
export async function fetchManifest(
  address = manifestUrl,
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

/** Returns the package to install: the web assets (wgt), or with `isFull` the whole app with its native shell (apk). */
export const packageOf = (manifest: UpdateManifest, isFull = false): Package => ({
  url: (isFull ? manifest.apkUrl : manifest.wgtUrl) ?? '',
  sha256: isFull ? manifest.apkSha256 : manifest.wgtSha256,
  isFull,
  edition: [manifest.version, manifest.apkVersion, manifest.wgtVersion].join(),
})

/** Accepts only allowed hosts over HTTPS, or loopback: an installed package has access to all of the app's data. */
function isTrusted(address: string) {
  const hosts = settings.packageHosts.length
    ? settings.packageHosts
    : [new URL(manifestUrl, location.href).host]
  try {
    const { protocol, host, hostname } = new URL(address)
    const isLoopback = /^(localhost|127\.\d+\.\d+\.\d+|\[::1\])$/.test(hostname)
    return (protocol === 'https:' || (protocol === 'http:' && isLoopback)) && hosts.includes(host)
  } catch {
    return false
  }
}

/** Checks for a new version and offers to install it. */
export async function checkForUpdate() {
  const manifest = await fetchManifest(manifestUrl, {
    appid: runtime.appid,
    version: runtime.version,
  })
  if (!manifest) return
  const isFull = manifest.apkVersion !== versionInfo.apkVersion
  if (!isFull && manifest.wgtVersion === versionInfo.wgtVersion) return
  // On iOS only the App Store can update the native shell.
  if (isFull && runtime.platform === 'ios') return
  const newPackage = packageOf(manifest, isFull)
  if (!isTrusted(newPackage.url) || installer.isInstalled(newPackage)) return
  const content = `有新版本${manifest.version ?? ''}，是否下载更新`
  if (
    await ask({
      title: '版本更新',
      content,
      confirmText: '下载',
      cancel: false,
      isDismissible: true,
    })
  )
    await installUpdate(newPackage)
}

const installedMessage = '应用资源更新完成！'

/** Returns the message to show, or undefined when the system's installer reports the result itself. */
async function fetchAndInstall(newPackage: Package) {
  const { status, install } = await installer.download(newPackage, (received, total) => {
    blockingText.value = `  正在下载${total > 0 ? Math.floor((received / total) * 100) : 0}%  `
  })
  if (status !== 200) return `Download failed: ${status}`
  return install().then(
    isInstalled => {
      if (!isInstalled) return undefined
      console.debug('安装wgt文件成功！')
      return installedMessage
    },
    ({ code = '', message }) => `安装wgt文件失败[${code}]：${message}`,
  )
}

/** Downloads and installs a package, then restarts the app. Shows the progress and the result. */
export async function installUpdate(newPackage: Package) {
  blockingText.value = '正在下载'
  const message = isTrusted(newPackage.url)
    ? await fetchAndInstall(newPackage).catch((failure: unknown) => {
        console.debug('Could not download the package', failure)
        return 'Download failed: 请检查网络后重试'
      })
    : 'Download failed: 安装包地址不受信任'
  blockingText.value = undefined
  if (!message) return
  await ask({ content: message, cancel: false })
  if (message === installedMessage) runtime.restart()
}
