import type { Component } from 'vue'
import { definedIn, withProps } from '@/screens/pages'
import type { Board, Dated } from './board'

/** One entry of the data tab. A feature adds its own by having a `dashboards.ts` that exports them. */
export interface Dashboard {
  name: string
  /** Only users with this permission see it. */
  permission?: string
  load: () => Promise<{ default: Component; props?: Record<string, unknown> }>
}

/** What draws is the largest part by far: it comes along with the board, not after it. A chart that lacks it says so. */
export function withChart<Loaded>(load: () => Promise<Loaded>) {
  return () => {
    import('./echarts').catch(() => {})
    return load()
  }
}
export const board = <Row extends Dated>(make: () => Promise<Board<Row>>): Dashboard['load'] =>
  withProps(
    withChart(() => import('./PeriodBoard.vue')),
    async () => ({ board: await make() }),
  )
/** A board as a page of its own, made of what stands in its address. */
export const boardPage = definedIn<MakesBoard>(
  withChart(() => import('./BoardPage.vue')),
  'board',
)
type MakesBoard<Row extends Dated = Dated> = (query: Record<string, string>) => Board<Row>
/** Whoever shows a board needs not know its rows. */
export const defineBoard = <Row extends Dated>(make: MakesBoard<Row>) =>
  make as unknown as MakesBoard
