import type { CameraPlugin, MediaResult } from '@capacitor/camera'
import { pickFiles } from './files'
import { ask, toast } from './notices'
import { isNative, runtime } from './runtime'

/** Takes one picture. Gives nothing when the user doesn't. */
export async function takePhoto(): Promise<File | undefined> {
  const [photo] = isNative
    ? await fromPhone(async camera => [await camera.takePhoto({ quality: 90 })])
    : await pickFiles({ accept: 'image/*', capture: true })
  return photo
}

/** Empty in a browser: `native.ts` puts here what only the shell can do. */
export const phoneCamera: {
  /**
   * The photo that was taken since then, though the app has never got it: a phone with little memory ends it while its
   * camera is open.
   */
  photoSince?: (moment: number) => Promise<File | undefined>
} = {}

/**
 * Pictures of the album, as many as the limit at most. On Android the web view's own chooser gives them: the plugin
 * unpacks each whole, and reads those of phones without Google's chooser by paths that are closed to the app.
 */
export async function pickPhotos(limit = 9): Promise<File[]> {
  const photos =
    isNative && runtime.platform === 'ios'
      ? await fromPhone(async camera => {
          const options = { allowMultipleSelection: limit > 1, limit, quality: 90 }
          return (await camera.chooseFromGallery(options)).results
        })
      : await pickFiles({ accept: 'image/*', multiple: limit > 1 })
  if (photos.length > limit) void toast(`最多选择${limit}张`)
  return photos.slice(0, limit)
}

const refused: Record<string, string> = {
  'OS-PLUG-CAMR-0003': '没有相机权限。请在手机的“设置”中允许岚栖云使用相机，或从相册选择照片。',
  'OS-PLUG-CAMR-0005': '没有相册权限。请在手机的“设置”中允许岚栖云读取照片，或直接拍摄。',
}
const left = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020']

/** The plugin asks for the permission that it needs. */
async function fromPhone(take: (camera: CameraPlugin) => Promise<MediaResult[]>) {
  const { Camera } = await import('@capacitor/camera')
  try {
    return await Promise.all((await take(Camera)).map(fileOf))
  } catch (failure) {
    const { code = '', message } = failure as { code?: string; message: string }
    if (refused[code]) await ask({ content: refused[code], confirmText: '知道了', cancel: false })
    else if (!left.includes(code)) {
      console.debug(`Capture image failed: ${message}`)
      void toast('没有取到照片，请重试')
    }
    return []
  }
}
export async function fileOf({ webPath = '' }: Pick<MediaResult, 'webPath'>, i = 0) {
  const picture = await (await fetch(webPath)).blob()
  const type = picture.type || 'image/jpeg'
  return new File(
    [picture],
    `${Date.now()}-${i + 1}.${type.split('/')[1]!.replace('jpeg', 'jpg')}`,
    { type },
  )
}
