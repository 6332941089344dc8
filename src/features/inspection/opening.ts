import { expectJson } from '@/backend/loading'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { textOf } from '@/backend/response'
import { toast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import { moduleTabs } from '@/screens/moduleTabs'
import { open, rememberScreen } from '@/screens/stack'
import { openModule } from '@/screens/tabs'
import { getImportant, getRandom, getSupply, type SupplyInspection } from './api'
import type { Kind, Role } from './rights'

const details: Record<Kind, Partial<Record<Role, string>>> = {
  important: {
    inspector:
      '/pages/modules/engManage/control/kestrel/exam/exam-projectDetail/exam-projectDetail',
    owner: '/pages/modules/engManage/control/kestrel/owner/own-projectDetail/own-projectDetail',
  },
  random: {
    inspector:
      '/pages/modules/engManage/control/kestrel/exam/exam-random-projectDetail/exam-random-projectDetail',
    owner:
      '/pages/modules/engManage/control/kestrel/owner/own-random-projectDetail/own-random-projectDetail',
  },
  supply: {
    inspector:
      '/pages/modules/engManage/control/kestrel/exam/exam-supply-detail/exam-supply-detail',
    owner: '/pages/modules/engManage/control/kestrel/owner/own-supply-detail/own-supply-detail',
    office:
      '/pages/modules/engManage/control/kestrel/engine/engine-supply-detail/engine-supply-detail',
  },
}

interface Inspected {
  readonly importanceFlowNo?: unknown
  readonly supplyFlowNo?: unknown
}
/** Falls back to the row of the list when offline, so that checks are possible in places without a network. */
async function withRowOffline<Row>(request: Promise<ApiResponse<Row>>, row?: Row) {
  try {
    return await expectJson(request)
  } catch (failure) {
    if (!row || !(failure instanceof RequestFailure)) throw failure
    void toast('没有网络，显示的是列表中的内容')
    return { code: 200, msg: '', data: row }
  }
}
/** The row of the delivery opened last, as its page only gets the number. */
let lastOpened: SupplyInspection | undefined
export const getOpenedSupply = (query: { supplyFlowNo?: string }) =>
  withRowOffline(
    getSupply(query),
    lastOpened?.supplyFlowNo === query.supplyFlowNo ? lastOpened : undefined,
  )

/** Returns a function that opens a record. With `loadsRecord` it loads it first, as the row may be incomplete. */
export const recordOpener = (kind: Kind, role: Role, loadsRecord = kind === 'important') => {
  const page = details[kind][role] ?? ''
  return async (row: Inspected) => {
    if (kind === 'supply') {
      lastOpened = row as SupplyInspection
      return open(page, { supplyFlowNo: textOf(row.supplyFlowNo) })
    }
    if (!loadsRecord) return open(page, { qualityInfo: row })
    const load = kind === 'important' ? getImportant : getRandom
    const isHere = rememberScreen()
    const { data, msg } = await withRowOffline<object>(load(row.importanceFlowNo), row)
    if (!isHere()) return
    if (data) open(page, { qualityInfo: data })
    else void toast(msg || '没有查到这条记录')
  }
}

/** Adds the button that leaves the inspections for the project library, with the tabs of the engineering module. */
export const libraryButton = () =>
  barButton({
    text: '项目库',
    float: 'left',
    tap: () => openModule(moduleTabs.engineering, '/pages/modules/engManage/project/projectMaps'),
  })
