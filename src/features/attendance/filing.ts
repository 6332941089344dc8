import { fourMegabytes } from '@/engines/form/uploads'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import type { KqAttachment, KqRecordType } from './api'

/** What the attendance applications have in common. The input stays after a success, below the user's records. */
export function filing(type: KqRecordType, heading: string) {
  const { openSaying } = useScreen()
  const records = [
    '/pages/modules/officeAuto/homeCollaborate/page/attendance/record',
    { type },
  ] as const
  return {
    heading,
    submit: '确认提交',
    stays: true,
    buttons: [{ text: '申请记录', tap: () => open(...records) }],
    done: () => openSaying('提交成功', ...records),
  }
}

/** One picture as proof, sent without the sign-in token. */
export const proof = (to: string) => ({
  ...fourMegabytes,
  to,
  entry: ({ url, originalName }: { url: string; originalName: string }): KqAttachment => ({
    img: url,
    fileName: originalName,
    isShow: false,
  }),
  shows: ({ img }: KqAttachment) => img,
})

/** The lists say 100 characters; a character is what a reader takes for one. */
export const isLonger = (text: string, most: number) => [...text].length > most
