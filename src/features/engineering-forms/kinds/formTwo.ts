/*
 * Defines the approval of tables about materials and maintenance, as one list of all kinds and
 * seven limited to one kind. A row's id loads the complete table, which the detail page uses for
 * its link and the decision sends back whole.
 */
import { textOf } from '@/backend/response'
import { defineApproval, pendingAndDone } from '@/engines/approval/kind'
import { dateRange } from '@/engines/list/filter'
import { rows, section } from '@/engines/record/sections'
import { open } from '@/screens/stack'
import { openWithToken } from '@/widgets/preview'
import { decideTable, getTableItem, getTablesDone, getTablesTodo, type TableItem } from '../api'

/** Defines the approval of 工程二类表单. `only` limits the list to one kind of table. */
const formTwo = (only?: string, module = only ?? '') =>
  defineApproval<TableItem>({
    tabs: pendingAndDone(getTablesTodo, getTablesDone),
    noun: '申请',
    filter: dateRange('startDate', 'endDate', { emptyValue: '' }),
    extraParams: { nickName: '', module },
    includeRow: only ? row => row.businessTable === only : undefined,
    title: row => `${textOf(row.applyUserName)}的申请`,
    card: row => [
      ['申请类型', row.tableName],
      ['创建时间', row.createTime],
    ],
    selectableTab: true,
    // Lists by kind open this shared detail page too.
    open: (row, tab) =>
      open('/pages/home/homeAgency/page/gcglFormTwo/gcglFormTwoDsp', { record: row, isView: tab }),

    form: ({ row, load }) => load(getTableItem, row.id)?.data,
    // Before loading, the form is an empty object, so `businessTableId` is undefined and the link
    // is left out.
    detail: ({ row, form: { businessTableId, businessTable } }) => [
      section(
        textOf(row.tableName),
        rows(
          ['项目名称', row.projectName],
          ['表单类型', row.tableName],
          ['申请人', row.applyUserName],
        ),
      ),
      businessTableId &&
        section(
          '',
          rows([
            '详情',
            [
              {
                text: '查看详情',
                open: () =>
                  openWithToken('/gcgl/AntiFake/gcglElForm', { businessTableId, businessTable }),
              },
            ],
          ]),
        ),
    ],

    canDecide: ({ query }) => query.isView === '1',
    commentTitle: '审批意见',
    placeholder: '请输入审批意见',
    requiredData: ({ form }) => form,
    // Stops a decision on a table that hasn't loaded, which would otherwise send little more than
    // the verdict.
    checks: (_, { form }) => [[!form.businessTable, '申请内容没有加载成功，请稍后重试']],
    // Spreads the form first, so unknown fields return unchanged and `approved` and `comment` win.
    decide: ({ agree, comment }, { form }) =>
      decideTable({ ...form, approved: agree ? 1 : 2, comment }),
  })

export default formTwo()
/**
 * The key is sent as `module` and also compared with each row's `businessTable`.
 */
export const purchasePlans = formTwo('pm_table_gcwzcg')
export const consumptionPlans = formTwo('pm_table_gcwzsyjhb')
/** The back-end can't filter by this kind, so the app does. */
export const transfers = formTwo('pm_table_wzdbd', '')
export const acceptances = formTwo('pm_table_gcwzysb')
export const receipts = formTwo('pm_table_gcwzrkd')
export const returns = formTwo('pm_table_gcwzthd')
export const maintenance = formTwo('pm_table_wxgcspb')
