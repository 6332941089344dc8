import { toast } from './notices'

/** The device's key-value storage. It is read synchronously, and a value reads back with the type it was written with. */
export const storage = {
  get<T = unknown>(key: string): T | undefined {
    const text = localStorage.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return text as T
    }
  },
  set(key: string, value: unknown) {
    localStorage.setItem(key, JSON.stringify(value))
  },
  remove: (key: string) => localStorage.removeItem(key),
  clear: () => localStorage.clear(),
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

/** The token when no key is given; also the general reader of the user fields "userId", "nickName", "deptName", "deptId". */
export const getToken = <T = string>(key = 'token') =>
  guarded(() => storage.get<T>(key) ?? ('' as T), '获取token错误', '' as T)
export const setToken = (value: unknown, key = 'token') =>
  guarded(() => (storage.set(key, value), storage.set(stamp, Date.now())), '缓存token错误', undefined)
export const removeToken = () =>
  guarded(() => (storage.remove('token'), storage.remove(stamp)), '移除token错误', undefined)
export const getTokenCreateTime = () => guarded(() => storage.get<number>(stamp), '获取token错误', undefined)
export const resetTokenCreateTime = () => guarded(() => storage.set(stamp, Date.now()), '重置token时间错误', undefined)
export const clearStorageSync = () => guarded(() => storage.clear(), '清理本地缓存错误', undefined)
