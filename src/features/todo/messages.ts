import { addressOf } from '@/screens/stack'
import { mayReceiveToken } from '@/settings'
import { absolute, serverPage } from '@/widgets/viewing'
import type { MessageItem } from './api'

/** Where a message leads: a page of the app, or one of the web. Undefined when it leads nowhere. */
export function targetOf({ link, linkType, linkParam }: Partial<MessageItem>, token: string) {
  if (!link) return undefined
  let params: object
  try {
    params = linkParam ? JSON.parse(linkParam) : {}
  } catch {
    return undefined
  }
  if (Number(linkType) === 1) return { page: addressOf(link, { ...params, token }) }
  if (Number(linkType) !== 2) return undefined
  return {
    web: serverPage(link, {
      ...params,
      token: mayReceiveToken(absolute(link)) ? token : undefined,
    }),
  }
}

/** Marks the figures in a text that may hold markup, whose own figures stay as they are. */
export const formattedText = (text?: string | null) =>
  (text ?? '').replace(/<[^>]*>|&#?\w+;|(\d+|%)/g, (all, figure?: string) =>
    figure ? `<span style="color: red">${figure}</span>` : all,
  )
