import dayjs from 'dayjs'
import {
  get,
  timeoutSignal,
  path,
  post,
  quiet,
  RequestFailure,
  type ApiResponse,
} from '@/backend/request'
import { listOf, type ApiRecord } from '@/backend/response'
import { idsOf, rowsOrThrow, type Selection, type Dated, type Member } from '@/engines/chart/board'
import { BASE_URL } from '@/settings'
import type { Status } from './choices'

interface Department {
  deptId: number
  deptName: string
  deptAlias?: string
}
const departments = (response: ApiResponse<Department[]>): Member[] =>
  rowsOrThrow(response).map(({ deptId, deptName, deptAlias }) => ({
    id: deptId,
    name: deptAlias || deptName,
  }))

/** Most back-ends name the period of a row `dateStr`. */
interface WithPeriod {
  dateStr: string
}
const dated = <Row extends WithPeriod>(response: ApiResponse<Row[]>) =>
  rowsOrThrow(response).map(row => ({ ...row, date: row.dateStr }))
const pageOf = ({ type, pageNum, pageSize }: Selection) => ({ type, pageNum, pageSize })

/** The debts of a financing company, or of one of its projects. Amounts are in 万元. */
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
export const debtorReport = (endpoint: DebtReport, choice: Selection) =>
  quiet.post<DebtReportRow[]>(`${debts}/${endpoint}`, bodyOf(choice))
export const debtorProject = async (dataType: DebtReport, choice: Selection) =>
  rowsOrThrow(
    await quiet.post<DebtReportRow[]>(`${debts}/debtorProject`, { ...bodyOf(choice), dataType }),
  )

/** The purchases or sales of a company: in total, with one partner, or on one contract. Amounts are in yuan. */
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
  /** Only in the finance reports, in 万元. */
  currentAmount?: number
  totalAmount?: number
}

const purchases = '/dev-api/psi/api/purchaseReport'
const sales = '/dev-api/psi/api/salesOrderReport'
const finance = '/ycyth/api/cwbb/report'
/** The endpoints for purchases and for sales, and the field with the partner's id. */
export const tradeEndpoints = {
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
export type TradeEndpoints = (typeof tradeEndpoints)['purchase' | 'sale']

/** Loads three lists: the companies that purchase, that sell, and that report to finance. */
export const tradingCompanies = () =>
  Promise.all(
    [purchases, sales, finance].map(async base =>
      departments(await quiet.get<Department[]>(`${base}/getCompanyList`)),
    ),
  )
export const tradeReport = async (url: string, choice: Selection, keys: object) =>
  dated(await quiet.post<(TradeRow & WithPeriod)[]>(url, { ...pageOf(choice), ...keys }))
export const financeReport = (endpoint: string, choice: Selection) =>
  tradeReport(`${finance}/getCwbbReportAndCount/${endpoint}`, choice, { companyId: idsOf(choice) })

interface Partner {
  supplierId?: number
  supplierName?: string
  clientId?: number
  clientName?: string
}
export const partnerList = async ({ partner, partners }: TradeEndpoints, companyId?: string) =>
  rowsOrThrow(await quiet.get<Partner[]>(partners, { companyId })).map(each => ({
    id: each[partner] ?? '',
    name: each.supplierName ?? each.clientName ?? '',
  }))
export async function tradeContracts(
  { partner, contracts }: TradeEndpoints,
  companyId = '',
  id = '',
) {
  const query = { companyId, supplierId: id, ...(partner === 'clientId' && { clientId: id }) }
  return rowsOrThrow(
    await quiet.get<{ contractId: number; contractName: string }[]>(contracts, query),
  ).map(({ contractId, contractName }) => ({ id: contractId, name: contractName }))
}

const law = '/dev-api/law/statis'
export const tradedContract = (contractId: unknown) =>
  get<ApiRecord>(path`/dev-api/psi/api/contract/getInfo/${contractId}`)
/** Loads the legal department's record of the same contract, if there is one. */
export const reviewedContract = async (number: unknown) =>
  listOf((await post(`${law}/contractList`, { number })).rows)[0]

/** The number of a company's contracts, or of those of one type, in a period, and their value in yuan. */
export interface ContractRow extends Dated {
  companyId?: number
  type?: string | number
  totalNum?: number
  totalAmount?: number | string
}
/** A contract of the legal department. Its detail page gets all fields. */
export interface LawContract extends ApiRecord {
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
/** Returns the dates of a year, a month or a day (2024, 202402, 20240215). For 累计 there is no start date. */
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
/** The response has a list of points for each line of the chart. Returns one row per point. */
export async function contractCounts(
  word: 'findContractStatisList' | 'findContractStatisListGroupByType',
  choice: Selection,
  status: Status,
  filter: object,
) {
  const { startDate, endDate } = choice
  const body = { startDate, endDate, ...statistics(choice, status), ...filter }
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
  rowsOrThrow(
    await quiet.post<LawContract[]>(`${law}/contractList`, {
      ...daysOf(period, choice),
      ...statistics(choice, status),
      companyId,
    }),
  )

/** The number of a company's tender documents, or of those of one type, and their value in yuan. */
export interface BidRow extends Dated {
  companyId?: number
  bidContentId?: number
  currentNum?: number
  totalNum?: number
  currentAmount?: number
  totalAmount?: number
}
/** One bidder at a bid opening. "/" marks a missing value. */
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
  filter: object,
) =>
  dated(
    await quiet.post<(BidRow & WithPeriod)[]>(`${bids}/${word}`, {
      ...pageOf(choice),
      ...filter,
      procStatus,
    }),
  )
export async function bidFiles(
  choice: Selection,
  procStatus: Status,
  period: string,
  filter: object,
) {
  const body = { ...pageOf(choice), ...filter, dateStr: period, procStatus }
  const files = rowsOrThrow(await quiet.post<BidFile[]>(`${bids}/getBidFileDetail`, body))
  return files.filter(({ dateStr }) => String(dateStr).includes(period))
}
export const bidApplication = (id: unknown) =>
  get<ApiRecord>(path`/purchase/api/bidFileApply/${id}`)

/** The assessment of a company, or of one of its employees. */
export interface RankRow extends Dated {
  companyId?: number
  name?: string
  deptName?: string
  /** Lower is better. */
  currentAverageScore?: number
}
const assessment = '/dev-api/gzkh/api/khresult'
/** This endpoint is public and is called without the token. */
export async function assessedCompanies() {
  const { signal, end } = timeoutSignal(30_000)
  const headers = { 'request-client': 'APP' }
  const response = await fetch(`${BASE_URL}${assessment}/kh-company`, { headers, signal })
    .then(response => response.json() as Promise<ApiResponse<Department[]>>)
    .catch(({ message }: Error) => Promise.reject(new RequestFailure(message)))
    .finally(end)
  return departments(response)
}
export const assessedRanks = (
  word: 'company-comprehensive-info' | 'person-comprehensive-info',
  choice: Selection,
  companyId: unknown,
) => quiet.get<RankRow[]>(`${assessment}/${word}`, { ...pageOf(choice), companyId })

/** The figures of a company or of one of its parks, for a period and, as `total…`, up to its end. */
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
  /** In percent, compared to the previous year. */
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
export const parkReport = async (endpoint: string, body: object) =>
  rowsOrThrow(
    await quiet.post<(ParkRow & { yearMonths: string })[]>(`${parks}/${endpoint}`, body),
  ).map(row => ({ ...row, date: row.yearMonths }))
export const parkRooms = (endpoint: string, query: object) =>
  quiet.get<unknown, ApiRecord>(`${parks}/${endpoint}`, query)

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
/** Returns the URL of a camera's live stream, or of its recording for a range of time. */
export const getStreamUrl = (
  camera: { villageId: number; id: number; deviceNo: string },
  range?: { beginTime: Date; endTime: Date },
) =>
  post<string>(`${hardware}/oa/hardware/village/monitor/${range ? 'back/url' : 'url'}`, {
    ...camera,
    ...range,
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
