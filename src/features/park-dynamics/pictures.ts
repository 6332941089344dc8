/*
 * Describes the pages that show pictures: each object pairs a title and a heading with a `paths`
 * function that turns the page's query into a list of paths. `certificates` reads the paths from
 * the query itself, while the others go through `request`, directly or by way of `voucher`.
 * Undefined passes up from `request` when a response is not ok, and it differs from an empty list,
 * which means that there are no pictures.
 */
import { throwIfRefused } from '@/backend/loading'
import { quiet } from '@/backend/request'
import { isOk, listOf, recordOf, textOf } from '@/backend/response'
import type { Query } from '@/engines/table/table'
import { headingFrom, statisticsUrl } from './park'

/** A page that shows pictures under a heading. */
export interface PicturePage {
  title: string | ((query: Query) => string)
  heading: string | ((query: Query) => string)
  /** Loads the paths on the gateway. Undefined keeps the pictures that are shown. */
  paths: (query: Query) => Promise<string[] | undefined>
}

/**
 * Splitting an empty text gives one empty part, so the filter is what turns it into an empty list.
 */
const split = (paths: unknown) => textOf(paths).split(',').filter(Boolean)
const request = async (endpoint: string, query: object) => {
  const response = throwIfRefused(await quiet.get(statisticsUrl + endpoint, query))
  return isOk(response) ? response.data : undefined
}
/** Loads the pictures of a voucher. The response has their paths in `data.data`. */
const voucher = async (endpoint: string, query: object) => {
  const response = recordOf(await request(endpoint, query))
  return response && split(response.data)
}

export const certificates: PicturePage = {
  title: '产证附件',
  heading: '产证附件',
  paths: async ({ files }) => split(files),
}
export const floorPlan: PicturePage = {
  title: '查看平面图',
  heading: '查看平面图附件',
  async paths({ roomId }) {
    const response = await request('getRoom', { roomId })
    if (!response) return undefined
    const records = Array.isArray(response) ? listOf(response) : [recordOf(response) ?? {}]
    // Takes the first record that has a `layoutImg`, and only its first path: "plan.jpg,deed.jpg"
    // gives just "plan.jpg".
    return split(records.find(({ layoutImg }) => layoutImg)?.layoutImg).slice(0, 1)
  },
}
export const attachment: PicturePage = {
  title: '查看附件',
  heading: '收缴凭证附件',
  paths: ({ contractId, yearMonth, type }) =>
    voucher('getShouldUrl', { contractId, yearMonth, type }),
}
const vouchers: Record<string, string> = {
  zjwy: 'getRentalAndEstateShouldFreeUrl',
  sfdf: 'getWaterAndPowerShouldFreeUrl',
}
export const collectionVoucher: PicturePage = {
  title: ({ type }) => (type === 'zjwy' ? '租金管理' : '物业管理'),
  heading: headingFrom('收缴凭证', 'name'),
  async paths({ type = '', contractBillId = '', meterBillId = '' }) {
    const endpoint = vouchers[type]
    // An unknown `type` gives an empty list without a request.
    return endpoint ? voucher(endpoint, { contractBillId, meterBillId }) : []
  },
}
