import { getWorkflow } from '@/backend/dictionaries'
import { storedUserId } from '@/backend/user'
import { approverChain, noApprovers, type ChosenApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import { among, day, heading, number, pick, rows, shows, text } from '@/engines/form/fields'
import { getAuthDeptByTree } from '@/features/organisation/api'
import { onShow } from '@/screens/hooks'
import { choicesFrom, named, nested } from '@/widgets/choices'
import { listStorager, storeManageAllList, type StockNode, type StoredCommodity } from '../api'
import { removal, stockDocument } from '../documentForm'
import {
  amountOf,
  commodityLine,
  commodityLines,
  goods,
  untraded,
  type CommodityLine,
} from '../lines'
import { stockKeeper } from './purchase'

function warehouses() {
  const list = choicesFrom(storeManageAllList, named('id', 'name'))
  void list.load()
  return list
}

interface Inbound {
  smId?: string | number
  tradeTime?: string
  remark?: string
  inboundDetais: CommodityLine[]
}
export const inbound = stockDocument<Inbound>('inbound', {
  blank: () => ({ inboundDetais: [] }),
  form() {
    const stores = warehouses()
    const lines = commodityLines('inboundDetais', '新增', commodityLine)
    return {
      fields: () => [
        pick('smId', '仓库：', stores, { placeholder: '请选择仓库' }),
        day('tradeTime', '入库时间：'),
        text('remark', '备注：'),
        heading('商品列表'),
        lines(),
      ],
    }
  },
  sends: record => ({ ...record, companyId: stockKeeper }),
  turning: 'upright',
})

type StockLine = Omit<typeof untraded, 'price' | 'amount'> &
  StoredCommodity & { outboundNum?: string; price: string | null; amount: number }
interface Outbound {
  tradeTime?: string
  remark?: string
  outboundDetais: StockLine[]
}
export const outbound = stockDocument<Outbound>('outbound', {
  blank: () => ({ outboundDetais: [] }),
  form() {
    const stock = choicesFrom(listStorager, (all: StoredCommodity[]) =>
      all.map(row => ({ value: row.id, text: `${row.id}-${row.commodityName}`, row })),
    )
    onShow(() => void stock.load())
    return {
      fields: () => [
        day('tradeTime', '出库时间：'),
        text('remark', '备注：'),
        heading('商品列表'),
        rows('outboundDetais', '商品', {
          adds: {
            新增: among<StockLine, StoredCommodity>(stock, row => ({
              ...row,
              ...{ inspectContent: row.commodityName, number: row.id },
              ...untraded,
            })),
          },
          fields(line) {
            const updateAmount = () =>
              void (line.amount = amountOf(line.outboundNum, line.price) ?? line.amount)
            return [
              shows('仓库名称', line.smName),
              ...goods(line),
              shows('可用数量', line.validQty),
              shows('库存数量', line.depotQty),
              number('outboundNum', '数量', { changed: updateAmount }),
              number('price', '单价', { changed: updateAmount }),
              shows('金额', line.amount),
            ]
          },
          ...removal,
        }),
      ],
    }
  },
  sends: record => ({ ...record, companyId: stockKeeper }),
  turning: 'upright',
})

interface Transfer {
  tradeTime?: string
  transferOutSmId?: string | number
  transferInSmId?: string | number
  deptId?: string | number
  remark?: string
  transferDetails: CommodityLine[]
  chosen: ChosenApprovers
  approvalList: object[]
}
export const transfer = stockDocument<Transfer>('transfer', {
  blank: () => ({ transferDetails: [], chosen: noApprovers(), approvalList: [] }),
  form(record) {
    const stores = warehouses()
    const departments = choicesFrom(getAuthDeptByTree, nested('id', 'label'))
    void departments.load({ userId: storedUserId(), functionCode: 'operator' })
    const lines = commodityLines('transferDetails', '新增', commodityLine)
    const chain = approverChain(
      record.chosen,
      (deptId: string | number) => getWorkflow({ open: true, applyType: 'szcy', deptId }),
      { choosesOnly: true },
    )
    if (record.deptId) void chain.open(record.deptId)
    return {
      fields: () => [
        day('tradeTime', '调拨时间：'),
        pick('transferOutSmId', '调出仓库：', stores, { placeholder: '请选择仓库' }),
        pick('transferInSmId', '调入仓库：', stores, { placeholder: '请选择仓库' }),
        pick('deptId', '业务部门：', departments, {
          placeholder: '请选择业务部门',
          changed: deptId => deptId && chain.load(deptId),
        }),
        text('remark', '备注：'),
        heading('商品列表'),
        lines(),
        record.deptId !== undefined &&
          approvers('approvalList', chain, { placeholder: () => '选择审批人', needs: () => false }),
      ],
      // The approvers depend on the department, so it is required.
      checks: () => [
        ['deptId', '请选择业务部门'],
        ...chain.checks('approvalList'),
        [!chain.steps.value.length, '该部门没有审批流程', 'approvalList'],
      ],
      prepare: () =>
        void (record.approvalList = chain.steps.value.map(step => ({
          taskKey: (step as Partial<StockNode>).functionCode,
          taskName: step.nodeName,
          approvalOrder: step.orderNum,
          assignee: step.userId,
          businessType: 'transfer',
        }))),
    }
  },
  sends: record => ({
    id: null,
    transferSn: null,
    state: null,
    status: null,
    outboundSync: '0',
    applyFileList: [],
    ...record,
    chosen: undefined,
  }),
  turning: 'upright',
})
