import { path, quiet } from '@/backend/request'
import { statisticsUrl } from './park'

type Id = string | number
interface Picture {
  url: string
}
export interface VillageImages {
  /** The main picture. */
  fileObjs2?: Picture
  fileObjs?: Picture[]
  /** Pictures of the rooms to let. */
  fileObjs3?: Picture[] | null
}
export interface VillageProfile {
  companyName: string
  estatePeople: string
  telephone: string
  floorSpace: number
  buildSpace: number
  roomNumber: number
  parkingPlaceNumber: number
  /** The URL of a virtual tour. */
  url: string
}
export interface VillageAreas {
  area: number
  rentArea: number
  unRentArea: number
  projectNumber: number
  /** A score of up to 100. */
  estateManage: number
}
/** The collection of the rent, or of the property fees. */
export interface VillageCollection {
  shouldRental: number
  realityRental: number
  unRental: number
  rate: number
}
export interface VillageAssetTotals {
  inboundAmount: number
  storageAmout: number
  userAmount: number
  handleAmount: number
}
export interface VillageFees {
  fee1: number
  fee2: number
  fee3: number
  fee4: number
}
type Village = { villageId: Id }
export const getVillageImage = (query: Village) =>
  quiet.get<VillageImages>(`${statisticsUrl}getVillageImage`, query)
export const getVillage = (query: Village) =>
  quiet.get<VillageProfile>(`${statisticsUrl}getVillage`, query)
export const getAreas = (query: Village) =>
  quiet.get<VillageAreas>(`${statisticsUrl}getAreas`, query)
export const getRental = (query: Village) =>
  quiet.get<VillageCollection>(`${statisticsUrl}getRental`, query)
export const getEstate = (query: Village) =>
  quiet.get<VillageCollection>(`${statisticsUrl}getEstate`, query)
export const getAllByVillageId = (query: Village & { name: string }) =>
  quiet.get<VillageAssetTotals>(`${statisticsUrl}getAllByVillageId`, query)
export const getFree = (query: { villageName: string }) =>
  quiet.get<VillageFees>(`${statisticsUrl}getFree`, query)

export interface MonitorDevice {
  id: Id
  deviceNo: string
  name: string
}
export const getCameras = (villageId: Id) =>
  quiet.get<MonitorDevice[]>(
    path`/dev-api/smart-park-api/api/hardware/village/monitor/device-list/${villageId}`,
  )
export const getStream = (body: Village & { id: Id; deviceNo: string }) =>
  quiet.post<string>('/dev-api/smart-park-api/api/oa/hardware/village/monitor/url', body)

/** A tenant's arrears: rent and property fees, then metered water and electricity. */
export interface ArrearsNotice {
  customerName: string
  amountSum: number
  rentalList: {
    startTime: string
    endTime: string
    shouldFree: number
    realityFree: number
    unAmount: number
  }[]
  meterBillList: {
    dateStart: string
    dateEnd: string
    shouldAmount: number
    realAmount: number
  }[]
}
export const getArrears = (query: { contractId: Id }) =>
  quiet.get<ArrearsNotice>(`${statisticsUrl}getFreeByContractId`, query)
/** Sends the notice, although this is a GET request. The message service requires the token in the query. */
export const sendArrearsNotice = (query: { token: string; contract_id: Id }) =>
  quiet.get('/dev-api/smart-park-api/api/oa/message/sent_collection', query)
