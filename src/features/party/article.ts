import { oneAtATime } from '@/backend/loading'
import { textOf, type Unchecked } from '@/backend/response'
import { hideLoading, loadingToast, toast } from '@/platform/notices'
import { openWithDevice } from '@/platform/opener'
import { fileUrl } from '@/widgets/preview'
import type { Attachment } from './api'

/**
 * Adapts HTML to the screen. Images fill the width, as browsers use the first of two `style` attributes. Spaces within
 * an element's text are shown, each as wide as a Chinese character, while those around elements are removed.
 */
export const forScreen = (html: unknown) =>
  textOf(html)
    .replace(/<img\b/gi, '$& style="width: 100%; height: auto"')
    .replace(
      /\s*(<[^>]+>)([^<>]*)(<\/[^>]+>)\s*/g,
      (_all, start: string, content: string, end: string) =>
        start + content.replace(/\s/g, '\u2003') + end,
    )

/** Returns a file name with an extension, by which the device selects an app. The default is .docx. */
export function nameOf({ title, url }: Unchecked<Attachment>) {
  const kind = [title, url].map(text => /\.\w{2,4}$/.exec(textOf(text))?.[0]).find(Boolean)
  const name = textOf(title) || '附件'
  return kind && name.endsWith(kind) ? name : name + (kind ?? '.docx')
}

/** Downloads an attachment, without the session token, and opens it. Ignores a file that no longer exists. */
export const openAttachment = oneAtATime(async (attachment: Unchecked<Attachment>) => {
  void loadingToast()
  const file = await fetch(fileUrl(textOf(attachment.url)))
    .then(response => (response.status === 200 ? response.blob() : undefined))
    .catch(() => void toast('失败请重新下载'))
    .finally(hideLoading)
  if (!file) return
  await openWithDevice(file, nameOf(attachment))
  void toast('文件已保存!', 3000)
}).run
