import { queryOf } from '@/backend/request'
import { area, photos, rows } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import type { PictureGroup, Project } from './api'
import { sentPhotos, store, type Photo } from './checkForms'

/** Photos with a description. */
export interface Captioned {
  desc: string
  photos: Photo[]
  /** The photos of a group with a watermark. They are here instead of in `photos`. */
  marked?: Photo[]
}
export const caption = { placeholder: '请输入图片描述', max: 500 }
/** Upload options with which the server adds a watermark: the project and the current description. */
export const marked = ({ projectNumber = '', projectName }: Partial<Project>, desc: string) => ({
  ...store,
  to: `/dev-api/gcgl/file/uploadWatermarkOwnerApp?${queryOf({ projectNumber, projectName, desc })}`,
})
/** A field for groups of photos. With `mark`, which returns upload options, one of the groups gets a watermark. */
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
        ? // The description comes first, as it is part of the watermark.
          [area('desc', '图片描述', caption), photos('marked', '上传图片', mark(group.desc))]
        : [photos('photos', '上传图片', store), area('desc', '图片描述', caption)],
    removes: true,
    question: '删除这组图片？',
  }) as Field<R>

/** Puts the group with the watermark first, which is how the server recognises it. */
export const sentGroups = (taken: Captioned[]): PictureGroup[] =>
  [...taken.filter(({ marked }) => marked), ...taken.filter(({ marked }) => !marked)].map(
    ({ desc, photos: plain, marked = plain }) => ({ desc, ...sentPhotos(marked) }),
  )
