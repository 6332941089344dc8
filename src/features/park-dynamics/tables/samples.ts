/*
 * Defines three tables whose rows are written out here, so they make no request. `sample` gives
 * them their common settings, and each table adds its columns and rows. The rows must follow one
 * rule: the total row has 合计 in its first property, because that is how it is found.
 */
import type { ApiRecord } from '@/backend/response'
import { defineTable, type Columns } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { pagesPath } from '../park'

/** Tables with sample data: no service has these figures. */
const sample = (title: string, heading: string, columns: Columns<ApiRecord>, rows: ApiRecord[]) =>
  defineTable<ApiRecord>({
    title,
    heading,
    sampleData: { data: rows },
    columns,
    // Takes the first property whatever its name, since the tables call it `name`, `item` or
    // `index`. Putting another property before it in a row would stop the total from being
    // recognised.
    isTotal: row => Object.values(row)[0] === '合计',
    rotation: 'none',
  })

/**
 * Month 1 gives the column ['1月', 'm1', { width: 70 }], and its field matches `m1` in the rows.
 * `as const` keeps each entry a tuple, which the column type needs.
 */
const months = [1, 2, 3, 4, 5, 6].map(month => [`${month}月`, `m${month}`, { width: 70 }] as const)
/**
 * Each name becomes a row with the same figures. The name is written first in the object, so the
 * row for 合计 counts as the total.
 */
export const expenses = sample(
  '费用支出',
  '费用管理统计表',
  [['支出内容', 'name', { width: 110 }], ['合计', 'sum', { width: 70 }], ...months],
  [
    '合计',
    '工资营收比',
    '租金收入',
    '物业收入',
    '水费收入',
    '电费收入',
    '人力支出',
    '材料支出',
    '管理支出',
  ].map(name => ({ name, sum: 120, m1: 120, m2: 120, m3: 120, m4: 120, m5: 120, m6: 120 })),
)

/**
 * One total row and five equal rows. The figures are texts, as the total row has "/" where a
 * column has no sum.
 */
export const contracts = sample(
  '租房合同信息统计表',
  '租房合同信息统计表',
  [
    ['品目', 'item'],
    ['规格', 'spec'],
    ['单位', 'unit'],
    ['单价', 'price'],
    ['数量', 'count'],
    ['金额', 'amount'],
    ['付款方式', 'payment'],
    ['备注', 'remark'],
  ],
  [
    {
      item: '合计',
      spec: '/',
      unit: '/',
      price: '/',
      count: '100',
      amount: '100',
      payment: '/',
      remark: '/',
    },
    ...Array.from({ length: 5 }, () => ({
      item: 'PM001',
      spec: '钢材',
      unit: '吨',
      price: '20',
      count: '20',
      amount: '20',
      payment: '银行转账',
      remark: '/',
    })),
  ],
)

/**
 * The columns are grouped, but the rows stay flat: a group has just a title, and its inner columns
 * name the fields. The total is found by `index`, the first property here.
 */
export const rentedAndSold = sample(
  '已租售情况统计表',
  '已租售情况统计表',
  [
    [
      '合同信息',
      [
        ['序号', 'index'],
        ['合同名称', 'contractName'],
        ['合同类别', 'kind'],
        [
          '合同编号',
          'number',
          { green: 'always', open: () => open(`${pagesPath}zlManage/htfj/htfj`) },
        ],
        ['合同内容', 'content'],
      ],
    ],
    ['合计', [['已租面积(m2)', 'area', { width: 120 }]]],
    [
      '客户信息',
      [
        ['客户名称', 'customer'],
        ['联系人', 'person'],
        ['联系电话', 'phone', { width: 120 }],
      ],
    ],
  ],
  [
    {
      index: '合计',
      contractName: '/',
      kind: '/',
      number: '/',
      content: '/',
      area: '100',
      customer: '/',
      person: '/',
      phone: '/',
    },
    {
      index: '001',
      contractName: '关于',
      kind: '租赁',
      number: 'CX001',
      content: '商铺',
      area: '15',
      customer: '鹿鸣智造科技有限公司',
      person: '林若溪',
      phone: '13800001111',
    },
  ],
)
