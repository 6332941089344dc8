import { listOf } from '@/backend/response'
import { fileUrl } from '@/widgets/preview'
import type { Conversation, SuggestionReply } from './api'

export interface SuggestionMessage extends SuggestionReply {
  msgType?: 'image' | 'voice'
}
const kinds: Record<string, 'image' | 'voice'> = {
  jpg: 'image',
  jpeg: 'image',
  webp: 'image',
  png: 'image',
  gif: 'image',
  mp3: 'voice',
}
const kindOf = (address: string) => kinds[address.split('.').pop()!.toLowerCase()]

/** Returns the messages of a conversation. The suggestion comes first, with each of its files as a separate message. */
export function messagesOf({
  suggestionRecord: record,
  suggestionReplies,
}: Conversation): SuggestionMessage[] {
  if (!record) return []
  const { userId, userName: username, content, imageUrl } = record
  const files = [imageUrl ?? []].flat().map(fileUrl => ({ userId, username, fileUrl }))
  return [{ userId, username, content }, ...files, ...listOf<SuggestionReply>(suggestionReplies)]
    .filter((each: SuggestionReply) => each.content || each.fileUrl)
    .map((each: SuggestionReply) =>
      each.fileUrl
        ? { ...each, fileUrl: fileUrl(each.fileUrl), msgType: kindOf(each.fileUrl) }
        : each,
    )
}
