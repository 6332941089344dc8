import { parsed } from '@/backend/wire'

/** Encodes a parameter for the pages of duties and institutions, which decode it once more than others. */
export const packed = (value: object) => JSON.stringify(value).replace(/%/g, '%25')
export function unpacked(text = '') {
  try {
    return parsed(decodeURIComponent(text))
  } catch {
    return parsed(text)
  }
}
