import { inject, onUnmounted, reactive, ref, type InjectionKey } from 'vue'
import { RequestFailure } from '@/backend/request'
import { bearer, imgCompress, nameOf, uploadFile, type UploadReply } from '@/backend/upload'
import { isCode } from '@/backend/wire'
import { successToast, toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'

export interface Sending {
  id: number
  file: File
  /** Shows the file while the server hasn't got it. */
  local: string
  state: 'sending' | 'failed'
}
/** All files of a form that the server hasn't got yet: it isn't submitted before each has arrived or was removed. */
export const uploadsKey: InjectionKey<Set<Sending>> = Symbol('uploads')

export interface UploadOptions<Entry> {
  /** The upload address; a path is the gateway's. */
  to: string
  /** What the record keeps of a file that has arrived. */
  entry: (stored: { url: string; name: string; originalName: string }, file: File) => Entry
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
  failed?: string | ((name: string) => string)
}
/** The limit that the group's upload services set for one file. */
export const fourMegabytes = { limit: 4194301, tooLarge: '文件大小不能超过4MB！' }

/** The service that keeps whatever belongs to a form. */
export const fileStore = { to: '/dev-api/gcgl/file/upload', header: bearer }

let nextId = 0
const isPicture = (file: File) => /^image\/(?!gif|svg)/.test(file.type)

/** Sends files as soon as they are chosen. A file counts only when the server's reply names the place where it lies. */
export function useUploads<Entry>(
  options: () => UploadOptions<Entry>,
  arrived: (entry: Entry) => void,
) {
  const all = inject(uploadsKey, new Set())
  const { shown } = useScreen()
  const waiting = ref<Sending[]>([])
  /** What the phone has of the stored files, by their place: nobody waits for a picture that he has just sent. */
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
    void toast(tooLarge)
    return undefined
  }
  async function transfer(item: Sending) {
    const { to, entry, header, formData, done, failed } = options()
    item.state = 'sending'
    let reply: UploadReply | undefined
    try {
      reply = await uploadFile(item.file, to, { header: header?.(), formData })
    } catch (failure) {
      if (!(failure instanceof RequestFailure)) throw failure
    }
    if (!waiting.value.includes(item)) return // removed meanwhile
    const url = reply?.data?.url
    if (!url) {
      item.state = 'failed'
      // A reply without a place may still call itself a success.
      const reason = isCode(reply?.code, 200) ? '' : reply?.msg
      const text = typeof failed === 'function' ? failed(item.file.name) : (failed ?? reason)
      if (text) void toast(text)
      return
    }
    own.set(url, item.local)
    drop(item)
    const name = reply!.data!.name ?? nameOf(item.file)
    arrived(entry({ url, name, originalName: reply!.data!.originalName ?? name }, item.file))
    if (done) void successToast(done)
  }
  async function add(files: Iterable<File>) {
    const items = [...files].map(file =>
      reactive<Sending>({ id: nextId++, file, local: URL.createObjectURL(file), state: 'sending' }),
    )
    waiting.value.push(...items)
    for (const item of items) all.add(item)
    // One after another: they arrive in the order of the choice, and a slow network has the first one soon.
    for (const item of items) {
      const file = await fitting(item.file)
      if (!file) remove(item)
      else if (waiting.value.includes(item)) await transfer(Object.assign(item, { file }))
    }
  }
  function drop(item: Sending) {
    waiting.value = waiting.value.filter(each => each !== item)
    all.delete(item)
  }
  function remove(item: Sending) {
    drop(item)
    URL.revokeObjectURL(item.local)
  }
  onUnmounted(() => {
    if (waiting.value.length && !shown.value) void toast('有附件没有传完，需要重新添加')
    for (const item of waiting.value) remove(item)
    for (const local of own.values()) URL.revokeObjectURL(local)
  })
  return { waiting, add, remove, again: transfer, localOf: (url: string) => own.get(url) }
}
