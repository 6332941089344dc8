import { defineStore } from 'pinia'
import { back, currentStack, relaunch, switchTab } from './stack'

/** One tab. The pictures are names in the icon set. */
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
/** Makes tabs whose pages stand in one folder. Each has a drawing, and the same one filled for the open tab. */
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
const remembered = 'tab-slots'
const slotsOf = (tabs: TabBarItem[]): TabSlot[] =>
  tabs.map(each => ({ ...each, visible: true, badge: '' }))

/** The five slots of the one tab bar, as they stand now. A reload in the browser must find the same bar again. */
export const useTabs = defineStore('tabs', {
  state: () => ({
    slots:
      (JSON.parse(sessionStorage.getItem(remembered) ?? 'null') as TabSlot[] | null) ??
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
      sessionStorage.setItem(remembered, JSON.stringify(this.slots))
    },
  },
})

/** Writes a set of tabs into the slots and hides the rest. `done` runs once the bar stands. */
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

/** Leads into a module: its tabs come, and one of them is open. */
export const openModule = (tabs: TabBarItem[], page: string) =>
  setTabs(tabs, () => void switchTab(page))

let recount: () => unknown = () => {}
/** The to-do counts put their badge back when the main tabs return. */
export const onBackHome = (run: () => unknown) => void (recount = run)

const home = '/pages/home/homeIndex/home'
/** After a sign-in. It may be that of another user, so nothing is left as the one before had it. */
export const goHome = () => setTabs(mainTabs('数据'), () => void relaunch(home))

export function backHome(url = home) {
  setTabs(mainTabs('报表'), () => {
    void recount()
    void switchTab(url)
  })
}
/** The phone's back key with no screen below: only the main tabs leave the app. Gives false to leave. */
export function leadHome() {
  const { slots, isTab } = useTabs()
  if (slots[0]!.pagePath === home && isTab(currentStack().top.value?.path ?? '')) return false
  backHome()
  return true
}
/** Back to the screen below. A page that a notice or a link has opened alone has none: from there it goes home. */
export const leave = () => (currentStack().ids.value.length > 1 ? back() : backHome())

export function setBadge(index: number, text: string | number) {
  const slot = useTabs().slots[index]
  if (slot) slot.badge = String(text)
}
export function removeBadge(index: number) {
  setBadge(index, '')
}
