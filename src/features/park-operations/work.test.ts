/*
 * Drives whole screens the way a user does, by visible text, and then compares the recorded
 * requests with what the back-end should get. A test can pass an `answer` function to replace
 * single responses; where it returns undefined, the usual test response is given. A second screen
 * sees what the first one stored only because it is opened with the same sandbox.
 */
import { expect, test, vi } from 'vitest'
import { online } from '@/platform/network'
import { handleBackKey } from '@/screens/stack'
import { storedDrafts } from '@/test/deviceStore'
import { openScreen } from '@/test/kit'

const pages = '/pages/modules/smartPark/operate'
const photo = (name: string) => new File(['x'], name, { type: 'image/png' })
type Screen = Awaited<ReturnType<typeof openScreen>>
/**
 * Compares the end of the path, so `roomMeterEdit` does not also count the photo uploads to
 * `roomMeterEditPic`.
 */
const sentTo = (screen: Screen, end: string) =>
  screen.requests.filter(({ path, method }) => method === 'POST' && path.endsWith(end))
const bodies = (screen: Screen, end: string) =>
  sentTo(screen, end).map(({ body }) => body as Record<string, unknown>)

test('keeps a photo with its meter, and refuses a reading below the last one', async () => {
  const screen = await openScreen(`${pages}/meter/waterMeter/waterMeter`)
  // Opens the reading form of the card at position `i`, by the last button in its footer.
  const read = async (i: number) => {
    await screen.see('抄表')
    ;[...document.querySelectorAll<HTMLElement>('.record-card')]
      .at(i)!
      .querySelector<HTMLElement>('footer button:last-child')!
      .click()
    await screen.see('上次读数')
  }
  // The reading of 1 is refused, but the form stays open, so the photo added next belongs to this
  // first meter.
  await read(0)
  await screen.type('请输入当前读数', '1')
  await screen.tap('确定')
  await screen.see('本次读数不能小于上次读数')
  await screen.tap('添加图片')
  await screen.choose(photo('a.png'))
  await screen.see('上传成功')
  // Another meter, before the first has been saved.
  document.querySelector<HTMLElement>('.van-overlay')!.click()
  await read(1)
  // The photo of the first meter must not show up in the form of the second.
  expect(document.querySelector('.meter-reading li img')).toBeNull()
  await screen.type('请输入当前读数', '1000')
  // The first 确定 only shows the consumption since the last reading. The second one, below, sends
  // it.
  await screen.tap('确定')
  await screen.see('距上次抄表后用水共')
  await screen.tap('确定')
  await screen.see('已抄 1000')
  await screen.see('仪表读数\n1000')
  // Opening the first meter again brings its photo back, although its reading was never submitted.
  await read(0)
  expect(document.querySelector('.meter-reading li img')).not.toBeNull()
  // Exactly one reading may arrive: the 1000 of the second meter. The refused 1 must not be among
  // the requests.
  const [saved, more] = bodies(screen, 'roomMeterEdit')
  expect(more).toBeUndefined()
  expect(saved).toMatchObject({
    meterNum: expect.stringMatching(/^S-/),
    meterDegree: '1000',
    meterType: '1',
    billType: '1',
  })
  // The only photo was taken for the other meter, so this reading goes without one.
  expect(saved).not.toHaveProperty('meterPic')
  expect(sentTo(screen, 'roomMeterEditPic')[0]!.headers).not.toHaveProperty('authorization')
})

test('sends a reading after its photo in the background, and marks it if that fails', async () => {
  // Collects one function for each upload, in the order of the requests. The uploads stay pending
  // until the test calls these, so it decides which ends first and how.
  const photos: ((answer: object) => void)[] = []
  const at = `${pages}/meter/electricMeter/electricMeter`
  const screen = await openScreen(
    at,
    {},
    {
      answer: ({ url }) =>
        url.endsWith('roomMeterEditPic')
          ? new Promise(give => photos.push(answer => give(Response.json(answer))))
          : undefined,
    },
  )
  // Finds the card by its room rather than by position, and only on the visible screen.
  const read = async (room: string) => {
    await screen.see(room)
    ;[...document.querySelectorAll<HTMLElement>('[data-visible=true] .record-card')]
      .find(card => card.textContent.includes(room))!
      .querySelector<HTMLElement>('footer button:last-child')!
      .click()
    await screen.type('请输入当前读数', '10000')
    await screen.tap('添加图片')
    await screen.choose(photo(`${room}.png`))
    await screen.tap('确定')
    await screen.see('距上次抄表后用电共')
    await screen.tap('确定')
  }
  await read('1单元 101')
  await read('1单元 102')
  await vi.waitFor(() => expect(photos).toHaveLength(2))
  // Both readings are confirmed, but each waits for the address of its photo, so none has been
  // sent.
  expect(bodies(screen, 'roomMeterEdit')).toEqual([])
  // Going back while two meters are pending asks first, and 取消 stays on the screen.
  handleBackKey()
  await screen.see('还有2块表没有提交完')
  await screen.tap('取消')
  // Answers the second upload first. Room 102 is then sent at once, without waiting for room 101.
  photos[1]!({ code: 200, data: { url: '/102.png' } })
  await screen.see('已抄 10000')
  expect(bodies(screen, 'roomMeterEdit')).toMatchObject([{ roomNum: '102', meterPic: '/102.png' }])
  // The upload for room 101 fails, so its reading is held back and the number of readings sent
  // remains 1.
  photos[0]!({ code: 500 })
  await screen.see('有附件没有传上去')
  expect(bodies(screen, 'roomMeterEdit')).toHaveLength(1)

  // The reading that failed is still marked as not submitted when the page is opened afresh on the
  // same storage.
  const later = await openScreen(at, {}, { sandbox: screen.sandbox })
  await later.see('未提交')
})

test('takes readings without a network and sends them later', async () => {
  online.value = false
  const screen = await openScreen(`${pages}/meter/waterMeter/waterMeter`, {}, { answer })
  function answer({ url }: Request) {
    // The pattern matches both the upload and the reading, so neither gets through while offline.
    // The TypeError is what `fetch` throws without a network.
    if (!online.value && /roomMeterEdit/.test(url)) throw new TypeError('Failed to fetch')
    return undefined
  }
  await screen.tap('抄表')
  await screen.type('请输入当前读数', '10000')
  await screen.tap('添加图片')
  await screen.choose(photo('a.png'))
  await screen.see('照片上传失败')
  await screen.tap('确定')
  await screen.see('距上次抄表后用水共')
  await screen.tap('确定')
  await screen.see('有网络后提交')
  // Being online again is enough to send the reading, without another tap. `meterPic` shows that
  // the photo was uploaded before it, although its first upload failed.
  online.value = true
  await screen.see('已抄 10000')
  expect(bodies(screen, 'roomMeterEdit')).toMatchObject([{ meterPic: expect.any(String) }])
})

test('dates a reading on the current day, even if the page was opened the day before', async () => {
  // Only `Date` is faked, so timers and waiting still work. Months count from 0, which makes this
  // 31 December 2026 at 17:00.
  vi.useFakeTimers({ now: new Date(2026, 11, 31, 17), toFake: ['Date'] })
  const screen = await openScreen(`${pages}/meter/waterMeter/waterMeter`)
  await screen.see('抄表')
  // The page stays open past midnight. The form opened after that must take the new date, not the
  // one from when the page loaded.
  vi.setSystemTime(new Date(2027, 0, 1, 8))
  await screen.tap('抄表')
  await screen.see('抄表日期\n2027-1-1')
})

test('adds up the problems of an inspection, and requires a reply to each', async () => {
  const screen = await openScreen(`${pages}/zcInspect/zcInspect`)
  await screen.see('陈景行')
  // The 5 points typed here count towards the total. The three problems raise it to 17, and
  // deleting one lowers it to 12, so 5 points go with that problem.
  await screen.type('请输入巡查扣分', '5')
  for (const problem of ['WY-03 楼道照明损坏', 'WY-05 电动车在楼道内充电']) {
    await screen.tap('选择问题')
    await screen.tap(problem)
  }
  await screen.tap('自定义问题')
  // Reads the current input of the first field whose text contains the label.
  const value = (label: string) =>
    [...document.querySelectorAll('.van-field')]
      .find(field => field.textContent!.includes(label))!
      .querySelector<HTMLInputElement>('input, textarea')!.value
  expect([value('问题数量'), value('巡查扣分')]).toEqual(['3', '17'])
  await screen.tap('删除')
  expect([value('问题数量'), value('巡查扣分')]).toEqual(['2', '12'])
  await screen.tap('巡查日期')
  await screen.tap('确认')
  await screen.type('请输入巡查编号', 'XC-1')
  await screen.type('请输入巡查情况', '良好')
  // Picks a type and then goes back to all, which gives the last two queries below, '3' and ''.
  for (const type of ['设施', '全部']) {
    await screen.tap('项目类型')
    await screen.tap(type)
  }
  // The custom problem needs no catalogue, so the total is 1 + 2 + 2 = 5 requests.
  const catalogues = screen.requests.filter(({ path }) => path.endsWith('initProblemDesList'))
  // At the start, for each 选择问题 and for each type.
  expect(catalogues.map(({ query }) => query.projectType)).toEqual(['', '', '', '3', ''])
  await screen.tap('提交')
  await screen.see('提交成功！')
  // The draft must be gone from storage after a submission. This may happen slightly later than
  // the message, hence the wait.
  await vi.waitFor(() => expect(JSON.stringify(localStorage)).not.toContain('zcInspect'))
  const [filed] = bodies(screen, 'commitInspect')
  expect(filed!.inspect).toMatchObject({ villageId: 1, inspectNum: 2, inspectScore: 12 })
  const [first] = filed!.inspectDetailList as object[]
  // Without photos, `imgUrl` is the JSON text of an empty list. A deadline that was not entered is
  // left out altogether.
  expect(first).toMatchObject({ inspectContentId: 3, problemNumber: 'WY-03', imgUrl: '[]' })
  expect(first).not.toHaveProperty('inspectDeadline')

  const { sandbox } = screen
  const list = await openScreen(`${pages}/inspectReply/inspectReply`, {}, { sandbox })
  await list.see('XC-1')
  document.querySelectorAll<HTMLElement>('.record-card footer button')[1]!.click()
  await list.see('问题 2')
  // The text lands in the second reply, so the first is still empty and the submission is refused
  // with a message about row 1.
  await list.type('请输入问题回复', '已修复')
  await list.tap('提交')
  await list.see('第1行请输入问题回复')
  // Sets the first reply directly. Assigning `value` fires no event, so the input event is needed
  // for the form to notice the text.
  const [reply] = document.querySelectorAll<HTMLTextAreaElement>('[placeholder=请输入问题回复]')
  reply!.value = '已更换'
  reply!.dispatchEvent(new Event('input'))
  await list.tap('提交')
  await list.see('提交成功！')
  // The refused attempt must not have sent anything, so there is one request only.
  const [answer, more] = bodies(list, 'commitInspectReply')
  expect(more).toBeUndefined()
  expect(answer!.inspect).toMatchObject({ inspectNo: 'XC-1', inspectDay: expect.any(String) })
  expect(answer!.inspectDetailList).toMatchObject([
    { problemNumber: 'WY-03', problemReply: '已更换', imgReplyUrl: '[]' },
    { problemReply: '已修复' },
  ])
})

test('a tap on 选择问题 loads the problems that failed to load with the form', async () => {
  // Only the catalogue of problems fails while this is false; the rest of the form loads as usual.
  let isOnline = false
  const answer = ({ url }: Request) =>
    isOnline || !url.includes('initProblemDesList') ? undefined : Promise.reject(new TypeError())
  const screen = await openScreen(`${pages}/zcInspect/zcInspect`, {}, { answer })
  await screen.see('陈景行')
  isOnline = true
  await screen.tap('选择问题')
  await screen.see('WY-03 楼道照明损坏')
})

test("doesn't show the staff of another village when a request fails", async () => {
  // The staff request for village 2 fails. The names of the first village must disappear all the
  // same, or an inspection could be filed with the wrong person.
  const answer = ({ url }: Request) =>
    url.endsWith('getVillageUser/2') ? Response.json({ code: 500 }) : undefined
  const screen = await openScreen(`${pages}/zcInspect/zcInspect`, {}, { answer })
  await screen.see('陈景行')
  await screen.tap('巡查小区')
  await screen.tap('青梓科创园')
  expect(screen.text()).not.toContain('陈景行')
})

test("submits the acceptance of a room, which then appears in the approver's list", async () => {
  const screen = await openScreen(`${pages}/deliveryAccept/deliveryAccept`)
  await screen.see('审核节点(3)')
  await screen.tap('类型')
  await screen.tap('店铺')
  await screen.tap('租户名称')
  await screen.tap('沈知秋')
  await screen.see('13800003317')
  await screen.tap('租赁房间')
  await screen.tap('1号楼 1单元 101')
  await screen.tap('1号楼 1单元 103')
  await screen.tap('确认选择(2)')
  await screen.see('云栖科创园 / 1号楼 / 1单元 / 101,云栖科创园 / 1号楼 / 1单元 / 103')
  // The draft keeps the rooms, but neither the name nor the phone number of the tenant may be
  // written to storage.
  expect(JSON.stringify(storedDrafts())).toContain('云栖科创园')
  expect(JSON.stringify(storedDrafts())).not.toMatch(/沈知秋|13800003317/)
  await screen.tap('确认提交')
  await screen.see('提交成功')
  const [body] = bodies(screen, '/shopconfirm')
  // Rooms 101 and 103 go with `bfIndex` 0 and 2, so the selection is not renumbered to 0 and 1.
  expect(body).toMatchObject({
    type: '店铺',
    payWay: '',
    customerList: [{ name: '沈知秋', checked: true }],
    roomList: [{ bfIndex: 0 }, { bfIndex: 2 }],
    bodyHouse: false,
    status: 0,
  })
  expect(body).not.toHaveProperty('approvalUserId_1')

  const home = '/pages/home/homeAgency/page/shopAcceptConfirmApproval/shopAcceptConfirmApproval'
  const list = await openScreen(home, {}, { sandbox: screen.sandbox })
  await list.see('周青')
})

test("sends a tenant's arrears when they move out", async () => {
  const screen = await openScreen(`${pages}/checkoutAccept/checkoutAccept`)
  await screen.tap('合同编号')
  await screen.tap('鹿鸣智造科技有限公司')
  await screen.see('46.5')
  await screen.see('审核节点(3)')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  // The amounts have to be numbers, and those of 0 are sent too rather than left out.
  const owed = { waterBill: 46.5, electricityBill: 128.3, rentBill: 0, propertyBill: 0 }
  expect(bodies(screen, '/houseconfirm')).toMatchObject([owed])
})

test('never sends the arrears of another tenant', async () => {
  const screen = await openScreen(
    `${pages}/checkoutAccept/checkoutAccept`,
    {},
    {
      // Only contract 9101 fails to load. The tenant chosen first loads normally, so there are
      // arrears that could wrongly be kept.
      answer: ({ url }) =>
        /getContractInfol.*contractId=9101/.test(url) ? Response.json({ code: 500 }) : undefined,
    },
  )
  await screen.tap('合同编号')
  await screen.tap('鹿鸣智造科技有限公司')
  await screen.see('46.5')
  // Wait, as taps in quick succession open a page only once.
  await new Promise(resolve => setTimeout(resolve, 400))
  await screen.tap('合同编号')
  await screen.tap('沈知秋')
  await screen.see('没有加载出来')
  await screen.see('审核节点(3)')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  // The contract is the second one, and the arrears are missing rather than 0 or the 46.5 of the
  // first tenant.
  const [body] = bodies(screen, '/houseconfirm')
  expect(body).toMatchObject({ contractNum: 'ZL-2025-311', dept: '', type: '请选择' })
  expect(body).not.toHaveProperty('waterBill')
  expect(body).not.toHaveProperty('idCard')
})
