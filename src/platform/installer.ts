import { storage } from './storage'

export interface Package {
  url: string
  /** The whole app with its shell, not only the app's own files. */
  isFull: boolean
  /** What the package must be, in hexadecimal digits. */
  sha256?: string
  /** Tells this edition from others at the same address. */
  edition: string
}
export interface Download {
  /** That of the HTTP answer. Only with 200 there is something to install. */
  status: number
  /** Gives false when the phone's own installer has taken over: that one tells the user how it went. */
  install: () => Promise<boolean>
}

/** In the browser the server hands out the app: the newest one is installed when the old page is no longer kept. */
export const installer = {
  /** A server that lags behind its announcement must not make the app offer the same thing at every start. */
  has: ({ edition }: Package) => storage.get('edition') === edition,
  /** The app has started well. Without this sign a shell goes back to the edition before. */
  keep() {},
  async download(
    { edition }: Package,
    progress: (received: number, total: number) => void,
  ): Promise<Download> {
    const { status } = await fetch(location.pathname, { cache: 'reload' })
    progress(1, 1)
    return { status, install: async () => (storage.set('edition', edition), true) }
  },
}

/** Throws when a package isn't the one that was announced. */
export async function checkDigest(content: ArrayBuffer, sha256?: string) {
  if (!sha256) return
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', content))
  const text = [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('')
  if (text !== sha256.toLowerCase())
    throw Object.assign(new Error('安装包校验不通过'), { code: 'digest' })
}
