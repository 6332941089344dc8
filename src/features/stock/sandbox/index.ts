/*
 * Answers the stock requests of the sandbox with invented data. Most answers are fixed, but
 * finished products and contract orders are kept in arrays that later requests read and change, so
 * a saved product or a new order status shows up in the lists. These arrays are created when the
 * sandbox is set up and last as long as its handlers. Submitted documents are passed on to the
 * approvals through `world`.
 */
import type { Sandbox } from '~/sandbox/app'
import { ok, paged, refuse } from '~/sandbox/responses'
import type { DocumentKind, FinishedProduct } from '../api'

/**
 * These names are the last part of the paths to which the forms are submitted.
 */
const kinds: DocumentKind[] = [
  'purchase',
  'purchaseStatement',
  'salesOrder',
  'settlement',
  'inbound',
  'outbound',
  'transfer',
  'applyProducePlan',
  'produce',
  'productRequire',
  'productionSchedule',
  'benefitAssessment',
]
/**
 * Ids start at 1 in every list, so they are unique only within their own list.
 */
const withIds = (...names: string[]) => names.map((name, i) => ({ id: i + 1, name }))
/** The goods in stock, with their ids in the list of all goods. */
const goods = [
  { id: 305, name: '螺纹钢', typeName: '钢材', specType: 'φ20', measureUnit: '吨' },
  { id: 341, name: '普通硅酸盐水泥', typeName: '水泥', specType: 'P.O42.5', measureUnit: '吨' },
  { id: 344, name: '机制砂', typeName: '砂石', specType: '中砂', measureUnit: '立方米' },
]
const departments = [
  {
    deptId: 11,
    deptName: '供应链中心',
    children: [
      { deptId: 111, deptName: '采购部', children: [] },
      { deptId: 112, deptName: '销售部', children: [] },
    ],
  },
  { deptId: 12, deptName: '工程管理部', children: [] },
]

export default function stock({ app, world }: Sandbox) {
  world.dictionaries.good_type = ['自产', '外购']
  // The first product has the number CP1001, the size 3.2m×1.2m and the price 268, the third
  // CP1003, 5.2m×1.2m and 348.
  const products = ['预制叠合板', '预制楼梯', '预制内墙板'].map((name, i) => ({
    id: i + 1,
    finiProdSn: `CP${1001 + i}`,
    name,
    typeId: 1,
    typeName: '预制构件',
    type: '1',
    specType: `${3 + i}.2m×1.2m`,
    measureUnit: '块',
    unitPrice: 268 + i * 40,
    remark: '',
  }))
  // These lists are returned as `rows` and without `data`, unlike the projects below. In
  // `storager/list`, `id` is that of the stock record and must follow the spread to replace the id
  // of the goods, which moves to `commodityId`: the first row has id 31 and commodityId 305.
  const lists: Record<string, object[]> = {
    'supplier/allList': withIds('青麓建材有限公司', '北渚商贸有限公司'),
    'store_manage/allList': withIds('城北原料仓', '城南原料仓'),
    'client/allList': withIds('鹿鸣智造科技有限公司', '北渚路桥工程有限公司'),
    'commodity_type/list': withIds('预制构件', '钢构件'),
    'commodity_type/allList': withIds('预制构件', '钢构件'),
    'purchase/getDeptWithChildrenDept': departments,
    'storager/list': goods.map(({ name, ...row }, i) => ({
      ...row,
      id: 31 + i,
      commodityId: row.id,
      commodityName: name,
      smName: '城北原料仓',
      validQty: 40 + i * 25,
      depotQty: 60 + i * 25,
    })),
  }
  for (const [path, rows] of Object.entries(lists))
    app.get(`/dev-api/psi/${path}`, () => ok(undefined, { rows }))
  app.get('/dev-api/psi/project/allList', () =>
    ok(withIds('云栖科创园A区厂房', '望潮湾人才公寓一期')),
  )
  app.get('/dev-api/psi/KpiModel/listDepts', () =>
    ok([
      { deptId: 127, deptName: '岚栖建材有限公司' },
      { deptId: 128, deptName: '岚栖物业服务有限公司' },
    ]),
  )
  app.get('/dev-api/psi/inbound/getUserList', c => {
    // Department 112 has two people and any other has one, so a change of department visibly
    // changes the choices. Query values are texts, hence '112'.
    const names = c.req.query('deptId') === '112' ? ['何嘉树', '江书遥'] : ['林若溪']
    return ok(undefined, { rows: names.map((nickName, i) => ({ userId: 2001 + i, nickName })) })
  })
  app.get('/dev-api/system/sysFormCommon/userDeptFn/getAuthDeptTreeByUserFnCode', () =>
    ok([{ id: 11, label: '供应链中心', children: [{ id: 111, label: '采购部', children: [] }] }]),
  )

  // Both kinds of documents have the same form and differ in the prefix of their numbers and in
  // the key of the quantity.
  for (const [kind, number, quantity] of [
    ['inbound', 'RK', 'purchaseNum'],
    ['outbound', 'CK', 'outboundNum'],
  ] as const)
    app.get(`/dev-api/psi/${kind}/list`, c => {
      const { name = '', ...page } = c.req.query()
      // The 32 documents fill more than one page of 25. Every second one leaves out the first of
      // the goods, so documents have three or two lines. The line ids include the document: the
      // first has 405, 441 and 444, the second 541 and 544.
      const orders = Array.from({ length: 32 }, (_, i) => ({
        [`${kind}Sn`]: `${number}2026${String(i + 1).padStart(3, '0')}`,
        userName: ['何嘉树', '江书遥'][i % 2],
        tradeTime: `2026-12-${String(1 + (i % 22)).padStart(2, '0')}`,
        [`${kind}Detais`]: goods.slice(i % 2).map(({ id, name: commodityName, ...row }) => ({
          ...row,
          id: 100 * (i + 1) + id,
          commodityId: id,
          commodityName,
          [quantity]: 12 + i,
          price: 420,
          amount: (12 + i) * 420,
        })),
      }))
      // Searches the whole document as text, so a name inside a line also finds it. An empty name
      // finds all.
      const found = orders.filter(order => JSON.stringify(order).includes(name))
      return paged(found, page)
    })

  app.get('/dev-api/psi/finishedProduct/list', c => {
    const { finiProdSn = '', name = '', pageNum = 1, pageSize = 100 } = c.req.query()
    // Both conditions must hold, and an empty one matches every product. The type isn't
    // considered.
    const found = products.filter(
      each => each.finiProdSn.includes(finiProdSn) && each.name.includes(name),
    )
    return paged(found, { pageNum, pageSize })
  })
  app.get('/dev-api/psi/finishedProduct/selectBySn/:number', c =>
    ok(products.find(({ finiProdSn }) => finiProdSn === c.req.param('number'))),
  )
  app.on(['POST', 'PUT'], '/dev-api/psi/finishedProduct', async c => {
    const body: FinishedProduct = await c.req.json()
    const existingProduct = products.find(({ id }) => id === body.id)
    // Changes the existing object, so the list and `selectBySn` return the new values. An unknown
    // id adds a product instead, with the first one supplying fields that the body lacks. The next
    // id is the length plus 1, so 4 at first.
    if (existingProduct) Object.assign(existingProduct, body)
    else products.push({ ...products[0]!, ...(body as object), id: products.length + 1 })
    return ok()
  })

  /** Submitted documents appear among the approvals, if their kind has any. */
  for (const kind of kinds)
    app.post(`/dev-api/psi/${kind}`, async c => {
      // For a kind without approvals, the optional call skips its argument too, so the body isn't
      // even read. The answer is the same.
      world.addApplication[`psi-${kind}`]?.(await c.req.json())
      return Response.json({ code: 200, msg: '提交成功' })
    })
  addContractOrders({ app, world })
}

function addContractOrders({ app }: Sandbox) {
  // The statuses run from 0 to 4 and start again, so the orders 51 and 56 both have status 0.
  const orders = Array.from({ length: 7 }, (_, i) => ({
    id: 51 + i,
    status: i % 5,
    money: 18600 + i * 1200,
    createTime: `2026-12-${10 + i} 09:30`,
    params: {
      contract_name: i % 2 ? '园区管网改造管件采购合同' : '办公楼维修材料供应合同',
      des: '按合同清单供货',
    },
  }))
  const path = '/dev-api/psi/uni_api/spi_order'
  app.get(`${path}/get_order_list`, c => {
    const { status, pageNum } = c.req.query()
    const found = orders.filter(each => !status || String(each.status) === status)
    // All orders fit on page 1. Later pages are empty, which marks the end, as no total is given.
    return ok(pageNum === '1' ? found : [], { curPage: Number(pageNum) })
  })
  app.get(`${path}/get_order_detail/:id`, c => {
    const order = orders.find(({ id }) => String(id) === c.req.param('id'))
    if (!order) return refuse('订单不存在')
    const item = (name: string, spec: string, unitPrice: number, num: number) => ({
      num,
      params: { material_info: { name, spec, unitPrice } },
    })
    // The materials are the same for each order. Only the name, the status and the money come from
    // the order itself.
    return ok({
      projectName: order.params.contract_name,
      params: {
        list: [item('球墨铸铁管', 'DN200', 620, 18), item('闸阀', 'Z45X DN200', 1450, 4)],
        order: { status: order.status, money: order.money, url: '/files/documents/付款凭证.jpg' },
      },
    })
  })
  app.post(`${path}/update_order/:id`, async c => {
    const order = orders.find(({ id }) => String(id) === c.req.param('id'))
    if (!order) return refuse('订单不存在')
    // Changes the shared order, so the next request for the list or the details returns the new
    // status.
    order.status = ((await c.req.json()) as { status: number }).status
    return ok()
  })
  // Returns the same sales order for every id. Its amount agrees with its line: 18 × 620 = 11160.
  app.get('/dev-api/psi/salesOrder/getInfoByOrderId/:id', () =>
    ok({
      clientName: '鹿鸣智造科技有限公司',
      deptName: '供应链中心',
      userName: '何嘉树',
      saleDate: '2026-12-15',
      remark: '分两车送达',
      tsalesOrderDetails: [
        {
          id: 1,
          commodityName: '球墨铸铁管',
          specType: 'DN200',
          measureUnit: '米',
          commodityNumber: 18,
          unitPrice: 620,
          amount: 11160,
        },
      ],
    }),
  )
}
