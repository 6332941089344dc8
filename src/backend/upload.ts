import { hideToast, toast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import { BASE_URL, mayReceiveToken } from '@/settings'
import { patience, RequestFailure, type ApiResponse } from './request'
import { checkIn } from './user'

export type UploadReply = ApiResponse<{ url: string; name?: string; originalName?: string }>
/** The header for uploads and downloads that carry the sign-in; nothing for an address outside the group. */
export const bearer = (address = BASE_URL): Record<string, string> =>
  mayReceiveToken(address) ? { Authorization: `Bearer ${getToken()}` } : {}

export const nameOf = (file: Blob) =>
  file instanceof File ? file.name : `${Date.now()}.${file.type.split('/')[1] ?? 'bin'}`

/** Sends one file as a form. The browser itself writes the content type, with the boundary in it. */
export async function uploadFile(
  file: Blob,
  address: string,
  {
    name = 'file',
    formData = {},
    header = {},
  }: {
    name?: string
    formData?: Record<string, string | Blob>
    header?: Record<string, string>
  } = {},
): Promise<UploadReply> {
  const body = new FormData()
  for (const [key, value] of Object.entries(formData)) body.append(key, value)
  body.append(name, file, nameOf(file))
  const to = /^https?:\/\//.test(address) ? address : BASE_URL + address
  const { signal, end } = patience(300_000)
  try {
    const response = await fetch(to, { method: 'POST', headers: header, body, signal })
    const reply = (await response.json()) as UploadReply
    // The sign-in has ended. A form that waits for its files asks for nothing by which the user would hear of it.
    if ([1002, 1003].includes(Number(reply?.code))) void checkIn()
    return reply
  } catch (failure) {
    throw new RequestFailure(`uploadFile:fail ${(failure as Error).message}`)
  } finally {
    end()
  }
}

/** Shrinks pictures before they travel. The answer has the order of the input. */
export async function imgCompress(files: Blob[], quality?: number) {
  void toast('压缩中。。。', 3000)
  const small: Blob[] = []
  // One after another: a cheap phone has no room for several of its own photos at once.
  for (const [i, file] of files.entries()) {
    try {
      small.push(await shrinkImage(file, (quality || 80) / 100))
    } catch (failure) {
      void toast(`第${i + 1}张图片压缩失败`, 1500)
      throw failure
    }
  }
  void hideToast()
  return small
}
async function shrinkImage(file: Blob, quality: number) {
  if (file.size < 150_000) return file
  const picture = await createImageBitmap(file)
  const longest = 2400 // enough to read a drawing, a fifth of what a phone's camera gives
  const scale = Math.min(1, longest / Math.max(picture.width, picture.height))
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(picture.width * scale),
    height: Math.round(picture.height * scale),
  })
  const pen = canvas.getContext('2d')!
  pen.fillStyle = '#fff' // what is see-through would turn black
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  picture.close()
  const small = await new Promise<Blob | null>(resolve =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  )
  if (!small) throw new Error('The picture could not be drawn')
  return small.size < file.size
    ? new File([small], nameOf(file).replace(/\.\w+$/, '.jpg'), { type: 'image/jpeg' })
    : file
}
