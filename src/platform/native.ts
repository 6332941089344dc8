import { SecureStorage } from '@aparajita/capacitor-secure-storage'
import { FileOpener } from '@capacitor-community/file-opener'
import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { LocalNotifications } from '@capacitor/local-notifications'
import { PushNotifications } from '@capacitor/push-notifications'
import { Badge } from '@capawesome/capacitor-badge'
import { LiveUpdate } from '@capawesome/capacitor-live-update'
import { badge } from './badge'
import { readPhoto, nativeCamera } from './camera'
import { checkDigest, installer, type Download, type Package } from './installer'
import { lockOrientation } from './orientation'
import { push } from './push'
import { runtime } from './runtime'
import { keepTokenIn, storage } from './storage'

/**
 * Replaces the browser's implementations of `runtime`, `installer`, `push` and others with native ones. Loaded only in
 * the native shell, before the first screen. `phone/permissions.ts` declares the permissions.
 */
export async function setUpNative() {
  const { id, version } = await App.getInfo()
  const nativeRuntime: typeof runtime = {
    platform: Capacitor.getPlatform() as 'ios' | 'android',
    appid: id,
    version,
    restart: () => void LiveUpdate.reload(),
    quit: () => void App.exitApp(),
    onBackKey: run =>
      void App.addListener('backButton', () => {
        if (!run()) void App.minimizeApp()
      }),
  }
  Object.assign(runtime, nativeRuntime)
  Object.assign(badge, { set: (count: number) => void Badge.set({ count }).catch(() => {}) })
  nativeCamera.photoSince = photoSince
  let currentBundleId: string | null = null
  void LiveUpdate.getCurrentBundle().then(
    ({ bundleId }) => (currentBundleId = bundleId),
    console.error,
  )
  Object.assign(installer, {
    isInstalled: (newPackage: Package) =>
      !newPackage.isFull && bundleIdOf(newPackage) === currentBundleId,
    download,
    confirmStart: () => void LiveUpdate.ready(),
  })
  // An Android build without google-services.json has no push plugin.
  if (Capacitor.isPluginAvailable('PushNotifications')) Object.assign(push, nativePush())
  void lockOrientation('portrait-primary')
  await keepTokenIn({
    get: key => SecureStorage.get(key, false),
    set: (key, value) => SecureStorage.set(key, value, false),
    remove: key => SecureStorage.remove(key),
  })
}

function nativePush(): typeof push {
  let id: Promise<string> | undefined
  const register = () =>
    new Promise<string>(resolve => {
      void PushNotifications.addListener('registration', ({ value }) => {
        id = Promise.resolve(value) // for the next call, if this one has timed out
        resolve(value)
      })
      void PushNotifications.addListener('registrationError', () => resolve(''))
      PushNotifications.requestPermissions()
        .then(() => {
          setTimeout(resolve, 5000, '') // the service may never respond
          return PushNotifications.register()
        })
        .catch(() => resolve(''))
    })
  return {
    clientId: () => (id ??= register()),
    onClick(run) {
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => {
        // When Android restarts an app that it has killed, it reports the tap that launched it again.
        if (storage.get('tapped') === notification.id) return
        storage.set('tapped', notification.id)
        run(notification.data)
      })
      void LocalNotifications.addListener('localNotificationActionPerformed', tap =>
        run(tap.notification.extra),
      )
    },
    onReceive: run =>
      void PushNotifications.addListener('pushNotificationReceived', ({ title, body, data }) =>
        run({ title, content: body, payload: data }),
      ),
    notify: ({ title = '', content = '', payload }) =>
      void LocalNotifications.schedule({
        notifications: [{ id: Date.now() % 2 ** 31, title, body: content, extra: payload }],
      }),
  }
}

/** Looks in the cache folder, where the camera plugin stores its photos. */
async function photoSince(time: number) {
  const { files } = await Filesystem.readdir({ path: '', directory: Directory.Cache })
  const photo = files.find(
    ({ name, size, mtime }) => name.endsWith('.jpg') && size > 0 && mtime > time,
  )
  return photo && readPhoto({ webPath: Capacitor.convertFileSrc(photo.uri) })
}

const bundleIdOf = ({ edition }: Package) => edition.replace(/[^\w.]+/g, '-')

type Progress = (received: number, total: number) => void
const download = (newPackage: Package, progress: Progress) =>
  newPackage.isFull ? downloadFull(newPackage, progress) : downloadAssets(newPackage, progress)

/** Downloads the web assets. The plugin verifies and unpacks them. */
async function downloadAssets(newPackage: Package, progress: Progress): Promise<Download> {
  const bundleId = bundleIdOf(newPackage)
  const listener = await LiveUpdate.addListener(
    'downloadBundleProgress',
    ({ downloadedBytes, totalBytes }) => progress(downloadedBytes, totalBytes),
  )
  try {
    await LiveUpdate.deleteBundle({ bundleId }).catch(() => {}) // left over from an interrupted download
    const checksum = newPackage.sha256?.toLowerCase() // the plugin's comparison is case-sensitive
    await LiveUpdate.downloadBundle({ url: newPackage.url, bundleId, checksum })
  } finally {
    await listener.remove()
  }
  async function install() {
    await LiveUpdate.setNextBundle({ bundleId })
    return true
  }
  return { status: 200, install }
}

/** Downloads a full package and opens it in the system's installer, which asks the user to confirm. */
async function downloadFull({ url, sha256 }: Package, progress: Progress): Promise<Download> {
  const { uri } = await Filesystem.getUri({ directory: Directory.Cache, path: 'update.apk' })
  const listener = await FileTransfer.addListener('progress', ({ bytes, contentLength }) =>
    progress(bytes, contentLength),
  )
  const install = async () => {
    const file = await fetch(Capacitor.convertFileSrc(uri))
    await checkDigest(await file.arrayBuffer(), sha256)
    await FileOpener.open({ filePath: uri, contentType: 'application/vnd.android.package-archive' })
    return false
  }
  try {
    // A redirect could lead to an untrusted host.
    await FileTransfer.downloadFile({ url, path: uri, progress: true, disableRedirects: true })
    return { status: 200, install }
  } catch (failure) {
    const { httpStatus } = (failure as { data?: { httpStatus?: number } }).data ?? {}
    if (!httpStatus) throw failure
    return { status: httpStatus, install }
  } finally {
    await listener.remove()
  }
}
