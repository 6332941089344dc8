import dayjs from 'dayjs'
import {
  get,
  patience,
  path,
  post,
  quiet,
  RequestFailure,
  type ApiResponse,
} from '@/backend/request'
import { listOf, type Wire } from '@/backend/wire'
import { idsOf, rowsOrThrow, type Selection, type Dated, type Member } from '@/engines/chart/board'
import { BASE_URL } from '@/settings'
import type { Status } from './choices'

interface Department {
  deptId: number
  deptName: string
  deptAlias?: string
}
const departments = (answer: ApiResponse<Department[]>): Member[] =>
  rowsOrThrow(answer).map(({ deptId, deptName, deptAlias }) => ({
    id: deptId,
    name: deptAlias || deptName,
  }))

/** Most back-ends name the period of a row so. */
interface Sent {
  dateStr: string
}
const dated = <Row extends Sent>(answer: ApiResponse<Row[]>) =>
  rowsOrThrow(answer).map(row => ({ ...row, date: row.dateStr }))
const pageOf = ({ type, pageNum, pageSize }: Selection) => ({ type, pageNum, pageSize })

/** Of a financing company, or of one of its projects; amounts in 万元. */
export interface DebtReportRow extends Dated {
  id: string | number
  name?: string
  contractNo?: string
  amount?: number
  balance?: number
  issue?: number
  principal?: number
  interest?: number
}
export type DebtReport = 'debtorRepay' | 'debtorIssue' | 'debtorPay'

const debts = '/dev-api/trzzw/api/v2/report'
const bodyOf = (choice: Selection) => ({
  ...pageOf(choice),
  range: choice.time === 'total' ? 'all' : 'current',
  companyId: idsOf(choice),
})

export async function debtorList() {
  const companies = rowsOrThrow(
    await quiet.post<{ id: number; name: string; deptAlias?: string }[]>(`${debts}/debtorList`),
  )
  return companies.map(({ id, name, deptAlias }) => ({ id, name: deptAlias || name }))
}
export const debtorReport = (word: DebtReport, choice: Selection) =>
  quiet.post<DebtReportRow[]>(`${debts}/${word}`, bodyOf(choice))
export const debtorProject = async (dataType: DebtReport, choice: Selection) =>
  rowsOrThrow(
    await quiet.post<DebtReportRow[]>(`${debts}/debtorProject`, { ...bodyOf(choice), dataType }),
  )

/** What a company has bought or sold, in yuan; also with one partner or on one contract. */
export interface TradeRow extends Dated {
  companyId?: number
  supplierId?: number
  clientId?: number
  contractId?: number
  contractTime?: string
  contractAmount?: number
  shouldAmount?: number
  totalShouldAmount?: number
  realityAmount?: number
  totalRealityAmount?: number
  /** Of the finance reports, in 万元. */
  currentAmount?: number
  totalAmount?: number
}

const purchases = '/dev-api/psi/api/purchaseReport'
const sales = '/dev-api/psi/api/salesOrderReport'
const finance = '/ycyth/api/cwbb/report'
/** The two sides of trade: where each is told, and the field that names the partner. */
export const sides = {
  purchase: {
    partner: 'supplierId',
    byCompany: `${purchases}/getPurchaseReportByCompany`,
    partners: `${purchases}/getSupplierList`,
    byPartner: `${purchases}/getPurchaseReportByCompanySupplier`,
    contracts: `${purchases}/getContractList`,
    byContract: `${purchases}/getPurchaseReportByCompanySupplierContract`,
  },
  sale: {
    partner: 'clientId',
    byCompany: `${sales}/getTSalesOrderReportByCompany`,
    partners: `${sales}/getClientList`,
    byPartner: `${sales}/getTSalesOrderReportByCompanyClient`,
    contracts: `${sales}/getContractList`,
    byContract: `${sales}/getTSalesOrderReportByCompanyClientContract`,
  },
} as const
export type Side = (typeof sides)['purchase' | 'sale']

/** Those that buy, those that sell, and those that report to finance. */
export const tradingCompanies = () =>
  Promise.all(
    [purchases, sales, finance].map(async base =>
      departments(await quiet.get<Department[]>(`${base}/getCompanyList`)),
    ),
  )
export const tradeReport = async (url: string, choice: Selection, of: object) =>
  dated(await quiet.post<(TradeRow & Sent)[]>(url, { ...pageOf(choice), ...of }))
export const financeReport = (word: string, choice: Selection) =>
  tradeReport(`${finance}/getCwbbReportAndCount/${word}`, choice, { companyId: idsOf(choice) })

interface Partner {
  supplierId?: number
  supplierName?: string
  clientId?: number
  clientName?: string
}
export const partnerList = async ({ partner, partners }: Side, companyId?: string) =>
  rowsOrThrow(await quiet.get<Partner[]>(partners, { companyId })).map(each => ({
    id: each[partner] ?? '',
    name: each.supplierName ?? each.clientName ?? '',
  }))
export async function tradeContracts({ partner, contracts }: Side, companyId = '', id = '') {
  const of = { companyId, supplierId: id, ...(partner === 'clientId' && { clientId: id }) }
  return rowsOrThrow(
    await quiet.get<{ contractId: number; contractName: string }[]>(contracts, of),
  ).map(({ contractId, contractName }) => ({ id: contractId, name: contractName }))
}

const law = '/dev-api/law/statis'
export const tradedContract = (contractId: unknown) =>
  get<Wire>(path`/dev-api/psi/api/contract/getInfo/${contractId}`)
/** The same contract as the law department has it, if it does. */
export const reviewedContract = async (number: unknown) =>
  listOf((await post(`${law}/contractList`, { number })).rows)[0]

/** Contracts of a company, or of one type: their number in a period, and what they are worth in yuan. */
export interface ContractRow extends Dated {
  companyId?: number
  type?: string | number
  totalNum?: number
  totalAmount?: number | string
}
/** A contract of the law department. Its detail gets all that stands in it. */
export interface LawContract extends Wire {
  name?: string
  type?: string | number
  typeName?: string
  amount?: number
}
const statistics = ({ type, time }: Selection, contractStatus: Status) => ({
  pageNum: 1,
  pageSize: 30,
  dateType: { year: 1, month: 2, day: 3 }[type],
  indicatorType: time === 'total' ? 2 : 1,
  contractStatus,
})
/** Up to the end of a period; under 当期 from its first day on. How long it is stands in its digits: 2024, 202402, 20240215. */
function daysOf(period: string, { time }: Selection) {
  const digits = period.replace(/\D/g, '').length
  const unit = (['year', 'month', 'day'] as const)[Math.ceil(digits / 2) - 2] ?? 'day'
  return {
    startDate: time === 'total' ? undefined : dayjs(period).startOf(unit).format('YYYY-MM-DD'),
    endDate: dayjs(period).endOf(unit).format('YYYY-MM-DD'),
  }
}

export const contractCompanies = async () =>
  rowsOrThrow(
    await quiet.get<{ companyId: number; companyName: string }[]>(`${law}/findAllCompany`),
  ).map(({ companyId, companyName }) => ({ id: companyId, name: companyName }))
export const contractTypes = async (companyId?: string) =>
  rowsOrThrow(
    await quiet.get<{ type: string; typeName?: string }[]>(
      path`/dev-api/law/statis/findContractTypeListByCompanyId/${companyId}`,
    ),
  ).flatMap(({ type, typeName }) => (typeName ? [{ id: type, name: typeName }] : []))
/** Each line comes with its points. */
export async function contractCounts(
  word: 'findContractStatisList' | 'findContractStatisListGroupByType',
  choice: Selection,
  status: Status,
  of: object,
) {
  const { startDate, endDate } = choice
  const body = { startDate, endDate, ...statistics(choice, status), ...of }
  const lines = rowsOrThrow(
    await quiet.post<{ companyId?: number; type?: string; lineList?: unknown }[]>(
      `${law}/${word}`,
      body,
    ),
  )
  return lines.flatMap(({ companyId, type, lineList }) =>
    listOf<{ dateStr: string; totalNum: number }>(lineList).map(
      ({ dateStr, totalNum }): ContractRow => ({ companyId, type, date: dateStr, totalNum }),
    ),
  )
}
export const contractSums = async (choice: Selection, status: Status, date: string) =>
  rowsOrThrow(
    await quiet.post<Omit<ContractRow, 'date'>[]>(`${law}/findAddUpList`, {
      ...daysOf(date, choice),
      ...statistics(choice, status),
      companyIdList: idsOf(choice),
    }),
  ).map((row): ContractRow => ({ ...row, date }))
export const contractsOf = async (
  companyId: string | undefined,
  choice: Selection,
  status: Status,
  period: string,
) =>
  rowsOrThrow<LawContract>(
    (await quiet.post(`${law}/contractList`, {
      ...daysOf(period, choice),
      ...statistics(choice, status),
      companyId,
    })) as never,
  )

/** Bid files of a company or of one type: how many, and their worth in yuan. */
export interface BidRow extends Dated {
  companyId?: number
  bidContentId?: number
  currentNum?: number
  totalNum?: number
  currentAmount?: number
  totalAmount?: number
}
/** One bidder at an opening. "/" stands for what they have none of. */
export interface BidScore {
  unit?: string
  priceWithTax?: number | string
  tax?: string
  priceNoTax?: number | string
  bidScore?: number | string
  sampleNo?: string
  sampleScore?: number | string
  score?: number | string
  scoreOrder?: number | string
  remark?: string
}
export interface BidOpening {
  openBid?: string
  status?: number
  applyFileList?: { url?: string }[]
  purchaseBidResultDetailList?: BidScore[]
}
export interface BidFile {
  id?: number
  bidContentId?: number
  dateStr?: string
  bidName?: string
  /** In yuan. */
  bidControlPrice?: number
  bidResultCount?: number
  purchaseBidResultList?: BidOpening[]
}

const bids = '/purchase/api/purchase/report'
export const biddingCompanies = async () =>
  departments(await quiet.get<Department[]>(`${bids}/getCompanyList`))
export const bidTypes = async () =>
  rowsOrThrow(await quiet.get<{ id: number; name: string }[]>(`${bids}/getPurchaseBidContentList`))
export const bidCounts = async (
  word: 'getBidFileMoneyAndCount' | 'getBidFileMoneyAndCountGroupByType',
  choice: Selection,
  procStatus: Status,
  of: object,
) =>
  dated(
    await quiet.post<(BidRow & Sent)[]>(`${bids}/${word}`, {
      ...pageOf(choice),
      ...of,
      procStatus,
    }),
  )
export async function bidFiles(choice: Selection, procStatus: Status, period: string, of: object) {
  const body = { ...pageOf(choice), ...of, dateStr: period, procStatus }
  const files = rowsOrThrow(await quiet.post<BidFile[]>(`${bids}/getBidFileDetail`, body))
  return files.filter(({ dateStr }) => String(dateStr).includes(period))
}
export const bidApplication = (id: unknown) => get<Wire>(path`/purchase/api/bidFileApply/${id}`)

/** Of a company, or of one of its people. */
export interface RankRow extends Dated {
  companyId?: number
  name?: string
  deptName?: string
  /** The lower, the better. */
  currentAverageScore?: number
}
const assessment = '/dev-api/gzkh/api/khresult'
/** This service tells its companies to anybody, and takes no sign-in. */
export async function assessedCompanies() {
  const { signal, end } = patience(30_000)
  const headers = { 'request-client': 'APP' }
  const answer = await fetch(`${BASE_URL}${assessment}/kh-company`, { headers, signal })
    .then(response => response.json() as Promise<ApiResponse<Department[]>>)
    .catch(({ message }: Error) => Promise.reject(new RequestFailure(message)))
    .finally(end)
  return departments(answer)
}
export const assessedRanks = (
  word: 'company-comprehensive-info' | 'person-comprehensive-info',
  choice: Selection,
  companyId: unknown,
) => quiet.get<RankRow[]>(`${assessment}/${word}`, { ...pageOf(choice), companyId })

/** Of a company or of one of its parks, for a period and up to its end. */
export interface ParkRow extends Dated {
  companyId?: number
  villageId?: number
  /** In percent. */
  rate?: number
  totalRate?: number
  shouldFee?: number
  totalShouldFee?: number
  realityFee?: number
  totalRealityFee?: number
  /** In percent, against the year before. */
  yoy?: number
  totalYoy?: number
  /** In m². */
  area?: number
  unRent?: number
}
const parks = '/dev-api/smart-park-api/api/report'
export const parkCompanies = async () =>
  departments(await quiet.get<Department[]>(`${parks}/getCompanyList`))
export const parksOf = async (companyId?: string) =>
  rowsOrThrow(
    await quiet.get<{ id: number; name: string; abbreviation?: string }[]>(
      `${parks}/getVillageList`,
      { companyId },
    ),
  ).map(({ id, name, abbreviation }) => ({ id, name: abbreviation || name }))
export const assetClasses = async () =>
  rowsOrThrow(await quiet.get<{ dictValue: string; dictLabel: string }[]>(`${parks}/getTypes`))
export const parkReport = async (word: string, body: object) =>
  rowsOrThrow(await quiet.post<(ParkRow & { yearMonths: string })[]>(`${parks}/${word}`, body)).map(
    row => ({ ...row, date: row.yearMonths }),
  )
export const parkRooms = (word: string, query: object) =>
  quiet.get<unknown, Wire>(`${parks}/${word}`, query)

const hardware = '/dev-api/smart-park-api/api'
export interface Camera {
  id: number
  deviceNo: string
  name: string
}
export const monitoredParks = () =>
  get<{ villageId: number; name: string }[]>(`${hardware}/oa/hardware/village/list`)
export const camerasOf = (villageId: number) =>
  get<Camera[] | null>(
    path`/dev-api/smart-park-api/api/hardware/village/monitor/device-list/${villageId}`,
  )
/** The address of a stream: of what a camera sees now, or of what it has seen. */
export const pictures = (
  of: { villageId: number; id: number; deviceNo: string },
  stretch?: { beginTime: Date; endTime: Date },
) =>
  post<string>(`${hardware}/oa/hardware/village/monitor/${stretch ? 'back/url' : 'url'}`, {
    ...of,
    ...stretch,
  })

export interface CarRentals {
  shortData?: { short_code?: string; short_date_start?: string; short_date_end?: string }[]
  longData?: { long_code?: string; long_date_start?: string; long_date_end?: string }[]
}
export const carrentDetail = (startDate?: string, endDate?: string) =>
  quiet.get<CarRentals>('/dashboard/dataCenter/industry/carRent/carrentDetail', {
    startDate,
    endDate,
  })
export interface ParkedCar {
  plateNo?: string
  /** In yuan. */
  chargeFee?: number
  arriveTime?: string
  endTime?: string
}
export const getManageCarRecord = (body: object) =>
  quiet.post<ParkedCar[]>('/dev-api/lq-parking-lot/api/uni-app/manage/car_record/list', body)
