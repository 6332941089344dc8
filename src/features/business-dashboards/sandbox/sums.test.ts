import { expect, test } from 'vitest'
import { sum } from '@/platform/figures'
import { createSandbox } from '~/sandbox/app'

type Row = Record<string, unknown>
const { app } = createSandbox()
async function ask(path: string, body: object) {
  const headers = { 'content-type': 'application/json', authorization: 'Bearer test' }
  const answer = await app.request(path, { method: 'POST', headers, body: JSON.stringify(body) })
  const { data, rows } = (await answer.json()) as { data?: Row[]; rows?: Row[] }
  return data ?? rows!
}

const year = String(new Date().getFullYear() - 1)
const page = { pageNum: 2, pageSize: 1, type: 'year' }
const psi = '/dev-api/psi/api/purchaseReport/getPurchaseReportByCompany'
const debts = '/dev-api/trzzw/api/v2/report'
const law = '/dev-api/law/statis'
const days = { startDate: `${year}-01-01`, endDate: `${year}-12-31` }
const approved = { ...days, dateType: 1, indicatorType: 1, contractStatus: 2 }
const bids = '/purchase/api/purchase/report'
const files = {
  ...page,
  companyId: [131],
  bidContentId: [1, 2, 3, 4],
  procStatus: 2,
  dateStr: year,
}
const parks = '/dev-api/smart-park-api/api/report/companyRentCollectionRate'
const rents = { type: 'year', startDate: year, endDate: year, dataTypes: null }
const partners = [300, 301, 302, 303, 304, 305]
const contracts = Array.from({ length: 200 }, (_, i) => 5000 + i)

type Case = [
  name: string,
  whole: [string, object],
  parts: [string, object],
  fields: Record<string, string>,
]
test.each<Case>([
  [
    'a company and its suppliers',
    [psi, { ...page, companyId: [137] }],
    [`${psi}Supplier`, { ...page, companyId: [137], supplierId: partners }],
    { shouldAmount: 'shouldAmount', totalRealityAmount: 'totalRealityAmount' },
  ],
  [
    'a supplier and its contracts',
    [`${psi}Supplier`, { ...page, companyId: [137], supplierId: partners }],
    [
      `${psi}SupplierContract`,
      { ...page, companyId: [137], supplierId: partners, contractId: contracts },
    ],
    { realityAmount: 'realityAmount' },
  ],
  [
    'a debtor and its projects',
    [`${debts}/debtorPay`, { ...page, companyId: [13] }],
    [`${debts}/debtorProject`, { ...page, companyId: [13], dataType: 'debtorPay' }],
    { amount: 'amount', principal: 'principal', interest: 'interest' },
  ],
  [
    'a company and its contracts',
    [`${law}/findAddUpList`, { ...approved, companyIdList: [138] }],
    [`${law}/contractList`, { ...approved, companyId: '138' }],
    { totalAmount: 'amount' },
  ],
  [
    'a company and its bid files',
    [`${bids}/getBidFileMoneyAndCount`, files],
    [`${bids}/getBidFileDetail`, files],
    { currentAmount: 'bidControlPrice' },
  ],
  [
    'a company and its parks',
    [parks, { ...rents, companyId: [506] }],
    [`${parks}ByVillageId`, { ...rents, villageId: [750, 751] }],
    { shouldFee: 'shouldFee', totalRealityFee: 'totalRealityFee' },
  ],
])('the sandbox has the same totals for %s', async (_, whole, parts, fields) => {
  const [totals, rows] = await Promise.all([ask(...whole), ask(...parts)])
  for (const [field, part] of Object.entries(fields)) {
    expect(sum(rows, part)).toBeGreaterThan(0)
    expect([field, sum(rows, part)]).toEqual([field, sum(totals, field)])
  }
})
