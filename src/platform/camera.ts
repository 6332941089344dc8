import type { CameraPlugin, MediaResult } from '@capacitor/camera'
import { pickFiles } from './files'
import { ask, toast } from './notices'
import { isNative, runtime } from './runtime'

/** Opens the camera. Resolves to undefined when the user cancels or there is no photo. */
export async function takePhoto(): Promise<File | undefined> {
  const [photo] = isNative
    ? await callCamera(async camera => [await camera.takePhoto({ quality: 90 })])
    : await pickFiles({ accept: 'image/*', capture: true })
  return photo
}

/** Functions of the native shell, added by `native.ts`. Empty in a browser. */
export const nativeCamera: {
  /**
   * Returns a photo taken since `moment` that the app never received: a phone with little memory may kill the app while
   * the camera is open.
   */
  photoSince?: (moment: number) => Promise<File | undefined>
} = {}

/**
 * Lets the user select up to `limit` photos from the album. Android uses the web view's file chooser, as the plugin
 * decodes each photo at full size, and without Google's photo picker reads paths that the app can't access.
 */
export async function pickPhotos(limit = 9): Promise<File[]> {
  const photos =
    isNative && runtime.platform === 'ios'
      ? await callCamera(async camera => {
          const options = { allowMultipleSelection: limit > 1, limit, quality: 90 }
          return (await camera.chooseFromGallery(options)).results
        })
      : await pickFiles({ accept: 'image/*', multiple: limit > 1 })
  if (photos.length > limit) void toast(`最多选择${limit}张`)
  return photos.slice(0, limit)
}

const permissionMessages: Record<string, string> = {
  'OS-PLUG-CAMR-0003': '没有相机权限。请在手机的“设置”中允许岚栖云使用相机，或从相册选择照片。',
  'OS-PLUG-CAMR-0005': '没有相册权限。请在手机的“设置”中允许岚栖云读取照片，或直接拍摄。',
}
const cancelCodes = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020']

/** Calls the camera plugin, which prompts for permission itself. Returns [] after telling the user about a failure. */
async function callCamera(take: (camera: CameraPlugin) => Promise<MediaResult[]>) {
  const { Camera } = await import('@capacitor/camera')
  try {
    return await Promise.all((await take(Camera)).map(readPhoto))
  } catch (failure) {
    const { code = '', message } = failure as { code?: string; message: string }
    if (permissionMessages[code])
      await ask({ content: permissionMessages[code], confirmText: '知道了', cancel: false })
    else if (!cancelCodes.includes(code)) {
      console.debug(`Capture image failed: ${message}`)
      void toast('没有取到照片，请重试')
    }
    return []
  }
}
/** Reads a result of the camera plugin as a file. */
export async function readPhoto({ webPath = '' }: Pick<MediaResult, 'webPath'>, i = 0) {
  const blob = await (await fetch(webPath)).blob()
  const type = blob.type || 'image/jpeg'
  return new File([blob], `${Date.now()}-${i + 1}.${type.split('/')[1]!.replace('jpeg', 'jpg')}`, {
    type,
  })
}
