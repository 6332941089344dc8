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
import { fileOf, phoneCamera } from './camera'
import { checkDigest, installer, type Download, type Package } from './installer'
import { turnScreen } from './orientation'
import { push } from './push'
import { runtime } from './runtime'
import { keepTokenIn, storage } from './storage'

/**
 * Puts the phone's functions in the place of the browser's. Loaded in the native shell only, before the first screen.
 * What they need the user's leave for stands in `phone/needs.ts`.
 */
export async function enterShell() {
  const { id, version } = await App.getInfo()
  const phone: typeof runtime = {
    platform: Capacitor.getPlatform() as 'ios' | 'android',
    appid: id,
    version,
    restart: () => void LiveUpdate.reload(),
    quit: () => void App.exitApp(),
    onBackKey: run => void App.addListener('backButton', () => void (run() || App.minimizeApp())),
  }
  Object.assign(runtime, phone)
  Object.assign(badge, { set: (count: number) => void Badge.set({ count }).catch(() => {}) })
  phoneCamera.photoSince = photoSince
  let running: string | null = null
  void LiveUpdate.getCurrentBundle().then(({ bundleId }) => (running = bundleId), console.error)
  Object.assign(installer, {
    has: (newer: Package) => !newer.isFull && bundleOf(newer) === running,
    download,
    keep: () => void LiveUpdate.ready(),
  })
  // An Android app that was made without the file of its push service has none.
  if (Capacitor.isPluginAvailable('PushNotifications')) Object.assign(push, phonePush())
  void turnScreen('portrait-primary')
  await keepTokenIn({
    get: key => SecureStorage.get(key, false),
    set: (key, value) => SecureStorage.set(key, value, false),
    remove: key => SecureStorage.remove(key),
  })
}

function phonePush(): typeof push {
  let id: Promise<string> | undefined
  const register = () =>
    new Promise<string>(resolve => {
      void PushNotifications.addListener('registration', ({ value }) => {
        id = Promise.resolve(value) // for the next sign-in, when it comes too late for the first
        resolve(value)
      })
      void PushNotifications.addListener('registrationError', () => resolve(''))
      PushNotifications.requestPermissions()
        .then(() => {
          setTimeout(resolve, 5000, '') // a service may never answer
          return PushNotifications.register()
        })
        .catch(() => resolve(''))
    })
  return {
    clientId: () => (id ??= register()),
    onClick(run) {
      void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => {
        // An Android phone tells again of the tap that has started the app, when it starts one that it had ended.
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

/** The plugin has the camera write into the cache. */
async function photoSince(moment: number) {
  const { files } = await Filesystem.readdir({ path: '', directory: Directory.Cache })
  const photo = files.find(
    ({ name, size, mtime }) => name.endsWith('.jpg') && size > 0 && mtime > moment,
  )
  return photo && fileOf({ webPath: Capacitor.convertFileSrc(photo.uri) })
}

const bundleOf = ({ edition }: Package) => edition.replace(/[^\w.]+/g, '-')

type Progress = (received: number, total: number) => void
const download = (newer: Package, progress: Progress) =>
  newer.isFull ? downloadFull(newer, progress) : downloadFiles(newer, progress)

/** The app's own files: the shell fetches, checks and unpacks them by itself. */
async function downloadFiles(newer: Package, progress: Progress): Promise<Download> {
  const bundleId = bundleOf(newer)
  const listener = await LiveUpdate.addListener(
    'downloadBundleProgress',
    ({ downloadedBytes, totalBytes }) => progress(downloadedBytes, totalBytes),
  )
  try {
    await LiveUpdate.deleteBundle({ bundleId }).catch(() => {}) // what an interrupted attempt has left
    const checksum = newer.sha256?.toLowerCase() // the plugin compares letter by letter
    await LiveUpdate.downloadBundle({ url: newer.url, bundleId, checksum })
  } finally {
    await listener.remove()
  }
  return { status: 200, install: async () => (await LiveUpdate.setNextBundle({ bundleId }), true) }
}

/** A full package goes to the phone's own installer, which asks the user. */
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
    // A redirect could lead to a host that nobody trusts.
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
