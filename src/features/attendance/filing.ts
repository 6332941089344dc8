import { fourMegabytes } from '@/engines/form/uploads'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import type { KqAttachment, KqRecordType } from './api'

/** Shared options of the attendance applications. After a submission the user's records open on top of the form. */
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

/** Upload options for a photo as proof. The upload is sent without the session token. */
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

/** Returns true if a text has more than `most` characters. Counts an emoji as one, unlike `length`. */
export const isLonger = (text: string, most: number) => [...text].length > most
