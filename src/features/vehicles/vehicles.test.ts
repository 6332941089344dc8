import { expect, test } from 'vitest'
import { settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const row = { id: 7, aStatus: '1', deptName: '车队', applyUserName: '何嘉树' }
const steps = [{ des: '叶知远：同意', time: '9:00' }, { des: '周青' }]

test.each([
  ['car/carRentIn', 'carrent', 'carRentIn', 'carRentIn'],
  ['car_tz/carRentInSwap', 'carrentTZ', 'CarRentInSwap', 'carRentInSwap'],
  [
    'car/carRentFeeRegistrationMain',
    'carrent',
    'carRentFeeRegistrationMain',
    'carRentFeeRegistrationMain',
  ],
  ['car_tz/carRinse', 'carrentTZ', 'carRinse', 'carRinse'],
  ['car/deposit', 'carrent', 'deposit', 'carDeposit'],
  ['car_tz/carMaintain', 'carrentTZ', 'carMaintain', 'carMaintain'],
])('%s uses the endpoints of its own fleet', async (folder, fleet, form, type) => {
  const screen = await openWithResponses(
    `/pages/home/homeAgency/page/${folder}/list`,
    {},
    {
      [`/${fleet}/api/car/${form}/todoList`]: { code: 200, rows: [row] },
      [`/${fleet}/api/car/approvalList`]: { code: 200, rows: steps },
      [`/${fleet}/api/car/${form}/approval`]: { code: 200, msg: '办好了' },
    },
  )
  await screen.tap('车队 何嘉树的申请')
  await screen.see('叶\n知远：同意\n处理时间：9:00\n状态：已审批\n周\n青\n状态：待审批')
  expect(screen.sent('/approvalList')[0]!.query).toEqual({ bzId: '7', type })
  // No comment is required.
  await screen.tap('同意')
  await screen.see('办好了')
  expect(screen.sent('/approval')[0]!.body).toEqual({
    ids: [7],
    approvalDes: '',
    approvalStatus: 2,
  })
})

test('an unset date is sent as the prompt of its filter', async () => {
  const list = '/pages/home/homeAgency/page/car/carRinse/list'
  const screen = await openWithResponses(list, {}, { todoList: { code: 200, rows: [] } })
  const asked = () => screen.sent('todoList').at(-1)?.query
  await expect.poll(asked).toEqual({ startDate: '请选择申请时间', nickName: '', module: '' })
  await screen.tap('条件搜索')
  await screen.tap('重置')
  await screen.tap('确定')
  await expect.poll(asked).toMatchObject({ startDate: '请选择开始时间', endDate: '请选择结束时间' })
})

test.each([
  ['car', 2],
  ['car_tz', 1],
])('opening a swap of %s and returning makes %s list requests', async (set, times) => {
  const list = `/pages/home/homeAgency/page/${set}/carRentInSwap/list`
  const screen = await openWithResponses(list, {}, { todoList: { code: 200, rows: [row] } })
  await screen.tap('车队 何嘉树的申请')
  await screen.see('更换前车牌号')
  screen.stack.back()
  await screen.see('旧车车牌')
  await settle()
  expect(screen.sent('todoList')).toHaveLength(times)
})
