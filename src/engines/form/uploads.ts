import { inject, nextTick, onUnmounted, reactive, watch, type InjectionKey, type Ref } from 'vue'
import { RequestFailure } from '@/backend/request'
import { bearer, imgCompress, nameOf, uploadFile, type UploadReply } from '@/backend/upload'
import { isOk } from '@/backend/wire'
import { phoneCamera, takePhoto } from '@/platform/camera'
import { online } from '@/platform/network'
import { successToast, toast } from '@/platform/notices'
import { returns } from '@/platform/returns'
import { shelf } from '@/platform/shelf'
import { keepFile, type Kept } from './drafts'

/** A file with the address and the words of the moment when it was chosen. */
interface Parcel {
  file: File
  to: string
  formData: Record<string, string>
}
/** The last photo that the camera was opened for. */
interface Shot extends Omit<Parcel, 'file'> {
  id: string
  at: number
}
export interface Sending {
  /** Shows the file while the server hasn't got it. */
  local: string
  state: 'sending' | 'failed'
  parcel?: Parcel
}
/** Stands on a file that didn't go up: without a network it goes by itself later. */
export const againText = () => (online.value ? '重试' : '待上传')
/** What waits in a field of a form: that isn't submitted before every file has arrived or was removed. */
export interface Unsent {
  list: () => Sending[]
  /** Sends once more what has failed. */
  retry: () => void
}
export const uploadsKey: InjectionKey<Set<Unsent>> = Symbol('uploads')

export interface UploadOptions<Entry> {
  /** The upload address; a path is the gateway's. */
  to: string
  /** What the record keeps of a file that has arrived. */
  entry: (stored: { url: string; name: string; originalName: string }, file: File) => Entry
  /** Where the reply names the place of the file, if not in `data.url`. */
  placeIn?: (reply: object) => string | undefined
  /** The most bytes of one file. */
  limit?: number
  /** What is said of a larger one, if not the limit itself. */
  tooLarge?: string
  /** Shrinks every picture before it travels, not only those above the limit. */
  shrinks?: boolean
  header?: () => Record<string, string>
  /** What else the service wants to know, such as the words that it prints on the picture. */
  formData?: Record<string, string>
  done?: string
  /** `reason` is what the server says against it, if anything. */
  failed?: string | ((name: string, reason: string) => string)
}
/** The limit that the group's upload services set for one file. */
export const fourMegabytes = { limit: 4194301, tooLarge: '文件大小不能超过4MB！' }

/** The service that keeps whatever belongs to a form. */
export const fileStore = { to: '/dev-api/gcgl/file/upload', header: bearer }

const newId = () => `${Date.now()}-${Math.random()}`
const isPicture = (file: File) => /^image\/(?!gif|svg)/.test(file.type)

/** They belong to the file, not to the screen: who goes back and opens the form again finds it on its way. */
const replies = new Map<string, Promise<UploadReply>>()

/** A browser has six lines to a server. Files that are stuck must not take them all from the rest of the app. */
let free = 4
const queue: (() => void)[] = []
async function inTurn<Answer>(send: () => Promise<Answer>) {
  if (free) free--
  else await new Promise<void>(resolve => queue.push(resolve))
  try {
    return await send()
  } finally {
    const next = queue.shift()
    if (next) next()
    else free++
  }
}

/**
 * Sends files as soon as they are chosen. A file counts only when the server's reply names the place where it lies. Until
 * then a `Kept` stands for it in the list: it is sent again when the form is opened, and when the network or the user
 * comes back.
 */
export function useUploads<Entry extends object>(
  options: () => UploadOptions<Entry>,
  list: Ref<Entry[]>,
) {
  const sendings = reactive(new Map<string, Sending>())
  const idOf = (entry: object) => (entry as Partial<Kept>).kept ?? ''
  const waiting = (entry: Entry) => sendings.get(idOf(entry))
  function drop(id: string) {
    list.value = list.value.filter(entry => idOf(entry) !== id)
    return nextTick() // the list shows it only then
  }
  /** What the phone has of the stored files, by their place: nobody waits for a picture that was just sent. */
  const own = new Map<string, string>()

  /** A phone's camera makes larger pictures than the services take. */
  async function fitting(file: File) {
    const {
      limit = Infinity,
      tooLarge = `文件大小不能超过${Math.round(limit / 1024 ** 2)}MB`,
      shrinks,
    } = options()
    if (file.size <= limit && !(shrinks && isPicture(file))) return file
    const small = isPicture(file) && (await imgCompress([file], 60).catch(() => undefined))?.[0]
    if (small && small.size <= limit) return small as File
    // Not every web view can draw what a phone's album holds: then it travels as it is.
    if (file.size <= limit) return file
    void toast(tooLarge)
    return undefined
  }
  async function transfer(id: string) {
    const item = sendings.get(id)
    const find = () => sendings.has(id) && list.value.find(each => idOf(each) === id)
    if (!item || !find()) return // removed, or the screen is gone
    item.state = 'sending'
    item.parcel ??= (await shelf.get<Parcel>(id)) ?? undefined
    if (!item.parcel) {
      const shot = await shelf.get<Shot>('camera')
      if (shot?.id === id) return develop(shot)
      item.state = 'failed'
      return void toast('有附件没有读出来，请重试或移除')
    }
    const { file, to, formData } = item.parcel
    item.local ||= URL.createObjectURL(file)
    const { entry, header, done, failed } = options()
    let reply: UploadReply | undefined
    try {
      const send = () => uploadFile(file, to, { header: header?.(), formData })
      if (!replies.has(id)) replies.set(id, inTurn(send))
      reply = await replies.get(id)
    } catch (failure) {
      if (!(failure instanceof RequestFailure)) throw failure
    }
    const url = reply && (options().placeIn?.(reply) ?? reply.data?.url)
    if (!url) replies.delete(id)
    const place = find()
    if (!place) return
    if (!url) {
      item.state = 'failed'
      // A reply without a place may still call itself a success.
      const reason = (!isOk(reply) && reply?.msg) || ''
      const text = typeof failed === 'function' ? failed(file.name, reason) : (failed ?? reason)
      if (text) void toast(text)
      return
    }
    own.set(url, item.local)
    const name = reply?.data?.name ?? nameOf(file)
    delete (place as Partial<Kept>).kept
    Object.assign(
      place,
      entry({ ...reply?.data, url, name, originalName: reply?.data?.originalName ?? name }, file),
    )
    if (done) void successToast(done)
  }
  function words() {
    const { to, formData } = options()
    return { to, formData: { ...formData } }
  }
  async function add(files: Iterable<File>, said = words()) {
    const chosen = [...files].map(file => ({ id: newId(), parcel: { file, ...said } }))
    for (const { id, parcel } of chosen)
      sendings.set(id, { local: URL.createObjectURL(parcel.file), state: 'sending', parcel })
    const places: Kept[] = chosen.map(({ id }) => ({ kept: id }))
    list.value = [...list.value, ...(places as unknown as Entry[])]
    await nextTick()
    // One after another: a cheap phone has no room for several of its own photos at once.
    for (const { id, parcel } of chosen) {
      const file = await fitting(parcel.file)
      if (file) {
        parcel.file = file
        void keepFile(id, parcel)
        void transfer(id)
      } else await drop(id)
    }
  }
  /**
   * Phones with little memory end the app while their camera is open. So the photo has its place in the draft before, and
   * the device remembers since when it is awaited.
   */
  async function shoot() {
    if (!phoneCamera.photoSince) return takePhoto()
    const id = newId()
    sendings.set(id, { local: '', state: 'sending' })
    list.value = [...list.value, { kept: id } as Kept as Entry]
    await nextTick()
    await shelf.put('camera', { id, ...words() })
    try {
      return await takePhoto()
    } finally {
      await drop(id)
    }
  }
  async function develop({ id, at, ...said }: Shot) {
    const photo = await phoneCamera.photoSince?.(at)
    await drop(id)
    if (photo) await add([photo], said)
  }
  watch(
    () => list.value.map(idOf).filter(id => id && !sendings.has(id)),
    left => {
      for (const id of left) {
        sendings.set(id, { local: '', state: 'sending' })
        void transfer(id)
      }
    },
    { immediate: true },
  )
  function retry() {
    for (const [id, { state }] of sendings) if (state === 'failed') void transfer(id)
  }
  watch([online, returns], () => {
    if (!online.value) return
    retry()
    // What was on its way when the phone fell asleep fails a moment after it has woken.
    setTimeout(retry, 1000)
  })

  const unsent = { list: () => list.value.flatMap(entry => waiting(entry) ?? []), retry }
  const all = inject(uploadsKey, undefined)
  all?.add(unsent)
  onUnmounted(() => {
    all?.delete(unsent)
    for (const { local } of sendings.values()) URL.revokeObjectURL(local)
    sendings.clear()
  })
  return {
    waiting,
    add,
    shoot,
    again: (entry: Entry) => transfer(idOf(entry)),
    localOf: (url: string) => own.get(url),
  }
}
