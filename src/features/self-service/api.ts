import { BASE_URL, post, type ApiResponse } from '@/backend/request'
import { authorizationHeader } from '@/backend/upload'
import { event } from '@/screens/events'
import settings from '@/settings'

type Id = string | number

export interface ServicePark {
  id: Id
  name: string
}
export interface ChargingStation {
  name: string
  estateName?: string
  /** 0 when it is offline. */
  online?: number
  portNumber?: number
  /** The id of its SIM card, which requests use as `deviceId`. */
  simId: string
}
export interface ChargePrice {
  id: Id
  /** In minutes. */
  time: number
  money: number
}
/** The parameters of a prepared payment, for the payment sheet. */
export interface Prepay {
  timeStamp: string
  nonceStr: string
  packageValue: string
  signType: string
  paySign: string
}
export interface ParkingFee {
  /** In minutes. */
  parkingtime?: number
  intime?: string
  parkingfee?: number
}
export interface MealShop {
  name: string
  description?: string
  info?: string
  notice?: string
  image?: string
  /** The notice to show while the shop is closed. */
  close?: string
}
export interface MealFood {
  id: number
  name: string
  detail?: string
  price: number
  oldPrice?: number
  image?: string
  buyCount: number
  /** The price for `buyCount`, and the dish's position in the menu. Set at checkout. */
  itemPrice?: number
  parentIndex?: number
  index?: number
}
export interface MealCategory {
  name: string
  foods: MealFood[]
}
export interface MealOrder {
  park: Id
  ids: string
  buyCounts: string
  totalPrice: number
  phone: string
  remark: string
}
export interface RepairRequest {
  park: string
  parkId: Id
  repairAddress: string
  mobile: string
  scheduledDate: string
  content: string
  picUrl: string
}

const service = settings.selfService
/** Returns true if a self-service back-end is configured. Without one the pages show sample data. */
export const isServiceConfigured = () => service.origin !== ''
export const serviceUrl = (path: string) =>
  /^https?:/.test(path)
    ? path
    : (service.origin.startsWith('/') ? BASE_URL : '') + service.origin + path
const authorization = (): Record<string, string> =>
  service.token ? { Authorization: service.token } : {}
const addressOf = (name: string) => serviceUrl(service.paths[name] ?? `/${name}`)

async function call<Data>(
  name: string,
  body: object = {},
  quiet = true,
): Promise<ApiResponse<Data> & { curPage?: number }> {
  if (!isServiceConfigured()) return { code: 503, msg: '自助服务暂未开通' }
  return post<Data>('', body, { url: addressOf(name), header: authorization(), quiet })
}

export const getParks = () => call<ServicePark[]>('parkList')
export const getChargingStations = (body: { page: number; parkId?: Id }) =>
  call<ChargingStation[]>('rechargeDeviceList', body)
interface StationIds {
  parkId?: string
  deviceId?: string
}
/** The first entry of `ports` isn't a socket. */
export const getChargingStation = (body: StationIds) =>
  call<{ device?: ChargingStation; ports?: number[] }>('rechargeDeviceInfo', body)
export const getPrices = (body: StationIds) => call<ChargePrice[]>('rechargePrice', body)
export const orderCharge = (body: StationIds & { portNum?: string; priceId: Id }) =>
  call<Prepay>('rechargePay', body, false)
export const getParkingFee = (body: { parkId: Id; plate: string }) =>
  call<ParkingFee>('parkingFee', body, false)
export const orderParking = (body: ParkingFee & { parkId: Id; plate: string }) =>
  call<Prepay>('payParkingFee', body, false)
export const getMenu = () => call<{ shop?: MealShop; goods?: MealCategory[] }>('mealFood')
export const orderMeal = (body: MealOrder) =>
  call<{ orderId?: Id; prepay?: Prepay }>('mealPay', body)
export const mealPaid = event()
export const addRepair = (body: RepairRequest) => call('addRepair', body, false)
/** Upload options for pictures. */
export const pictures = () => ({
  to: addressOf('uploadUrl'),
  header: () => ({ ...authorizationHeader(serviceUrl('')), ...authorization() }),
  urlIn: (reply: { fileName?: string }) => reply.fileName,
})
export const storedPicture = (fileName?: string) => (fileName ? service.files + fileName : '')
