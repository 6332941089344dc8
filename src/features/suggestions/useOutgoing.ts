import { onUnmounted, reactive, ref } from 'vue'
import { RequestFailure } from '@/backend/request'
import { isOk } from '@/backend/response'
import { compressPhoto, uploadFile, type UploadReply } from '@/backend/upload'
import { toast } from '@/platform/notices'
import { replyAttachment, suggestionUpload } from './api'

export interface Outgoing {
  id: number
  file: File
  msgType: 'image' | 'voice'
  /** The object URL that shows the file until the conversation contains it. */
  local: string
  state: 'sending' | 'failed' | 'sent'
  stored?: UploadReply['data']
}
let nextId = 0

/** Sends files to a conversation. Failed ones stay in `outgoing` and can be retried. */
export function useOutgoing(suggestionId: number, onSent: () => Promise<unknown>) {
  const outgoing = ref<Outgoing[]>([])
  const failures = { image: '上传图片失败！', voice: '上传语音失败！' }

  async function deliver(item: Outgoing) {
    item.state = 'sending'
    try {
      if (!item.stored?.url) item.stored = (await uploadFile(item.file, suggestionUpload)).data
      const { url: fileUrl, originalName = item.file.name } = item.stored ?? {}
      if (!fileUrl) throw new RequestFailure('not stored')
      const body = {
        suggestionId,
        userType: 2,
        fileUrl,
        originalName,
        suggestionReplyId: suggestionId,
      } as const
      const { code, msg } = await replyAttachment(body)
      if (!isOk({ code })) throw new RequestFailure(msg ?? 'refused')
      item.state = 'sent'
      await onSent()
    } catch (failure) {
      if (!(failure instanceof RequestFailure)) throw failure
      item.state = 'failed'
      void toast(failures[item.msgType])
    }
  }
  /** Removes the sent files. Call it when the conversation has reloaded and contains them. */
  function settle() {
    for (const { state, local } of outgoing.value) if (state === 'sent') URL.revokeObjectURL(local)
    outgoing.value = outgoing.value.filter(({ state }) => state !== 'sent')
  }
  async function send(files: File[], msgType: Outgoing['msgType']) {
    const items = files.map(file =>
      reactive<Outgoing>({
        id: nextId++,
        file,
        msgType,
        local: URL.createObjectURL(file),
        state: 'sending',
      }),
    )
    outgoing.value.push(...items)
    for (const [i, item] of items.entries()) {
      // The original would take minutes to upload from a building site.
      item.file = await compressPhoto(item.file, i + 1)
      void deliver(item)
    }
  }
  onUnmounted(() => outgoing.value.forEach(({ local }) => URL.revokeObjectURL(local)))
  return { outgoing, send, settle, retry: deliver }
}
