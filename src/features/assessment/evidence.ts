import { fourMegabytes } from '@/engines/form/uploads'
import { previewFile } from '@/widgets/viewing'
import type { UploadedFile } from './api'

/** The files of the points and of the work logs lie where those of the attendance do. */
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
