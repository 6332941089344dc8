/*
 * Drives the organisation's screens as a user would: openScreen shows a page, taps and typing
 * operate it, and the assertions look at the visible text, the page stack and the requests. A test
 * that needs special data passes an `answer` function, which returns undefined for requests it
 * doesn't handle. These functions read variables such as `code` when a request arrives, so a test
 * can change the back end's behaviour midway. The parameter encoding and linesOf are also checked
 * directly.
 */
import { expect, test, vi } from 'vitest'
import { back, open } from '@/screens/stack'
import { storedDrafts } from '@/test/deviceStore'
import { openScreen } from '@/test/kit'
import { encodeParam, decodeParam } from './pageParams'
import { linesOf } from './tree'

const at = '/pages/modules/organization'
/**
 * The page on top of the stack, whose path and query show where a tap led.
 */
const top = ({ stack }: Awaited<ReturnType<typeof openScreen>>) => stack.top.value!

test('finds a colleague by department, and calls them', async () => {
  const screen = await openScreen(`${at}/personnel/index`)
  await screen.tap('岚栖建工集团有限公司')
  await screen.see('在岗人数(650)')
  await screen.tap('试验检测中心')
  await vi.waitFor(() => expect(top(screen).path).toBe(`${at}/personnel/personList`))
  await screen.see('管理岗(1)')
  const card = () => document.querySelector('[data-visible=true] .record-card')
  // The headings are visible while their groups are still collapsed, so no card may exist before
  // the tap on 技术岗.
  expect(card()).toBeNull()
  await screen.tap('技术岗(18)')
  // Stubbed so that the test can inspect the tel: address without the document navigating to it.
  const call = vi.spyOn(location, 'assign').mockReturnValue()
  card()!.querySelector<HTMLElement>('footer button')!.click()
  expect(call).toHaveBeenCalledWith(expect.stringMatching(/^tel:1380\d{7}$/))
  call.mockRestore()
})

test('a department without sub-departments opens when its summary has loaded, and only the last tap counts', async () => {
  // Holds the resolvers of unanswered requests, so that the test decides when and in which order
  // the answers arrive.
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
  // Answers the three requests from last to first, so two outdated answers arrive after the valid
  // one. They mustn't open pages of their own: the stack must end at two pages, with the
  // department of asked[2]. splice also empties `waiting` for the next part.
  for (const answer of waiting.splice(0).reverse()) answer()
  await vi.waitFor(() => expect(top(screen).path).toBe(`${at}/info`))
  expect(top(screen).query.deptId).toBe(asked[2])
  expect(screen.stack.ids.value).toHaveLength(2)
  await screen.tap('返回')
  await screen.see('暂无数据')

  code = 500
  await screen.tap('财务部')
  // `waiting` was emptied above, so this releases the request of the latest tap, now with code
  // 500. The refusal must leave the user on the tree.
  waiting.pop()!()
  await screen.see('没有更新成功')
  expect(top(screen).path).toBe(`${at}/structure/index`)
})

test('the salary summary is that of the selected month, which a refresh resets', async () => {
  const screen = await openScreen(`${at}/salary/index`)
  // Looks up the latest summary request on each call, because the test compares the one before the
  // refresh with the one after it.
  const asked = () =>
    screen.requests.filter(({ path }) => path.endsWith('/getSalaryTooltip')).at(-1)!.query
  await screen.tap('月份：全年')
  await screen.tap('3月')
  await screen.tap('岚栖集团总部')
  expect(asked()).toMatchObject({ year: '2023', month: '3' })
  await screen.tap('刷新')
  await screen.see('月份：全年')
  await screen.tap('岚栖集团总部')
  // Month '0' is sent for 全年, the choice that the refresh restored.
  expect(asked()).toMatchObject({ year: '2023', month: '0' })
})

test('special characters in the text of an institution survive the page parameters', async () => {
  const screen = await openScreen(`${at}/structure/homeInstitutionList`)
  await screen.type('部门名称...', '财务')
  await screen.tap('财务部')
  await screen.tap('行政管理')
  await screen.tap('1. 用印管理办法')
  // By now the text has passed through two page parameters: first within the department's
  // institutions, then in the single institution that was tapped.
  await screen.see('逾 10% 比例的变更')
  // These texts fail differently if they are decoded without the matching encoding: '100%' and
  // '%E4' make decodeURIComponent throw, while '%25' silently shrinks to '%'.
  const texts = { a: '100%', b: '%25 & #', c: '%E4' }
  expect(decodeParam(encodeParam(texts))).toEqual(texts)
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
])('shows the summary %j as the lines %j', (data, lines) => {
  // An object gives a line per entry, and an array of objects a line per object with its entries
  // separated by spaces. A count of 0 is still shown.
  expect(linesOf(data)).toEqual(lines)
})

test('the page of a department reloads when the user returns to it', async () => {
  let optionDetail = '负责档案'
  // A function, so that each answer is built from the current optionDetail rather than from its
  // first value.
  const deptOption = () => [{ optionName: '部门简介', optionDetail }]
  const screen = await openScreen(
    `${at}/info`,
    { deptId: 132 },
    {
      answer: ({ url }) =>
        url.includes('getVirtualDeptOption')
          ? Response.json({ code: 200, data: { deptOption: deptOption() } })
          : undefined,
    },
  )
  await screen.see('负责档案')
  open(`${at}/structure/dutySetting`, { deptId: 132 })
  // The text changes after the other page has come to the top, so the new text has to come from a
  // reload on return.
  await expect.poll(() => top(screen).path).toBe(`${at}/structure/dutySetting`)
  optionDetail = '负责档案与印章'
  back()
  await screen.see('负责档案与印章')
})

test("saving a duty's departments keeps the others, even those that are no longer offered", async () => {
  // The first submission is refused and the second accepted. The form must stay open with its
  // input in between, since nothing is selected again before the second tap.
  let code = 500
  const sent: unknown[] = []
  const screen = await openScreen(
    `${at}/structure/dutySettingInfo`,
    { param: { userId: 3003, deptId: 132 } },
    {
      async answer(request) {
        if (request.url.endsWith('/getDeptDutyUser'))
          return Response.json({ code: 200, data: { optionId: 8, bgAttr: '998', gcAttr: '7,999' } })
        // Matches the submissions of both forms, so sent.at(-1) is the departments first and the
        // duties later.
        if (!request.url.includes('/updateUserDuty')) return undefined
        sent.push(await request.json())
        return Response.json({ code, msg: '没有权限' })
      },
    },
  )
  await screen.tap('外部单位对接的属性')
  await screen.tap('办公')
  await screen.tap('岚栖控股集团')
  await screen.tap('确定')
  await screen.tap('提交')
  await screen.see('没有权限')
  expect(top(screen).path).toBe(`${at}/structure/dutyAttrCfg`)
  code = 200
  await screen.tap('提交')
  // The chosen 129 joins the stored 998, and 999 survives in a field that the test doesn't touch.
  expect(sent.at(-1)).toEqual({
    optionId: 8,
    dutyId: 3,
    userId: 3003,
    bgAttr: '998,129',
    gcAttr: '7,999',
    yqAttr: '',
    cyAttr: '',
  })
  await screen.tap('返回')
  await screen.tap('年度计划编制与分解')
  await screen.tap('提交')
  // Duty 3 had its departments saved above. It must be among the ticked duties without having been
  // ticked by hand.
  expect(sent.at(-1)).toEqual({
    userId: 3003,
    deptId: 132,
    checked: [3, 4],
  })
  expect(storedDrafts()).toEqual([])
})

test("a pay slip opens with all its data, and isn't stored on the phone", async () => {
  // Contains &, # and %, which have a special meaning in a URL.
  const remark = '含奖金 & 补贴 #2，比例 5%'
  const record = { id: 1, year: 2025, month: 3, netPayroll: 5321.5, remark, payScaleWage: 1250 }
  const asked: string[] = []
  const screen = await openScreen(
    '/pages/modules/officeAuto/homeCollaborate/page/hr/salarySheet',
    {},
    {
      answer({ url }) {
        if (!url.includes('/salary/list')) return undefined
        // The answer is the same whatever year is asked for, so the recorded query is what proves
        // that picking 2025 had an effect.
        asked.push(url.split('?')[1]!)
        return Response.json({ code: 200, data: { salaryList: [record], userType: '5' } })
      },
    },
  )
  await screen.see('￥5321.5')
  await screen.tap(`${new Date().getFullYear()}年`)
  await screen.pick('2025')
  await screen.tap('2025年3月')
  await screen.see(remark)
  await screen.see('薪级工资\n1250')
  expect(asked.at(-1)).toBe('year=2025')
  // Looks for the amount in localStorage and in the page's query, the places where it would remain
  // if the record were passed along there.
  expect(JSON.stringify([localStorage, top(screen).query])).not.toContain('5321.5')
})

test("an employee without a user account isn't shown with the user's own pay slips", async () => {
  const screen = await openScreen(
    '/pages/modules/organization/salary/deptSalary',
    { deptId: 1 },
    {
      answer: ({ url }) =>
        url.includes('/employList/')
          ? Response.json({ code: 200, data: [{ name: '许望', id: 5 }] })
          : undefined,
    },
  )
  // The row has no uid, so the salary page gets no empId. It must then show nothing rather than
  // treat the missing id as a request for the user's own slips.
  await screen.tap('许望')
  await screen.see('暂无')
  expect(screen.text()).not.toContain('税后实发')
})

test("a decided contract doesn't offer the decision again", async () => {
  const screen = await openScreen('/pages/modules/organization/power/index')
  await screen.tap('澜州湾管廊绿化养护合同')
  await screen.see('领导批示')
  await screen.tap('确定')
  await screen.see('操作成功')
  await screen.see('条件搜索')
  // Opens the contract from the list a second time. An outdated row would reach the detail page as
  // `record` and bring 领导批示 back.
  await screen.tap('澜州湾管廊绿化养护合同')
  await screen.see('审核意见(2)')
  expect(screen.text()).not.toContain('领导批示')
})
