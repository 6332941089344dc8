/*
 * Answers the requests of the park approvals from memory. `kinds` describes each business type by
 * its endpoint, its extra row fields and its sample form; the default function opens one inbox per
 * type and registers the routes. Lists, details, histories and decisions all find their
 * applications in these same inboxes. The sample values are derived from an application's index,
 * id or filing time, so asking twice for a record gives the same data.
 */
import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { inbox } from '~/sandbox/inbox'
import { ok, pageOf, refuse } from '~/sandbox/responses'
import { villages } from '~/sandbox/villages'
import type { Application } from '~/sandbox/world'
import type { ParkBusiness, ParkDecision, ParkTodoQuery } from '../api'
import type { ContractChange } from '../kinds/contractChange'
import type { FeeChange } from '../kinds/feeChange'
import type { HandOver } from '../kinds/handOvers'
import type { RoomAddition } from '../kinds/roomAddition'
import type { RoomUpdate } from '../kinds/roomUpdate'
import type { VillageTransfer } from '../kinds/villageTransfer'
import type { Room } from '../rooms'
import { acceptanceOf, addRounds } from './rounds'

const tenants = ['鹿鸣智造科技有限公司', '沈知秋', '青屿餐饮管理有限公司']
const companies = ['岚栖资产运营有限公司', '岚栖物业服务有限公司', '云栖科创园运营有限公司']
/**
 * Wraps around by the index: 4 in a list of three takes the second entry. The `!` holds as long as
 * the list isn't empty.
 */
const sampleFor = <Item>(list: Item[], { index }: Application) => list[index % list.length]!
/**
 * Negative months go back. A 31st that lands in a shorter month becomes that month's last day.
 */
const day = (from: string, months: number) => dayjs(from).add(months, 'month').format('YYYY-MM-DD')
/**
 * Only the URL needs the encoded name; `name` stays readable.
 */
const file = (name: string) => ({ name, url: `/files/documents/${encodeURIComponent(name)}` })

const premises = {
  bodyHouse: true,
  door: true,
  doorLock: true,
  window: false,
  bathroom: true,
  faucet: true,
  lamps: true,
  ground: true,
}
/**
 * The lease reaches twelve months to either side of the filing, so it is running when the
 * application is made. The room number stays within 500 to 508: index 10 gives 501.
 */
const lease = (application: Application) => ({
  customerName: sampleFor(tenants, application),
  rentalLocation: `${sampleFor(villages, application).name} 3号楼 2单元 ${500 + (application.index % 9)}室`,
  telephone: '13800003316',
  idCard: '3301********2417',
  leaseStartTime: day(application.filedAt, -12),
  leaseEndTime: day(application.filedAt, 12),
  inspectionTime: application.filedAt.slice(0, 10),
})
/**
 * Multiplying by ten keeps the ids of different applications apart as long as `i` is below 10:
 * application 7 has the rooms 71, 72 and so on.
 */
const room = ({ id }: Application, i: number): Room => ({
  id: id * 10 + i,
  name: `${500 + i}`,
  assetNum: `FC-${id}-${i + 1}`,
  cardNum: `云(2023)不动产权第 00${id}${i} 号`,
  assetTypeName: '住宅',
  floorage: '56.20',
  buildArea: '56.48',
  acreage: '55.90',
  usesName: '出租',
  isSaleName: '否',
})

/** These kinds have 3 as the code of approved records, and send its label. */
const roomState =
  (businessName: string) =>
  ({ status }: Application) => ({
    businessName,
    status: status === 1 ? 3 : status,
    approvalStatusName: '审核通过',
  })

interface Kind {
  name: string
  page: string
  /** The path of the endpoint for one record. */
  path: string
  /**
   * These fields are spread last over the common list row, so they can replace one of them, as
   * `roomState` does with `status`.
   */
  row?: (application: Application) => object
  form: (application: Application) => object
}
/**
 * The `Record` type makes the compiler demand an entry for each business type. The keys also serve
 * as the ids of the inboxes.
 */
const kinds: Record<ParkBusiness, Kind> = {
  houseconfirm: {
    name: '退房验收',
    page: 'houseCheckoutConfirmApproval/houseCheckoutConfirmApproval',
    path: 'houseconfirm',
    // An application with a submitted form keeps the type given there; the samples fall back on a
    // fixed one.
    row: ({ form }) => ({ type: form?.type ?? '公租房' }),
    form: (application): Partial<HandOver> => ({
      ...lease(application),
      ...premises,
      typeName: '公租房',
      contractNum: `ZL-2025-${application.id}`,
      area: '56.20',
      whetherToPay: application.index % 2 > 0,
      waterMeter: '318',
      electricityMeter: '2764',
      waterBill: application.index % 2 ? '0' : '46.50',
      electricityBill: application.index % 2 ? '0' : '128.30',
      rentBill: '0',
      propertyBill: '0',
      reasonExit: '工作调动，合同到期不再续租。',
      attachedFileList: [file('退房验收单.pdf'), file('房屋现状.jpg')],
    }),
  },
  shopconfirm: {
    name: '入住验房',
    page: 'shopAcceptConfirmApproval/shopAcceptConfirmApproval',
    path: 'shopconfirm',
    row: ({ form }) => ({ type: form?.type ?? '店铺' }),
    form: (application): Partial<HandOver> => ({
      ...lease(application),
      ...premises,
      type: '店铺',
      payWayName: '季付',
      monthRentAmount: '4860',
      monthPropertyManageAmount: '312.50',
      depositAmount: '14580',
      freeRentPeriod: '30天',
      rmarks: '纱窗由物业在入住前更换。',
      attachedFileList: [file('入住验房单.pdf')],
    }),
  },
  publicHousing: {
    name: '公租房合同变更',
    page: 'houseContractChange/houseContractChange',
    path: 'pubhouse',
    // The dates agree with the term of 24 months: six before the filing and eighteen after it.
    form: (application): Partial<ContractChange> => ({
      contract: {
        contractNum: `GZF-2025-${application.id}`,
        villageName: sampleFor(villages, application).name,
        customerName: '沈知秋',
        startTime: day(application.filedAt, -6),
        month: '24个月',
        endTime: day(application.filedAt, 18),
        signTime: day(application.filedAt, -7),
        freeRentPeriod: '0天',
        area: '56.20',
        collectWaterWayName: '按表计费',
        collectPowerWayName: '按表计费',
        contractTypeName: '公租房',
        contractStateName: '履行中',
        bussinessScope: null,
      },
      rmarks: '符合住房保障减免条件，自下月起调整租金。',
      updateMonth: day(application.filedAt, 1).slice(0, 7),
      updateMonthType: '1',
      updateType: '2',
      rentalAmount: '680',
      estateAmount: '56.20',
      roomList: [0, 1].map(i => ({
        id: application.id * 10 + i,
        villageName: sampleFor(villages, application).name,
        buildName: '3号楼',
        unitName: '2单元',
        roomName: `${501 + i}`,
        watermeterNum: `S-3${application.id}${i}`,
        electricmeterNum: `D-3${application.id}${i}`,
      })),
      attachedFileList: [file('减免审批表.pdf')],
    }),
  },
  feeUpdate: {
    name: '合同费用变更',
    page: 'contractFeeChange/contractFeeChange',
    path: 'system/FeeUpdate',
    // The three bills cover a reduced, an unchanged and a cancelled amount: 4860 against 2430,
    // 312.5 against 312.5, and 96 against 0. `i` starts at 1 because it is also the bill's type,
    // hence `i - 1` for the amounts.
    form: (application): Partial<FeeChange> => ({
      contractNum: `ZL-2025-${application.id}`,
      companyName: sampleFor(companies, application),
      remark: '装修期顺延半个月，相应核减当月租金。',
      billList: [1, 2, 3].map(i => ({
        billId: application.id * 10 + i,
        type: String(i),
        yearMonths: application.filedAt.slice(0, 7),
        shouldFree: [4860, 312.5, 96][i - 1]!,
        realityFree: [2430, 312.5, 0][i - 1]!,
        tradeTime: application.filedAt,
      })),
      attachedFileList: [file('费用变更说明.docx')],
    }),
  },
  villageTransfer: {
    name: '区域移交',
    page: 'villageTransfer/villageTransfer',
    path: 'system/VillageTransfer',
    // The card in the list shows the transfer time, so the row has to give the same day as the
    // form.
    row: ({ filedAt }) => ({ transferTime: day(filedAt, 1) }),
    form: (application): Partial<VillageTransfer> => ({
      companyName: sampleFor(companies, application),
      villageName: sampleFor(villages, application).name,
      partyA: 301,
      partyB: 302,
      transferTime: day(application.filedAt, 1),
      remark: '建设期结束，移交物业单位管理。',
      attachedFileList: [file('移交清单.xlsx')],
    }),
  },
  roomUpdate: {
    name: '资产变更',
    page: 'zcbgdsp/zcbgdsp',
    path: 'system/roomUpdate',
    row: roomState('资产变更'),
    form: (application): Partial<RoomUpdate> => ({
      remark: '按测绘报告更正面积。',
      roomUpdateDetailList: [1, 2, 3].map(i => ({
        ...room(application, i),
        location: `${sampleFor(villages, application).name}3号楼2单元`,
      })),
      attachedFileList: [file('测绘报告.pdf')],
    }),
  },
  roomAdd: {
    name: '资产新增',
    page: 'zcxzdsp/zcxzdsp',
    path: 'system/roomAdd',
    row: roomState('资产新增'),
    // The only sample without an `attachedFileList`, which gives the detail page a record that
    // lacks the field.
    form: (application): Partial<RoomAddition> => ({
      remark: '二期交付后首次登记。',
      roomAddDetailList: [1, 2, 3, 4].map(i => ({
        ...room(application, i),
        companyName: sampleFor(companies, application),
        villageName: sampleFor(villages, application).name,
        buildName: '5号楼',
        unitName: '1单元',
      })),
    }),
  },
}

/** Records about tenants have the applicant in `username`, those about parks in `userName`. */
const tenantTypes = new Set<ParkBusiness>(['houseconfirm', 'shopconfirm', 'publicHousing'])

/**
 * Registers the routes on the sandbox's app. The inboxes are created once, before the handlers
 * that look them up.
 */
export default function parkOperations(sandbox: Sandbox) {
  const { app, world } = sandbox
  addRounds(sandbox)
  const park = '/dev-api/smart-park-api'
  world.dictionaries.freeDetail = ['租金', '物业费', '水费', '电费']
  // Keyed by business type, which is what requests send as `businessType`. The map outlives the
  // single request, so the handlers below work on the same applications from one call to the next.
  const boxes = new Map(
    Object.entries(kinds).map(([type, { name, page }]) => {
      const appUrl = `/pages/home/homeAgency/page/${page}`
      return [type, inbox(world, { id: type, typeName: `${name}审批`, appUrl }, 2)]
    }),
  )
  // The two lists share one handler, and the index tells them apart: `i === 1` is true only for
  // doneList.
  for (const [i, path] of [`${park}/todo/list`, `${park}/todo/doneList`].entries())
    app.post(path, async c => {
      const query: ParkTodoQuery = await c.req.json()
      const { row } = kinds[query.businessType]
      // A department name in a submitted form goes before the application's own; `||` also passes
      // over an empty name. The key for the applicant is computed, because the two groups of kinds
      // spell it differently.
      const rows = boxes
        .get(query.businessType)!
        .list(i === 1)
        .map(application => ({
          id: application.id,
          status: String(application.status),
          deptName: application.form?.deptName || application.department,
          companyName: sampleFor(companies, application),
          [tenantTypes.has(query.businessType) ? 'username' : 'userName']: application.person,
          createTime: application.filedAt,
          ...row?.(application),
        }))
      return ok(undefined, pageOf(rows, query))
    })
  // Each kind gets its own detail route, since the endpoint doesn't follow from the type:
  // `publicHousing` is served under 'pubhouse'.
  for (const [type, { path, form }] of Object.entries(kinds))
    app.get(`${park}/${path}/:id`, c => {
      const application = boxes.get(type)!.find(c.req.param('id'))
      // The order of the spreads matters: the sample form fills in the fields, and what was really
      // submitted then replaces them.
      return application
        ? ok({ id: application.id, ...form(application), ...acceptanceOf(application.form) })
        : refuse('记录不存在')
    })
  app.post(`${park}/todo/approvalHis`, async c => {
    const { businessType, businessId }: ParkDecision = await c.req.json()
    // An unknown type or id ends as undefined here, and `ok` is called without steps instead of
    // refusing.
    const steps = boxes.get(businessType)?.find(businessId)?.steps
    // The status is 0 for a step without a time, because `&&` stops at that 0; a step with a time
    // gives 2 if agreed and 3 if not.
    return ok(
      steps?.map(({ task, person, time, agreed, remark }) => ({
        taskName: task,
        assigneeName: person,
        approvalTime: time ?? '',
        approvalStatus: Number(Boolean(time)) && (agreed ? 2 : 3),
        approvalDesc: remark ?? '',
      })),
    )
  })
  app.post(`${park}/todo/approval`, async c => {
    const { businessType, id, approvalStatus, approvalDesc }: ParkDecision = await c.req.json()
    // Here 1 means agreed and any other code a refusal, unlike the 2 and 3 of the history.
    // `decide` supplies the response itself.
    return boxes.get(businessType)!.decide(id, approvalStatus === 1, approvalDesc)
  })
  // The ids count from 301 in the order of `companies`, so the parties 301 and 302 of the sample
  // transfer are its first two names; reordering the list changes them.
  app.get(`${park}/system/village/getCompanyList`, () =>
    ok({ sysDeptList: companies.map((deptName, i) => ({ deptId: 301 + i, deptName })) }),
  )
}
