import { defineStore } from 'pinia'
import { back, currentStack, relaunch, switchTab } from './stack'

/** One tab. The icon paths are names in the icon set. */
export interface TabBarItem {
  pagePath: string
  text: string
  iconPath: string
  selectedIconPath: string
}
interface TabSlot extends TabBarItem {
  visible: boolean
  badge: string
}
/** Creates tabs for the pages in a folder. The open tab shows the filled variant of its icon, `…-fill`. */
export const tabIn =
  (folder: string) =>
  (text: string, page: string, icon: string): TabBarItem => ({
    pagePath: folder + page,
    text,
    iconPath: icon,
    selectedIconPath: `${icon}-fill`,
  })
const tab = tabIn('/pages/')
const mainTabs = (third: string) => [
  tab('首页', 'home/homeIndex/home', 'home'),
  tab('待办', 'home/homeAgency/index', 'todo'),
  tab(third, 'home/statisticalReport/index', 'report'),
  tab('协同', 'modules/officeAuto/homeCollaborate/index', 'together'),
  tab('我的', 'home/homeMine/index', 'mine'),
]
export const isMainTab = (path: string) => mainTabs('').some(({ pagePath }) => pagePath === path)
const storageKey = 'tab-slots'
const slotsOf = (tabs: TabBarItem[]): TabSlot[] =>
  tabs.map(each => ({ ...each, visible: true, badge: '' }))

/** The five slots of the tab bar. They are kept in the session storage, so that a reload shows the same tabs. */
export const useTabs = defineStore('tabs', {
  state: () => ({
    slots:
      (JSON.parse(sessionStorage.getItem(storageKey) ?? 'null') as TabSlot[] | null) ??
      slotsOf(mainTabs('数据')),
  }),
  getters: {
    isTab:
      ({ slots }) =>
      (path: string) =>
        slots.some(slot => slot.visible && slot.pagePath === path),
  },
  actions: {
    remember() {
      sessionStorage.setItem(storageKey, JSON.stringify(this.slots))
    },
  },
})

/** Puts up to five tabs into the slots and hides the remaining slots. `done` runs once the tab bar is updated. */
export function setTabs(tabs: TabBarItem[] = [], done: () => void = () => {}) {
  if (!tabs.length) return
  const store = useTabs()
  store.slots = store.slots.map((slot, i) => ({
    ...slot,
    ...tabs[i],
    visible: i < tabs.length,
    badge: '',
  }))
  store.remember()
  if (tabs.length <= store.slots.length) queueMicrotask(done)
}

/** Enters a module: shows its tabs and opens one of them. */
export const openModule = (tabs: TabBarItem[], page: string) =>
  setTabs(tabs, () => void switchTab(page))

let restoreBadge: () => unknown = () => {}
/** Sets the function that restores the to-do badge when the main tabs return. */
export const onBackHome = (run: () => unknown) => {
  restoreBadge = run
}

const home = '/pages/home/homeIndex/home'
/** Opens the home tab after a sign-in. Closes all screens, as they may be those of another user. */
export const goHome = () => setTabs(mainTabs('数据'), () => void relaunch(home))

/** Returns from a module to the main tabs. */
export function backHome(url = home) {
  setTabs(mainTabs('报表'), () => {
    void restoreBadge()
    void switchTab(url)
  })
}
/** Handles Android's back key on the last screen: returns to the main tabs. Returns false there, to leave the app. */
export function returnToMainTabs() {
  const { slots, isTab } = useTabs()
  if (slots[0]!.pagePath === home && isTab(currentStack().top.value?.path ?? '')) return false
  backHome()
  return true
}
/** Goes back, or home if there is no screen below, as for a page opened by a notification or a link. */
export const leave = () => (currentStack().ids.value.length > 1 ? back() : backHome())

/** Sets the badge of a tab, such as its number of open tasks. */
export function setBadge(index: number, text: string | number) {
  const slot = useTabs().slots[index]
  if (slot) slot.badge = String(text)
}
export function removeBadge(index: number) {
  setBadge(index, '')
}
