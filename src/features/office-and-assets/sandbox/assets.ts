import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox } from '~/sandbox/inbox'
import { listed, ok } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { AssetKind } from '../api'

const assets = [
  ['笔记本电脑', '固定资产', '云鹭', '14英寸 16G', 5600, '台'],
  ['人体工学椅', '低值易耗', '松隐', '带头枕', 680, '把'],
  ['激光测距仪', '低值易耗', '砚溪', '100米', 420, '个'],
] as const
const materials = [
  ['施工许可证', '复印件', 2],
  ['竣工验收备案表', '原件', 1],
  ['地勘报告', '电子版', 1],
] as const

const itemsOf = ({ id, index, person }: Application) =>
  assets
    .slice(0, (index % 3) + 1)
    .map(([assetName, modelTypeName, brand, norm, price, unit], i) => ({
      assetName,
      assetNum: `ZC-${id}-${i + 1}`,
      modelTypeName,
      brand,
      norm,
      num: i + 1,
      unit,
      priceUnit: price,
      bookValue: price,
      priceTotal: price * (i + 1),
      totalNum: 12 + i,
      userName: person,
      remark: '',
    }))

interface Kind {
  name: string
  page: string
  /** The fields that only its rows have. */
  row: (application: Application) => Record<string, unknown>
  items?: (application: Application) => object[]
}
const kinds: Record<AssetKind, Kind> = {
  use: {
    name: '固定资产领用',
    page: 'assetUse/assetUse',
    row: ({ id, index, filedAt }) => ({
      billNum: `LY-2026-${id}`,
      billDate: filedAt.slice(0, 10),
      type: index % 2 ? '新领' : '更换',
    }),
    items: itemsOf,
  },
  check: {
    name: '固定资产验收',
    page: 'assetCheck/assetCheck',
    row: ({ id, filedAt }) => ({ billNum: `YS-2026-${id}`, billDate: filedAt.slice(0, 10) }),
    items: itemsOf,
  },
  buy: {
    name: '固定资产采购',
    page: 'assetBuy/assetBuy',
    row: ({ index }) => ({
      buyReason: index % 2 ? '新入职员工办公设备' : '更换达到年限的设备',
      remark: index % 2 ? '请于月底前到货' : '',
    }),
    items: itemsOf,
  },
  scrap: {
    name: '固定资产报废',
    page: 'scrap/scrap',
    row: application => ({
      applyDate: application.filedAt.slice(0, 10),
      useDepart: application.department,
      usePeople: application.person,
      assetName: assets[application.index % 3]![0],
      assetNum: `ZC-2018-${application.id}`,
      usedLimit: '7年',
      bookValue: 280,
      reason: '主板损坏，维修费用高于残值。',
    }),
  },
  record: {
    name: '档案资料',
    page: 'archives/archives',
    row: ({ id, index }) => ({
      type: index % 2 ? '借阅' : '复制',
      num: `DA-2021-${id}`,
      name: '望潮湾人才公寓一期竣工档案',
      reason: '办理不动产登记，需提供竣工资料',
      applyDepart: '云栖科创园运营有限公司',
      applyPhone: '13800002107',
      image: [[{ url: '/files/documents/介绍信.jpg' }], [{ url: '/files/documents/登记申请.pdf' }]],
      remark: index % 2 ? '三日内归还' : '',
    }),
    items: ({ index }) =>
      materials.slice(0, 1 + (index % 3)).map(([name, type, num]) => ({ name, type, num })),
  },
}

export function addFixedAssets({ app, world }: Sandbox) {
  for (const [kind, { name, page, row, items }] of Object.entries(kinds)) {
    const appUrl = `/pages/home/homeAgency/page/${page}`
    const box = inbox(world, { id: `asset-${kind}`, typeName: `${name}审批`, appUrl }, 3)
    const path = `/gdzc/api/${kind}`
    box.addLists(app, [`${path}/todoList`, `${path}/doneList`], (applications, c) => {
      // The filter is a date or a part of a name. An unset date arrives as its prompt.
      const [[key, text] = ['', '']] = Object.entries(c.req.query())
      const rows = applications.map(application => ({
        id: application.id,
        aStatus: String(application.status + 1),
        companyName: '岚栖建工集团有限公司',
        deptName: application.department,
        applyUserName: application.person,
        createTime: application.filedAt,
        ...row(application),
      }))
      const found = rows.filter(each =>
        String(
          { applyPeople: each.applyUserName, applyDate: each.createTime, ...each }[key] ?? '',
        ).includes(text),
      )
      return ok(undefined, { rows: text.startsWith('请选择') ? rows : found })
    })
    if (items)
      app.get(`${path}/itemList`, c => {
        const application = box.find(c.req.query('id'))
        const rows = application ? items(application) : []
        return listed(rows)
      })
    app.post(`${path}/approval`, async c => {
      const { ids, approvalDes, approvalStatus }: Decision = await c.req.json()
      return box.decide(ids[0], approvalStatus === 2, approvalDes)
    })
    app.get(`${path}/exportPdf`, c => applicationPdf(`${name}审批单`, box.find(c.req.query('id'))))
  }
  app.get('/gdzc/api/approvalList', c => {
    const { bzId, type } = c.req.query()
    const application = world.applications.find(({ id }) => String(id) === bzId)
    const rows = application?.steps.map(({ task, person, time, agreed, remark }) => ({
      [type === 'scrap' ? 'taskName' : 'deptName']: task,
      userName: person,
      time,
      type: agreed ? 1 : 0,
      [type === 'record' ? 'message' : 'des']: remark,
    }))
    return ok(undefined, { rows })
  })
}
interface Decision {
  ids: number[]
  approvalDes: string
  approvalStatus: number
}
