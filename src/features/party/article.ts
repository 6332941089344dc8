import { oneAtATime } from '@/backend/loading'
import { textOf, type Arrived } from '@/backend/wire'
import { hideLoading, loadingToast, toast } from '@/platform/notices'
import { openWithDevice } from '@/platform/opener'
import { fileAddress } from '@/widgets/viewing'
import type { Attachment } from './api'

/**
 * Pictures fill the width, whatever their own style says: of two the first counts. Blanks between words count too: each is
 * shown, as wide as a letter. Those around a stretch of text don't.
 */
export const forScreen = (html: unknown) =>
  textOf(html)
    .replace(/<img\b/gi, '$& style="width: 100%; height: auto"')
    .replace(
      /\s*(<[^>]+>)([^<>]*)(<\/[^>]+>)\s*/g,
      (_all, start: string, words: string, end: string) =>
        start + words.replace(/\s/g, '\u2003') + end,
    )

/** The name tells the device what opens it; without a kind it is a text document. */
export function nameOf({ title, url }: Arrived<Attachment>) {
  const kind = [title, url].map(text => /\.\w{2,4}$/.exec(textOf(text))?.[0]).find(Boolean)
  const name = textOf(title) || '附件'
  return kind && name.endsWith(kind) ? name : name + (kind ?? '.docx')
}

/** These travel without the sign-in. A file that isn't there any more says nothing. */
export const openAttachment = oneAtATime(async (attachment: Arrived<Attachment>) => {
  void loadingToast()
  const file = await fetch(fileAddress(textOf(attachment.url)))
    .then(answer => (answer.status === 200 ? answer.blob() : undefined))
    .catch(() => void toast('失败请重新下载'))
    .finally(hideLoading)
  if (!file) return
  await openWithDevice(file, nameOf(attachment))
  void toast('文件已保存!', 3000)
}).run
