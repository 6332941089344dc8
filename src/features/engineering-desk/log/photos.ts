import { authorizationHeader } from '@/backend/upload'
import { photos, rows, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { fileUrl } from '@/widgets/preview'
import { sitePhotoOptions } from '../sitePhotos'

/** A photo with its remark, as stored in the form. */
export interface PhotoWithRemark {
  photos: { url: string }[]
  desc: string
}
/** The photo lists of a daily log: title, and whether only the camera is allowed. */
const kinds = {
  aqjc: ['安全检查', true],
  zljc: ['质量检查', true],
  sgtz: ['施工图纸', false],
  gctp: ['工程图片', false],
  hyjy: ['会议纪要', false],
} as const
type Kind = keyof typeof kinds
export type PhotoLists = Record<Kind, PhotoWithRemark[]>
const names = Object.keys(kinds) as Kind[]
export const createPhotoLists = (listAt: (kind: Kind) => PhotoWithRemark[]) =>
  Object.fromEntries(names.map(kind => [kind, listAt(kind)])) as PhotoLists

export const photoSections = <R extends PhotoLists>(record: R): Field<R>[] =>
  names.map(kind => {
    const [title, camera] = kinds[kind]
    return rows<PhotoLists, PhotoWithRemark>(kind, title, {
      addButtons: { [title]: () => ({ photos: [], desc: '' }) },
      fields: row => [
        photos('photos', '图片', {
          ...sitePhotoOptions,
          compress: camera, // compressed drawings would be unreadable
          to: '/dev-api/gcgl/file/upload',
          header: authorizationHeader,
          maxBytes: 16777204,
          tooLarge: '文件大小不能超过16MB！',
          cameraOnly: camera,
          toEntry: ({ url }) => ({ url }),
          urlOf: ({ url }) => url,
          // Removes the remark together with its photo.
          onEmptied: () =>
            Object.assign(record, { [kind]: record[kind].filter(each => each !== row) }),
        }),
        text('desc', '图片备注', { placeholder: '请输入图片备注' }),
      ],
      removable: true,
      question: sitePhotoOptions.question,
    }) as Field<R>
  })

/** Converts the lists for the request: each is a JSON text. */
export const toRequestLists = (record: PhotoLists) =>
  Object.fromEntries(
    names.map(kind => [
      kind,
      JSON.stringify(
        record[kind].map(({ photos, desc }) => ({
          uploadImage: photos.map(({ url }) => url),
          desc,
          uploadPreView: photos.map(({ url }) => ({ url: fileUrl(url) })),
        })),
      ),
    ]),
  )
