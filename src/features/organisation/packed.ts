import { parsed } from '@/backend/wire'

/** The pages of duties and institutions decode what they are opened with once more than others. */
export const packed = (value: object) => JSON.stringify(value).replace(/%/g, '%25')
export function unpacked(text = '') {
  try {
    return parsed(decodeURIComponent(text))
  } catch {
    return parsed(text)
  }
}
