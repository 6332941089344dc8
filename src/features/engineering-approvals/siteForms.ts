import type { ApiResponse } from '@/backend/request'
import { textOf } from '@/backend/response'
import {
  defineApproval,
  pendingAndDone,
  type Load,
  type KindOverrides,
} from '@/engines/approval/kind'
import { dateRange, text } from '@/engines/list/filter'
import type { SiteDecision } from './api'

export interface SiteRow {
  id: number
  taskId: string
  taskName: string
  constructionName: string
  applyUserName: string
  applyTime: string
}
interface SiteForm {
  lists: { todo: Load; done: Load }
  /** The name of the form in the request for a decision. */
  formType: string
  send: (decision: SiteDecision) => Promise<ApiResponse>
}

/** Defines the approval of a form from a construction site. The complete form is a web page of the back-end. */
export const siteForm = <Row extends SiteRow, Form extends { id: number } = Row>({
  lists: { todo, done },
  formType,
  send,
  ...overrides
}: SiteForm & KindOverrides<Row, Form>) =>
  defineApproval<Row, Form>({
    tabs: pendingAndDone(todo, done),
    noun: '申请',
    filter: [...dateRange(), text('nickName', '请输入用户名')],
    title: row => textOf(row.constructionName),
    card: row => [
      ['申请人', row.applyUserName],
      ['申请时间', row.applyTime],
    ],
    selectableTab: true,
    tabParam: 'isView',
    canDecide: ({ query }) => query.isView === '1',
    commentTitle: '审批意见',
    placeholder: '请输入审批意见',
    phrases: 'gck_approval_quick_data',
    requiredData: ({ form }) => form,
    checks: (_, { form }) => [[!form.id, '申请内容没有加载成功，请稍后重试']],
    decide: ({ agree, comment }, { row, form }) =>
      send({
        formId: form.id,
        taskId: row.taskId,
        taskName: row.taskName,
        formType,
        approvalFlag: agree ? 1 : 2,
        approvalOpinions: comment,
      }),
    ...overrides,
  })
