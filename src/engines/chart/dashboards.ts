import type { Component } from 'vue'
import { withProps, type Page } from '@/screens/pages'
import type { Board, Dated } from './board'

/** One entry of the data tab. A feature adds its own by having a `dashboards.ts` that exports them. */
export interface Dashboard {
  name: string
  /** Only users with this permission see it. */
  permission?: string
  load: () => Promise<{ default: Component; props?: Record<string, unknown> }>
}

/** What draws is the largest part by far: it comes along with the board, not after it. A chart that lacks it says so. */
function withChart<Loaded>(load: () => Promise<Loaded>) {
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
export const boardPage = <Row extends Dated>(
  make: () => Promise<(query: Record<string, string>) => Board<Row>>,
): Page['load'] =>
  withProps(
    withChart(() => import('./BoardPage.vue')),
    async () => ({ board: await make() }),
  )
