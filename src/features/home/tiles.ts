/** A tile of the home tab, for those who hold its permission. It opens a page, or the tab set that bears its text. */
export interface HomeTile {
  text: string
  icon: string
  permiss: string
  page?: string
  /** The tab of the set that is open first. */
  tab?: number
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
  tile('红色党建', 'party', 'redParty', { tab: 0 }),
  tile('工程管理', 'engineering', 'projectMange', { tab: 1 }),
  tile('园区运营', 'park', 'parkOperation', { tab: 1 }),
  tile('数智产业', 'industry', 'szcy', { tab: 1 }),
  tile('智慧办公', 'office', 'smartOffice', { tab: 1 }),
  tile('青梓智城', 'city', 'smartCity', { miniProgram: true }),
  tile('组织架构', 'organization', 'org', { tab: 1 }),
  tile('意见箱', 'suggest', 'suggest', { page: `${together}/suggestManage/suggestBox` }),
]
