/*
 * Runs the native shell's modules against in-memory mocks of the Capacitor plugins, to check token
 * storage, installation, opening documents, push and photo recovery. Most tests call `inShell`,
 * which applies `setUpNative` and hands back the modules it has changed; they then act through
 * those modules and look at what reached the mocks. The modules are fresh for each test, but
 * `secrets`, `cache` and `hasPush` live as long as the file, so a change to them carries over
 * unless a test undoes it.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'

const secrets = new Map<string, string>()
const open = vi.fn()
const downloadBundle = vi.fn()
/**
 * The mocked `addListener` replaces these two once the code subscribes. Calling them then acts as
 * the device reporting a push id or a tapped notification, and reaches the latest subscriber.
 */
let registered = (_id: string) => {}
let tap = (_id: string) => {}
/**
 * Read at each call of `isPluginAvailable`, so a test must change it before `inShell` runs.
 */
let hasPush = true
const cache: object[] = []
const addListener = async () => ({ remove: async () => {} })
const plugins = {
  '@aparajita/capacitor-secure-storage': {
    SecureStorage: {
      get: async (key: string) => secrets.get(key) ?? null,
      set: async (key: string, value: string) => void secrets.set(key, value),
      remove: async (key: string) => void secrets.delete(key),
    },
  },
  '@capacitor-community/file-opener': { FileOpener: { open } },
  '@capacitor/app': { App: { getInfo: async () => ({ id: 'app', version: '1' }) } },
  '@capacitor/core': {
    Capacitor: {
      getPlatform: () => 'android',
      isPluginAvailable: () => hasPush,
      convertFileSrc: (uri: string) => uri,
    },
  },
  '@capacitor/file-transfer': { FileTransfer: { addListener, downloadFile: async () => {} } },
  '@capacitor/filesystem': {
    Directory: {},
    Filesystem: {
      getUri: async () => ({ uri: 'file:///update.apk' }),
      readdir: async () => ({ files: cache }),
      writeFile: async ({ path }: { path: string }) => ({ uri: path }),
    },
  },
  '@capacitor/local-notifications': { LocalNotifications: { addListener } },
  '@capacitor/push-notifications': {
    PushNotifications: {
      addListener(event: string, run: (what: object) => void) {
        if (event === 'registration') registered = value => run({ value })
        if (event === 'pushNotificationActionPerformed')
          tap = id => run({ notification: { id, data: id } })
      },
      requestPermissions: async () => {},
      register: async () => {},
    },
  },
  '@capawesome/capacitor-badge': { Badge: {} },
  '@capawesome/capacitor-live-update': {
    LiveUpdate: {
      addListener,
      downloadBundle,
      deleteBundle: async () => {},
      getCurrentBundle: async () => ({ bundleId: '1.0.175-5-175' }),
    },
  },
}
beforeEach(() => {
  open.mockClear()
  vi.resetModules()
  // `doMock` isn't hoisted and affects only later imports, which is why the tests import the
  // modules dynamically.
  for (const [name, plugin] of Object.entries(plugins)) vi.doMock(name, () => plugin)
})
afterEach(() => {
  Object.keys(plugins).forEach(name => vi.doUnmock(name))
  vi.resetModules()
})

/** Imports the modules one by one, so that the tests get the instances that `setUpNative` has changed. */
async function inShell() {
  const { setUpNative } = await import('./native')
  await setUpNative()
  return {
    ...(await import('./storage')),
    ...(await import('./installer')),
    ...(await import('./push')),
    ...(await import('./camera')),
  }
}

test('the shell stores the token securely, and installs only a package with the expected digest', async () => {
  vi.stubGlobal('fetch', async () => new Response('abc'))
  const { setToken, installer } = await inShell()
  setToken('secret')
  expect([secrets.get('token'), localStorage.getItem('token')]).toEqual(['secret', null])

  const download = (sha256: string, isFull = true) =>
    installer.download({ url: 'https://packages.test/app', edition: '2', sha256, isFull }, () => {})
  // The digest is compared in `install`, not while downloading, so `download` resolves and
  // `install` rejects before the system's installer opens.
  await expect((await download('00')).install()).rejects.toThrow('安装包校验不通过')
  expect(open).not.toHaveBeenCalled()
  // The SHA-256 of 'abc', the body that the stubbed `fetch` returns for the downloaded package.
  const digest = 'ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad'
  await (await download(digest)).install()
  expect(open).toHaveBeenCalledOnce()
  // The plugin verifies the web assets itself.
  await download(digest, false)
  expect(downloadBundle).toHaveBeenCalledWith(expect.objectContaining({ checksum: digest }))
})

test('a document can neither pass for an app nor leave its folder', async () => {
  vi.stubGlobal('Capacitor', { isNativePlatform: () => true })
  const { openWithDevice } = await import('./opener')
  await expect(openWithDevice(new Blob(), 'a.APK')).rejects.toThrow('APK')
  // Read as a URL, the second and third names would end at 'a.apk', and the last would climb out
  // of the folder. Each '#', '?' and '/' must therefore become an underscore.
  const names = ['3#楼.docx', 'a.apk#.docx', 'a.apk?.docx', '../a.docx']
  for (const name of names) await openWithDevice(new Blob(), name)
  expect(open.mock.calls.map(([{ filePath }]) => filePath)).toEqual([
    'opened/3_楼.docx',
    'opened/a.apk_.docx',
    'opened/a.apk_.docx',
    'opened/.._a.docx',
  ])
})

test('the push id is empty after a timeout, and a late one is returned by the next call', async () => {
  const { push } = await inShell()
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const id = push.clientId()
  // Nothing has called `registered` yet, so the five-second timer in `nativePush` settles the id
  // as ''.
  await vi.advanceTimersByTimeAsync(5000)
  expect(await id).toBe('')
  // The promise returned earlier keeps its ''. The listener replaces the cached one, so the next
  // `clientId` gives the late id without registering again.
  registered('phone-1')
  expect(await push.clientId()).toBe('phone-1')
})

test('a repeated notification opens its page once, and the running version is not offered as an update', async () => {
  const { push, installer } = await inShell()
  const opened: unknown[] = []
  push.onClick(payload => opened.push(payload))
  // The second '1' equals the id stored under 'tapped' and is dropped. Just the last id is kept,
  // so this covers immediate repeats.
  for (const id of ['1', '1', '2']) tap(id)
  expect(opened).toEqual(['1', '2'])
  // `bundleIdOf` turns each comma into a hyphen, which gives '1.0.175-5-175', the id that
  // `getCurrentBundle` reports. A full package never counts as installed, whatever its edition.
  const newer = { url: '', isFull: false, edition: '1.0.175,5,175' }
  expect([installer.isInstalled(newer), installer.isInstalled({ ...newer, isFull: true })]).toEqual(
    [true, false],
  )
})

test('the recovery of a lost photo skips older and empty files', async () => {
  // Echoes the requested path as the content, so the text of the photo tells which file was
  // chosen.
  vi.stubGlobal('fetch', async (path: string) => new Response(path))
  const { nativeCamera } = await inShell()
  const file = (name: string, mtime: number, size = 9) => ({ name, mtime, size, uri: name })
  // For a start time of 5, the first file fails because its time must be greater, the second
  // because it is empty, and the third because it isn't a .jpg.
  cache.push(file('PIC_1.jpg', 5), file('PIC_2.jpg', 7, 0), file('update.apk', 7))
  expect(await nativeCamera.photoSince!(5)).toBeUndefined()
  cache.push(file('PIC_3.jpg', 7))
  expect(await (await nativeCamera.photoSince!(5))!.text()).toBe('PIC_3.jpg')
})

test('an Android app without push configuration has no push id', async () => {
  hasPush = false
  // `beforeEach` doesn't reset this flag, so it is restored here even if the test fails.
  onTestFinished(() => {
    hasPush = true
  })
  const { push } = await inShell()
  expect(await push.clientId()).toBe('')
})
