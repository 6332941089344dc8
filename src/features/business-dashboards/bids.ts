import { oneAtATime } from '@/backend/loading'
import { isOk } from '@/backend/response'
import {
  idsOf,
  startFromQuery,
  type Board,
  type Selection,
  type RowTap,
} from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkWindowLock, periodName } from '@/engines/chart/periods'
import { toFixed, numberOf, inTenThousandsShort, sum } from '@/platform/figures'
import { toast } from '@/platform/notices'
import { open, rememberScreen } from '@/screens/stack'
import {
  bidApplication,
  bidCounts,
  bidFiles,
  biddingCompanies,
  bidTypes,
  type BidFile,
  type BidRow,
} from './api'
import { drillDownQuery, approvalStates } from './choices'

const counted = ({ currentNum, totalNum }: BidRow, { time }: Selection) =>
  time === 'total' ? totalNum : currentNum
const worth = ({ currentAmount, totalAmount }: BidRow, { time }: Selection) =>
  time === 'total' ? totalAmount : currentAmount

export const bidding = (): Board<BidRow & { amount?: string }> => ({
  label: '公司',
  all: '全集团',
  members: biddingCompanies,
  metrics: approvalStates.map(([name, status], dataIndex) => ({
    name,
    heading: `${name}招标文件`,
    member: 'companyId',
    value: ['currentNum', 'totalNum'],
    unit: '招标份数',
    load: choice =>
      bidCounts('getBidFileMoneyAndCount', choice, status, { companyId: idsOf(choice) }),
    includeRow: (row, choice) =>
      numberOf(counted(row, choice)) > 0 && numberOf(worth(row, choice)) !== 0,
    columns: [
      ['时间', 'date', 60],
      ['公司', 'name', 120],
      ['金额(万元)', 'amount', 78],
      ['招标份数', 'score', 62],
    ],
    cells: (row, choice) => ({ amount: inTenThousandsShort(worth(row, choice)) }),
    summary: rows =>
      `总金额${toFixed(sum(rows, 'amount'), 2)}万元，总招标文件份数${sum(rows, 'score')}`,
    open: tap =>
      open(
        '/pages/home/statisticalReport/compts/recruitmentDetail',
        drillDownQuery(tap, dataIndex),
      ),
  })),
})

interface BidFileRow extends BidRow {
  file?: BidFile
}
/** The tender documents of one company, by type. */
export const bidsOfCompany = defineBoard<BidFileRow>(query => {
  const name = query.companyName
  const companyId = [Number.parseInt(query.companyId ?? '')]
  const openFile = oneAtATime(async ({ row: { file }, column, period }: RowTap<BidFileRow>) => {
    if (column === '开标\n次数')
      return open('/pages/home/statisticalReport/compts/bidResultDetail', {
        name,
        dateStr: periodName(period),
        record: file,
      })
    const isHere = rememberScreen()
    const response = await bidApplication(file?.id)
    if (!isHere()) return
    if (!isOk(response)) return void toast(response.msg || '没有查到这份招标文件')
    open('/pages/modules/officeAuto/homeCollaborate/page/recruit/bidDocDsp', {
      record: { ...file, ...response.data },
    })
  }).run
  return {
    title: name,
    label: '类型',
    all: '所有类型',
    members: bidTypes,
    start: startFromQuery(query),
    lock: checkWindowLock,
    metrics: approvalStates.map(([name, status]) => ({
      name,
      heading: `${name}招标文件`,
      member: 'bidContentId',
      value: ['currentNum', 'totalNum'],
      unit: '招标份数',
      load: choice =>
        bidCounts('getBidFileMoneyAndCountGroupByType', choice, status, {
          companyId,
          bidContentId: idsOf(choice),
        }),
      loadRows: async (choice, date) =>
        (await bidFiles(choice, status, date, { companyId, bidContentId: idsOf(choice) })).map(
          file => ({
            file,
            date,
            bidContentId: file.bidContentId,
            currentAmount: file.bidControlPrice,
          }),
        ),
      rankedBy: ['currentAmount'],
      columns: [
        ['提交\n时间', 'date', 44],
        ['公司', 'company', 52],
        ['招标名称', 'bidName', 74],
        ['类型', 'name', 54],
        ['价格\n(万元)', 'amount', 56],
        ['开标\n次数', 'openings', 40],
      ],
      cells: ({ file }) => ({
        company: query.companyName,
        bidName: file?.bidName,
        amount: inTenThousandsShort(file?.bidControlPrice),
        openings: file?.bidResultCount,
      }),
      open: openFile,
    })),
  }
})
