/*
 * Defines the lists of inspections for each role, the contract picker and the two lists of
 * unclaimed declarations. `records` holds what the lists of the roles share, and each list adds
 * its own request, filters and card. As those lists load only once, code that changes a record has
 * to emit `inspectionChanged`, or they keep showing old rows. Claiming a declaration here does so
 * too.
 */
import type { ApiResponse } from '@/backend/request'
import { isOk, type ApiRecord } from '@/backend/response'
import { chips, timestampRange } from '@/engines/list/fields'
import { text, type FilterControl } from '@/engines/list/filter'
import { defineList, type ListDefinition } from '@/engines/list/list'
import { ask, errorToast, successToast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import { open } from '@/screens/stack'
import { numberedFrom1, numberedFrom0 } from '@/widgets/choices'
import {
  claim,
  getContracts,
  getUnclaimed,
  importantOfInspector,
  importantOfOwner,
  randomOfInspector,
  randomOfOwner,
  supplyOfInspector,
  supplyOfOffice,
  supplyOfOwner,
  type Contract,
  type ImportantInspection,
  type RandomCheck,
  type SupplyInspection,
} from './api'
import {
  unclaimedCard,
  hiddenCard,
  importantCard,
  ownSupplyCard,
  randomCard,
  supplyCard,
} from './cards'
import { inspectionChanged } from './changes'
import { libraryButton, recordOpener } from './opening'
import type { Kind, Role } from './rights'

const project = [text('projectName', '请输入项目名称'), text('projectNumber', '请输入项目编号')]
/**
 * The position gives the value: 1 is a normal and 2 a late declaration, the same values that the
 * declare buttons pass on.
 */
const historyFilter = chips('history', '报验方式', numberedFrom1('正常报验', '历史补报'))
/** Defines a list for one role. After the first load, it only reloads when a record has changed. */
function records<Row extends object>(
  kind: Kind,
  role: Role,
  {
    load,
    setup = libraryButton,
    ...more
  }: Omit<ListDefinition<Row>, 'load'> & {
    load: (query: ApiRecord) => Promise<ApiResponse>
    /**
     * Replaces the default as a whole, so a list that also wants the library button has to add it
     * itself.
     */
    setup?: () => unknown
  },
) {
  // `more` is spread last and can override the shared settings. `setup` is taken out of it
  // beforehand, so a list can't lose the reload by bringing its own.
  return defineList<Row>({
    heading: count => `当前累计可查看记录(条):${count}`,
    loadOnce: true,
    load,
    open: recordOpener(kind, role),
    setup({ reload }) {
      setup()
      inspectionChanged.on(reload)
    },
    ...more,
  })
}

/**
 * The third filter differs by role, as inspectors search for the declarer and owners for the first
 * examiner. The states count from 0, so their order is part of the query: a failed site check is 3
 * and waiting for the re-check is 5.
 */
const importantFilter = (third: FilterControl) => [
  ...project,
  third,
  text('reExaminerName', '请输入复查人姓名'),
  ...timestampRange(),
  historyFilter,
  chips('isStopWork', '报验类型', numberedFrom1('停工报验', '正常报验')),
  chips(
    'status',
    '当前状态',
    numberedFrom0(
      '已报验',
      '报验不合格',
      '报验合格，等待现场检查',
      '现场检查不合格',
      '现场检查合格',
      '等待复查',
    ),
  ),
]
const historyNote = '(红色项目名称为历史补报)'
export const importantForInspector = records<ImportantInspection>('important', 'inspector', {
  load: importantOfInspector,
  note: historyNote,
  filter: importantFilter(text('applyUserName', '请输入报验人姓名')),
  card: importantCard,
})
/** Adds the owner's buttons for normal and late declarations. */
const addDeclareButtons = (form: string) => () => {
  // Runs when the list is set up, not when the list is defined. The `history` passed here decides
  // which kind of declaration the form makes.
  barButton({ text: '历史报验', float: 'left', tap: () => open(form, { history: 2 }) })
  barButton({ text: '报验', tap: () => open(form, { history: 1 }) })
}
export const importantForOwner = records<ImportantInspection>('important', 'owner', {
  load: importantOfOwner,
  note: historyNote,
  filter: importantFilter(text('examinerName', '请输入初查人姓名')),
  card: importantCard,
  setup: addDeclareButtons(
    '/pages/modules/engManage/control/kestrel/owner/own-add-inspection/own-add-inspection',
  ),
})

/**
 * Here the states count from 1, unlike those of the other kinds, so a passed check is 4.
 */
const randomFilter = (third: FilterControl) => [
  ...project,
  third,
  text('reExaminerName', '请输入复查人姓名'),
  ...timestampRange(),
  chips('status', '当前状态', numberedFrom1('待整改', '等待复查', '复查不合格,待整改', '检查合格')),
]
export const randomForInspector = records<RandomCheck>('random', 'inspector', {
  load: randomOfInspector,
  filter: randomFilter(text('ownerName', '请输入业主姓名')),
  card: randomCard,
  // The library button is repeated because this function replaces the default.
  setup() {
    libraryButton()
    barButton({
      text: '检查',
      tap: () =>
        open('/pages/modules/engManage/control/kestrel/exam/exam-random-check/exam-random-check'),
    })
  },
})
/**
 * Has no `setup`, so it gets the library button from the default.
 */
export const randomForOwner = records<RandomCheck>('random', 'owner', {
  load: randomOfOwner,
  filter: randomFilter(text('examinerName', '请输入初查人姓名')),
  card: randomCard,
})

const supplyFilter = [
  ...project,
  text('contractName', '请输入合同名称'),
  text('contractNo', '请输入合同编号'),
  ...timestampRange(),
]
/**
 * Counted from 0: 0 waits for the check, 1 for the confirmation by the office, and 2 is checked.
 */
const supplyState = chips('status', '当前状态', numberedFrom0('待检查', '待确认', '已检查'))
export const supplyForInspector = records<SupplyInspection>('supply', 'inspector', {
  load: supplyOfInspector,
  note: '(默认显示【待检查】记录)',
  filter: [...supplyFilter, supplyState],
  card: supplyCard,
})
export const supplyForOffice = records<SupplyInspection>('supply', 'office', {
  load: supplyOfOffice,
  filter: [...supplyFilter, supplyState],
  card: supplyCard,
})
/**
 * Only the owner can filter deliveries by normal and late declarations, and only this list has the
 * buttons to add them.
 */
export const supplyForOwner = records<SupplyInspection>('supply', 'owner', {
  load: supplyOfOwner,
  note: historyNote,
  filter: [...supplyFilter, historyFilter, supplyState],
  card: ownSupplyCard,
  setup: addDeclareButtons(
    '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-add-supply',
  ),
})

/** The page where the owner selects the contract of a delivery. */
export const contracts = defineList<Contract>({
  load: getContracts,
  // This list loads once and isn't tied to `inspectionChanged`, as checks don't alter contracts.
  heading: count => `当前累计可查看记录(条):${count}`,
  loadOnce: true,
  filter: [text('name', '请输入合同名称'), text('number', '请输入合同编号')],
  card: row => ({
    title: row.name,
    lines: [
      ['合同编号', row.number],
      ['合同金额', row.amount],
      ['合同类型', row.typeName],
      ['甲方公司', row.partyaName],
      ['乙方公司', row.partybName],
    ],
  }),
  picker: true,
})

/** Declarations that no inspector has claimed yet. */
export const free = defineList<ImportantInspection>({
  load: getUnclaimed,
  pageSize: 0,
  card: unclaimedCard,
  // Tapping a row asks to claim it instead of opening a page.
  async open(row) {
    if (await ask({ content: '是否认领该报验工序？' })) {
      // A refusal by the server shows its own message, or a general one if that is empty.
      const { code, msg } = await claim(row.importanceFlowNo)
      if (isOk({ code })) void successToast('认领成功', 2000)
      else void errorToast(msg || '认领失败', 2000)
    }
    // Reload in any case, as another inspector may have claimed it in the meantime.
    inspectionChanged.emit()
  },
  // The event sent at the end of `open` also reaches this list, so a claimed row disappears
  // through the same reload as in the other lists.
  setup({ reload }) {
    libraryButton()
    inspectionChanged.on(reload)
  },
})
/**
 * Uses the same request as `free`, but has no `open` and no `setup`, so nothing can be claimed
 * from here and changes don't reload it.
 */
export const freeForManager = defineList<ImportantInspection>({
  load: getUnclaimed,
  pageSize: 0,
  card: hiddenCard,
})
