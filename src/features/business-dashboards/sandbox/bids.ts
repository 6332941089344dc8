import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { pdfPage } from '~/sandbox/documents'
import type { PageOfPeriods } from '~/sandbox/periods'
import { includesId, ok, seededRandom } from '~/sandbox/responses'
import type { BidOpening, BidScore } from '../api'
import { companies, stepsOf, periodRanges, type PeriodRange } from './companies'

const types = ['工程施工', '材料设备', '咨询服务', '劳务分包']
const subjects = [
  ['道路养护工程', '外立面改造工程', '绿化提升工程'],
  ['电梯采购', '空调机组采购', '路灯采购'],
  ['造价咨询', '检测服务', '设计服务'],
  ['钢筋班组', '木工班组', '保洁外包'],
]
const bidders = [
  '鹿鸣建设有限公司',
  '望潮工程有限公司',
  '澄怀咨询有限公司',
  '青麓设备有限公司',
  '云帆建设有限公司',
]
const random = seededRandom(4406)

function bidsAt(price: number): BidScore[] {
  const sampled = random(0, 1)
  const bids = bidders.slice(random(0, 2)).map(unit => {
    const priceWithTax = Math.round(price * (0.82 + random(0, 16) / 100))
    const [bidScore, sampleScore] = [random(380, 500) / 10, sampled ? random(300, 450) / 10 : 0]
    return { unit, priceWithTax, bidScore, sampleScore, score: bidScore + sampleScore }
  })
  const ranks = bids.map(({ score }) => score).sort((a, b) => b - a)
  return bids.map((bid, i) => ({
    ...bid,
    tax: '9%',
    priceNoTax: bid.priceWithTax / 1.09,
    sampleNo: sampled ? `Y${i + 1}` : '/',
    sampleScore: sampled ? bid.sampleScore : '/',
    score: bid.score.toFixed(1),
    scoreOrder: ranks.indexOf(bid.score) + 1,
    remark: '',
  }))
}
const files = companies
  .flatMap(({ deptId }) => Array.from({ length: random(26, 50) }, (_, i) => [deptId, i] as const))
  .map(([companyId, i], n) => {
    const type = random(0, types.length - 1)
    const isWaiting = random(0, 3) === 0
    const at = dayjs().subtract(random(0, isWaiting ? 420 : (dayjs().year() - 2020) * 365), 'day')
    const bidControlPrice = random(8, 640) * 1e4 + random(0, 3) * 2500
    const isRepeated = i % 6 === 1
    const openings = (isRepeated ? [2, 1] : [1])
      .map((status, k): BidOpening => ({
        openBid: at.add(20 + 25 * k, 'day').format('YYYY-MM-DD 09:30:00'),
        status,
        applyFileList: status === 1 ? [{ url: '/files/documents/开标记录.docx' }] : [],
        purchaseBidResultDetailList: bidsAt(bidControlPrice),
      }))
      .filter(({ openBid }) => dayjs(openBid).isBefore(dayjs()))
    return {
      id: 6200 + n,
      companyId,
      procStatus: isWaiting ? 1 : 2,
      at,
      bidContentId: type + 1,
      bidContentName: types[type],
      bidName: subjects[type]![random(0, 2)]!,
      bidControlPrice,
      purchaseBidResultList: isWaiting ? [] : openings,
    }
  })
type File = (typeof files)[number]

type Body = PageOfPeriods & {
  companyId: number[]
  bidContentId?: number[]
  procStatus: number
  dateStr: string
}
function figuresOf(selected: File[], { dateStr, from, to }: PeriodRange) {
  const before = selected.filter(({ at }) => !at.isAfter(to))
  const now = before.filter(({ at }) => !at.isBefore(from))
  const amountOf = (selected: File[]) =>
    selected.reduce((sum, each) => sum + each.bidControlPrice, 0)
  return {
    dateStr,
    currentNum: now.length,
    totalNum: before.length,
    currentAmount: amountOf(now),
    totalAmount: amountOf(before),
  }
}
const selectFiles = ({ companyId, bidContentId, procStatus }: Body) =>
  files.filter(
    each =>
      each.procStatus === procStatus &&
      includesId(companyId, each.companyId) &&
      (!bidContentId || includesId(bidContentId, each.bidContentId)),
  )

export function addBids({ app }: Sandbox) {
  const base = '/purchase/api/purchase/report'
  app.get(`${base}/getCompanyList`, () => ok(companies))
  app.get(`${base}/getPurchaseBidContentList`, () =>
    ok(types.map((name, i) => ({ id: i + 1, name }))),
  )
  app.post(`${base}/getBidFileMoneyAndCount`, async c => {
    const body = await c.req.json<Body>()
    const selected = selectFiles(body)
    return ok(
      periodRanges(body).flatMap(range =>
        body.companyId.map(companyId => ({
          companyId,
          ...figuresOf(
            selected.filter(each => each.companyId === companyId),
            range,
          ),
        })),
      ),
    )
  })
  app.post(`${base}/getBidFileMoneyAndCountGroupByType`, async c => {
    const body = await c.req.json<Body>()
    const selected = selectFiles(body)
    return ok(
      periodRanges(body).flatMap(range =>
        body.bidContentId!.map(bidContentId => ({
          bidContentId,
          ...figuresOf(
            selected.filter(each => each.bidContentId === bidContentId),
            range,
          ),
        })),
      ),
    )
  })
  app.post(`${base}/getBidFileDetail`, async c => {
    const body = await c.req.json<Body>()
    return ok(
      selectFiles(body)
        .map(({ at, ...file }) => ({
          ...file,
          dateStr: at.format('YYYYMMDD'),
          bidResultCount: file.purchaseBidResultList.length,
        }))
        .filter(({ dateStr }) => dateStr.startsWith(body.dateStr)),
    )
  })
  app.get('/purchase/api/bidFileApply/:id', async (c, next) => {
    const found = files.find(({ id }) => id === Number(c.req.param('id')))
    if (!found) return next()
    const { at, purchaseBidResultList: _openings, ...file } = found
    return ok({
      ...file,
      businessId: file.id,
      createTime: at.format('YYYY-MM-DD HH:mm:ss'),
      companyName: companies.find(({ deptId }) => deptId === file.companyId)!.deptName,
      deptName: '成本合约部',
      nickName: '沈书禾',
      biddingType: '公开招标',
      bidAgentUnit: '砚溪工程咨询有限公司',
      bidType: '综合评估法',
      sampleChoose: '不需要样品',
      repayType: '按月进度支付80%',
      requireUnit: '工程管理部',
      contactWay: '13800002210',
      controlPriceBasisName: '预算编制',
      purchaseApplyFileList: [{ name: '技术要求.docx', url: '/files/documents/技术要求.docx' }],
      reason: '现场条件已具备，需在下月中旬前完成招标。',
      actTaskCommentDTOList: stepsOf(at, file.procStatus === 2),
      currentAssigneeIsApproval: 1,
    })
  })
  app.get('/purchase/api/bidFileApply/exportPDF/:id', (c, next) => {
    const found = files.find(({ id }) => id === Number(c.req.param('id')))
    return found ? Promise.resolve(pdfPage('项目招标需求计划表', [found.bidName])) : next()
  })
}
