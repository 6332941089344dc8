import settings, { BASE_URL } from '@/settings'
import { ask, toast } from './notices'
import { isNative } from './runtime'

/** Opens the system's share sheet for a link. Copies the link where there is none. */
export const shareLink = (title: string, url: string) =>
  withFailureToast(async () => {
    const { Share } = await import('@capacitor/share')
    if ((await Share.canShare()).value) await Share.share({ title, url, dialogTitle: title })
    else await copy(url)
  })

interface MessagingPlatform {
  shareCard: (card: {
    miniProgram: string
    path: string
    title: string
    picture: string
    webUrl: string
  }) => Promise<void>
  launch: (options: { miniProgram: string; type: 0 }) => Promise<void>
}
/** Opens the released version of the group's mini program. Does nothing without the MessagingPlatform plugin. */
export async function launchMiniProgram() {
  const { Capacitor, registerPlugin } = await import('@capacitor/core')
  if (!Capacitor.isPluginAvailable('MessagingPlatform')) return
  const platform = registerPlugin<MessagingPlatform>('MessagingPlatform')
  await platform
    .launch({ miniProgram: settings.miniProgram, type: 0 })
    .catch((failure: unknown) => console.warn('Could not open the mini program', failure))
}
/**
 * Shares a page of the group's mini program as a card in a chat. Requires the MessagingPlatform plugin. There is no
 * fallback to a link, because the page exists only in the mini program.
 */
export const shareMiniProgram = (title: string, path: string) =>
  withFailureToast(async () => {
    const { Capacitor, registerPlugin } = await import('@capacitor/core')
    if (!isNative || !settings.miniProgram || !Capacitor.isPluginAvailable('MessagingPlatform'))
      return void toast(`这台设备不能发出${title}`, 3000)
    const webUrl = `${BASE_URL}/#/${path}`
    const { miniProgram, miniProgramPicture: picture } = settings
    const platform = registerPlugin<MessagingPlatform>('MessagingPlatform')
    await platform.shareCard({ miniProgram, path, title, picture, webUrl })
  })

/** Runs `sharing` and shows a toast if it fails. */
async function withFailureToast(sharing: () => Promise<void>) {
  try {
    await sharing()
  } catch (failure) {
    const { name, message } = failure as Error
    // Ignore a cancelled share, and a second tap while the sheet opens.
    if (!/^(Abort|InvalidState)Error$/.test(name) && !/cancel|in progress/i.test(message))
      void toast(`分享失败：${message}`, 5000)
  }
}

async function copy(text: string) {
  try {
    await navigator.clipboard.writeText(text)
    void toast('链接已复制，可以粘贴到聊天中', 3000)
  } catch {
    await ask({ title: '复制链接', content: text, cancel: false })
  }
}
