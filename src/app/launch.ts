import { bindPushId } from '@/backend/account'
import { consentGiven } from '@/features/sign-in/agreements'
import { badge } from '@/platform/badge'
import { needsConsent } from '@/platform/consent'
import { installer } from '@/platform/installer'
import { push } from '@/platform/push'
import { storage } from '@/platform/storage'
import { checkForUpdate } from '@/platform/updates'
import { currentStack, open, relaunch } from '@/screens/stack'
import { appPackageName } from '@/settings'

/** The payload of a notification. Push services turn numbers into text. */
interface PushPayload {
  app_page_path?: string
  app_route_type?: number | string
}

/** Registers the device for push messages, opens pages from tapped notifications, and checks for a new version. */
export function launch() {
  installer.confirmStart()
  if (needsConsent()) consentGiven.on(bindDevice)
  else void bindDevice()
  push.onClick(notificationHandler())
  push.onReceive(push.notify)
  void checkForUpdate()
}

async function bindDevice() {
  const cid = await push.clientId()
  storage.set('cid', cid)
  await bindPushId({ appPackageName, cid }).then(
    () => console.debug('绑定cid成功'),
    () => {},
  )
}

function notificationHandler() {
  let isFirst = true
  return (payload: unknown) => {
    const { app_page_path: path, app_route_type: type = 2 } = (payload ?? {}) as PushPayload
    badge.set(0)
    if (!path) return
    const openPage = async () => {
      await startUpClosed()
      if (Number(type) === 2) open(path)
      if (Number(type) === 1) await relaunch(path)
      isFirst = false
    }
    setTimeout(openPage, isFirst ? 2000 : 500)
  }
}

/** Waits until the start-up screen has closed, which also closes everything opened on top of it. */
async function startUpClosed() {
  while (currentStack().top.value?.path === '/pages/startup')
    await new Promise(resolve => setTimeout(resolve, 100))
}
