/*
 * Defines the approval for handing a park from one company to another. The form holds the two
 * parties only as ids, so the detail also loads the company list and looks their names up there.
 */
import { listOf, textOf } from '@/backend/response'
import { rows } from '@/engines/record/sections'
import { getCompanies, getVillageTransfer } from '../api'
import {
  textSectionIfAny,
  attachedFiles,
  defineParkApproval,
  stateOf,
  type ParkForm,
  type ParkRow,
} from '../approvals'

export interface VillageTransfer extends ParkForm {
  companyName: string
  villageName: string
  /** The company that hands the park over, and the one that takes it over. */
  partyA: number
  partyB: number
  transferTime: string
  remark: string
}

export default defineParkApproval<VillageTransfer, ParkRow & { transferTime: string }>(
  'villageTransfer',
  {
    get: getVillageTransfer<VillageTransfer>,
    noun: '区域移交申请',
    title: row => `申请人 ${textOf(row.userName)}`,
    card: row => [
      ['申请公司', row.companyName],
      ['移交时间', row.transferTime],
      ['审批状态', stateOf(row)],
    ],
    detail: ({ form, load }) => {
      const companies = listOf(load(getCompanies)?.data?.sysDeptList)
      // Compares the ids as text, so that 301 and '301' match; an id that isn't in the list gives
      // undefined.
      const nameOf = (id: unknown) =>
        companies.find(({ deptId }) => textOf(deptId) === textOf(id))?.deptName
      // Each row is guarded by its own value, so a form without a party passes no pair for it to
      // `rows`.
      return [
        rows(
          textOf(form.companyName) && ['申请人部门', form.companyName],
          textOf(form.villageName) && ['园区', form.villageName],
          textOf(form.partyA) && ['移交单位', nameOf(form.partyA)],
          textOf(form.partyB) && ['接收单位', nameOf(form.partyB)],
          textOf(form.transferTime) && ['移交时间', form.transferTime],
        ),
        textSectionIfAny('描述', form.remark),
        attachedFiles(form),
      ]
    },
  },
)
