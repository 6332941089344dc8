import { parseJson } from '@/backend/response'

/** Encodes a parameter for the pages of duties and institutions, which decode it once more than others. */
export const encodeParam = (value: object) => JSON.stringify(value).replace(/%/g, '%25')
export function decodeParam(text = '') {
  try {
    return parseJson(decodeURIComponent(text))
  } catch {
    return parseJson(text)
  }
}
