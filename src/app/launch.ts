import { bindPushId } from '@/backend/account'
import { consentGiven } from '@/features/sign-in/agreements'
import { badge } from '@/platform/badge'
import { lacksConsent } from '@/platform/consent'
import { installer } from '@/platform/installer'
import { push } from '@/platform/push'
import { storage } from '@/platform/storage'
import { checkAtLaunch } from '@/platform/updates'
import { currentStack, open, relaunch } from '@/screens/stack'
import { appPackageName } from '@/settings'

/** What a tapped notice carries. Push services turn numbers into texts. */
interface PushPayload {
  app_page_path?: string
  app_route_type?: number | string
}

/** Ties the device to the push service, lets a tapped notice open its page, and looks for a newer version. */
export function launch() {
  installer.keep()
  if (lacksConsent()) consentGiven.on(bindDevice)
  else void bindDevice()
  push.onClick(pageOpener())
  push.onReceive(push.notify)
  void checkAtLaunch()
}

async function bindDevice() {
  const cid = await push.clientId()
  storage.set('cid', cid)
  await bindPushId({ appPackageName, cid }).then(
    () => console.debug('绑定cid成功'),
    () => {},
  )
}

function pageOpener() {
  let isFirst = true
  return (payload: unknown) => {
    const { app_page_path: path, app_route_type: type = 2 } = (payload ?? {}) as PushPayload
    badge.set(0)
    if (!path) return
    const show = async () => {
      await startIsOver()
      if (Number(type) === 2) open(path)
      if (Number(type) === 1) await relaunch(path)
      isFirst = false
    }
    setTimeout(show, isFirst ? 2000 : 500)
  }
}

/** The start-up screen leads on by itself, and would take with it what had been opened on top of it. */
async function startIsOver() {
  while (currentStack().top.value?.path === '/pages/startup')
    await new Promise(resolve => setTimeout(resolve, 100))
}
