import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { staffOf } from '~/sandbox/approvers'
import { ok } from '~/sandbox/responses'
import { departments, people } from '~/sandbox/staff'
import type {
  CarApplication,
  ColligateAttachment,
  PreApprovalApplication,
  ReceptionApplication,
  RepairApplication,
  SealApplication,
} from '../forms/api'
import type { EquipmentRepairForm } from '../kinds/equipmentRepair'
import type { PreApprovalForm } from '../kinds/preApproval'
import type { ReceptionForm } from '../kinds/reception'
import type { ReceptionCarForm } from '../kinds/receptionCar'
import type { SealForm } from '../kinds/sealUse'

const departmentName = (id: unknown) =>
  departments.find(({ deptId }) => deptId === Number(id))?.deptName ?? ''
/** For optional fields: an empty one is no 0. */
const numberIn = (text: string) => (text ? Number(text) : undefined)

const sealForm = ({ dataList, applydate }: SealApplication): SealForm => ({
  dataList: dataList.map(({ sealName, event, number }, i) => ({
    sealuse: {
      extendLable2: i + 1,
      extendLable: applydate,
      sealName,
      event,
      number: Number(number),
    },
  })),
})
/**
 * The approval type of each application, by the path of its request, and its form as the service sends it to the
 * approvers: some values have other names there.
 */
const filings = {
  accept: [
    'accept',
    (form: ReceptionApplication, username: string): ReceptionForm => ({
      ...form,
      acceptDeptname: departmentName(form.acceptDeptId),
      acceptPeople: Number(form.acceptPeople),
      accompanyPeople: Number(form.accompanyPeople),
      money: Number(form.money),
      dataList: form.dataList.map(item => ({
        ...item,
        dateStr: item.acceptDate,
        acceptPepople: numberIn(item.acceptPepople),
        money: numberIn(item.money),
        username,
      })),
    }),
  ],
  receptioncar: [
    'reception-car',
    (form: CarApplication, username: string): ReceptionCarForm => ({
      ...form,
      deptment: departmentName(form.deptId),
      date: form.time,
      enddate: form.endtime,
      day: dayjs(form.endtime).diff(form.time, 'day') + 1,
      number: Number(form.number),
      username,
    }),
  ],
  preapproval: [
    'pre-approval',
    ({ cause, applysuggestion, fileList: [file] }: PreApprovalApplication): PreApprovalForm => ({
      cause,
      applysuggestion,
      filename: file?.originalName ?? '',
      fileurl: file?.url ?? '',
    }),
  ],
  sealprimary: ['seal', sealForm],
  subsealprimary: ['sub-seal', sealForm],
  equipmentrepair: [
    'equipment-repair',
    (form: RepairApplication, applicant: string): EquipmentRepairForm => ({
      ...form,
      depatment: departmentName(form.deptId),
      userResponsible: people.find(({ userId }) => userId === Number(form.userId))?.nickName ?? '',
      applicant,
    }),
  ],
} as const

/** Accepts submitted applications. */
export function addFiling({ app, world }: Sandbox) {
  Object.assign(world.chains, {
    colligate_accept: {
      集团流程: ['部门负责人', '部门分管领导', '集团总经理', '集团董事长'],
      子公司流程: ['部门负责人', '子公司总经理'],
    },
    colligate_seal_of_union: ['部门负责人', '工会主席'],
  })
  Object.assign(world.dictionaries, {
    seal_name: [
      '澜州岚栖集团公章',
      '澜州岚栖集团合同专用章',
      '澜州岚栖集团工会公章',
      '法定代表人名章',
    ],
  })
  for (const [path, [type, toForm]] of Object.entries(filings))
    app.post(`/dev-api/colligate/${path}/app/add`, async c => {
      const filed: Record<string, unknown> = await c.req.json()
      const files = (filed.fileUrl ?? filed.fileList ?? []) as ColligateAttachment[]
      world.addApplication[type]!({
        ...toForm(filed as never, world.user.nickName),
        remarks: filed.remarks,
        files: files.map(({ url, originalName }) => ({ filename: originalName, fileUrl: url })),
      })
      return ok()
    })
  app.get('/dev-api/colligate/common/dept/userList/:deptId', c =>
    ok(undefined, { rows: staffOf(Number(c.req.param('deptId'))) }),
  )
}
