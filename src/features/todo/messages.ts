import { addressOf } from '@/screens/stack'
import { mayReceiveToken } from '@/settings'
import { absoluteUrl, serverPageUrl } from '@/widgets/preview'
import type { MessageItem } from './api'

/** Returns the page of the app or the web page that a message links to, or undefined. */
export function linkTarget({ link, linkType, linkParam }: Partial<MessageItem>, token: string) {
  if (!link) return undefined
  let params: object
  try {
    params = linkParam ? JSON.parse(linkParam) : {}
  } catch {
    return undefined
  }
  if (Number(linkType) === 1) return { page: addressOf(link, { ...params }) }
  if (Number(linkType) !== 2) return undefined
  return {
    web: serverPageUrl(link, {
      ...params,
      token: mayReceiveToken(absoluteUrl(link)) ? token : undefined,
    }),
  }
}

/** Highlights the numbers in a text that may contain HTML, but not those in tags and entities. */
export const highlightNumbers = (text?: string | null) =>
  (text ?? '').replace(/<[^>]*>|&#?\w+;|(\d+|%)/g, (match, numeric?: string) =>
    numeric ? `<span style="color: red">${numeric}</span>` : match,
  )
