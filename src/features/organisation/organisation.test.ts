import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { packed, unpacked } from './packed'
import { linesOf } from './tree'

const at = '/pages/modules/organization'
const top = ({ stack }: Awaited<ReturnType<typeof openScreen>>) => stack.top.value!

test('a colleague is found by department and by name, and called', async () => {
  const screen = await openScreen(`${at}/personnel/index`)
  await screen.tap('岚栖建工集团有限公司')
  await screen.see('在岗人数(650)')
  await screen.tap('试验检测中心')
  await vi.waitFor(() => expect(top(screen).path).toBe(`${at}/personnel/personList`))
  await screen.see('管理岗(1)')
  const card = () => document.querySelector('[data-shown=true] .record-card')
  expect(card()).toBeNull()
  await screen.tap('技术岗(18)')
  const name = card()!.querySelector('b')!.textContent!
  await screen.tap('技术岗(18)')
  expect(card()).toBeNull()
  await screen.type('搜索职员', name)
  const call = vi.spyOn(location, 'assign').mockReturnValue()
  card()!.querySelector<HTMLElement>('footer button')!.click()
  expect(call).toHaveBeenCalledWith(expect.stringMatching(/^tel:1380\d{7}$/))
  call.mockRestore()
})

test('a department without others below it opens when its tip has come, and the last one that was tapped counts', async () => {
  const waiting: (() => void)[] = []
  const asked: string[] = []
  let code = 200
  const screen = await openScreen(
    `${at}/structure/index`,
    {},
    {
      async answer({ url }) {
        if (!url.includes('/getTooltip/')) return undefined
        asked.push(url.split('/').pop()!)
        await new Promise<void>(resolve => waiting.push(resolve))
        return Response.json({ code })
      },
    },
  )
  await screen.tap('岚栖集团总部')
  await screen.tap('财务部')
  await screen.tap('法务部')
  for (const answer of waiting.splice(0).reverse()) answer()
  await vi.waitFor(() => expect(top(screen).path).toBe(`${at}/info`))
  expect(top(screen).query.deptId).toBe(asked[2])
  expect(screen.stack.ids.value).toHaveLength(2)
  await screen.tap('返回')
  await screen.see('暂无数据')

  code = 500
  await screen.tap('财务部')
  waiting.pop()!()
  await screen.see('没有更新成功')
  expect(top(screen).path).toBe(`${at}/structure/index`)
})

test('a tip of the salaries is that of the chosen month, until all is loaded anew', async () => {
  const screen = await openScreen(`${at}/salary/index`)
  const asked = () =>
    screen.requests.filter(({ path }) => path.endsWith('/getSalaryTooltip')).at(-1)!.query
  await screen.tap('月份：全年')
  await screen.tap('3月')
  await screen.tap('岚栖集团总部')
  expect(asked()).toMatchObject({ year: '2023', month: '3' })
  await screen.tap('刷新')
  await screen.see('月份：全年')
  await screen.tap('岚栖集团总部')
  expect(asked()).toMatchObject({ year: '2023', month: '0' })
})

test('an institution reaches its page as it was written', async () => {
  const screen = await openScreen(`${at}/structure/homeInstitutionList`)
  await screen.type('部门名称...', '财务')
  await screen.tap('财务部')
  await screen.tap('行政管理')
  await screen.tap('1. 用印管理办法')
  await screen.see('逾 10% 比例的变更')
  const texts = { a: '100%', b: '%25 & #', c: '%E4' }
  expect(unpacked(packed(texts))).toEqual(texts)
})

test.each([
  [undefined, []],
  [
    ['甲', '乙'],
    ['甲', '乙'],
  ],
  [{ 电脑: 3, 车辆: 0 }, ['电脑(3)', '车辆(0)']],
  [
    [{ 电脑: 3, 车辆: 0 }, { 桌椅: 9 }],
    ['电脑(3) 车辆(0)', '桌椅(9)'],
  ],
])('a tip of %j has the lines %j', (data, lines) => {
  expect(linesOf(data)).toEqual(lines)
})
