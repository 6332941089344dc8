import { storage } from './storage'

/** A version of the app to install. */
export interface Package {
  url: string
  /** True for the whole app with its native shell, false for the web assets alone. */
  isFull: boolean
  /** The expected digest, in hexadecimal. */
  sha256?: string
  /** Identifies the version. Several versions may share a URL. */
  edition: string
}
/** A downloaded package. */
export interface Download {
  /** The HTTP status. Call `install` only if it is 200. */
  status: number
  /** Resolves to false when the system's installer has taken over, which reports the result itself. */
  install: () => Promise<boolean>
}

/** Installs new versions. In a browser that means refreshing the HTTP cache; `native.ts` replaces these functions. */
export const installer = {
  /** Returns true for the version installed last. Prevents repeated offers while the server still has the old build. */
  isInstalled: ({ edition }: Package) => storage.get('edition') === edition,
  /** Confirms that the app has started. Otherwise the native shell rolls back to the previous version. */
  confirmStart() {},
  async download(
    { edition }: Package,
    progress: (received: number, total: number) => void,
  ): Promise<Download> {
    const { status } = await fetch(location.pathname, { cache: 'reload' })
    progress(1, 1)
    return {
      status,
      async install() {
        storage.set('edition', edition)
        return true
      },
    }
  },
}

/** Throws when the content doesn't match the digest in the manifest. */
export async function checkDigest(content: ArrayBuffer, sha256?: string) {
  if (!sha256) return
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', content))
  const text = [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('')
  if (text !== sha256.toLowerCase())
    throw Object.assign(new Error('安装包校验不通过'), { code: 'digest' })
}
