import { queryOf } from '@/backend/request'
import { area, photos, rows } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import type { PictureGroup, Project } from './api'
import { sentPhotos, store, type Photo } from './checkForms'

/** Pictures with words of their own. */
export interface Captioned {
  desc: string
  photos: Photo[]
}
export const caption = { placeholder: '请输入图片描述', max: 500 }
/** The server prints the project and the words of that moment on the picture. */
export const marked = ({ projectNumber = '', projectName }: Partial<Project>, desc: string) => ({
  ...store,
  to: `/dev-api/gcgl/file/uploadWatermarkOwnerApp?${queryOf({ projectNumber, projectName, desc })}`,
})
/** `first` says how the pictures of the first group are kept, where it is another way than that of the rest. */
export const groups = <R extends { groups: Captioned[] }>(
  add: string,
  record: R,
  first?: (desc: string) => typeof store,
) =>
  rows<{ groups: Captioned[] }, Captioned>('groups', '图片', {
    adds: { [add]: () => ({ desc: '', photos: [] }) },
    fields: group => [
      photos('photos', '上传图片', group === record.groups[0] && first ? first(group.desc) : store),
      area('desc', '图片描述', caption),
    ],
  }) as Field<R>

export const sentGroup = ({ desc, photos: taken }: Captioned): PictureGroup => ({
  desc,
  ...sentPhotos(taken),
})
