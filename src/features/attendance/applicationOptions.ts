import { fourMegabytes } from '@/engines/form/uploads'
import { useScreen } from '@/screens/hooks'
import { open } from '@/screens/stack'
import type { KqAttachment, KqRecordType } from './api'

/** Shared options of the attendance applications. After a submission the user's records open on top of the form. */
export function applicationOptions(type: KqRecordType, heading: string) {
  const { openAfterToast } = useScreen()
  const records = [
    '/pages/modules/officeAuto/homeCollaborate/page/attendance/record',
    { type },
  ] as const
  return {
    heading,
    submitText: '确认提交',
    staysOpen: true,
    buttons: [{ text: '申请记录', tap: () => open(...records) }],
    onSuccess: () => openAfterToast('提交成功', ...records),
  }
}

/** Upload options for a photo as proof. The upload is sent without the session token. */
export const proofPhoto = (to: string) => ({
  ...fourMegabytes,
  to,
  toEntry: ({ url, originalName }: { url: string; originalName: string }): KqAttachment => ({
    img: url,
    fileName: originalName,
    isShow: false,
  }),
  urlOf: ({ img }: KqAttachment) => img,
})

/** Returns true if a text has more than `most` characters. Counts an emoji as one, unlike `length`. */
export const isLonger = (text: string, most: number) => [...text].length > most
