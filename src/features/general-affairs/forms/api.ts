/*
 * Sends each kind of application to its own add endpoint and lists the staff of a department. The
 * body types extend a common base that holds the approval list. That list isn't part of a form's
 * record: affairsForm builds it from the selected approvers on sending, so a form's initial values
 * supply the other keys under exactly the names used here.
 */
import { path, post, quiet, withProfilePrefix } from '@/backend/request'
import type { KqUserOption } from '@/features/attendance/api'

// Request bodies and endpoints of the applications to general affairs.

export interface ColligateApprover {
  /**
   * The name of the workflow step, such as 部门负责人, not of the person: affairsForm fills it from
   * nodeName.
   */
  approveName: string
  /**
   * Taken from the step's orderNum rather than counted from the position in the list.
   */
  approveOrder: number
  assignee?: string | number
  approveType: string
}
export interface ColligateAttachment {
  url: string
  /**
   * The literal type admits only false, the value that attachmentOptions.toEntry sets on each
   * upload.
   */
  isShow: false
  originalName: string
}
interface Application {
  approvalList: ColligateApprover[]
}
/**
 * Includes undefined because a form starts without a selected department.
 */
type Id = string | number | undefined

/** The back-end spells `acceptPalace` and `acceptPepople` this way. */
export interface ReceptionItem {
  /**
   * The kind of item, such as 接待用餐. The acceptType of the application has other choices, such as
   * 公务接待.
   */
  acceptType: string
  acceptDate: string
  acceptPalace: string
  acceptPepople: string
  money: string
  content: string
}
export interface ReceptionApplication extends Application {
  acceptDeptId: Id
  acceptType: string
  acceptMerchants: string
  acceptCompany: string
  acceptPeople: string
  accompanyPeople: string
  money: string
  negotiationContent: string
  fileUrl: ColligateAttachment[]
  dataList: ReceptionItem[]
}
export interface CarApplication extends Application {
  deptId: Id
  time: string
  endtime: string
  cause: string
  address: string
  number: string
  model: string
  remarks: string
  fileList: ColligateAttachment[]
}
export interface PreApprovalApplication extends Application {
  preDeptId: Id
  cause: string
  applysuggestion: string
  fileList: ColligateAttachment[]
}
export interface SealRow {
  sealName: string
  event: string
  number: string
  /**
   * Present only in the row that a seal form starts with; rows that the user adds come from
   * blankRow, which lacks it.
   */
  dictLabel?: string
}
export interface SealApplication extends Application {
  acceptDeptId: Id
  applydate: string
  remarks: string
  fileList: ColligateAttachment[]
  dataList: SealRow[]
  /** 1 when the last selected seal is the union's. */
  sealflag?: 0 | 1
}
export interface RepairApplication extends Application {
  deptId: Id
  /** The person responsible for the equipment, not the applicant. */
  userId: Id
  date: string
  businessType: string
  completionTime: string
  documentNumber: string
  equipmentName: string
  assetNumber: string
  suggestionsAndSolutions: string
  problemDescription: string
}

export const addReception = (body: ReceptionApplication) =>
  post(withProfilePrefix('/colligate/accept/app/add'), body)
export const addReceptionCar = (body: CarApplication) =>
  post(withProfilePrefix('/colligate/receptioncar/app/add'), body)
export const addPreApproval = (body: PreApprovalApplication) =>
  post(withProfilePrefix('/colligate/preapproval/app/add'), body)
export const addGroupSeal = (body: SealApplication) =>
  post(withProfilePrefix('/colligate/sealprimary/app/add'), body)
export const addCompanySeal = (body: SealApplication) =>
  post(withProfilePrefix('/colligate/subsealprimary/app/add'), body)
export const addEquipmentRepair = (body: RepairApplication) =>
  post(withProfilePrefix('/colligate/equipmentrepair/app/add'), body)
/**
 * The department becomes part of the path, so callers must have one: the repair form makes no
 * request while deptId is empty.
 */
export const getDepartmentUsers = ({ deptId }: { deptId: string | number }) =>
  quiet.get<unknown, KqUserOption>(
    withProfilePrefix(path`/colligate/common/dept/userList/${deptId}`),
  )
