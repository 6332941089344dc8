/*
 * Defines the sales order, the sales settlement and the purchase statement, three forms whose
 * lines are picked from existing stock documents. Helpers build the fields that several forms
 * share. Each is called once in setup, where it starts loading its choices, and the resulting
 * fields are reused whenever `fields` runs. Selections write the id through the field, and the
 * handlers add the matching names to the same record, so both are sent.
 */
import { date, heading, number, select, rows, readOnly, table, text } from '@/engines/form/fields'
import type { Fields } from '@/engines/form/form'
import { openForResult } from '@/screens/stack'
import { choicesFrom, toChoices, toChoiceTree } from '@/widgets/choices'
import {
  clientAllList,
  getALLProjectList,
  getDeptWithChildrenDept,
  getUserList,
  listClient,
  type Named,
  type OrderLine,
} from '../api'
import { materialType, removeOptions, stockDocument, voucher } from '../documentForm'
import { goodsFields } from '../lines'

/**
 * Returns the choices at once, while the departments are still loading. The form doesn't wait for
 * them.
 */
function departments() {
  const tree = choicesFrom(getDeptWithChildrenDept, toChoiceTree('deptId', 'deptName'))
  void tree.load()
  return tree
}

interface Project {
  projectId: string | number | null
  projectName?: string
}
function project(record: Project) {
  const projects = choicesFrom(getALLProjectList, toChoices('id', 'name'))
  void projects.load()
  return select<Project, Named>('projectId', '项目名称：', projects, {
    placeholder: '请选择项目名称',
    // The name is kept next to the id, because the choice itself only sets `projectId`. Clearing
    // the selection also clears the name.
    onChange: (_, selected) => (record.projectName = selected?.text),
  })
}

interface Seller {
  clientId?: string | number
  clientName?: string
  deptId: string | number | null
  userId?: string | number
}
/** Returns the fields for the client, the department and the salesperson, whose choices depend on the department. */
function tradeParties(record: Seller, request: typeof listClient): () => Fields<Seller> {
  const clients = choicesFrom(request, toChoices('id', 'name'))
  const staff = choicesFrom(getUserList, toChoices('userId', 'nickName'))
  void clients.load()
  // A record that already has a department needs its salespeople right away, since `onChange`
  // below runs only for a new selection.
  if (record.deptId) void staff.load({ deptId: record.deptId })
  const tree = departments()
  // A function rather than a fixed list, so that each call reads the current `deptId` for the hint
  // in the salesperson field.
  return () => [
    select<Seller, Named>('clientId', '客户名称：', clients, {
      placeholder: '请选择客户名称',
      onChange: (_, selected) => (record.clientName = selected?.text),
    }),
    select('deptId', '业务部门：', tree, {
      placeholder: '请选择业务部门',
      leavesOnly: true,
      onChange(deptId) {
        // The selected salesperson belongs to the previous department, so the id must not stay
        // when the department changes.
        record.userId = undefined
        if (deptId) void staff.load({ deptId })
      },
    }),
    select('userId', '业务人员：', staff, {
      placeholder: '请选择业务人员',
      empty: record.deptId ? undefined : '请先选择业务部门',
    }),
  ]
}
/**
 * The lines are shown as a table without inputs: quantities, prices and amounts come from the
 * selected outbound documents.
 */
const soldGoods = () =>
  table<{ lines: OrderLine[] }, OrderLine>('lines', '商品列表', {
    columns: [
      ['commodityName', '商品名称'],
      ['specType', '规格型号'],
      ['measureUnit', '计量单位'],
      ['outboundNum', '数量'],
      ['price', '单价'],
      ['amount', '金额'],
    ],
    addButtons: {
      选择出库单: () => openForResult('/pages/modules/psi/control/common/outbound/outbound'),
    },
    ...removeOptions,
  })

interface SalesOrder extends Seller {
  saleDate?: string
  remark?: string
  lines: OrderLine[]
}
export const salesOrder = stockDocument<SalesOrder>('salesOrder', {
  initialValues: () => ({ deptId: null, lines: [] }),
  setup(record) {
    const people = tradeParties(record, listClient)
    return {
      fields: () => [
        people(),
        date('saleDate', '销售日期：'),
        text('remark', '备注：'),
        voucher(),
        soldGoods(),
      ],
    }
  },
  // The lines are called `lines` in the form because `soldGoods` is bound to that key. The request
  // needs another name for them, here `purchaseDetails`, and the settlement below uses
  // `settlementDetails`.
  toRequest: ({ lines, ...record }) => ({ ...record, status: '0', purchaseDetails: lines }),
  rotation: 'portrait',
})

interface Settlement extends Seller, Project {
  closingDate?: string
  materialType?: string
  remark?: string
  lines: OrderLine[]
}
export const settlement = stockDocument<Settlement>('settlement', {
  initialValues: () => ({ deptId: null, projectId: null, lines: [] }),
  setup(record) {
    const material = materialType()
    const about = project(record)
    // Uses `clientAllList` for the clients, whereas the sales order uses `listClient`. The other
    // party fields are the same.
    const people = tradeParties(record, clientAllList)
    return {
      fields: () => [
        about,
        date('closingDate', '结算日期：'),
        material,
        people(),
        text('remark', '备注：'),
        voucher(),
        soldGoods(),
      ],
    }
  },
  toRequest: ({ lines, ...record }) => ({ ...record, settlementDetails: lines }),
  rotation: 'portrait',
})

/**
 * The two contract figures are entered on the form. The rest of a line comes from the selected
 * inbound document.
 */
type StatementLine = OrderLine & {
  contractPurchaseNum?: string
  contractPurchaseAmount?: string
}
interface PurchaseStatement extends Project {
  closingDate?: string
  deptId: string | number | null
  materialType?: string
  remark?: string
  purchaseStatementDetailsList: StatementLine[]
}
export const purchaseStatement = stockDocument<PurchaseStatement>('purchaseStatement', {
  initialValues: () => ({ deptId: null, projectId: null, purchaseStatementDetailsList: [] }),
  setup(record) {
    const material = materialType()
    const about = project(record)
    const units = departments()
    return {
      fields: () => [
        date('closingDate', '结算日期：'),
        about,
        select('deptId', '接收单位：', units, { placeholder: '请选择接收单位', leavesOnly: true }),
        material,
        text('remark', '备注：'),
        voucher(),
        heading('商品列表'),
        rows<PurchaseStatement, StatementLine>('purchaseStatementDetailsList', '商品', {
          addButtons: {
            选择入库单: () => openForResult('/pages/modules/psi/control/common/inbound/inbound'),
          },
          // Only the last two fields can be edited. The others show values of the picked line, so
          // that they keep matching the inbound document.
          fields: line => [
            ...goodsFields(line),
            readOnly('数量', line.purchaseNum),
            readOnly('单价', line.price),
            readOnly('总金额', line.amount),
            number('contractPurchaseNum', '合同总体采购量'),
            number('contractPurchaseAmount', '合同总体采购金额'),
          ],
          ...removeOptions,
        }),
      ],
    }
  },
  // The department is sent twice, as `deptId` and as `receiveDeptId`. The lines need no renaming,
  // as their key in the form is also the one in the request.
  toRequest: record => ({ ...record, receiveDeptId: record.deptId }),
  rotation: 'portrait',
})
