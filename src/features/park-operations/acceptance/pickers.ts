/*
 * Defines the lists from which the acceptance forms pick a tenant, rooms or a contract. Each list
 * loads its pages through `asSelected`, which marks the rows as selected before they reach the
 * form.
 */
import { expectRows } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { textOf, type ApiRecord } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import {
  addressList,
  customerList,
  getContractList,
  type LeaseContract,
  type LeaseRoom,
  type Tenant,
} from '../api'

/** Adds the fields that a selected row has, as the back-end expects them in a submission. */
const asSelected =
  (request: (query: object) => Promise<ApiResponse>, hasIndex = false) =>
  async (query: ApiRecord) => {
    const response = await request(query)
    const { rows, total } = expectRows(response)
    // Rows are numbered from 0 across pages: on page 2 with 15 rows a page, `start` is 15 and the
    // third row gets `bfIndex` 17.
    const start = (Number(query.pageNum) - 1) * Number(query.pageSize)
    return {
      ...response,
      total,
      rows: rows.map((row, i) => ({
        ...row,
        checked: true,
        ...(hasIndex && { bfIndex: start + i }),
      })),
    }
  }

export const tenants = defineList<Tenant>({
  load: asSelected(customerList),
  pageSize: 15,
  search: text('name', '请输入客户名称'),
  card: row => ({ title: row.name, lines: [['手机号', row.phone]] }),
  picker: true,
})

/**
 * Several rooms can be chosen at once, so the form receives an array. Of the three lists, this one
 * alone adds `bfIndex`.
 */
export const rooms = defineList<LeaseRoom>({
  load: asSelected(addressList, true),
  pageSize: 15,
  card: row => ({
    title: [row.buildName, row.unitName, row.roomName].map(textOf).filter(Boolean).join(' '),
    lines: [['所属区域', row.villageName]],
  }),
  picker: 'several',
  keyOf: row => row.id,
  submitText: '确认选择',
})

export const contracts = defineList<LeaseContract>({
  load: asSelected(getContractList),
  pageSize: 15,
  search: text('customerName', '请输入客户名称'),
  card: row => ({ title: row.customerName, lines: [['合同编号', row.contractNum]] }),
  picker: true,
})
