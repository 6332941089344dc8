import { fourMegabytes } from '@/engines/form/uploads'
import { previewFile } from '@/widgets/preview'
import type { UploadedFile } from './api'

/** Options of file fields. Files for points and work logs are stored by the attendance service. */
export const uploadOptions = {
  ...fourMegabytes,
  to: '/kq/api/leave/upload',
  toEntry: ({ url, originalName }: { url: string; originalName: string }): UploadedFile => ({
    url,
    isShow: false,
    name: originalName,
  }),
  open: ({ url }: UploadedFile) => previewFile(url),
}
