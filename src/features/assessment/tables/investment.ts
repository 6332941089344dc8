import { openTable, liveTable, sampleTables } from '../statistics'

interface Financing {
  deptName: string
  totalNum: number
  /** The figures of each period, by its number. */
  [bonds: `checkCount${number}`]: number | undefined
  [raised: `trzNum${number}`]: number
  [leased: `yzNum${number}`]: number
}
const open = openTable<Financing>('cell', 'finance/month')

export const finance = {
  ...sampleTables('finance', {
    heading: '融资管理统计表',
    columns: ['融资单位', '融资金额'],
    parts: ['银行', '债券', '租赁', '信托', '保债'],
    companies: 2,
    leads: 'cell',
  }),
  ...liveTable<Financing>('投融资管理统计表', 'trzDetail', {
    columns: (_query, labels) => [
      ['主办部门', 'deptName'],
      ['金额总数', 'totalNum'],
      ...labels.map((label, i) => {
        const bonds = `checkCount${i + 1}` as const
        return [
          label,
          [
            ['银行债券', bonds, { template: (row: Financing) => row[bonds] || 0 }],
            ['金额', `trzNum${i + 1}`, { label, open }],
            // Leasing and trusts are not reported yet.
            ['租赁信托', `yzNum${i + 1}`, { label, open, template: () => 0 }],
          ],
        ] as const
      }),
    ],
  }),
}

export const assets = sampleTables('assets', {
  heading: '资产管理统计表',
  columns: ['资产单位', '资产价值'],
  parts: ['收购', '购置', '销售', '抵押', '其他'],
  companies: 2,
  leads: 'cell',
  green: ['year', 'month', 'day'],
})

export const invest = sampleTables('invest', {
  heading: '投资管理统计表',
  columns: ['投资单位', '投资金额'],
  parts: ['投资', '借款', '担保'],
  companies: 2,
  leads: 'cell',
})
