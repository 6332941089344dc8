/*
 * Derives the sandbox's contracts, payments and goods from one set of templates. On loading, each
 * project gets its own copy of the contracts, scaled by its size. The routes then select, total or
 * split these same rows, so the figures of the different pages agree. Nothing here changes after
 * loading, and the dashboard takes its contract sum from the same data.
 */
import dayjs from 'dayjs'
import type { Context } from 'hono'
import type { Sandbox } from '~/sandbox/app'
import { projectScale } from '~/sandbox/projects'
import { existing, ok } from '~/sandbox/responses'
import { timeDaysAgo, projectNumberAt, projectIndexOf, projects, split, total } from './site'

/**
 * `price` is for one unit, while the contract amounts are in ten thousands.
 */
type Material = readonly [name: string, specs: string, unit: string, num: number, price: number]
interface Contract {
  type: string
  typeName: string
  name: string
  amount: number
  visa: number
  confirmAmount: number
  payAmount: number
  materials: readonly Material[]
}
/**
 * Adds up quantity times price and converts to ten thousands. For the lifts: 4 × 286000 + 2 ×
 * 342000 = 1828000, which gives 182.8.
 */
const valueOf = (materials: readonly Material[]) =>
  total(materials.map(([, , , num, price]) => (num * price) / 10_000))
/**
 * Works in two steps: the first call describes the contract, the second builds it for a project of
 * the given size. Pass either a fixed amount or a list of materials, from which the amount is
 * computed.
 */
const contract =
  (
    [type, typeName]: readonly [string, string],
    name: string,
    amountOrMaterials: number | readonly Material[],
    { approved, visa = 0 }: { approved: number; visa?: number },
  ) =>
  (size: number): Contract => {
    // Only the quantity is scaled; the price of a unit stays the same. A contract with a fixed
    // amount has no materials.
    const materials = (typeof amountOrMaterials === 'number' ? [] : amountOrMaterials).map(
      ([title, specs, unit, num, price]) => [title, specs, unit, num * size, price] as const,
    )
    // The materials are already scaled here, so their value must not be multiplied by `size`
    // again.
    const amount =
      typeof amountOrMaterials === 'number' ? amountOrMaterials * size : valueOf(materials)
    // Payment follows from the rounded approval. For 5280 at 0.78 the approved amount is 4118, of
    // which 85 percent, rounded, is 3500 paid.
    const confirmAmount = Math.round(amount * approved)
    const payAmount = Math.round(confirmAmount * 0.85)
    return {
      type,
      typeName,
      name,
      amount,
      visa: total([visa * size]),
      confirmAmount,
      payAmount,
      materials,
    }
  }
const [building, design, goods, machines] = [
  ['11', '施工合同'],
  ['21', '设计监理'],
  ['114', '材料采购'],
  ['33', '设备采购'],
] as const
const templates = [
  contract(building, '主体工程施工总承包合同', 5280, { approved: 0.78, visa: 126.5 }),
  contract(building, '室外道路及管网工程合同', 860, { approved: 0.42, visa: 41 }),
  contract(design, '施工图设计合同', 186, { approved: 0.9 }),
  contract(design, '工程监理合同', 142, { approved: 0.7 }),
  contract(
    goods,
    '结构材料采购合同',
    [
      ['商品混凝土', 'C35', 'm³', 12000, 465],
      ['热轧钢筋', 'HRB400', 't', 1400, 3850],
      ['蒸压加气块', 'B06', 'm³', 2600, 310],
    ],
    { approved: 0.8 },
  ),
  contract(
    machines,
    '电梯采购合同',
    [
      ['客梯', '1000kg', '台', 4, 286000],
      ['货梯', '2000kg', '台', 2, 342000],
    ],
    { approved: 0.3 },
  ),
]
/**
 * The number combines the positions of project and contract: the second contract of the first
 * project is `HT-2026-012`. Goods are looked up by number across all projects, so it has to be
 * unique.
 */
const all = projects.map((_, at) =>
  templates.map((create, i) => ({
    ...create(projectScale(projectNumberAt(at)).size),
    index: i + 1,
    number: `HT-2026-0${at + 1}${i + 1}`,
  })),
)
/**
 * The assertion holds as long as `projectIndexOf` returns a position within `projects`, since
 * `all` has one entry for each.
 */
const contractsOf = (projectNumber?: string) => all[projectIndexOf(projectNumber)]!

const totals = (rows: (typeof all)[number]) => ({
  amount: total(rows.map(({ amount }) => amount)),
  visa: total(rows.map(({ visa }) => visa)),
  confirmAmount: total(rows.map(({ confirmAmount }) => confirmAmount)),
  payAmount: total(rows.map(({ payAmount }) => payAmount)),
})
export const contractSumOf = (projectNumber?: string) => totals(contractsOf(projectNumber)).amount
/**
 * Keeps the fixed order of the four kinds, whatever the order of the contracts.
 */
const kindsOf = (contracts: (typeof all)[number]) =>
  [building, design, goods, machines].map(([type, typeName]) => ({
    type,
    typeName,
    ...totals(contracts.filter(each => each.type === type)),
  }))

/** The amounts approved and paid in each month. */
function monthTable(rows: { typeName: string; confirmAmount: number; payAmount: number }[]) {
  // Months, headings and amounts all use this count. The last month is the current one.
  const count = 6
  return {
    monthList: Array.from({ length: count }, (_, i) =>
      dayjs()
        .subtract(count - 1 - i, 'month')
        .format('YYYY-MM'),
    ),
    headList: Array.from({ length: count }, () => ['审核金额', '支付金额']).flat(),
    contractDetailTable: rows.map(({ typeName, confirmAmount, payAmount }, seed) => {
      // Both amounts are split with the same count and seed, then interleaved to match `headList`:
      // the name, followed by approved and paid for each of the six months, 13 cells in all.
      const paid = split(payAmount, count, seed + 2)
      return [
        typeName,
        ...split(confirmAmount, count, seed + 2).flatMap((sum, i) => [sum, paid[i]]),
      ]
    }),
  }
}

/**
 * For each kind of movement: the field for the quantity, the field for the time and the share of
 * the contract's quantity. The keys become part of the route names, and an empty time field means
 * that no date is sent.
 */
const movementsOf = {
  Purchase: ['purchaseQty', '', 1],
  Supply: ['supplyQty', 'entryTime', 0.8],
  Used: ['usedQty', 'entryTime', 0.65],
  Paid: ['paidQty', 'paidTime', 0.5],
  Transfer: ['transferQty', 'transferTime', 0],
} as const

export function contractsAndGoods({ app }: Sandbox) {
  const contractsIn = (c: Context) => contractsOf(c.req.query('projectNumber'))
  const base = '/gcgl/api/projectDetail'
  const contractUrl = '/files/documents/合同.pdf'
  app.get(`${base}/getContractDetail`, c => {
    const { amount, visa, confirmAmount, payAmount } = totals(contractsIn(c))
    return ok({
      contractAmountTotal: amount,
      totalChangeMoney: visa,
      financialApprovalAmountTotal: confirmAmount,
      paymentAmountTotal: payAmount,
    })
  })
  // The row with the totals comes first, before the contracts themselves.
  app.get(`${base}/initContractData`, c => {
    const { amount, visa, confirmAmount, payAmount } = totals(contractsIn(c))
    return ok([
      {
        index: '总计',
        contractName: '总计',
        bigPrice: amount,
        totalChangeMoney: visa,
        approveAmount: confirmAmount,
        payAmount,
      },
      ...contractsIn(c).map(each => ({
        index: each.index,
        contractName: each.name,
        contractUrl: each.index === 4 ? '' : contractUrl,
        contractType: each.typeName,
        contractNo: each.number,
        bigPrice: each.amount,
        totalChangeMoney: each.visa,
        approveAmount: each.confirmAmount,
        payAmount: each.payAmount,
      })),
    ])
  })
  app.get(`${base}/initContractTable`, c => ok(monthTable(kindsOf(contractsIn(c)))))
  // Takes a comma-separated list of contract numbers and searches all projects. Without the list,
  // the table has no rows.
  app.get(`${base}/initContractAmountTable`, c => {
    const numbers = c.req.query('contractNoStr')?.split(',') ?? []
    return ok(monthTable(all.flat().filter(({ number }) => numbers.includes(number))))
  })
  app.get(`${base}/listContractType`, c =>
    ok([{ typeName: '总计', ...totals(contractsIn(c)) }, ...kindsOf(contractsIn(c))]),
  )
  app.get(`${base}/listContractControl`, c => {
    const type = c.req.query('contractType')
    // Without a type, all contracts of the project are kept.
    const found = contractsIn(c).filter(each => !type || each.type === type)
    // Rows are numbered afresh within the selection, replacing the contract's own index. Each
    // detail table starts with a sum, which is 0 for contracts without materials, as their amount
    // has no breakdown.
    return ok([
      { index: '总计', ...totals(found) },
      ...found.map(({ materials, ...each }, i) => ({
        ...each,
        index: i + 1,
        contractUrl,
        detailTable: [
          { index: '合计', amount: materials.length ? each.amount : 0 },
          ...materials.map(([name, specs, , num, price], at) => ({
            index: at + 1,
            name,
            specs,
            num,
            price,
            amount: (num * price) / 10_000,
          })),
        ],
      })),
    ])
  })
  // This route gets the project in the body, and its rows go beside the data rather than inside
  // it.
  app.post('/law/api/lawContractProject/pageContract', async c => {
    const contracts = contractsOf((await c.req.json()).projectCode)
    return ok(undefined, {
      rows: contracts.map(({ materials, ...each }) => ({
        ...each,
        lawContractLists: materials.map(([name]) => ({ name })),
      })),
      total: contracts.length,
    })
  })

  const goodsIn = (number?: string) => existing(all.flat().find(each => each.number === number))
  // Gives whole quantities: 2600 at 0.65 is 1690.
  const share = (num: number, part: number) => Math.round(num * part)
  // Takes its shares from `movementsOf`, as the detail routes below do, so that the overview and
  // the details start from the same quantities.
  app.get('/gcgl/api/goodsControl/list', c =>
    ok(
      goodsIn(c.req.query('contractNo')).materials.map(([name, specs, unit, num]) => ({
        contractList: { name, specs, unit, num },
        supplyQty: share(num, movementsOf.Supply[2]),
        usedQty: share(num, movementsOf.Used[2]),
        paidQty: share(num, movementsOf.Paid[2]),
        transferQty: 0,
      })),
    ),
  )
  // Registers one detail route for each kind, such as `listSupplyDetail`.
  for (const [kind, [quantity, time, part]] of Object.entries(movementsOf))
    app.get(`/gcgl/api/goodsControl/list${kind}Detail`, c => {
      const { contractNo, goodsName } = c.req.query()
      const { name: contractName, materials } = goodsIn(contractNo)
      const [name, specs, , num] = existing(materials.find(([each]) => each === goodsName))
      // Spreads the quantity over up to three deliveries. Parts of zero are dropped, so no empty
      // movements are listed. The dates are 90, 60 and 30 days ago.
      const moved = split(share(num, part), 3, num).filter(Boolean)
      return ok(
        moved.map((each, i) => ({
          contractName,
          goodsName: name,
          specs,
          [quantity]: each,
          ...(time && { [time]: timeDaysAgo(90 - i * 30).slice(0, 10) }),
        })),
      )
    })
}
