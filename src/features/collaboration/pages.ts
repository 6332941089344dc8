import { formPage, type FormDefinition } from '@/engines/form/form'
import type { Page } from '@/screens/pages'
import { screens } from './screens'

const at = '/pages/modules/officeAuto/homeCollaborate/page'

const form = (path: string, title: string, definition: () => Promise<FormDefinition>): Page => ({
  path: `${at}/${path}`,
  title,
  load: formPage(definition),
})

const attendanceForms = [
  form('attendance/writeoff', '新增核销申请', () => import('./forms/writeoff').then(they => they.writeoff)),
  form('attendance/leave', '新增请假申请', () => import('./forms/leave').then(they => they.leave)),
  form('attendance/overtime', '加班申请', () => import('./forms/overtime').then(they => they.overtime)),
  form('attendance/bTrip', '新增出差申请', () => import('./forms/trip').then(they => they.trip)),
  form('attendance/out', '新增区内外出审批', () => import('./forms/outing').then(they => they.outing)),
  form('attendance/covid', '新增外出审批', () => import('./forms/epidemic').then(they => they.epidemic)),
  form('attendance/onduty', '新增换班申请', () => import('./forms/duty').then(they => they.duty)),
]
const generalAffairsForms = [
  form('colligate/accept/accept', '接待申请', () => import('./forms/reception').then(they => they.reception)),
  form('colligate/accept/receptioncar', '商务用车申请', () => import('./forms/car').then(they => they.car)),
  form('colligate/accept/preapproval', '事前审批申请', () =>
    import('./forms/preapproval').then(they => they.preapproval),
  ),
  form('colligate/seal/group', '集团印章申请', () => import('./forms/seals').then(they => they.groupSeal)),
  form('colligate/seal/company', '子公司印章申请', () => import('./forms/seals').then(they => they.companySeal)),
  form('colligate/table/equipmentrepair', '机械设备维修申请', () => import('./forms/repair').then(they => they.repair)),
]

export const pages: Page[] = [...attendanceForms, ...generalAffairsForms, ...screens]
