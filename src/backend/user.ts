import { defineStore } from 'pinia'
import { getToken, removeToken, setToken, storage, storedUser, storeUser } from '@/platform/storage'
import { versionInfo } from '@/settings'
import { cancelAccount, getInfo, login, logout, type LoginForm } from './account'
import { prefetchable, RequestFailure, session } from './request'
import { isOk, textOf } from './response'

const signedOutState = () => ({
  token: '',
  name: '',
  roles: [] as string[],
  deptId: [] as string | number | [],
  userId: '' as string | number,
  nickName: '',
  deptName: '',
  permissions: [] as string[],
  phoneNumber: '',
})

/** Records that pages store for each other. The next user may not be allowed to see them. */
const sharedRecords = ['selectProject', 'dbList', 'dbDetail']

const signOutListeners = new Set<() => void>()
/** Registers a listener that clears the user's data at sign-out. Returns a function that removes the listener. */
export function onSignedOut(run: () => void) {
  signOutListeners.add(run)
  return () => void signOutListeners.delete(run)
}

/** The signed-in user. `token` is only set by a sign-in since the app has started: requests use `getToken`. */
export const useUser = defineStore('user', {
  state: signedOutState,
  actions: {
    async signIn(form: LoginForm) {
      const response = await login(
        { ...form, username: form.username.trim() },
        form.header ?? {},
      ).catch(() => undefined)
      if (!response?.data) throw new Error('登录失败')
      if (!response.data.access_token) throw new Error('未返回token')
      setToken(response.data.access_token)
      // Until the new user has loaded, they must not be taken for the previous one, who may not have signed out.
      for (const key of ['userId', 'nickName', 'deptName', 'deptId', ...sharedRecords])
        storage.remove(key)
      this.token = response.data.access_token
      return response
    },
    async load({ appVersion } = { appVersion: versionInfo.version }) {
      const token = getToken()
      const response = await getInfo(this.token, { appVersion })
      // On a slow network the user may have signed out before this response, and another one signed in.
      if (getToken() !== token) throw new RequestFailure('request:fail signed out')
      const { user, roles, permissions } = response
      if (!user) throw new RequestFailure(response.msg ?? '')
      const { userId, nickName, deptId, dept, phonenumber: phoneNumber } = user
      const storedFields = { userId, nickName, deptName: dept?.deptName ?? '', deptId }
      this.$patch({ ...storedFields, phoneNumber })
      storeUser(storedFields)
      if (Array.isArray(roles) && roles.length) {
        this.roles = roles
        this.permissions = permissions ?? []
      } else this.roles = ['ROLE_DEFAULT']
      this.name = user.userName
      return response
    },
    async signOut() {
      const signedOut = getToken()
      await logout()
      // On a slow network the user may have signed in again before this response.
      if (getToken() === signedOut) this.forget()
    },
    /** Deletes the account. If the server refuses, rejects with its message, and the user stays signed in. */
    async cancelAccount() {
      const response = await cancelAccount(this.phoneNumber)
      if (!isOk(response)) throw new Error(response.msg || '操作失败')
      this.forget()
    },
    /** Ends the session on this device, without a request. */
    forget() {
      this.$patch(signedOutState())
      removeToken()
      for (const key of sharedRecords) storage.remove(key)
      for (const run of signOutListeners) run()
    },
  },
})

/** Loads the user at the start of the app. */
export const loadUser = prefetchable(() => useUser().load())

/**
 * Called each time a main tab is shown. Reports the app's version to the server, detects an expired session, and loads
 * the user if that has failed so far. Never rejects.
 */
export function checkSession() {
  const user = useUser()
  const response = user.userId
    ? getInfo(getToken(), { appVersion: versionInfo.version })
    : user.load()
  return response.catch(() => {})
}

/** Returns the id of the user as last loaded on this device, or '' when signed out. */
export const storedUserId = () => getToken() && storedUser('userId')
/** Returns true for the id of the signed-in user, as a number or as text. */
export const isOwnId = (id: unknown) => textOf(id) !== '' && textOf(id) === textOf(storedUserId())

/** Connects the request client to the user store. `signInAgain` is called when the session has expired. */
export function connectSession(signInAgain: () => unknown) {
  const user = useUser()
  // After a restart the first screen sends requests before the user has loaded.
  session.userId = () => user.userId || storedUserId()
  session.ended = async () => {
    await user.signOut().catch((failure: unknown) => {
      // While the app starts there is no screen to return to.
      if (user.userId) throw failure
      user.forget()
    })
    if (!getToken()) await signInAgain()
  }
}
