import { quiet } from '@/backend/request'
import type { BarGraph } from '@/engines/chart/barChart'
import { getToken } from '@/platform/storage'
import { figuresUrl } from './chain'

/** A company and a month. The service requires the token in the query too. */
export interface MonthQuery {
  companyId?: string
  month?: string
}
/** One area of the business, with its main figures. */
export interface MonthArea {
  id: number
  name: string
  items: { key: string; val: string }[]
}

const ofMonth =
  <Data>(endpoint: string) =>
  (query: MonthQuery) =>
    quiet.get<Data>(figuresUrl + endpoint, { token: getToken(), ...query })
export const getAreas = ofMonth<MonthArea[]>('getMainShow')
export const getBarGraph = ofMonth<BarGraph>('getBarGraphShow')
export const getSecondBarGraph = ofMonth<BarGraph>('getBarGraphShow2')
