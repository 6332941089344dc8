/*
 * Tests the camera functions as they run in the iOS shell, with the plugin, the notices and
 * `fetch` replaced. Questions and toasts are collected in arrays, and each check pops the latest
 * one.
 */
import { afterEach, expect, test, vi } from 'vitest'

const camera = { takePhoto: vi.fn(), chooseFromGallery: vi.fn() }
const asked: string[] = []
const toasts: string[] = []
const mocks = {
  './runtime': { isNative: true, runtime: { platform: 'ios' } },
  './notices': {
    ask: async ({ content = '' }) => asked.push(content),
    toast: (text: string) => toasts.push(text),
  },
  '@capacitor/camera': { Camera: camera },
}
afterEach(() => {
  Object.keys(mocks).forEach(name => vi.doUnmock(name))
  vi.resetModules()
  vi.unstubAllGlobals()
})

test('photos are returned as files, and a missing permission is explained', async () => {
  vi.resetModules()
  // The mocks apply to modules imported from now on, so `./camera` is imported afterwards.
  for (const [name, mock] of Object.entries(mocks)) vi.doMock(name, () => mock)
  vi.stubGlobal(
    'fetch',
    async (path: string) => new Response(path, { headers: { 'content-type': 'image/jpeg' } }),
  )
  const { pickPhotos, takePhoto } = await import('./camera')

  camera.takePhoto.mockResolvedValueOnce({ webPath: 'http://localhost/_file_/1' })
  const photo = await takePhoto()
  expect([photo?.type, photo?.name.split('.')[1], await photo?.text()]).toEqual([
    'image/jpeg',
    'jpg',
    'http://localhost/_file_/1',
  ])
  const results = [1, 2, 3].map(n => ({ webPath: `http://localhost/_file_/${n}` }))
  camera.chooseFromGallery.mockResolvedValueOnce({ results })
  // The plugin returns three photos despite the limit of 2: the surplus one is dropped and the
  // user told.
  expect([(await pickPhotos(2)).length, toasts.pop()]).toEqual([2, '最多选择2张'])

  const fails = async (code: string) => {
    camera.takePhoto.mockRejectedValueOnce(Object.assign(new Error(), { code }))
    expect(await takePhoto()).toBeUndefined()
    // Seven characters are just the first sentence of the permission message.
    return [asked.pop()?.slice(0, 7), toasts.pop()]
  }
  expect(await fails('OS-PLUG-CAMR-0003')).toEqual(['没有相机权限。', undefined])
  expect(await fails('OS-PLUG-CAMR-0006')).toEqual([undefined, undefined]) // cancelled
  expect(await fails('OS-PLUG-CAMR-0010')).toEqual([undefined, '没有取到照片，请重试'])
})
