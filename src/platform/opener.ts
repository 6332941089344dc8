import { isNative } from './runtime'

/** Opens a document in another app, or downloads it in a browser. Rejects when no app can open it. */
export async function openWithDevice(file: Blob, name: string) {
  if (!isNative) return download(file, name)
  const [{ Directory, Filesystem }, { FileOpener }] = await Promise.all([
    import('@capacitor/filesystem'),
    import('@capacitor-community/file-opener'),
  ])
  // The name comes from a server: it must not install an app without the digest check, nor lead out of the folder. The
  // plugin takes the file extension from the part before "#" or "?", so "a.apk#.docx" would be an app.
  const fileName = name.replace(/[/\\#?]/g, '_')
  if (/\.apk$/i.test(fileName)) throw new Error('Refused to open an APK file as a document')
  const path = `opened/${fileName}`
  const target = { path, directory: Directory.Cache, recursive: true }
  const { uri } = await Filesystem.writeFile({ ...target, data: await base64(file) })
  // Without a content type the plugin uses the file extension, which is more reliable than the servers' headers.
  await FileOpener.open({ filePath: uri })
}

function download(file: Blob, name: string) {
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
