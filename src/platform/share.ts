import settings, { BASE_URL } from '@/settings'
import { ask, toast } from './notices'
import { isNative } from './runtime'

/** Offers a link to the apps that can pass it on. Where there are none it is copied, to be pasted into a chat. */
export const shareLink = (title: string, url: string) =>
  explained(async () => {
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
  launch: (what: { miniProgram: string; type: 0 }) => Promise<void>
}
/** Opens the released version of the group's mini program. Nothing happens on a phone without the messaging platform. */
export async function launchMiniProgram() {
  const { Capacitor, registerPlugin } = await import('@capacitor/core')
  if (!Capacitor.isPluginAvailable('MessagingPlatform')) return
  const platform = registerPlugin<MessagingPlatform>('MessagingPlatform')
  await platform
    .launch({ miniProgram: settings.miniProgram, type: 0 })
    .catch((failure: unknown) => console.warn('The mini program did not open', failure))
}
/**
 * Sends a card that opens a page of the group's mini program into a chat. That takes the messaging platform's own
 * plugin in the shell: the page stands nowhere else, so that no link could replace the card.
 */
export const shareMiniProgram = (title: string, path: string) =>
  explained(async () => {
    const { Capacitor, registerPlugin } = await import('@capacitor/core')
    if (!isNative || !settings.miniProgram || !Capacitor.isPluginAvailable('MessagingPlatform'))
      return void toast(`这台设备不能发出${title}`, 3000)
    const webUrl = `${BASE_URL}/#/${path}`
    const { miniProgram, miniProgramPicture: picture } = settings
    const platform = registerPlugin<MessagingPlatform>('MessagingPlatform')
    await platform.shareCard({ miniProgram, path, title, picture, webUrl })
  })

async function explained(sharing: () => Promise<void>) {
  try {
    await sharing()
  } catch (failure) {
    const { name, message } = failure as Error
    // Closing the sheet is no failure, nor is a second tap while it opens.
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
