import { expect, test } from 'vitest'
import { storage } from '@/platform/storage'
import { openScreen } from '@/test/kit'
import { isInFlight, trackSubmission } from './inFlight'
import { RequestFailure } from './request'
import { checkSession, useUser } from './user'

const form = { username: ' zhouqing ', password: 'x', phoneAuthCode: '', uuid: '' }
const user = {
  userId: 7,
  userName: 'li',
  nickName: '李',
  deptId: 3,
  dept: { deptName: '财务部' },
  phonenumber: '139',
}

/** A signed-in user, with a back-end that sends these responses in order. */
async function withAnswers(...answers: object[]) {
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    { answer: () => Response.json(answers.shift() ?? { code: 200 }) },
  )
  return { ...screen, store: useUser() }
}

test('a sign-in stores the token, or rejects with the reason', async () => {
  const { store } = await withAnswers(
    { code: 500, msg: '密码错误' },
    { code: 200, data: {} },
    { code: 200, data: { access_token: 'new' } },
  )
  await expect(store.signIn(form)).rejects.toThrow('登录失败')
  await expect(store.signIn(form)).rejects.toThrow('未返回token')
  expect(storage.get('token')).toBe('test-token')
  // The previous user hasn't signed out if the app couldn't load them at its start.
  storage.set('selectProject', { projectName: '人才公寓' })
  await store.signIn(form)
  expect([storage.get('token'), store.token]).toEqual(['new', 'new'])
  expect(storage.get('selectProject')).toBeUndefined()
})

test('loading the user updates the store and the device storage', async () => {
  const { store } = await withAnswers(
    { code: 200, user, roles: ['boss'], permissions: ['a'] },
    { code: 200, user: { ...user, userId: 8, dept: null }, roles: [], permissions: ['b'] },
    { code: 500, msg: '忙' },
    { code: 200, user },
  )
  await store.load({ appVersion: '1' })
  expect(store).toMatchObject({
    name: 'li',
    nickName: '李',
    userId: 7,
    deptId: 3,
    deptName: '财务部',
    phoneNumber: '139',
    roles: ['boss'],
  })
  expect(['userId', 'nickName', 'deptName', 'deptId'].map(key => storage.get(key))).toEqual([
    7,
    '李',
    '财务部',
    3,
  ])
  await store.load({ appVersion: '1' })
  expect([store.roles, store.permissions]).toEqual([['ROLE_DEFAULT'], ['a']])
  expect([store.userId, store.deptName]).toEqual([8, '']) // a user may have no department
  await expect(store.load({ appVersion: '1' })).rejects.toBeInstanceOf(RequestFailure)
  store.$patch({ userId: '', nickName: '' })
  await checkSession()
  expect(store.nickName).toBe('李')
})

test('a refused sign-out still ends the session, a refused account cancellation does not', async () => {
  const { store } = await withAnswers({ code: 500, msg: '尚有未结清的款项' }, { code: 500 })
  await expect(store.cancelAccount()).rejects.toThrow('尚有未结清的款项')
  expect([store.nickName, storage.get('token')]).toEqual(['周青', 'test-token'])
  // A request that has found the session expired never settles.
  void trackSubmission('leave', () => {}).send(() => new Promise(() => {}))
  await store.signOut()
  expect(isInFlight('leave')).toBe(false)
  expect(store).toMatchObject({ userId: '', deptId: [], roles: [], permissions: [] })
  expect([storage.get('token'), storage.get('userId')]).toEqual([undefined, 1024])
})

test('a user who loads only after the sign-out is ignored', async () => {
  const { store } = await withAnswers({ code: 200, user })
  const loading = store.load()
  store.forget()
  await expect(loading).rejects.toBeInstanceOf(RequestFailure)
  expect([store.userId, storage.get('userId')]).toEqual(['', 1024])
})
