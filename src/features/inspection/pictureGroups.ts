import { queryOf } from '@/backend/request'
import { textArea, photos, rows } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import type { PictureGroup, Project } from './api'
import { toPhotoFields, photoOptions, type Photo } from './checkForms'

/** Photos with a description. */
export interface PhotoGroup {
  desc: string
  photos: Photo[]
  /** The photos of a group with a watermark, instead of `photos`. Renaming it would lose those in stored drafts. */
  marked?: Photo[]
}
export const caption = { placeholder: '请输入图片描述', max: 500 }
/** Upload options with which the server adds a watermark: the project and the current description. */
export const watermarkOptions = (
  { projectNumber = '', projectName }: Partial<Project>,
  desc: string,
) => ({
  ...photoOptions,
  to: `/dev-api/gcgl/file/uploadWatermarkOwnerApp?${queryOf({ projectNumber, projectName, desc })}`,
})
/** A field for groups of photos. With `mark`, which returns upload options, one of the groups gets a watermark. */
export const photoGroups = <R extends { groups: PhotoGroup[] }>(
  add: string,
  record: R,
  mark?: (desc: string) => typeof photoOptions,
) =>
  rows<{ groups: PhotoGroup[] }, PhotoGroup>('groups', '图片', {
    addButtons: {
      [add]: () => ({
        desc: '',
        photos: [],
        marked: mark && !record.groups.some(({ marked }) => marked) ? [] : undefined,
      }),
    },
    fields: group =>
      group.marked && mark
        ? // The description comes first, as it is part of the watermark.
          [textArea('desc', '图片描述', caption), photos('marked', '上传图片', mark(group.desc))]
        : [photos('photos', '上传图片', photoOptions), textArea('desc', '图片描述', caption)],
    removable: true,
    question: '删除这组图片？',
  }) as Field<R>

/** Puts the group with the watermark first, which is how the server recognises it. */
export const toPictureGroups = (groups: PhotoGroup[]): PictureGroup[] =>
  [...groups.filter(({ marked }) => marked), ...groups.filter(({ marked }) => !marked)].map(
    ({ desc, photos: plain, marked = plain }) => ({ desc, ...toPhotoFields(marked) }),
  )
