import { isCode, listOf, parseJson, recordOf, textOf } from '@/backend/response'
import { defineTable, type Query } from '@/engines/table/table'
import { toFixed } from '@/platform/figures'
import { open } from '@/screens/stack'
import { previewOffice } from '@/widgets/preview'
import type { BidFile, BidOpening, BidScore } from './api'

/** Both tables show data that the previous screen has loaded and passes in the address. */
const passedRecord = <Record>({ record }: Query) => (recordOf(parseJson(record)) ?? {}) as Record
const respondWith = async (data: object[]) => ({ code: 200, data })

type Opening = BidOpening & { index?: number; biInvitationName?: string; file?: 0 }
/** The bid openings of a tender document, with their results. */
export const openings = defineTable<Opening>({
  title: ({ name = '' }) => name,
  heading: ({ dateStr = '' }) => `${dateStr}开标情况`,
  rotation: 'none',
  loadOnce: true,
  request(query) {
    const { bidName, purchaseBidResultList } = passedRecord<BidFile>(query)
    return respondWith(
      listOf<Opening>(purchaseBidResultList).map((opening, i) => ({
        index: i + 1,
        biInvitationName: bidName,
        ...opening,
      })),
    )
  },
  columns: [
    ['序号', 'index', { width: 42 }],
    ['招标名称', 'biInvitationName', { width: 76 }],
    [
      '开标时间',
      'openBid',
      { width: 86, template: ({ openBid }) => textOf(openBid).replace(' ', '\n') },
    ],
    [
      '状态',
      'status',
      {
        width: 46,
        template({ status }) {
          if (isCode(status, 1)) return '中标'
          return isCode(status, 2) ? '流标' : '未知'
        },
      },
    ],
    [
      '附件',
      'file',
      {
        width: 70,
        template: ({ applyFileList }) =>
          listOf(applyFileList).length ? { text: '查看附件', color: 'var(--orange)' } : '暂无附件',
        open({ row }) {
          const [first] = listOf<{ url?: string }>(row.applyFileList)
          if (first) void previewOffice(first.url)
        },
      },
    ],
  ],
  open: ({ row, query: { name, dateStr } }) =>
    open('/pages/home/statisticalReport/compts/bidComprehensiveTotalScore', {
      name,
      dateStr,
      record: row,
    }),
})

/** Formats a price. "/" marks a missing one and stays as it is. */
const price = (value: unknown) => {
  const text = textOf(value)
  return text && Number.isFinite(Number(text)) ? toFixed(Number(text), 2) : text
}
/** Sorts bidders by rank. Those without one come first, in their original order. */
export function sortByRank(bidders: BidScore[]) {
  const isRanked = ({ scoreOrder }: BidScore) => scoreOrder !== '/'
  return [
    ...bidders.filter(each => !isRanked(each)),
    ...bidders
      .filter(isRanked)
      .sort((a, b) => Number(textOf(a.scoreOrder)) - Number(textOf(b.scoreOrder))),
  ].map((bidder, i) => ({
    ...bidder,
    index: i + 1,
    priceWithTax: price(bidder.priceWithTax),
    priceNoTax: price(bidder.priceNoTax),
    remark: textOf(bidder.remark) || '/',
  }))
}

/** The bidders at one opening, with their prices and scores. */
export const scores = defineTable<ReturnType<typeof sortByRank>[number]>({
  title: ({ name = '' }) => name,
  heading: ({ dateStr = '' }) => `${dateStr}开标综合得分汇总`,
  rotation: 'none',
  loadOnce: true,
  request: query =>
    respondWith(sortByRank(listOf(passedRecord<BidOpening>(query).purchaseBidResultDetailList))),
  columns: [
    ['序号', 'index'],
    ['供应商名称', 'unit', { width: 120 }],
    ['投标报价(元)', 'priceWithTax'],
    ['报价税率', 'tax', { width: 70 }],
    ['投标报价\n(不含税)', 'priceNoTax'],
    ['报价得分', 'bidScore', { width: 70 }],
    ['样品编号', 'sampleNo', { width: 70 }],
    ['样品得分', 'sampleScore', { width: 70 }],
    ['综合得分', 'score', { width: 70 }],
    ['综合得分\n排序', 'scoreOrder', { width: 70 }],
    ['备注', 'remark'],
  ],
})
