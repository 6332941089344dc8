import { parseJson, textOf } from '@/backend/response'
import { photos } from '@/engines/form/fields'

export interface SitePhoto {
  url: string
  name: string
  /** The text of the watermark. */
  reply: string
}
/** A field for one photo, with `mark` as its watermark. It only appears once that text has been entered. */
export const watermarkedPhoto = <Row extends { photos: SitePhoto[] }>(mark: string) =>
  mark.trim() !== '' &&
  photos<Row, SitePhoto>('photos' as never, '照片', {
    to: '/gcgl/api/file/uploadGcPicMarkSingle',
    formData: { mark },
    compress: true,
    question: '是否删除该图片',
    tooLarge: '照片没有读出来，请重新拍摄',
    toEntry: ({ url }) => ({ url, name: url.split('/').at(-1)!, reply: mark }),
    urlOf: ({ url }) => url,
    errorText: '图片上传失败，请重试',
  })

/** Parses a JSON list of photos. */
export const photosIn = (json: unknown): SitePhoto[] => {
  const list = parseJson(json)
  if (!Array.isArray(list)) return []
  return (list as (Partial<Record<keyof SitePhoto, unknown>> | null)[]).flatMap(each =>
    textOf(each?.url)
      ? { url: textOf(each!.url), name: textOf(each!.name), reply: textOf(each!.reply) }
      : [],
  )
}
