import { bearer } from '@/backend/upload'
import { photos, rows, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { fileAddress } from '@/widgets/viewing'
import { onSite } from '../sitePhotos'

/** A photo with its remark, as a form keeps it. */
export interface Remarked {
  photos: { url: string }[]
  desc: string
}
/** The lists of a daily log, and whether their photos are taken on the spot. */
const kinds = {
  aqjc: ['安全检查', true],
  zljc: ['质量检查', true],
  sgtz: ['施工图纸', false],
  gctp: ['工程图片', false],
  hyjy: ['会议纪要', false],
} as const
type Kind = keyof typeof kinds
export type PhotoLists = Record<Kind, Remarked[]>
const names = Object.keys(kinds) as Kind[]
export const listsOf = (listAt: (kind: Kind) => Remarked[]) =>
  Object.fromEntries(names.map(kind => [kind, listAt(kind)])) as PhotoLists

export const photoSections = <R extends PhotoLists>(record: R): Field<R>[] =>
  names.map(kind => {
    const [title, camera] = kinds[kind]
    return rows<PhotoLists, Remarked>(kind, title, {
      adds: { [title]: () => ({ photos: [], desc: '' }) },
      fields: row => [
        photos('photos', '图片', {
          ...onSite,
          shrinks: camera, // a drawing couldn't be read any more
          to: '/dev-api/gcgl/file/upload',
          header: bearer,
          limit: 16777204,
          tooLarge: '文件大小不能超过16MB！',
          camera,
          entry: ({ url }) => ({ url }),
          shows: ({ url }) => url,
          // The remark goes with its photo.
          emptied: () =>
            Object.assign(record, { [kind]: record[kind].filter(each => each !== row) }),
        }),
        text('desc', '图片备注', { placeholder: '请输入图片备注' }),
      ],
      removes: true,
      question: onSite.question,
    }) as Field<R>
  })

/** The lists as they travel: each as JSON. */
export const sentLists = (record: PhotoLists) =>
  Object.fromEntries(
    names.map(kind => [
      kind,
      JSON.stringify(
        record[kind].map(({ photos, desc }) => ({
          uploadImage: photos.map(({ url }) => url),
          desc,
          uploadPreView: photos.map(({ url }) => ({ url: fileAddress(url) })),
        })),
      ),
    ]),
  )
