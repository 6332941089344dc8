import { tabIn, type TabBarItem } from './tabs'

/** The tabs of a business module, found by the text of its tile. */
interface ModuleTabSet {
  text: string
  tabs: TabBarItem[]
}
const party = tabIn('/pages/modules/pt/')
const engineering = tabIn('/pages/modules/engManage/')
const park = tabIn('/pages/modules/smartPark/')
const office = tabIn('/pages/modules/officeAuto/')
const organisation = tabIn('/pages/modules/organization/')
const industry = tabIn('/pages/')
const inspection = tabIn('/pages/modules/engManage/control/kestrel/')

/** Two sets bear the name "园区运营": a look-up by text finds the park, the other one is reached by its position. */
export const getMenuList = (): ModuleTabSet[] => [
  {
    text: '红色党建',
    tabs: [
      party('建言', 'news/index/index', 'project'),
      party('党建', 'build/index/index', 'control', 'controller'),
      party('党务', 'build/manage/index', 'control', 'controller'),
    ],
  },
  {
    text: '工程管理',
    tabs: [
      engineering('龙虎榜', 'leaderboard/leaderboard', 'leaderboard'),
      engineering('项目库', 'project/projectMaps', 'project'),
      engineering('操作台', 'control/control', 'control', 'controller'),
    ],
  },
  {
    text: '园区运营',
    tabs: [
      park('龙虎榜', 'ranking/ranking', 'project'),
      park('园区', 'index/index', 'leaderboard'),
      park('操作台', 'operate/operate', 'control', 'controller'),
    ],
  },
  {
    text: '数智产业',
    tabs: [
      industry('龙虎榜', 'chainAssess/assessRank/assessRank', 'project'),
      industry('业务', 'chainAssess/assessRank/index', 'project'),
      industry('操作台', 'modules/psi/index', 'control', 'controller'),
    ],
  },
  {
    text: '智慧办公',
    tabs: [
      office('龙虎榜', 'blocAssess/assessRank/assessRank', 'leaderboard'),
      office('报表', 'blocAssess/assessRank/index', 'project'),
      office('操作台', 'control/index', 'control', 'controller'),
    ],
  },
  {
    text: '园区运营',
    tabs: [
      organisation('人事', 'personnel/index', 'project', 'controller'),
      organisation('架构', 'structure/index', 'project'),
      organisation('薪酬', 'salary/index', 'control', 'controller'),
    ],
  },
  {
    text: '组织架构',
    tabs: [
      organisation('人事', 'personnel/index', 'project', 'controller'),
      organisation('权责', 'structure/index', 'project'),
      organisation('薪酬', 'salary/index', 'control', 'controller'),
      organisation('资产', 'asset/index', 'control', 'controller'),
      organisation('档案', 'dangAn/index', 'control', 'controller'),
    ],
  },
]

/** The tabs of the inspection roles: inspector, owner, manager of the inspectors, chief engineer's office. */
export const getKestrelMenuList = (): TabBarItem[][] => [
  [
    inspection('待处理', 'exam/pending', 'leaderboard', 'kes-pending'),
    inspection('空闲工序', 'exam/free', 'project', 'kes-free'),
    inspection('重要工序', 'exam/important', 'project', 'kes-imp'),
    inspection('随机检查', 'exam/random', 'project', 'kes-random'),
    inspection('甲供材检查', 'exam/supply', 'project'),
  ],
  [
    inspection('待处理', 'owner/own-pending', 'leaderboard', 'kes-pending'),
    inspection('重要工序', 'owner/own-important', 'project', 'kes-imp'),
    inspection('随机检查', 'owner/own-random', 'project', 'kes-random'),
    inspection('甲供材报验', 'owner/own-supply', 'project'),
  ],
  [
    inspection('待处理', 'exam-manager/mana-pending', 'leaderboard', 'kes-pending'),
    inspection('空闲工序', 'exam-manager/mana-free', 'project', 'kes-free'),
    inspection('重要工序', 'exam-manager/mana-important', 'project', 'kes-imp'),
    inspection('随机检查', 'exam-manager/mana-random', 'project', 'kes-random'),
  ],
  [
    inspection('待处理', 'engine/engine-pending', 'leaderboard', 'kes-pending'),
    inspection('甲供材检查', 'engine/engine-supply', 'project'),
  ],
]
