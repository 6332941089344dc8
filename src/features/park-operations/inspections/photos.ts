import { parsed, textOf } from '@/backend/wire'
import type { PhotoProps, StoredFile } from '@/engines/form/fields'
import { absolute } from '@/widgets/viewing'

/** Options for photos on which the upload service prints `mark`. The service gets no token. */
export const markedPhotos = (mark: string): PhotoProps<StoredFile> => ({
  to: '/gcgl/api/file/uploadGcPicMarkSingle',
  formData: { mark },
  shrinks: true,
  entry: ({ url, name }) => ({ url, name }),
  shows: ({ url }) => url,
})

/** Returns the photos with absolute URLs, as inspections store them. */
export const withAddresses = (photos: StoredFile[]) =>
  photos.map(({ url, name }) => ({ url: absolute(url), name }))
export const addressesOf = (photos: StoredFile[]) => JSON.stringify(photos.map(({ url }) => url))
export function photosIn(json: unknown): StoredFile[] {
  const addresses = parsed(json)
  if (!Array.isArray(addresses)) return []
  return addresses
    .map(textOf)
    .filter(Boolean)
    .map((url, i) => ({ url, name: String(i) }))
}
