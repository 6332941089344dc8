import { listOf } from '@/backend/response'
import type { TeamworkMenu, TeamworkMenuItem } from './api'

export interface Section {
  title: string
  tiles: TeamworkMenuItem[]
  /** Shown even if the user has no permission for any of its tiles. */
  stays?: boolean
}

const park = '/pages/home/homeAgency/page/'
const parkTiles: TeamworkMenuItem[] = [
  {
    id: 'invitation',
    menuName: '访客邀请',
    pic: '/images/icon/icon-yijian-chakan.png',
    appUrl: `${park}visitor_setting/visitor_setting`,
  },
  {
    id: 'visitors',
    menuName: '访客列表',
    pic: '/images/icon/icon-jiaban.png',
    appUrl: `${park}visitor_history/visitor_history`,
  },
  {
    id: 'orders',
    menuName: '销售订单',
    pic: '/images/icon/icon-yijian-chakan.png',
    appUrl:
      '/pages/modules/officeAuto/homeCollaborate/page/smpart-park/order-contract/order-list/order-list',
  },
]

/** Returns the sections of the tab, with those tiles of the server's menu that the user has a permission for. */
export function sectionsOf(menu: TeamworkMenu, permissions: string[]): Section[] {
  const listed = (key: string) => listOf<TeamworkMenuItem>(menu[key])
  const allowed = (...keys: string[]) =>
    keys.flatMap(listed).filter(({ permission }) => permission && permissions.includes(permission))
  const sections: Section[] = [
    { title: '常用功能', tiles: allowed('common_use') },
    { title: '考勤管理', tiles: allowed('kq_manage') },
    { title: '招采管理', tiles: allowed('purchase_manage') },
    { title: '收发文管理', tiles: allowed('sw_manage') },
    // Queries on legal matters and meetings are only shown together with those on expenses.
    {
      title: '查询管理',
      tiles: allowed('bx_manage').length ? allowed('bx_manage', 'law_manage', 'meet_manage') : [],
    },
    {
      title: '我的管理',
      tiles: allowed('hr_manage', 'db_manage'),
      stays: Boolean(menu.hr_manage ?? menu.db_manage),
    },
    { title: '投融资债务', tiles: allowed('trzzw_manage') },
    { title: '园区管理', tiles: parkTiles },
    { title: '意见箱管理', tiles: allowed('suggestion_manage') },
  ]
  return sections.filter(({ tiles, stays }) => tiles.length || stays)
}

/** Built-in icons, by a part of the page's address or of the server's icon name, which is in pinyin. */
const drawings: [part: RegExp, drawing: string][] = [
  [/visitor/, 'person'],
  [/accept\/accept/, 'reception'],
  [/mailbox/, 'mailbox'],
  [/suggest|rvBox/, 'suggest'],
  [/attendance\/(punch|writeoff|overtime|onduty)|daka|jiaban/, 'clock'],
  [/attendance\//, 'person'],
  [/seal|yinzhang/, 'seal'],
  [/car|yongche/i, 'car'],
  [/repair|weixiu/i, 'tools'],
  [/order|purchase|caigou/i, 'box'],
  [/contract|law|falv|hetong/i, 'contract'],
  [/salary|money|debt|baoxiao|rongzi/i, 'money'],
  [/meet|huiyi/i, 'organization'],
  [/supervis|spvise|duban/i, 'report'],
]
export const drawingOf = ({ pic = '', appUrl = '' }: TeamworkMenuItem) =>
  drawings.find(([part]) => part.test(appUrl) || part.test(pic))?.[1] ?? 'form'
