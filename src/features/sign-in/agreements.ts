import { BASE_URL } from '@/backend/request'
import { event } from '@/screens/events'
import { open } from '@/screens/stack'

const show = (document: string) => () =>
  open('/pages/common/pages/webviewCommon/webviewCommon', {
    url: `${BASE_URL}/assets/${document}.html`,
  })
export const toService = show('qx')
export const toPrivacy = show('ys')
/** Emitted when the user accepts the privacy policy. Only then is the device registered for push messages. */
export const consentGiven = event()
