import { queryOf } from '@/backend/request'
import { area, photos, rows } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import type { PictureGroup, Project } from './api'
import { sentPhotos, store, type Photo } from './checkForms'

/** Pictures with words of their own. */
export interface Captioned {
  desc: string
  photos: Photo[]
  /** Only in a group whose pictures the server marks: they stand here in place of `photos`. */
  marked?: Photo[]
}
export const caption = { placeholder: '请输入图片描述', max: 500 }
/** The server prints the project and the words of that moment on the picture. */
export const marked = ({ projectNumber = '', projectName }: Partial<Project>, desc: string) => ({
  ...store,
  to: `/dev-api/gcgl/file/uploadWatermarkOwnerApp?${queryOf({ projectNumber, projectName, desc })}`,
})
/** With `mark`, which says how, the pictures of one group are marked. */
export const groups = <R extends { groups: Captioned[] }>(
  add: string,
  record: R,
  mark?: (desc: string) => typeof store,
) =>
  rows<{ groups: Captioned[] }, Captioned>('groups', '图片', {
    adds: {
      [add]: () => ({
        desc: '',
        photos: [],
        marked: mark && !record.groups.some(({ marked }) => marked) ? [] : undefined,
      }),
    },
    fields: group =>
      group.marked && mark
        ? // The words come first, as they are printed on the pictures.
          [area('desc', '图片描述', caption), photos('marked', '上传图片', mark(group.desc))]
        : [photos('photos', '上传图片', store), area('desc', '图片描述', caption)],
    removes: true,
    question: '删除这组图片？',
  }) as Field<R>

/** The marked ones go first: by that the server knows them. */
export const sentGroups = (taken: Captioned[]): PictureGroup[] =>
  [...taken.filter(({ marked }) => marked), ...taken.filter(({ marked }) => !marked)].map(
    ({ desc, photos: plain, marked = plain }) => ({ desc, ...sentPhotos(marked) }),
  )
