import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'
import { drawingOf, sectionsOf } from './menu'

const tab = '/pages/modules/officeAuto/homeCollaborate/index'
const tile = (menuName: string, permission?: string) => ({ id: menuName, menuName, permission })
const shown = (menu: Parameters<typeof sectionsOf>[0], ...permissions: string[]) =>
  sectionsOf(menu, permissions).map(({ title, tiles }) => [
    title,
    ...tiles.map(({ menuName }) => menuName),
  ])

test('the menu contains the tiles that the user has a permission for', () => {
  const park = ['园区管理', '访客邀请', '访客列表', '销售订单']
  const menu = {
    kq_manage: [tile('请假', 'a'), tile('加班', 'b'), tile('无权限键'), tile('空权限键', '')],
    bx_manage: [tile('报销', 'c')],
    law_manage: [tile('合同', 'a')],
    db_manage: [tile('督办', 'a')],
    unknown: [tile('别的', 'a')],
  }
  expect(shown(menu)).toEqual([['我的管理'], park])
  // Queries on legal matters are only shown together with those on expenses.
  expect(shown(menu, 'a', '')).toEqual([['考勤管理', '请假'], ['我的管理', '督办'], park])
  expect(shown(menu, 'a', 'c')).toEqual([
    ['考勤管理', '请假'],
    ['查询管理', '报销', '合同'],
    ['我的管理', '督办'],
    park,
  ])
  expect(shown({ kq_manage: null as never }, 'a')).toEqual([park])
})

test('a tile gets a matching built-in icon', () => {
  const of = (appUrl: string, pic = '') => drawingOf({ id: 1, menuName: '', appUrl, pic })
  expect([
    of('/x/attendance/punch'),
    of('/x/seal/group'),
    of('', 'icon-yongche.png'),
    of('', 'x'),
  ]).toEqual(['clock', 'seal', 'car', 'form'])
})

test('the tab can be reloaded after a lost connection, and opens its tiles', async () => {
  let isLost = true
  const screen = await openScreen(
    tab,
    {},
    {
      answer: ({ url }) => {
        if (isLost && url.includes('teamwork')) throw new TypeError('Failed to fetch')
        return undefined
      },
    },
  )
  await screen.see('访客邀请')
  isLost = false
  await screen.tap('重试')
  await screen.tap('打卡记录')
  expect(screen.stack.top.value?.path).toMatch(/attendance\/punch$/)
})
