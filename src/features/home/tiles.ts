import type { moduleTabs } from '@/screens/moduleTabs'

/** A tile of the home tab. Only shown to users with its permission. */
export interface HomeTile {
  text: string
  icon: string
  permiss: string
  page?: string
  /** The module whose tabs replace the tab bar. */
  module?: keyof typeof moduleTabs
  miniProgram?: true
}
const tile = (text: string, icon: string, key: string, opens: Partial<HomeTile>): HomeTile => ({
  text,
  icon,
  permiss: `app:mainPageButton:${key}`,
  ...opens,
})
const together = '/pages/modules/officeAuto/homeCollaborate/page'

export const homeTiles = [
  tile('书记信箱', 'mailbox', 'mailbox', { page: `${together}/mailboxManage/mailbox` }),
  tile('红色党建', 'party', 'redParty', {
    module: 'party',
    page: '/pages/modules/pt/news/index/index',
  }),
  tile('工程管理', 'engineering', 'projectMange', {
    module: 'engineering',
    page: '/pages/modules/engManage/project/projectMaps',
  }),
  tile('园区运营', 'park', 'parkOperation', {
    module: 'park',
    page: '/pages/modules/smartPark/index/index',
  }),
  tile('数智产业', 'industry', 'szcy', {
    module: 'industry',
    page: '/pages/chainAssess/assessRank/index',
  }),
  tile('智慧办公', 'office', 'smartOffice', {
    module: 'office',
    page: '/pages/modules/officeAuto/blocAssess/assessRank/index',
  }),
  tile('青梓智城', 'city', 'smartCity', { miniProgram: true }),
  tile('组织架构', 'organization', 'org', {
    module: 'organisation',
    page: '/pages/modules/organization/structure/index',
  }),
  tile('意见箱', 'suggest', 'suggest', { page: `${together}/suggestManage/suggestBox` }),
]
