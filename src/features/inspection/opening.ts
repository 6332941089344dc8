import { RequestFailure } from '@/backend/request'
import { textOf } from '@/backend/wire'
import { toast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import { getMenuList } from '@/screens/menus'
import { open, switchTab } from '@/screens/stack'
import { setMenu } from '@/screens/tabs'
import { getImportant, getRandom } from './api'
import type { Kind, Role } from './rights'

export const folder = '/pages/modules/engManage/control/kestrel'
const details: Record<Kind, Partial<Record<Role, string>>> = {
  important: {
    inspector: 'exam/exam-projectDetail/exam-projectDetail',
    owner: 'owner/own-projectDetail/own-projectDetail',
  },
  random: {
    inspector: 'exam/exam-random-projectDetail/exam-random-projectDetail',
    owner: 'owner/own-random-projectDetail/own-random-projectDetail',
  },
  supply: {
    inspector: 'exam/exam-supply-detail/exam-supply-detail',
    owner: 'owner/own-supply-detail/own-supply-detail',
    office: 'engine/engine-supply-detail/engine-supply-detail',
  },
}

interface Inspected {
  readonly importanceFlowNo?: unknown
  readonly supplyFlowNo?: unknown
}
/**
 * What has become of an important process is asked for first: the row of a list may know less. In a cellar without a
 * network the row must do, or nothing could be checked there.
 */
export const opener = (kind: Kind, role: Role, asks = kind === 'important') => {
  const page = `${folder}/${details[kind][role]}`
  return async (row: Inspected) => {
    if (kind === 'supply') return open(page, { supplyFlowNo: textOf(row.supplyFlowNo) })
    if (!asks) return open(page, { qualityInfo: row })
    const load = kind === 'important' ? getImportant : getRandom
    try {
      const { data, msg } = await load(row.importanceFlowNo)
      if (data) open(page, { qualityInfo: data })
      else void toast(msg || '没有查到这条记录')
    } catch (failure) {
      if (!(failure instanceof RequestFailure)) throw failure
      void toast('没有网络，显示的是列表中的内容')
      open(page, { qualityInfo: row })
    }
  }
}

/** The way out of the inspections: the tabs of the engineering module come back. */
export function libraryButton() {
  const tabs = getMenuList()[1]!.tabs
  barButton({
    text: '项目库',
    float: 'left',
    tap: () => setMenu(tabs, () => void switchTab(tabs[1]!.pagePath)),
  })
}
