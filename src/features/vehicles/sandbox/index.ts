import type { Sandbox } from '~/sandbox/app'
import { inbox, isFiledBetween, newestFirst, commentTemplates } from '~/sandbox/inbox'
import { ok } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { VehicleDecision } from '../api'

const plates = ['浙A·L2306', '浙A·Q8817', '浙A·F5520']
const plateOf = ({ index }: Application, i = 0) => plates[(index + i) % plates.length]!
const day = ({ filedAt }: Application) => filedAt.slice(0, 10)
const cardsOf = ({ id, index }: Application) =>
  ['加油卡', '通行卡'].slice(0, 1 + (index % 2)).map((cardName, i) => ({
    cardName,
    cardNumber: `KP${id}${i}`,
    money: 120.5 + i * 40,
    rechargeMoney: 1000,
  }))

interface Form {
  folder: string
  name: string
  form: (application: Application) => object
}
/** The application types, by their name in the request paths. */
const forms: Record<string, Form> = {
  carRentIn: {
    folder: 'carRentIn',
    name: '车辆租入',
    form: application => ({
      customerName: '鹿鸣智造科技有限公司',
      carNumber: plateOf(application),
      startDate: '2026-12-28',
      endDate: '2027-06-27',
      price: '4600元/月',
      budgetAmount: 27600,
    }),
  },
  CarRentInSwap: {
    folder: 'carRentInSwap',
    name: '出租车辆更换',
    form: application => ({
      contractNum: `CZ2026${application.id}`,
      oldCarNumber: plateOf(application),
      newCarNumber: plateOf(application, 1),
      startDate: '2026-12-28',
      endDate: '2027-03-27',
      reason: '原车送修，客户需要连续用车。',
    }),
  },
  carRentFeeRegistrationMain: {
    folder: 'carRentFeeRegistrationMain',
    name: '车辆充值',
    form: application => ({
      deptName: undefined,
      applyDeptName: application.department,
      rechargeMoney: cardsOf(application).length * 1000,
      rechargeDate: day(application),
      remark: '本月加油与通行。',
      cardDetais: cardsOf(application),
    }),
  },
  carRinse: {
    folder: 'carRinse',
    name: '车辆清洗',
    form: application => ({
      carNumber: plateOf(application),
      typeName: application.index % 2 ? '内外清洗' : '外部清洗',
      lastDate: '2026-11-30',
      applyDate: day(application),
      budgetAmount: 60,
      realityAmount: 45,
      address: '云栖路18号洗车点',
    }),
  },
  deposit: {
    folder: 'deposit',
    name: '车辆押金退还',
    form: application => ({
      applyDate: day(application),
      amount: 3000,
      reason: '租期结束，车辆已验收。',
      cardDetais: cardsOf(application),
    }),
  },
  carMaintain: {
    folder: 'carMaintain',
    name: '车辆维修保养',
    form: application => ({
      carNumber: plateOf(application),
      repairTypeName: application.index % 2 ? '保养' : '维修',
      lastRepairDate: '2026-06-18',
      applyDate: day(application),
      preRepairAddress: '北渚汽修中心',
      repairList: [
        { repairItem: '更换机油机滤', cost: 480 },
        { repairItem: '四轮定位', cost: 160 },
      ],
    }),
  },
}

export default function vehicles({ app, world }: Sandbox) {
  world.dictionaries.purchase_approval_shortcut = commentTemplates
  for (const [fleet, set] of [
    ['carrent', 'car'],
    ['carrentTZ', 'car_tz'],
  ]) {
    const boxes = Object.entries(forms).map(([segment, { folder, name, form }]) => {
      const appUrl = `/pages/home/homeAgency/page/${set}/${folder}/list`
      const typeName = `${name}审批${set === 'car' ? '' : '（二车队）'}`
      const box = inbox(world, { id: `${set}-${folder}`, typeName, appUrl }, 2, 1)
      const path = `/${fleet}/api/car/${segment}`
      box.addLists(app, [`${path}/todoList`, `${path}/doneList`], (applications, c) =>
        ok(undefined, {
          rows: applications
            .filter(application =>
              isFiledBetween(application, c.req.query('startDate'), c.req.query('endDate')),
            )
            .map(application => ({
              id: application.id,
              aStatus: application.status + 1,
              deptName: application.department,
              applyUserName: application.person,
              createTime: application.filedAt,
              ...form(application),
            })),
        }),
      )
      app.post(`${path}/approval`, async c => {
        const { ids, approvalDes, approvalStatus }: VehicleDecision = await c.req.json()
        return box.decide(ids[0], approvalStatus === 2, approvalDes)
      })
      return box
    })
    app.get(`/${fleet}/api/car/approvalList`, c => {
      const application = boxes.flatMap(box => box.find(c.req.query('bzId')) ?? [])[0]
      return ok(undefined, {
        rows:
          application &&
          newestFirst(application).map(({ person, remark, task, time }) => ({
            des: `${person}（${task}）${remark ? `：${remark}` : ''}`,
            time,
          })),
      })
    })
  }
}
