import { beforeAll, expect, test } from 'vitest'
import { openScreen } from '@/test/kit'
import { pages } from './pages'

beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const at = '/pages/modules/officeAuto/homeCollaborate/page/supervise'

test('the list initially shows overdue tasks, and can be filtered by several projects', async () => {
  const screen = await openScreen(`${at}/spviseRecord`)
  const asked = () =>
    screen.requests.filter(({ path }) => path.endsWith('/AllList')).map(({ query }) => query)
  await screen.see('当前累计督办条数：24')
  expect(asked()[0]).toEqual({
    ...{ pageNum: '1', pageSize: '10', dbTitle: '', dbSource: '', dbLevel: '', dbStatus: '9' },
    ...{ projectName: '', deptId: '' },
  })
  await screen.tap('条件搜索')
  await screen.see('已过期')
  await screen.tap('请选择项目名称')
  await screen.tap('青梓人才公寓')
  await screen.tap('澜州滨江驿站')
  await screen.tap('取消')
  await screen.tap('确定')
  expect(asked().at(-1)).toMatchObject({ projectName: '青梓人才公寓,澜州滨江驿站', dbStatus: '9' })
  await screen.tap('条件搜索')
  await screen.tap('重置')
  await screen.tap('确定')
  expect(asked().at(-1)).toMatchObject({ projectName: '', deptId: '', dbStatus: '9' })
})

test.each([
  ['without files', { file: [], dbSwRecord: null }, ['来源文件\n无'], ['查看文件', '收文文件1']],
  [
    'with files that have no address',
    { file: [{}], dbSwRecord: [{}, {}, {}] },
    ['查看文件', '收文文件3'],
    ['收文文件4'],
  ],
])('a task %s', async (_name, data, shown, missing) => {
  const answer = ({ url }: Request) =>
    url.endsWith('/35') ? Response.json({ code: 200, data }) : undefined
  const screen = await openScreen(`${at}/spDet`, { id: 35 }, { answer })
  for (const text of shown) await screen.see(text)
  for (const text of missing) expect(screen.text()).not.toContain(text)
  if (!data.file.length) return
  await screen.tap('查看文件')
  await screen.see('未找到相关文件')
})
