import { defineStore } from 'pinia'
import { getToken, removeToken, setToken, storage, storedUser, storeUser } from '@/platform/storage'
import { versionInfo } from '@/settings'
import { cancelAccount, getInfo, login, logout, type LoginForm } from './account'
import { early, RequestFailure, session } from './request'
import { isOk, textOf } from './wire'

const nobody = () => ({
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

const goodbyes = new Set<() => void>()
/** For whatever else holds something of the user: it goes with them. Gives what ends the listening. */
export function onSignedOut(run: () => void) {
  goodbyes.add(run)
  return () => void goodbyes.delete(run)
}

/** The signed-in user. `token` is that of a sign-in in this run; requests take theirs from the device's storage. */
export const useUser = defineStore('user', {
  state: nobody,
  actions: {
    async signIn(form: LoginForm) {
      const answer = await login(
        { ...form, username: form.username.trim() },
        form.header ?? {},
      ).catch(() => undefined)
      if (!answer?.data) throw '登录失败'
      if (!answer.data.access_token) throw '未返回token'
      setToken(answer.data.access_token)
      // On a bad network nobody tells yet who this is: they must not pass for the user before.
      for (const key of ['userId', 'nickName', 'deptName', 'deptId']) storage.remove(key)
      this.token = answer.data.access_token
      return answer
    },
    async load({ appVersion } = { appVersion: versionInfo.version }) {
      const answer = await getInfo(this.token, { appVersion })
      const { user, roles, permissions } = answer
      if (!user) throw new RequestFailure(answer.msg ?? '')
      const { userId, nickName, deptId, dept, phonenumber: phoneNumber } = user
      const known = { userId, nickName, deptName: dept?.deptName ?? '', deptId }
      this.$patch({ ...known, phoneNumber })
      storeUser(known)
      if (Array.isArray(roles) && roles.length) {
        this.roles = roles
        this.permissions = permissions ?? []
      } else this.roles = ['ROLE_DEFAULT']
      this.name = user.userName
      return answer
    },
    async signOut() {
      const signedOut = getToken()
      await logout()
      // On a slow network somebody may have signed in again before this answer came.
      if (getToken() === signedOut) this.forget()
    },
    /** A refusal leaves the user signed in and rejects with the server's words. */
    async cancelAccount() {
      const answer = await cancelAccount(this.phoneNumber)
      if (!isOk(answer)) throw answer.msg || '操作失败'
      this.forget()
    },
    forget() {
      this.$patch(nobody())
      removeToken()
      for (const run of goodbyes) run()
    },
  },
})

/** Loads the user as the app starts. */
export const loadUser = early(() => useUser().load())

/**
 * The main tabs call it on every show: it tells the server which version is in use, finds out a sign-in that has ended,
 * and loads the user where a bad network has prevented that so far.
 */
export function checkIn() {
  const user = useUser()
  const answer = user.userId
    ? getInfo(getToken(), { appVersion: versionInfo.version })
    : user.load()
  return answer.catch(() => {})
}

/** The id as the device remembers it from the last time the user was loaded. Signed out, that is nobody. */
export const storedUserId = () => getToken() && storedUser('userId')
/** Ids come as numbers and as texts. A missing one is nobody's. */
export const isOwnId = (id: unknown) => textOf(id) !== '' && textOf(id) === textOf(storedUserId())

export function connectSession(signInAgain: () => unknown) {
  const user = useUser()
  // A restarted app asks for its first screen before it has heard who the user is.
  session.userId = () => user.userId || storedUserId()
  session.ended = async () => {
    await user.signOut().catch((failure: unknown) => {
      // While the app starts there is no screen to stay on.
      if (user.userId) throw failure
      user.forget()
    })
    if (!getToken()) await signInAgain()
  }
}
