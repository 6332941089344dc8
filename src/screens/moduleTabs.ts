import { tabIn } from './tabs'

const party = tabIn('/pages/modules/pt/')
const engineering = tabIn('/pages/modules/engManage/')
const park = tabIn('/pages/modules/smartPark/')
const office = tabIn('/pages/modules/officeAuto/')
const organisation = tabIn('/pages/modules/organization/')
const industry = tabIn('/pages/')
const inspection = tabIn('/pages/modules/engManage/control/kestrel/')

/** The tabs of the business modules. They replace the main tabs while the user is in the module. */
export const moduleTabs = {
  party: [
    party('建言', 'news/index/index', 'message'),
    party('党建', 'build/index/index', 'party'),
    party('党务', 'build/manage/index', 'controller'),
  ],
  engineering: [
    engineering('龙虎榜', 'leaderboard/leaderboard', 'leaderboard'),
    engineering('项目库', 'project/projectMaps', 'project'),
    engineering('操作台', 'control/control', 'controller'),
  ],
  park: [
    park('龙虎榜', 'ranking/ranking', 'leaderboard'),
    park('园区', 'index/index', 'park'),
    park('操作台', 'operate/operate', 'controller'),
  ],
  industry: [
    industry('龙虎榜', 'chainAssess/assessRank/assessRank', 'leaderboard'),
    industry('业务', 'chainAssess/assessRank/index', 'project'),
    industry('操作台', 'modules/psi/index', 'controller'),
  ],
  office: [
    office('龙虎榜', 'blocAssess/assessRank/assessRank', 'leaderboard'),
    office('报表', 'blocAssess/assessRank/index', 'report'),
    office('操作台', 'control/index', 'controller'),
  ],
  organisation: [
    organisation('人事', 'personnel/index', 'together'),
    organisation('权责', 'structure/index', 'organization'),
    organisation('薪酬', 'salary/index', 'money'),
    organisation('资产', 'asset/index', 'box'),
    organisation('档案', 'dangAn/index', 'project'),
  ],
}

/** The tabs of the inspections, by the user's role. */
export const inspectionTabs = {
  inspector: [
    inspection('待处理', 'exam/pending', 'kes-pending'),
    inspection('空闲工序', 'exam/free', 'kes-free'),
    inspection('重要工序', 'exam/important', 'kes-imp'),
    inspection('随机检查', 'exam/random', 'kes-random'),
    inspection('甲供材检查', 'exam/supply', 'box'),
  ],
  owner: [
    inspection('待处理', 'owner/own-pending', 'kes-pending'),
    inspection('重要工序', 'owner/own-important', 'kes-imp'),
    inspection('随机检查', 'owner/own-random', 'kes-random'),
    inspection('甲供材报验', 'owner/own-supply', 'box'),
  ],
  /** Manages the inspectors. */
  manager: [
    inspection('待处理', 'exam-manager/mana-pending', 'kes-pending'),
    inspection('空闲工序', 'exam-manager/mana-free', 'kes-free'),
    inspection('重要工序', 'exam-manager/mana-important', 'kes-imp'),
    inspection('随机检查', 'exam-manager/mana-random', 'kes-random'),
  ],
  /** The chief engineer's office. */
  office: [
    inspection('待处理', 'engine/engine-pending', 'kes-pending'),
    inspection('甲供材检查', 'engine/engine-supply', 'box'),
  ],
}
