import { parseJson, textOf } from '@/backend/response'
import type { PhotoProps, StoredFile } from '@/engines/form/fields'
import { absoluteUrl } from '@/widgets/preview'

/** Options for photos on which the upload service prints `mark`. The service gets no token. */
export const captionedPhotos = (mark: string): PhotoProps<StoredFile> => ({
  to: '/gcgl/api/file/uploadGcPicMarkSingle',
  formData: { mark },
  compress: true,
  toEntry: ({ url, name }) => ({ url, name }),
  urlOf: ({ url }) => url,
})

/** Returns the photos with absolute URLs, as inspections store them. */
export const withAbsoluteUrls = (photos: StoredFile[]) =>
  photos.map(({ url, name }) => ({ url: absoluteUrl(url), name }))
export const urlsAsJson = (photos: StoredFile[]) => JSON.stringify(photos.map(({ url }) => url))
export function parsePhotos(json: unknown): StoredFile[] {
  const addresses = parseJson(json)
  if (!Array.isArray(addresses)) return []
  return addresses
    .map(textOf)
    .filter(Boolean)
    .map((url, i) => ({ url, name: String(i) }))
}
