import { fourMegabytes } from '@/engines/form/uploads'
import { previewFile } from '@/widgets/viewing'
import type { UploadedFile } from './api'

/** Options of file fields. Files for points and work logs are stored by the attendance service. */
export const evidence = {
  ...fourMegabytes,
  to: '/kq/api/leave/upload',
  entry: ({ url, originalName }: { url: string; originalName: string }): UploadedFile => ({
    url,
    isShow: false,
    name: originalName,
  }),
  open: ({ url }: UploadedFile) => previewFile(url),
}
