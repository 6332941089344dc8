/*
 * Checks the party pages through opened screens, and the helpers for HTML and file names directly.
 * The screen tests count requests as well as look at the content, since loading too often or not
 * at all would not always be visible.
 */
import { expect, test, vi } from 'vitest'
import * as opener from '@/platform/opener'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { forScreen, nameOf } from './article'

const at = '/pages/modules/pt'
/**
 * Reads only the visible screen or tab, as others can stay in the document.
 */
const titles = () =>
  [...document.querySelectorAll('[data-visible=true] article b')].map(each => each.textContent)

test('tabs keep their news, and an empty tab loads again', async () => {
  const news = (...names: string[]) => ({
    code: 200,
    rows: names.map((title, id) => ({ id, title })),
  })
  const screen = await openWithResponses(
    `${at}/news/index/index`,
    {},
    {
      listRecommendNews: news(),
      listNewsType: { rows: [{ id: 7, newsTypeName: '要闻' }] },
      'listNewsByType/7': news('头条', '其次'),
      'listNewsByType/0': news('补上的'),
    },
  )
  await screen.tap('要闻')
  await screen.see('其次')
  // Neither of these two swipes leaves 要闻. The first goes beyond the last tab, and the second has
  // a further argument of 100. The plain swipe by 90 below does change the tab.
  await screen.swipe('其次', -90)
  await screen.swipe('其次', 90, 100)
  expect(titles()).toEqual(['头条', '其次'])
  await screen.swipe('其次', 90)
  // The first tab came back empty, so returning to it loads again, this time from
  // `listNewsByType/0`.
  await screen.see('补上的')
  // Back in 要闻, the rows are still there without a second request, as the counts below confirm.
  await screen.swipe('补上的', -90)
  expect(titles()).toEqual(['头条', '其次'])
  expect(screen.sent('listRecommendNews')).toHaveLength(1)
  expect(screen.sent('listNewsByType/7')).toHaveLength(1)
})

test('activities open with the requested menu, and an empty menu only loads once', async () => {
  const screen = await openScreen(`${at}/build/manage/index`)
  await screen.tap('会议管理')
  await screen.see('年度组织生活会')
  await screen.tap('志愿服务')
  await screen.see('暂无数据')
  // Leaves the empty menu and returns to it. Menu 4 appears once in the list below, so its empty
  // result was remembered.
  await screen.tap('学习教育')
  await screen.tap('志愿服务')
  const asked = screen.requests.filter(({ path }) => path.endsWith('listActivityByMenuId'))
  expect(asked.map(({ query }) => query.menuId)).toEqual(['3', '4', '1'])
})

test('an attachment is downloaded without the token and saved under its name, and a missing one is ignored', async () => {
  const open = vi.spyOn(opener, 'openWithDevice').mockResolvedValue()
  // Changed during the test: the same attachment is first missing and then available.
  let status = 404
  const headers: (string | null)[] = []
  const screen = await openScreen(
    `${at}/activity/detail/detail`,
    { id: 2 },
    {
      answer(request) {
        if (!request.url.includes('/documents/')) return undefined
        headers.push(request.headers.get('authorization'))
        return new Response('text', { status })
      },
    },
  )
  // A 404 must not reach the device, or the error page would be opened as the file.
  await screen.tap('附件2：活动纪要.pdf')
  expect(open).not.toHaveBeenCalled()
  status = 200
  await screen.tap('附件2：活动纪要.pdf')
  await screen.see('文件已保存!')
  // The label on the page has the prefix 附件2：, which is not part of the file name.
  expect(open).toHaveBeenCalledWith(expect.anything(), '活动纪要.pdf')
  expect(headers).toEqual([null, null])
  open.mockRestore()
})

test('members are requested with all parameters, and a reset closes the filter', async () => {
  const screen = await openScreen(`${at}/member/index/index`)
  const asked = () => screen.requests.filter(({ path }) => path.endsWith('memberInfo/list'))
  // Compared with `toEqual`, so a missing parameter fails the test just as an extra one does.
  const nothing = {
    ptDeptId: '',
    status: '',
    name: '',
    educationBackground: '',
    regularizationTimeSt: '',
    regularizationTimeEd: '',
  }
  await screen.see('周青')
  expect(asked().at(-1)!.query).toEqual(nothing)
  await screen.tap('筛选')
  await screen.see('重置')
  const chips = [...document.querySelectorAll<HTMLElement>('[role=radio]')]
  chips.find(({ textContent }) => textContent === '流动党员')!.click()
  await screen.tap('转正时间从')
  await screen.pick('1965', '07', '01')
  await screen.tap('确定')
  expect(asked().at(-1)!.query).toEqual({
    ...nothing,
    status: '6',
    regularizationTimeSt: '1965-07-01',
  })
  expect(titles()).toEqual(['陈知远'])
  await screen.tap('筛选')
  await screen.tap('重置')
  expect(asked().at(-1)!.query).toEqual(nothing)
  // The filter closes with a delay, so wait until its reset button is gone.
  await vi.waitFor(() => expect(screen.text()).not.toContain('重置'))
})

test('spaces within text are kept, those around elements are removed', () => {
  // The line break between the paragraphs and the space after the bold text go, while the three
  // spaces inside the first paragraph each become an em space.
  expect(forScreen('<p>  两格 后</p>\n <p><b>一</b> 二</p>')).toBe(
    '<p>\u2003\u2003两格\u2003后</p><p><b>一</b>二</p>',
  )
  expect(forScreen(null)).toBe('')
  // The tag is in capitals and has a style of its own. The inserted style comes first, so the
  // parser ignores the width of 50px.
  const [picture] = new DOMParser()
    .parseFromString(forScreen('<p><IMG style="width: 50px" src="/a.png"></p>'), 'text/html')
    .getElementsByTagName('img')
  expect(picture!.style.width).toBe('100%')
})

// The extension comes from the title, then from the URL, and is .docx if neither has one.
test.each([
  [{ title: '方案.docx', url: '/a/1' }, '方案.docx'],
  [{ title: '方案', url: '/a/1.pdf' }, '方案.pdf'],
  [{ title: '方案', url: '/a/1' }, '方案.docx'],
])('%j is saved as %s', (attachment, name) => {
  expect(nameOf(attachment)).toBe(name)
})
