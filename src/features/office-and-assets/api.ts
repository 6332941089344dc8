import { post, quiet } from '@/backend/request'

/** The kinds of applications about assets, by the names the back-end has for them. */
export type AssetKind = 'use' | 'check' | 'buy' | 'scrap' | 'record'
/** One step of an approval on this back-end. */
export interface BizApprovalStep {
  deptName?: string
  taskName?: string
  userName?: string
  time?: string
  type?: number | boolean
  des?: string
}

export const assetTodoList = (kind: AssetKind, query: object) =>
  quiet.get(`/gdzc/api/${kind}/todoList`, query)
export const assetDoneList = (kind: AssetKind, query: object) =>
  quiet.get(`/gdzc/api/${kind}/doneList`, query)
export const assetItems = <Item>(kind: AssetKind, query: { id: unknown }) =>
  quiet.get<unknown, Item>(`/gdzc/api/${kind}/itemList`, query)
export const assetHistory = (query: { bzId: unknown; type: AssetKind }) =>
  quiet.get<unknown, BizApprovalStep>('/gdzc/api/approvalList', query)
export const decideAsset = (
  kind: AssetKind,
  body: { ids: unknown[]; approvalDes: string; approvalStatus: 2 | 3 },
) => post(`/gdzc/api/${kind}/approval`, body)
