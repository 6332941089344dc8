/*
 * Mounts the photo widgets with a fake server and checks what the user sees against what the host
 * hears. `on(...)` hands out handlers that append to `heard`, one array per event that starts with
 * the given label, so an index into `heard` gives the order of events. Steps within a test build
 * on each other: queued answers, the `fails` flag and the photos already in the grid carry over.
 */
import { expect, test } from 'vitest'
import { h, reactive } from 'vue'
import { BASE_URL } from '@/settings'
import ImageUpload from './ImageUpload.vue'
import ImgDes from './ImgDes.vue'
import { identityOf } from './identity'
import { listener, openWidget } from './testing'

const photo = (name: string) => new File(['x'], name, { type: 'image/jpeg' })
const shown = () =>
  [...document.querySelectorAll<HTMLImageElement>('.photo img')].map(({ src }) => src)
const names = (files: unknown) => (files as File[]).map(({ name }) => name)

test('after a failed or refused upload the card shows the photo that the record has', async () => {
  const { heard, on } = listener()
  // One answer per upload, taken from the front. The first arrives normally but refuses in its
  // body, the second fails as a request, the third succeeds. A fourth upload would find the queue
  // empty and throw.
  const answers = [
    () => Response.json({ code: 500, msg: '图片格式不支持' }),
    () => Response.error(),
    () => Response.json({ code: 200, data: { url: '/files/2/b.jpg', name: 'b.jpg' } }),
  ]
  const sent: Request[] = []
  const screen = await openWidget(
    ImgDes,
    () => ({
      index: 4,
      thumbnail: `${BASE_URL}/files/old.jpg`,
      lableText: '问题描述',
      onBindImg: on('photo'),
    }),
    { answer: request => (sent.push(request), answers.shift()!()) },
  )
  // Without a description the tap only brings up a hint. No upload may start here, or it would use
  // up the first answer.
  await screen.tap('图片')
  await screen.see('请输入问题描述后上传图片')
  await screen.type('问题描述', '栏杆松动')
  // A refusal shows the server's own `msg`; a failed request has none, so a general text appears.
  for (const said of ['图片格式不支持', '图片上传失败，请重试']) {
    await screen.tap('图片')
    await screen.tap('拍摄')
    await screen.choose(photo('a.jpg'))
    await screen.see(said)
    expect(shown()).toEqual([`${BASE_URL}/files/old.jpg`])
  }
  expect(heard).toEqual([])
  await screen.tap('图片')
  await screen.tap('从手机相册选择')
  await screen.choose(photo('b.jpg'))
  await expect.poll(() => heard).toEqual([['photo', 4, `${BASE_URL}/files/2/b.jpg`, 'b.jpg']])
  expect(shown()).toEqual([`${BASE_URL}/files/2/b.jpg`])
  // `sent[2]` is the successful third upload. The description travels with it in the field `mark`.
  expect([sent[2]!.headers.has('authorization'), (await sent[2]!.formData()).get('mark')]).toEqual([
    false,
    '栏杆松动',
  ])
})

test('the first tap after typing counts, though the list takes over the description', async () => {
  const rows = reactive([{ title: '' }])
  const list = () =>
    rows.map(row =>
      h(ImgDes, {
        key: identityOf(row),
        title: row.title,
        lableText: '问题描述',
        // Writing the title back renders the list again. The key depends on the row object and not
        // on its title, so the same control survives.
        onBindProblem: (_: unknown, text: string) => (row.title = text),
      }),
    )
  const screen = await openWidget({ render: list }, () => ({}))
  await screen.type('问题描述', '栏杆松动')
  // Not awaited yet, so that the blur comes while the tap is under way.
  const tapping = screen.tap('添加图片')
  document.querySelector('.img-des textarea')!.dispatchEvent(new Event('blur'))
  await tapping
  await screen.see('拍摄')
  expect(rows).toEqual([{ title: '栏杆松动' }])
})

test('photos go into the grid all together or not at all, and as many as there is room for', async () => {
  const { heard, on } = listener()
  let fails = true
  const screen = await openWidget(
    ImageUpload,
    () => ({
      max: 3,
      sourceType: ['album'],
      uploadUrl: `${BASE_URL}/gcgl/api/file/upload`,
      headers: { Authorization: 'Bearer mine' },
      onUploadSuccess: on('sent'),
      onUploadFail: on('failed'),
      onImgDelete: on('deleted'),
    }),
    {
      answer: async request => {
        // A body can be read only once, hence the clone.
        const name = ((await request.clone().formData()).get('file') as File).name
        return fails && name === 'b.jpg' ? Response.error() : undefined
      },
    },
  )
  const add = async (...photos: string[]) => {
    await screen.tap('添加图片')
    await screen.choose(...photos.map(photo))
  }
  await add('a.jpg', 'b.jpg')
  await screen.see('图片上传失败')
  // a.jpg got no error, yet it isn't shown either, because b.jpg of the same choice failed.
  expect([heard.map(([what]) => what), document.querySelectorAll('.tile img').length]).toEqual([
    ['failed'],
    0,
  ])

  fails = false
  // Four photos for three places: d.jpg is dropped, and the add button goes away.
  await add('a.jpg', 'b.jpg', 'c.jpg', 'd.jpg')
  await expect.poll(() => heard.length).toBe(2)
  const [, photos, replies] = heard[1] as [string, File[], { data: { name: string } }[]]
  expect(names(photos)).toEqual(['a.jpg', 'b.jpg', 'c.jpg'])
  expect(replies.map(({ data }) => data.name)).toEqual(names(photos))
  expect(document.querySelector('[aria-label=添加图片]')).toBeNull()

  await screen.tap('删除图片2')
  await screen.tap('确定')
  const [, deleted] = heard[2] as [
    string,
    { delImgPath: File; uploadImgPath: File[]; index: number },
  ]
  // The label counts from 1 and `index` from 0. `uploadImgPath` holds what remains after the
  // deletion.
  expect([deleted.delImgPath.name, names(deleted.uploadImgPath), deleted.index]).toEqual([
    'b.jpg',
    ['a.jpg', 'c.jpg'],
    1,
  ])
  // With two of three places taken, the button must be back, or this tap finds nothing.
  await screen.tap('添加图片')
})
