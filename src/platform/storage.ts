import { toast } from './notices'

/** The native shell's encrypted store. It is asynchronous, so the token is cached in memory. */
interface SecureStore {
  get: (key: string) => Promise<unknown>
  set: (key: string, value: string) => Promise<unknown>
  remove: (key: string) => Promise<unknown>
}
let secureStore: SecureStore | undefined
let token: unknown

/** Writes an entry. If the storage is full, deletes the cached responses first, which can be loaded again. */
function put(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
  } catch (error) {
    const cachedKeys = Object.keys(localStorage).filter(name => name.startsWith('remembered-'))
    if (!cachedKeys.length) throw error
    for (const name of cachedKeys) localStorage.removeItem(name)
    localStorage.setItem(key, text)
  }
}

/**
 * Synchronous key-value storage on the device. Values are stored as JSON, so they keep their types. In the native shell
 * the token is kept in the encrypted store instead.
 */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    if (secureStore && key === 'token') return token as T | undefined
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return text as T
    }
  },
  set(key: string, value: unknown) {
    if (secureStore && key === 'token') {
      token = value
      secureStore.set(key, String(value)).catch(() => toast('缓存token错误', 2000))
    } else put(key, JSON.stringify(value ?? null))
  },
  remove(key: string) {
    if (secureStore && key === 'token') {
      token = undefined
      secureStore.remove(key).catch(() => toast('移除token错误', 2000))
    }
    localStorage.removeItem(key)
  },
  clear() {
    storage.remove('token')
    localStorage.clear()
  },
}

/** Moves the token to the given encrypted store, where it is kept from then on. */
export async function keepTokenIn(store: SecureStore) {
  // On iOS the token outlives a deleted app. Without the timestamp nobody has signed in since the installation.
  if (!storage.get(timestampKey)) await store.remove('token')
  const plainToken = storage.get('token')
  if (plainToken) await store.set('token', String(plainToken))
  token = plainToken ?? (await store.get('token')) ?? undefined
  localStorage.removeItem('token')
  secureStore = store
}

function withErrorToast<T>(work: () => T, message: string, fallback: T): T {
  try {
    return work()
  } catch {
    void toast(message, 2000)
    return fallback
  }
}
const timestampKey = 'Gcgl-Create-Time'

const read = <T>(key: string) =>
  withErrorToast(() => storage.get<T>(key) ?? '', '获取token错误', '')
const write = (key: string, value: unknown) =>
  withErrorToast(
    () => {
      storage.set(key, value)
      storage.set(timestampKey, Date.now())
    },
    '缓存token错误',
    undefined,
  )
/** Returns the session's token, or '' when signed out. */
export const getToken = () => read<string>('token')
export const setToken = (value: string) => write('token', value)
export const removeToken = () =>
  withErrorToast(
    () => {
      storage.remove('token')
      storage.remove(timestampKey)
    },
    '移除token错误',
    undefined,
  )

interface StoredUser {
  userId: string | number
  nickName: string
  deptName: string
  deptId: string | number
}
/** Returns a field of the user as last loaded, or '' when there is none. Available offline. */
export const storedUser = <Field extends keyof StoredUser>(field: Field) =>
  read<StoredUser[Field]>(field)
export const storeUser = (user: StoredUser) =>
  Object.entries(user).forEach(([field, value]) => write(field, value))
