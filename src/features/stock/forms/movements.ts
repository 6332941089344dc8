/*
 * Defines the documents that move goods: into a warehouse, out of one, and between two. They all
 * pass through stockDocument, which merges the record with its initial values and hands the result
 * to toRequest just before sending. The transfer has an extra stage, because its approvers depend
 * on the department: choosing a department loads the chain, and prepare turns the steps of the
 * chain into approvalList before the record is sent.
 */
import { getWorkflow } from '@/backend/dictionaries'
import { storedUserId } from '@/backend/user'
import { approverChain, noApprovers, type SelectedApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import {
  fromChoices,
  date,
  heading,
  number,
  select,
  rows,
  readOnly,
  text,
} from '@/engines/form/fields'
import { getAuthDeptByTree } from '@/features/organisation/api'
import { onShow } from '@/screens/hooks'
import { choicesFrom, toChoices, toChoiceTree } from '@/widgets/choices'
import { listStorager, storeManageAllList, type StockNode, type StoredCommodity } from '../api'
import { removeOptions, stockDocument } from '../documentForm'
import {
  amountOf,
  commodityLine,
  commodityLines,
  goodsFields,
  blankTrade,
  type CommodityLine,
} from '../lines'
import { stockCompanyId } from './purchase'

function warehouses() {
  // The list is returned at once and fills in when the response arrives. The transfer passes one
  // list to both of its warehouse fields, so it is loaded a single time.
  const list = choicesFrom(storeManageAllList, toChoices('id', 'name'))
  void list.load()
  return list
}

interface Inbound {
  smId?: string | number
  tradeTime?: string
  remark?: string
  /**
   * The key is used as it is spelled here in the request body and in the call of commodityLines,
   * so renaming it changes what the server receives.
   */
  inboundDetais: CommodityLine[]
}
export const inbound = stockDocument<Inbound>('inbound', {
  initialValues: () => ({ inboundDetais: [] }),
  setup() {
    const stores = warehouses()
    const lines = commodityLines('inboundDetais', '新增', commodityLine)
    return {
      fields: () => [
        select('smId', '仓库：', stores, { placeholder: '请选择仓库' }),
        date('tradeTime', '入库时间：'),
        text('remark', '备注：'),
        heading('商品列表'),
        lines(),
      ],
    }
  },
  toRequest: record => ({ ...record, companyId: stockCompanyId }),
  rotation: 'portrait',
})

/**
 * Price and amount are left out of the blank values and declared again with wider types, since the
 * user can fill in the price and the amount is recalculated.
 */
type StockLine = Omit<typeof blankTrade, 'price' | 'amount'> &
  StoredCommodity & { outboundNum?: string; price: string | null; amount: number }
interface Outbound {
  tradeTime?: string
  remark?: string
  outboundDetais: StockLine[]
}
export const outbound = stockDocument<Outbound>('outbound', {
  initialValues: () => ({ outboundDetais: [] }),
  setup() {
    // Labels start with the id of the stock row, as in 31-螺纹钢, which tells apart rows of the same
    // commodity.
    const stock = choicesFrom(listStorager, (all: StoredCommodity[]) =>
      all.map(row => ({ value: row.id, text: `${row.id}-${row.commodityName}`, row })),
    )
    // Loading on show instead of once in setup refreshes the available quantities when the user
    // returns to the screen.
    onShow(() => void stock.load())
    return {
      fields: () => [
        date('tradeTime', '出库时间：'),
        text('remark', '备注：'),
        heading('商品列表'),
        rows('outboundDetais', '商品', {
          addButtons: {
            新增: fromChoices<StockLine, StoredCommodity>(stock, row => ({
              ...row,
              inspectContent: row.commodityName,
              number: row.id,
              ...blankTrade,
            })),
          },
          fields(line) {
            // Called after a change of either figure. If amountOf gives null or undefined, the
            // line keeps its previous amount.
            const updateAmount = () => {
              line.amount = amountOf(line.outboundNum, line.price) ?? line.amount
            }
            return [
              readOnly('仓库名称', line.smName),
              ...goodsFields(line),
              readOnly('可用数量', line.validQty),
              readOnly('库存数量', line.depotQty),
              number('outboundNum', '数量', { onChange: updateAmount }),
              number('price', '单价', { onChange: updateAmount }),
              readOnly('金额', line.amount),
            ]
          },
          ...removeOptions,
        }),
      ],
    }
  },
  toRequest: record => ({ ...record, companyId: stockCompanyId }),
  rotation: 'portrait',
})

interface Transfer {
  tradeTime?: string
  transferOutSmId?: string | number
  transferInSmId?: string | number
  deptId?: string | number
  remark?: string
  transferDetails: CommodityLine[]
  chosen: SelectedApprovers
  approvalList: object[]
}
export const transfer = stockDocument<Transfer>('transfer', {
  // Chosen approvers live in the record, next to the document fields, but toRequest removes them
  // again; the server gets approvalList instead.
  initialValues: () => ({ transferDetails: [], chosen: noApprovers(), approvalList: [] }),
  setup(record) {
    const stores = warehouses()
    const departments = choicesFrom(getAuthDeptByTree, toChoiceTree('id', 'label'))
    void departments.load({ userId: storedUserId(), functionCode: 'operator' })
    const lines = commodityLines('transferDetails', '新增', commodityLine)
    const chain = approverChain(
      record.chosen,
      (deptId: string | number) => getWorkflow({ open: true, applyType: 'szcy', deptId }),
      { autoSelect: true },
    )
    // A record that already has a department when the form opens needs its chain right away, as
    // onChange doesn't run for it.
    if (record.deptId) void chain.open(record.deptId)
    return {
      fields: () => [
        date('tradeTime', '调拨时间：'),
        select('transferOutSmId', '调出仓库：', stores, { placeholder: '请选择仓库' }),
        select('transferInSmId', '调入仓库：', stores, { placeholder: '请选择仓库' }),
        select('deptId', '业务部门：', departments, {
          placeholder: '请选择业务部门',
          // Clearing the department loads nothing, because there is no id to load a chain for.
          onChange: deptId => deptId && chain.load(deptId),
        }),
        text('remark', '备注：'),
        heading('商品列表'),
        lines(),
        record.deptId !== undefined &&
          approvers('approvalList', chain, {
            placeholder: () => '选择审批人',
            isRequired: () => false,
          }),
      ],
      // The approvers depend on the department, so it is required.
      checks: () => [
        ['deptId', '请选择业务部门'],
        ...chain.requireLoaded('approvalList'),
        [!chain.steps.value.length, '该部门没有审批流程', 'approvalList'],
      ],
      // Relies on the checks above having ensured a loaded chain. A step without a chosen user
      // gets an undefined assignee, and the key then drops out of the JSON.
      prepare: () => {
        record.approvalList = chain.steps.value.map(step => ({
          taskKey: (step as Partial<StockNode>).functionCode,
          taskName: step.nodeName,
          approvalOrder: step.orderNum,
          assignee: step.userId,
          businessType: 'transfer',
        }))
      },
    }
  },
  // The constants come before the record, so a field of the same name in the record would win.
  // Setting chosen to undefined after it keeps that key out of the JSON body.
  toRequest: record => ({
    id: null,
    transferSn: null,
    state: null,
    status: null,
    outboundSync: '0',
    applyFileList: [],
    ...record,
    chosen: undefined,
  }),
  rotation: 'portrait',
})
