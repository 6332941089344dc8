/*
 * Drives the inspection screens through their visible texts and checks what they show and which
 * requests they send. The long tests pass one record between owner, inspector and office by
 * relaunching on another list, so each step needs the ones before it. Shorter tests open a single
 * screen with an `answer` function that replaces chosen responses and returns undefined for the
 * others. Promises that are resolved by hand, or never, hold a response back to test what happens
 * in the meantime. The table at the end checks `nextStepFor` directly, without a screen.
 */
import { expect, test, vi } from 'vitest'
import { inspectionTabs } from '@/screens/moduleTabs'
import { back, relaunch, switchTab } from '@/screens/stack'
import { setTabs, useTabs } from '@/screens/tabs'
import { cleanUp } from '@/test/cleanups'
import { openScreen, settle } from '@/test/kit'
import { checkDocuments } from './api'
import { nextStepFor, type Kind, type Role } from './rights'

const folder = '/pages/modules/engManage/control/kestrel'
type Screen = Awaited<ReturnType<typeof openScreen>>
/**
 * Takes the latest request whose path ends with the call. The result is undefined if there was
 * none, which the tests also use to prove that nothing was sent.
 */
const bodyOf = ({ requests }: Screen, call: string) =>
  requests.filter(({ path }) => path.endsWith(call)).at(-1)?.body
/**
 * Adds all the named files in one selection. The content is a dummy, as only the names matter to
 * the assertions.
 */
async function photograph(screen: Screen, ...names: string[]) {
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(...names.map(name => new File(['x'], name, { type: 'image/jpeg' })))
}
/**
 * Waits until no photo shows an `.again` element, then taps the button and confirms the question
 * that follows. It returns without waiting for the response, so callers have to wait for its
 * effect themselves.
 */
async function submit(screen: Screen, button: string) {
  await vi.waitFor(() => expect(document.querySelector('.photos .again')).toBeNull())
  await screen.tap(button)
  await screen.see('是否提交？')
  await screen.tap('确定')
}

test('takes finished work from its declaration through a failed check and a re-check', async () => {
  const screen = await openScreen(`${folder}/owner/own-important`)
  const { tap, see, type } = screen
  // The count is 12 here and 13 after the submission, which shows that the list has reloaded
  // although it normally loads once.
  await see('记录(条):12')
  await tap('报验')
  await tap('选择项目')
  await tap('北渚大道改造工程')
  await tap('申报清单')
  // The texts alternate between opening a choice and picking an entry from it.
  for (const each of ['选择单项工程', '1#厂房', '选择单位工程', '建筑工程']) await tap(each)
  for (const each of ['选择检验批', '第二检验批', '选择分部分项', '主体结构']) await tap(each)
  await type('请输入检验批备注', '东区')
  await tap('申报清单项')
  // The placeholder states a total of 120, so 200.5 must be refused, while 0.5 further down is
  // within the range.
  await type('已完成：120 m³', '200.5')
  await see('工程量超出总量，不保存!')
  await type('已完成：120 m³', '0')
  await type('已完成：120 m³', '0.5')
  await tap('完成')
  await tap('确定')
  // The hyphen separates the code from the quantity and is not a minus sign.
  await see('现浇混凝土柱(010502001)-0.5')
  await type('请输入图片描述', '三层柱')
  await photograph(screen, '实景.jpg')
  await submit(screen, '确认提交')
  await see('记录(条):13')
  // A new declaration has no flow number yet. `history` is 1 because the form was opened with the
  // button for normal declarations.
  expect(bodyOf(screen, 'submitInspectionInfo')).toMatchObject({
    importanceFlowNo: null,
    inspectionName: '第二检验批',
    inspectionLotRemark: '东区',
    itemLists: [{ completePercentage: '0.5', projectNumber: 'XM-2026-103' }],
    uploadImageList: [{ desc: '三层柱', uploadImage: [expect.any(String)] }],
    history: 1,
  })
  // The flow number by which the remaining steps find the declaration in the lists of both roles.
  const number = 'ZYGX20261013'

  // An inspector claims it, accepts the documents and rejects the site.
  setTabs(inspectionTabs.inspector)
  await relaunch(`${folder}/exam/pending`)
  // The badge arrives asynchronously. It goes from 5 to 6 once the claim below has succeeded.
  await vi.waitFor(() => expect(useTabs().slots[0]?.badge).toBe('5'))
  await switchTab(`${folder}/exam/free`)
  await tap('北渚大道改造工程')
  await tap('确定')
  await see('认领成功')
  await vi.waitFor(() => expect(useTabs().slots[0]?.badge).toBe('6'))
  // Starts again from the pending list, where the claimed declaration must now appear for the
  // check of its documents.
  await relaunch(`${folder}/exam/pending`)
  await tap(number)
  await tap('审查')
  await tap('报验详情是否合格')
  await tap('合格')
  await submit(screen, '提交')
  // Accepting the documents has moved the record to the list of first site checks.
  await tap('现场初查')
  await tap(number)
  await tap('审查')
  await tap('现场检查是否合格')
  await tap('不合格')
  await tap('新增问题编号及描述')
  await tap('问题编号')
  await tap('AQ-03 临边防护缺失，扣2分')
  await photograph(screen, 'edge.jpg', 'hole.jpg')
  await submit(screen, '确认提交')
  await see('待处理')
  // The photo of the declaration was file 1 of this test, so these two are files 2 and 3. The
  // description joins the code and the text of the chosen problem with a colon, where the choice
  // shows a space.
  expect(bodyOf(screen, 'checkOnSiteInspection')).toMatchObject({
    onSiteInspectionQualifiedName: '不合格',
    onSiteInspectionQualified: 0,
    problemLists: [
      {
        problemCode: 'AQ-03',
        desc: 'AQ-03:临边防护缺失，扣2分',
        uploadImage: ['/files/2/edge.jpg', '/files/3/hole.jpg'],
      },
    ],
  })

  // The owner replies with the rectification, and the inspector checks again.
  await relaunch(`${folder}/owner/own-pending`)
  // The owner must see the problem recorded by the inspector before replying to it.
  await tap(number)
  await see('问题描述1')
  await tap('修改')
  await type('请输入整改描述', '已加设护栏')
  await submit(screen, '提交')
  await relaunch(`${folder}/exam/pending`)
  // The reply puts the record under the re-checks, not back under the first checks.
  await tap('现场复查')
  await tap(number)
  await see('已加设护栏')
  await tap('审查')
  await tap('现场复查是否合格')
  await tap('合格')
  await submit(screen, '确认提交')
  // After the accepted re-check the owner can still open the record, but the button to change it
  // only gives a refusal.
  await relaunch(`${folder}/owner/own-important`)
  await tap(number)
  await see('现场检查合格')
  await tap('修改')
  await see('不可修改')
})

test('takes a delivery from its declaration through a rejection to the reply of the owner', async () => {
  const screen = await openScreen(`${folder}/owner/own-supply`)
  const { tap, see, type } = screen
  // The button for normal declarations opens the form with `history` 1, so the quantity page asks
  // for this delivery's quantity instead of past totals.
  await tap('报验')
  for (const each of ['选择项目', '北渚大道改造工程', '选择合同', '外墙真石漆及配套材料采购合同'])
    await tap(each)
  await tap('进货量填报')
  // The placeholder contains the unit of the material, so this also checks that the contract item
  // has reached the input.
  await type('请输入本次报验数量(桶)', '12')
  await tap('确定')
  // Without previous deliveries the count is 0 + 1 = 1 and the total is 0 + 12 = 12.
  await see('【第1次报验】，本次进货量：面漆 12(桶)，累计到货12(桶)')
  await tap('新增图片描述')
  await type('请输入图片描述', '到货')
  await photograph(screen, 'arrived.jpg')
  await submit(screen, '确认提交')
  await see('记录(条):5')
  // The photo is uploaded in a request of its own, which carries the project and the description
  // in its query. The submission then only refers to the path of the stored file.
  const upload = screen.requests.find(({ path }) => path.endsWith('uploadWatermarkOwnerApp'))
  expect(upload?.query).toMatchObject({ projectNumber: 'XM-2026-103', desc: '到货' })
  expect(bodyOf(screen, 'submitSupplyInfo')).toMatchObject({
    contractId: 501,
    contractNo: 'HT-2026-0501',
    uploadImageList: [{ desc: '到货', uploadImage: ['/files/1/arrived.jpg'] }],
  })
  // The flow number by which the inspector, the office and the owner find this delivery below.
  const number = 'JGC20263005'

  setTabs(inspectionTabs.inspector)
  await relaunch(`${folder}/exam/pending`)
  await tap('待检查')
  await tap(number)
  expect(useTabs().slots[0]?.badge).toBe('6')
  await tap('审查')
  await tap('现场检查是否合格')
  await tap('不合格')
  await submit(screen, '确认提交')
  await see('提交成功')
  await relaunch(`${folder}/engine/engine-pending`)
  await tap(number)
  // Cancelling the choice must send nothing. It is opened a second time to make the real decision.
  await tap('确认')
  await tap('取消')
  await tap('确认')
  expect(bodyOf(screen, 'engineSupplyConfirm')).toBeUndefined()
  await tap('不同意')
  // The request follows the tap asynchronously. `toEqual` also makes sure that no further fields
  // are sent.
  await vi.waitFor(() =>
    expect(bodyOf(screen, 'engineSupplyConfirm')).toEqual({
      supplyFlowNo: number,
      enginnerQualified: 0,
    }),
  )
  // The rejected delivery now waits for the owner's reply, which the inspector finds in the
  // delivery list at the end.
  await relaunch(`${folder}/owner/own-pending`)
  await tap('待回复')
  await tap(number)
  await tap('修改')
  await type('请输入整改描述', '已更换')
  await submit(screen, '提交')
  await see('提交成功')
  await relaunch(`${folder}/exam/supply`)
  await tap(number)
  await see('已更换')
})

test("keeps the history of a delivery when it can't be reloaded", async () => {
  // `answer` reads this at every request, so the same screen can go offline between two loads.
  let isOffline = false
  const answer = ({ url }: Request) => {
    if (!url.includes('SupplyHistory')) return undefined
    // `Response.error()` stands for a network failure, not for an error reported by the server.
    return isOffline
      ? Response.error()
      : Response.json({ code: 200, data: [{ examinerName: '周青' }] })
  }
  const query = { supplyFlowNo: 'JGC20263003' }
  const path = `${folder}/owner/own-supply-history/own-supply-history`
  const screen = await openScreen(path, query, { answer })
  await screen.see('周青')
  isOffline = true
  // Switching to another tab and back makes the history load again, this time without a network.
  await screen.tap('业主整改回复')
  await screen.tap('督察部检查')
  await screen.see('没有加载出来')
  // The failure must be shown beside the entries loaded before, not instead of them.
  expect(screen.text()).toContain('周青')
})

test('sends the missing quantity of an earlier delivery as an empty text', async () => {
  // `history` is passed as a number but expected as the text '2' in the request, as it travels
  // through the query of the page.
  const screen = await openScreen(`${folder}/owner/own-add-supply/own-add-supply`, { history: 2 })
  const { tap, type } = screen
  for (const each of ['选择项目', '北渚大道改造工程', '选择合同', '外墙真石漆及配套材料采购合同'])
    await tap(each)
  await tap('进货量填报')
  // A late declaration needs both the count and the total, because a line with only one of them
  // doesn't pass the checks.
  await type('请输入报验次数', '2')
  await type('请输入已累计数量(桶)', '30')
  await tap('确定')
  await submit(screen, '确认提交')
  // `submit` doesn't wait for the request, and `bodyOf` is undefined until it has been sent.
  await vi.waitFor(() => expect(bodyOf(screen, 'submitSupplyInfo')).toBeDefined())
  expect(bodyOf(screen, 'submitSupplyInfo')).toMatchObject({
    goodsLists: [{ name: '面漆', unit: '桶', count: '2', currentNum: '', sum: '30' }],
    history: '2',
  })
})

test('keeps the quantities of a draft, and updates the deliveries beside them', async () => {
  // Read at each request, so changing it affects the next opening of the page.
  let lastSum = 600
  const query = {
    lawContractLists: [{ id: 1, code: 'c1', name: '钢筋', unit: 't', contractId: 5 }],
  }
  // Both openings use the same path and query, so the second one finds the draft of the first.
  const open = () =>
    openScreen(`${folder}/owner/own-add-supply/own-fill-goods/own-fill-goods`, query, {
      answer: ({ url }) =>
        url.includes('selectLawContractListsByContractId')
          ? Response.json({ code: 200, data: [{ code: 'c1', lastCount: 4, lastSum }] })
          : undefined,
    })
  const screen = await open()
  await screen.see('600 t')
  await screen.type('请输入本次报验数量(t)', '9')
  // The total changes from 600 to 650 between the openings. The page has to show the new total and
  // still keep the typed 9, so the draft may not include the loaded figures.
  lastSum = 650
  const again = await open()
  await again.see('650 t')
  expect([...document.querySelectorAll('input')].at(-1)!.value).toBe('9')
})

test('starts a second correction with the values of the first one, unless it has been accepted', async () => {
  const screen = await openScreen(`${folder}/owner/own-important`)
  const { tap, type } = screen
  const caption = '请输入图片描述'
  // Reads the inputs anew at each call, so it can be polled. An empty array means that no
  // description input is on the page.
  const texts = () =>
    [...document.querySelectorAll<HTMLInputElement>(`[placeholder=${caption}]`)].map(
      ({ value }) => value,
    )
  await tap('ZYGX20261004')
  await tap('修改')
  // The form fills in asynchronously, so typing has to wait until the saved description is there.
  await vi.waitFor(() => expect(texts()).toContain('自检记录'))
  await type(caption, '隐蔽验收记录')
  await submit(screen, '确认提交')
  await screen.see('提交成功')
  // Waits for the form to close. Otherwise the next tap could still meet the old one.
  await vi.waitFor(() => expect(texts()).toEqual([]))
  await tap('修改')
  // The second correction must start from the text just submitted, not from the one the record had
  // at first.
  await vi.waitFor(() => expect(texts()).toContain('隐蔽验收记录'))

  // An inspector accepts it meanwhile.
  await checkDocuments({
    importanceFlowNo: 'ZYGX20261004',
    applyDataQualified: 1,
    applyDataQuestionDesc: '',
  })
  // Leaves the open form, so that the next tap on the button has to judge the record by its new
  // status.
  back()
  await vi.waitFor(() => expect(texts()).toEqual([]))
  await tap('修改')
  await screen.see('不可修改')
})

// The columns are a name for the title, the page, the query key that carries the record, and the
// end of the input's placeholder.
test.each([
  ['reply', 'own-random-projectDetail/own-random-projectDetail', 'qualityInfo', '整改描述'],
  ['correction', 'own-add-inspection/own-add-inspection', 'inspectionInfo', '图片描述'],
])('restores the draft of a %s even if its record has changed', async (_, page, key, field) => {
  // `more` adds fields to the same record, so the flow number stays equal while the content
  // differs.
  const begin = async (more?: object) => {
    const row = { importanceFlowNo: 'SJJC20262001', status: 1, ...more }
    const screen = await openScreen(`${folder}/owner/${page}`, { [key]: row })
    // The reply page shows the record first and needs a tap to open its form. The correction page
    // is the form itself.
    if (key === 'qualityInfo') await screen.tap('修改')
    await screen.see('提交')
    return screen
  }
  await (await begin()).type(`请输入${field}`, '已清理')
  // Removes the first screen, so the text found below can only come from the stored draft.
  cleanUp()
  // The added examiner makes the record differ from the one the draft was typed for.
  await begin({ examinerId: 4 })
  const input = document.querySelector<HTMLInputElement>(`[placeholder=请输入${field}]`)
  expect(input?.value).toBe('已清理')
})

test('keeps a project that is no longer among the choices, and sends no empty group of photos', async () => {
  // The record has no photos, which leads to the empty list expected below.
  const record = {
    importanceFlowNo: 'ZYGX20262001',
    projectNumber: 'XM-2026-103',
    projectName: '北渚大道改造工程',
    isStopWork: 2,
    itemLists: [{ onlyCode: '1', itemName: '回填', itemCode: '0101', completePercentage: '3' }],
  }
  const screen = await openScreen(
    `${folder}/owner/own-add-inspection/own-add-inspection`,
    { inspectionInfo: record },
    {
      // No projects are offered, so the name on the screen can only come from the record itself.
      answer: ({ url }) =>
        url.endsWith('getOwnerProjectList') ? Response.json({ code: 200, data: [] }) : undefined,
    },
  )
  await screen.see('北渚大道改造工程')
  await submit(screen, '确认提交')
  // The list must be empty, not hold one group without photos.
  await vi.waitFor(() =>
    expect(bodyOf(screen, 'submitInspectionInfo')).toMatchObject({
      projectNumber: 'XM-2026-103',
      uploadImageList: [],
    }),
  )
})

test.each([
  ['现场初查', 'ZYGX20261005'],
  ['待检查', 'JGC20263001'],
])('%s: opens the check of a listed record offline', async (list, row) => {
  // A `TypeError` is what `fetch` rejects with when there is no network. Only the details fail, so
  // the list itself still loads.
  const answer = ({ url }: Request) =>
    url.includes('InfoDetail') ? Promise.reject(new TypeError()) : undefined
  const { tap, see } = await openScreen(`${folder}/exam/pending`, {}, { answer })
  await tap(list)
  await tap(row)
  // This notice says that the row of the list stands in for the record. The check must be possible
  // from that row alone.
  await see('显示的是列表中的内容')
  await tap('审查')
  await see('新增问题编号及描述')
})

test('shows the next step of a delivery only after its record has loaded', async () => {
  // Set only when the details are requested, so it also tells that the request is on its way.
  let arrive: (() => void) | undefined
  const answer = async ({ url }: Request) => {
    if (url.includes('InfoDetail')) await new Promise<void>(resolve => (arrive = resolve))
    return undefined
  }
  const screen = await openScreen(`${folder}/exam/pending`, {}, { answer })
  await screen.tap('待检查')
  await screen.tap('JGC20263001')
  // Without this wait the next assertion could pass before the page has asked for anything.
  await vi.waitFor(() => expect(arrive).toBeDefined())
  await settle()
  expect(screen.text()).not.toContain('审查')
  // Releases the response. The button must appear now, which proves that it was missing only
  // because of the load.
  arrive?.()
  await screen.see('审查')
})

test('offers no second decision on a delivery while the first one is being sent', async () => {
  // The promise never settles, which keeps the first decision in the state of being sent.
  const answer = ({ url }: Request) =>
    url.endsWith('engineSupplyConfirm') ? new Promise<never>(() => {}) : undefined
  const { tap, see, text } = await openScreen(`${folder}/engine/engine-pending`, {}, { answer })
  await tap('JGC20263002')
  await tap('确认')
  await tap('同意')
  await see('提交中')
  // A second tap must not open the choice again, so its other option may not appear.
  await tap('确认')
  expect(text()).not.toContain('不同意')
})

test("doesn't open a record that loads after the user has left the list", async () => {
  // Replaced at once by the `resolve` of the next line, as the executor of a promise runs
  // synchronously.
  let arrive = () => {}
  const late = new Promise<void>(resolve => (arrive = resolve))
  const answer = async ({ url }: Request) => {
    if (url.includes('InfoDetail')) await late
    return undefined
  }
  const { tap, see, stack } = await openScreen(`${folder}/exam/pending`, {}, { answer })
  await tap('现场初查')
  await tap('ZYGX20261005')
  // Shows that the record is being loaded when the user leaves.
  await see('跳转中')
  await relaunch(`${folder}/exam/random`)
  arrive()
  // Gives the late response time to do its work. Otherwise the assertion could pass before the
  // record had a chance to open.
  await settle()
  expect(stack.top.value?.path).toBe(`${folder}/exam/random`)
})

test('updates the pending list when the response to a check arrives after the user has gone back', async () => {
  let arrive = () => {}
  const late = new Promise<void>(resolve => (arrive = resolve))
  const answer = async ({ url }: Request) => {
    // Only the response to the check is held back, so the lists and the details load normally.
    if (url.includes('checkOnSiteInspection')) await late
    return undefined
  }
  const screen = await openScreen(`${folder}/exam/pending`, {}, { answer })
  const { tap, see } = screen
  for (const each of ['现场初查', 'ZYGX20261005', '审查', '现场检查是否合格', '合格'])
    await tap(each)
  await submit(screen, '确认提交')
  await see('提交中')
  // Goes back over the check form and the details to the list in one step.
  await back(2)
  // The record is still listed, as the check hasn't been answered yet.
  await see('ZYGX20261005')
  arrive()
  // The list must reload although the form that sent the check is already closed.
  await vi.waitFor(() => expect(screen.text()).not.toContain('ZYGX20261005'))
})

test('keeps the problems and their photos after a refused submission', async () => {
  const screen = await openScreen(`${folder}/exam/exam-projectDetail/exam-check/exam-check`, {
    importanceFlowNo: 'ZYGX20261004',
    status: 2,
  })
  await screen.tap('现场检查是否合格')
  await screen.tap('合格')
  await screen.tap('新增问题编号及描述')
  // The characters %, & and # have a meaning in an address, so the description only arrives whole
  // if it is encoded.
  await screen.type('请输入图片描述', '50% & 更多#')
  await photograph(screen, '1.jpg')
  await submit(screen, '确认提交')
  await screen.see('该记录已被处理')
  // The refusal must leave the form as it was, with its one photo and the text.
  expect(document.querySelectorAll('.photos img')).toHaveLength(1)
  expect(document.querySelector<HTMLInputElement>('[placeholder=请输入图片描述]')?.value).toBe(
    '50% & 更多#',
  )
  const upload = screen.requests.find(({ path }) => path.endsWith('uploadWatermarkApp'))
  expect(upload?.query).toEqual({ remark: '50% & 更多#' })
})

test('closes a record opened by its address after the re-check, as its status is outdated', async () => {
  // Opened directly with the record in its query, so there is no list underneath to return to.
  const screen = await openScreen(
    `${folder}/exam/exam-random-projectDetail/exam-random-projectDetail`,
    { qualityInfo: { importanceFlowNo: 'SJJC20262002', status: 2, reExaminerId: 1024 } },
  )
  await screen.tap('审查')
  await screen.tap('现场复查是否合格')
  await screen.tap('合格')
  await submit(screen, '确认提交')
  // The query would still say status 2 after the re-check, so the page gives way to the welcome
  // screen instead of offering the check again.
  await screen.see('欢迎您')
  expect(screen.text()).not.toContain('审查')
})

test('offers choices offline once they have loaded', async () => {
  const form = `${folder}/exam/exam-random-check/exam-random-check`
  // Runs twice with the same taps, so both openings need the same choices.
  const choose = async ({ tap }: Screen) => {
    await tap('公司名称')
    await tap('岚栖置业有限公司')
    await tap('项目业主')
    await tap('周青')
    await tap('项目名称')
    await tap('云栖科创园A区厂房')
    await tap('新增问题编号及描述')
    await tap('问题编号')
    await tap('AQ-03 临边防护缺失，扣2分')
  }
  // The first run is online and loads every choice that the offline run needs.
  await choose(await openScreen(form))
  cleanUp()
  // Every request is rejected here, so the choices can only come from what was loaded before.
  const offline = await openScreen(
    `${form}?again=1`,
    {},
    { answer: () => Promise.reject(new TypeError()) },
  )
  await choose(offline)
  await submit(offline, '确认提交')
  // Choosing works offline but sending doesn't, and the form has to say that its content is kept.
  await offline.see('没有收到答复，内容已保留')
})

/**
 * The user for whom the next step is asked. `other` only has to be a different number.
 */
const me = 7
const other = 8
// Each row expects a step, a message or neither. The row with '2' and '7' shows that a status and
// an id count the same as text or as numbers. For the status 5 the first examiner gets nothing,
// and only the re-examiner may check. A delivery with the status 2 needs a reply only if its site
// check was failed.
test.each<[Kind, Role, object, string | undefined]>([
  ['important', 'inspector', { status: 0, examinerId: other }, 'papers'],
  ['important', 'inspector', { status: 1, examinerId: me }, '等待业主修改中'],
  ['important', 'inspector', { status: '2', examinerId: '7' }, 'site'],
  ['important', 'inspector', { status: 4, examinerId: other }, undefined],
  ['important', 'inspector', { status: 5, examinerId: me, reExaminerId: other }, undefined],
  ['important', 'inspector', { status: 5, examinerId: other, reExaminerId: me }, 'site'],
  ['important', 'owner', { status: 1 }, 'declare'],
  ['important', 'owner', { status: 2 }, '不可修改'],
  ['important', 'owner', { status: 3 }, 'rectify'],
  ['random', 'inspector', { status: 2, reExaminerId: me }, 'site'],
  ['random', 'inspector', { status: 2, reExaminerId: other }, '不可修改'],
  ['random', 'inspector', { status: 4 }, '检查合格不可修改'],
  ['random', 'owner', { status: 3 }, 'rectify'],
  ['random', 'owner', { status: 2 }, '不可修改'],
  ['supply', 'inspector', { status: 2 }, 'site'],
  ['supply', 'office', { status: 1 }, 'confirm'],
  ['supply', 'office', { status: 2 }, undefined],
  ['supply', 'owner', { status: 1 }, '待总工办确认中'],
  ['supply', 'owner', { status: 2, onSiteInspectionQualified: 0 }, 'rectify'],
  ['supply', 'owner', { status: 2 }, '不可修改'],
])('next step for %s, %s, %j: %s', (kind, role, record, expected) => {
  const { step, message } = nextStepFor(kind, role, record, me)
  // A step takes precedence over a message, and undefined means that there is neither.
  expect(step ?? message).toBe(expected)
})
