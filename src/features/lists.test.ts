import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const agency = '/pages/home/homeAgency'
const applications = '/pages/modules/officeAuto/homeCollaborate/page'
const park = '/pages/modules/smartPark/index/parkDynamics'
const department = { deptId: 1, range: ['2026-12-01', '2026-12-23'], type: 'overtime' }

test.each([
  [`${agency}/msgPage/msgPark/msgPark`, {}, '暂无未读消息'],
  [`${agency}/page/visitor_history/visitor_history`, {}, '没有找到数据哦'],
  [`${agency}/page/stampUse/stampUse`, {}, '暂无数据'],
  [`${agency}/page/supplyChain/purchase/purchase`, {}, '暂无数据'],
  [`${applications}/suggestManage/suggestBox`, {}, '暂无数据'],
  ['/pages/home/homeIndex/deptUserList', { params: department }, '暂无数据'],
  ['/pages/home/homeIndex/page/nesDsp', { id: 3 }, '没有找到这条新闻'],
  [`${agency}/page/visitor_order/visitor_order`, { todo_id: 3 }, '没有找到这次来访'],
  [`${applications}/suggestManage/suggestDsp`, { record: { suggestionId: 3 } }, '暂无消息'],
  [`${park}/yqManage/yqManage`, { roomId: 3 }, '暂无图片'],
  ['/pages/modules/officeAuto/homeCollaborate/index', {}, '暂无可用的功能'],
  [`${applications}/attendance/recordStep`, { record: { procInstId: 3 } }, '审核意见(0)'],
])('a refused request does not look like an empty result: %s', async (path, query, empty) => {
  let answer: object = { code: 500, msg: '系统繁忙' }
  const screen = await openScreen(path, query, { answer: () => Response.json(answer) })
  await screen.see('没有加载出来')
  expect(screen.text()).not.toContain(empty)
  answer = { code: 200, data: null }
  await screen.tap('重试')
  await screen.see(empty)
})
