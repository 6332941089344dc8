import { BASE_URL } from '@/backend/request'
import { open } from '@/screens/stack'

const show = (document: string) => () =>
  open('/pages/common/pages/webviewCommon/webviewCommon', {
    url: `${BASE_URL}/assets/${document}.html`,
  })
export const toService = show('qx')
export const toPrivacy = show('ys')
