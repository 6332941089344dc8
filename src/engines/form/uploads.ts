import {
  inject,
  nextTick,
  onUnmounted,
  provide,
  reactive,
  watch,
  type InjectionKey,
  type Ref,
} from 'vue'
import { rememberUser, RequestFailure } from '@/backend/request'
import { isOk } from '@/backend/response'
import {
  authorizationHeader,
  compressPhoto,
  fileNameOf,
  uploadFile,
  type UploadReply,
} from '@/backend/upload'
import { nativeCamera, takePhoto } from '@/platform/camera'
import { deviceStore } from '@/platform/deviceStore'
import { online } from '@/platform/network'
import { successToast, toast } from '@/platform/notices'
import { resumeCount } from '@/platform/resumeCount'
import { keepFile, type FilePlaceholder } from './drafts'

export interface UploadOptions<Entry> {
  /** The upload address. A path is relative to the gateway. */
  to: string
  /** Makes what the record stores of an uploaded file. */
  toEntry: (stored: { url: string; name: string; originalName: string }, file: File) => Entry
  /** Finds the file's address in the response, if it isn't in `data.url`. */
  urlIn?: (reply: object) => string | undefined
  /** The maximum size of a file in bytes. Larger photos are compressed first. */
  maxBytes?: number
  /** The error message for a file that is too large. Default: a message with the limit in MB. */
  tooLarge?: string
  /** Compresses every photo, not only those above the limit. */
  compress?: boolean
  /** Returns the request headers, such as `authorizationHeader`. */
  header?: () => Record<string, string>
  /** Further form data for the service, such as the text that it prints on a photo. */
  formData?: Record<string, string>
  /** A message for each file that was uploaded. */
  successText?: string
  /** The error message of a failed upload. Default: `reason`, the message of the server, if it sent one. */
  errorText?: string | ((name: string, reason: string) => string)
}
/** The size limit of the group's upload services, for `UploadOptions`. */
export const fourMegabytes = { maxBytes: 4194301, tooLarge: '文件大小不能超过4MB！' }

/** The upload service for the attachments of forms, for `UploadOptions`. */
export const fileStore = { to: '/dev-api/gcgl/file/upload', header: authorizationHeader }

/** A selected file, with the upload address and the form data as they were at that moment. */
interface SelectedFile {
  file: File
  to: string
  formData: Record<string, string>
}
/** The photo for which the camera is open. */
interface PendingShot extends Omit<SelectedFile, 'file'> {
  id: string
  /** When the camera was opened. Set by `deviceStore`. */
  at: number
}
interface PendingUpload {
  /** A URL that shows the file before it is uploaded. */
  local: string
  state: 'sending' | 'failed'
  source?: SelectedFile
}

/**
 * Uploads files as soon as they are selected. A file counts as uploaded when the response contains its address. Until
 * then the list contains a `FilePlaceholder` for it. Unfinished uploads resume when the form is opened again, when the
 * network is back and when the app returns to the foreground.
 */
export function useUploads<Entry extends object>(
  options: () => UploadOptions<Entry>,
  list: Ref<Entry[]>,
) {
  const uploads = reactive(new Map<string, PendingUpload>())
  const uploadOf = (entry: Entry) => uploads.get(idOf(entry))
  /** Local URLs of uploaded files by their address, so that a photo needn't be downloaded right after its upload. */
  const localUrls = new Map<string, string>()

  async function add(files: Iterable<File>, target = currentTarget()) {
    const selected = [...files].map(file => ({ id: newId(), source: { file, ...target } }))
    for (const { id, source } of selected)
      uploads.set(id, { local: URL.createObjectURL(source.file), state: 'sending', source })
    await addPlaceholders(selected.map(({ id }) => id))
    const { maxBytes = Infinity, tooLarge, compress } = options()
    let isOneTooLarge = false
    // One after another: phones with little memory can't compress several photos at once.
    for (const [i, { id, source }] of selected.entries()) {
      if (compress || source.file.size > maxBytes)
        source.file = await compressPhoto(source.file, i + 1, 60)
      if (source.file.size <= maxBytes) {
        void keepFile(id, source)
        void upload(id)
      } else {
        isOneTooLarge = true
        await removePlaceholder(id)
      }
    }
    // Compressing the next photo would have replaced this message.
    if (isOneTooLarge)
      void toast(tooLarge ?? `文件大小不能超过${Math.round(maxBytes / 1024 ** 2)}MB`)
  }
  async function upload(id: string) {
    const item = uploads.get(id)
    const findPlaceholder = () => uploads.has(id) && list.value.find(each => idOf(each) === id)
    if (!item || !findPlaceholder()) return // the file was removed, or the screen closed
    item.state = 'sending'
    item.source ??= (await deviceStore.get<SelectedFile>(id)) ?? undefined
    if (!item.source) {
      const shot = await deviceStore.get<PendingShot>('camera')
      if (shot?.id === id) return recoverPhoto(shot)
      item.state = 'failed'
      return void toast('有附件没有读出来，请重试或移除')
    }
    const { file } = item.source
    item.local ||= URL.createObjectURL(file)
    const { toEntry, successText, errorText } = options()
    const { stored, reason } = await sendFile(id, item.source, options())
    const placeholder = findPlaceholder()
    if (!placeholder) return
    if (stored) {
      localUrls.set(stored.url, item.local)
      delete (placeholder as Partial<FilePlaceholder>).kept
      Object.assign(placeholder, toEntry(stored, file))
      if (successText) void successToast(successText)
    } else {
      item.state = 'failed'
      const text =
        typeof errorText === 'function' ? errorText(file.name, reason) : (errorText ?? reason)
      if (text) void toast(text)
    }
  }

  function currentTarget() {
    const { to, formData } = options()
    return { to, formData: { ...formData } }
  }
  function addPlaceholders(ids: string[]) {
    const placeholders: FilePlaceholder[] = ids.map(id => ({ kept: id }))
    list.value = [...list.value, ...(placeholders as unknown as Entry[])]
    return nextTick() // `list` is a model: it has the new value only then
  }
  function removePlaceholder(id: string) {
    list.value = list.value.filter(entry => idOf(entry) !== id)
    return nextTick()
  }

  /**
   * Takes a photo. Phones with little memory may close the app while the camera is open. To recover the photo
   * afterwards, the draft gets a placeholder for it, and the device stores the time, before the camera opens.
   */
  async function shoot() {
    if (!nativeCamera.photoSince) return takePhoto()
    const id = newId()
    uploads.set(id, { local: '', state: 'sending' })
    await addPlaceholders([id])
    await deviceStore.put('camera', { id, ...currentTarget() })
    try {
      return await takePhoto()
    } finally {
      await removePlaceholder(id)
    }
  }
  /** Fetches the photo that was taken when the phone closed the app. */
  async function recoverPhoto({ id, at, ...target }: PendingShot) {
    const photo = await nativeCamera.photoSince?.(at)
    await removePlaceholder(id)
    if (photo) await add([photo], target)
  }

  // Resume the uploads of a restored draft.
  watch(
    () => list.value.map(idOf).filter(id => id && !uploads.has(id)),
    ids => {
      for (const id of ids) {
        uploads.set(id, { local: '', state: 'sending' })
        void upload(id)
      }
    },
    { immediate: true },
  )
  function retryFailed() {
    for (const [id, { state }] of uploads) if (state === 'failed') void upload(id)
  }
  useAutoRetry(retryFailed)

  const pendingUploads = {
    list: () => list.value.flatMap(entry => uploadOf(entry) ?? []),
    retry: retryFailed,
  }
  const uploadsOfForm = inject(uploadsKey, undefined)
  uploadsOfForm?.add(pendingUploads)
  onUnmounted(() => {
    uploadsOfForm?.delete(pendingUploads)
    for (const { local } of uploads.values()) URL.revokeObjectURL(local)
    uploads.clear()
  })
  return {
    uploadOf,
    add,
    shoot,
    retry: (entry: Entry) => upload(idOf(entry)),
    localUrlOf: (url: string) => localUrls.get(url),
  }
}

/** The text of the retry button. Offline there is nothing to tap for: the upload resumes when the network is back. */
export const retryText = () => (online.value ? '重试' : '待上传')

/** The unfinished uploads of a field. The form can't be submitted until they have finished or were removed. */
interface PendingUploads {
  list: () => PendingUpload[]
  /** Retries the failed uploads. */
  retry: () => void
}
const uploadsKey: InjectionKey<Set<PendingUploads>> = Symbol('uploads')
/** Collects the unfinished uploads of all fields in a form. */
export function useFormUploads() {
  const fields = new Set<PendingUploads>()
  provide(uploadsKey, fields)
  return {
    has: (state: PendingUpload['state']) =>
      [...fields].some(field => field.list().some(each => each.state === state)),
    /** Retries the failed uploads. */
    retry() {
      for (const { retry } of fields) retry()
    },
  }
}

/** Retries when the network is back and when the app returns to the foreground. */
function useAutoRetry(retry: () => void) {
  watch([online, resumeCount], () => {
    if (!online.value) return
    retry()
    // Uploads that were in flight when the phone went to sleep fail shortly after it wakes up.
    setTimeout(retry, 1000)
  })
}

const newId = () => `${Date.now()}-${Math.random()}`
/** Returns the id of a placeholder, or '' for an uploaded file. */
const idOf = (entry: object) => (entry as Partial<FilePlaceholder>).kept ?? ''

/**
 * The requests by the id of their file. They outlive the screen, so that a reopened form finds its uploads in flight.
 */
const replies = new Map<string, Promise<UploadReply>>()
/** Sends a file, unless it is in flight already. Returns the stored file, or else the reason that the server gives. */
async function sendFile(
  id: string,
  { file, to, formData }: SelectedFile,
  { header, urlIn }: Pick<UploadOptions<object>, 'header' | 'urlIn'>,
) {
  let reply: UploadReply | undefined
  try {
    const hasNewUser = rememberUser()
    const send = async () => {
      // Another user may have signed in before it is the file's turn.
      if (hasNewUser()) throw new RequestFailure('request:fail signed out')
      return uploadFile(file, to, { header: header?.(), formData })
    }
    if (!replies.has(id)) replies.set(id, withUploadSlot(send))
    reply = await replies.get(id)
  } catch (failure) {
    if (!(failure instanceof RequestFailure)) throw failure
  }
  const url = reply && (urlIn?.(reply) ?? reply.data?.url)
  if (!url) {
    replies.delete(id)
    // A response without an address may have code 200. Its message says nothing about the failure then.
    return { reason: (!isOk(reply) && reply?.msg) || '' }
  }
  const name = reply?.data?.name ?? fileNameOf(file)
  const originalName = reply?.data?.originalName ?? name
  return { stored: { ...reply?.data, url, name, originalName } }
}

/** Browsers open six connections to a server. Stalled uploads must leave some of them to the rest of the app. */
let freeSlots = 4
const queue: (() => void)[] = []
async function withUploadSlot<Result>(send: () => Promise<Result>) {
  if (freeSlots) freeSlots--
  else await new Promise<void>(resolve => queue.push(resolve))
  try {
    return await send()
  } finally {
    const next = queue.shift()
    if (next) next()
    else freeSlots++
  }
}
