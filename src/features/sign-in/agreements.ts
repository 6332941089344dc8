import { BASE_URL } from '@/backend/request'
import { event } from '@/screens/events'
import { open } from '@/screens/stack'

const show = (document: string) => () =>
  open('/pages/common/pages/webviewCommon/webviewCommon', {
    url: `${BASE_URL}/assets/${document}.html`,
  })
export const toService = show('qx')
export const toPrivacy = show('ys')
/** From now on the device may be named to others. */
export const consentGiven = event()
