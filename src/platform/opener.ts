import { isNative } from './runtime'

/** Hands a document to the app that the phone has for it. In a browser it is saved. Rejects when no app takes it. */
export async function openWithDevice(file: Blob, name: string) {
  if (!isNative) return save(file, name)
  const [{ Directory, Filesystem }, { FileOpener }] = await Promise.all([
    import('@capacitor/filesystem'),
    import('@capacitor-community/file-opener'),
  ])
  // A name from a server could lead out of the folder, and an app could be installed past the check of its packages.
  if (/\.apk$/i.test(name)) throw new Error('No document')
  const path = `opened/${name.replace(/[/\\]/g, '_')}`
  const place = { path, directory: Directory.Cache, recursive: true }
  const { uri } = await Filesystem.writeFile({ ...place, data: await base64(file) })
  // Without a type the plugin goes by the name, which is more reliable than what servers say.
  await FileOpener.open({ filePath: uri })
}

function save(file: Blob, name: string) {
  const href = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}

const base64 = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(String(reader.result).split(',')[1] ?? ''))
    reader.addEventListener('error', () => reject(reader.error))
    reader.readAsDataURL(file)
  })
