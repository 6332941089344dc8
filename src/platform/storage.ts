import { toast } from './notices'

/** A store that the shell encrypts. It answers later, the app asks at once. */
interface SafeStore {
  get: (key: string) => Promise<unknown>
  set: (key: string, value: string) => Promise<unknown>
  remove: (key: string) => Promise<unknown>
}
let safe: SafeStore | undefined
let token: unknown

/** What can be asked for again makes room for what can't. */
function put(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
  } catch (full) {
    const known = Object.keys(localStorage).filter(each => each.startsWith('remembered-'))
    if (!known.length) throw full
    for (const each of known) localStorage.removeItem(each)
    localStorage.setItem(key, text)
  }
}

/** The device's key-value storage. It is read synchronously, and a value reads back with the type it was written with. */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    if (safe && key === 'token') return token as T | undefined
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return text as T
    }
  },
  set(key: string, value: unknown) {
    if (safe && key === 'token') {
      token = value
      safe.set(key, String(value)).catch(() => toast('缓存token错误', 2000))
    } else put(key, JSON.stringify(value ?? null))
  },
  remove(key: string) {
    if (safe && key === 'token') {
      token = undefined
      safe.remove(key).catch(() => toast('移除token错误', 2000))
    }
    localStorage.removeItem(key)
  },
  clear() {
    storage.remove('token')
    localStorage.clear()
  },
}

/** From now on the token lies in the shell's safe store. One that an earlier version left in the clear moves there. */
export async function keepTokenIn(store: SafeStore) {
  // An iPhone keeps it when the app is deleted: without our stamp nobody has signed in to this installation.
  if (!storage.get(stamp)) await store.remove('token')
  const inTheClear = storage.get('token')
  if (inTheClear) await store.set('token', String(inTheClear))
  token = inTheClear ?? (await store.get('token')) ?? undefined
  localStorage.removeItem('token')
  safe = store
}

function guarded<T>(work: () => T, message: string, otherwise: T): T {
  try {
    return work()
  } catch {
    void toast(message, 2000)
    return otherwise
  }
}
const stamp = 'Gcgl-Create-Time'

const read = <T>(key: string) => guarded(() => storage.get<T>(key) ?? '', '获取token错误', '')
const write = (key: string, value: unknown) =>
  guarded(
    () => (storage.set(key, value), storage.set(stamp, Date.now())),
    '缓存token错误',
    undefined,
  )
export const getToken = () => read<string>('token')
export const setToken = (value: string) => write('token', value)
export const removeToken = () =>
  guarded(() => (storage.remove('token'), storage.remove(stamp)), '移除token错误', undefined)

interface StoredUser {
  userId: string | number
  nickName: string
  deptName: string
  deptId: string | number
}
/** As the user was loaded last: also there while a bad network keeps that from happening again. */
export const storedUser = <Field extends keyof StoredUser>(field: Field) =>
  read<StoredUser[Field]>(field)
export const storeUser = (user: StoredUser) =>
  Object.entries(user).forEach(([field, value]) => write(field, value))
