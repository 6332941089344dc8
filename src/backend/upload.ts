import { hideToast, toast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import { BASE_URL, mayReceiveToken } from '@/settings'
import { rememberUser, timeoutSignal, RequestFailure, type ApiResponse } from './request'
import { isSessionExpired } from './response'
import { checkSession } from './user'

export type UploadReply = ApiResponse<{ url: string; name?: string; originalName?: string }>
/** Returns the authorization header for uploads and downloads; no header for an address outside the group. */
export const authorizationHeader = (address = BASE_URL): Record<string, string> =>
  mayReceiveToken(address) ? { Authorization: `Bearer ${getToken()}` } : {}

/** Returns the name of a file, or a generated one for a Blob. */
export const fileNameOf = (file: Blob) =>
  file instanceof File ? file.name : `${Date.now()}.${file.type.split('/')[1] ?? 'bin'}`

/**
 * Uploads one file as multipart/form-data. Rejects only if there is no response within 5 minutes, or somebody else has
 * signed in before it: a refusal is a response too. Don't set the content type, as the browser adds the boundary to it.
 */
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
  body.append(name, file, fileNameOf(file))
  const to = /^https?:\/\//.test(address) ? address : BASE_URL + address
  const hasNewUser = rememberUser()
  const { signal, end } = timeoutSignal(300_000)
  try {
    const response = await fetch(to, { method: 'POST', headers: header, body, signal })
    const reply = (await response.json()) as UploadReply
    // The caller would use the file in the name of the new user.
    if (hasNewUser()) throw new Error('signed out')
    // `checkSession` tells the user: a form that waits for its uploads sends no other request.
    if (isSessionExpired(reply)) void checkSession()
    return reply
  } catch (failure) {
    throw new RequestFailure(`uploadFile:fail ${(failure as Error).message}`)
  } finally {
    end()
  }
}

/**
 * Compresses a photo before an upload, and returns any other file unchanged. If the web view can't decode the photo,
 * tells the user which of the selected files it is, and returns the original. `position` counts from 1.
 */
export async function compressPhoto(file: File, position: number, quality = 80) {
  if (!/^image\/(?!gif|svg)/.test(file.type)) return file
  void toast('压缩中。。。', 3000)
  try {
    const compressed = await shrinkImage(file, quality / 100)
    void hideToast()
    return compressed
  } catch {
    await toast(`第${position}张图片压缩失败`, 1500) // the message about the next photo would replace it
    return file
  }
}
async function shrinkImage(file: File, quality: number) {
  if (file.size < 150_000) return file
  const bitmap = await createImageBitmap(file)
  const maxLength = 2400 // px, enough to read a drawing
  const scale = Math.min(1, maxLength / Math.max(bitmap.width, bitmap.height))
  const canvas = Object.assign(document.createElement('canvas'), {
    width: Math.round(bitmap.width * scale),
    height: Math.round(bitmap.height * scale),
  })
  const context = canvas.getContext('2d')!
  context.fillStyle = '#fff' // transparent areas would turn black
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  const compressed = await new Promise<Blob | null>(resolve =>
    canvas.toBlob(resolve, 'image/jpeg', quality),
  )
  if (!compressed) throw new Error('Could not encode the image as JPEG')
  return compressed.size < file.size
    ? new File([compressed], file.name.replace(/\.\w+$/, '.jpg'), { type: 'image/jpeg' })
    : file
}
