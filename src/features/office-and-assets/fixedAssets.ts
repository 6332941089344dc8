import { queryOf } from '@/backend/request'
import { isCode, textOf, labelAt, type Unchecked } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type ApprovalKind,
  type KindOverrides,
} from '@/engines/approval/kind'
import { stepFrom } from '@/engines/record/history'
import type { Line, Link } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { assetDoneList, assetHistory, assetTodoList, decideAsset, type AssetKind } from './api'

/** An application in the lists of fixed assets. */
export interface AssetRow {
  id: number
  companyName: string
  deptName: string
  applyUserName: string
  createTime: string
  /** 1 pending, 2 approved, 3 rejected. */
  aStatus: number | string
}
export const statusText = ({ aStatus }: Unchecked<AssetRow>) =>
  labelAt(aStatus, '', '待审批', '已通过', '已驳回')

/** Defines an approval for fixed assets. The row already contains the form, so only its items are loaded. */
export const fixedAssets = <Row extends AssetRow>(
  kind: AssetKind,
  options: KindOverrides<Row> & Pick<ApprovalKind<Row>, 'card'>,
) =>
  defineApproval<Row>({
    type: kind,
    tabs: pendingAndDone(
      query => assetTodoList(kind, query),
      query => assetDoneList(kind, query),
    ),
    title: row => `${textOf(row.deptName)} ${textOf(row.applyUserName)}的申请`,
    selectableTab: true,
    canDecide: ({ row }) => isCode(row.aStatus, 1),
    checks: decision => [requireComment(decision)],
    history: ({ row, load }) => load(assetHistory, { bzId: row.id, type: kind })?.rows,
    toStep: stepFrom({ title: 'deptName', time: 'time', outcome: 'type', remark: 'des' }),
    decide: ({ agree, comment }, { row }) =>
      decideAsset(kind, { ids: [row.id], approvalDes: comment, approvalStatus: agree ? 2 : 3 }),
    ...options,
  })

export const formPreview = (path: string, { id }: Unchecked<AssetRow>): Link[] => [
  { text: '查看审批单', open: () => previewForm(`${path}?${queryOf({ id: id ?? '' })}`) },
]
export const applicant = (row: Unchecked<AssetRow>): Line[] => [
  ['申请公司', row.companyName],
  ['申请部门', row.deptName],
  ['申请人', row.applyUserName],
]
