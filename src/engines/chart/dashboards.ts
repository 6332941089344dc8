import type { Component } from 'vue'
import { definePageType, withProps } from '@/screens/pages'
import type { Board, Dated } from './board'

/** An entry of the data tab. A feature adds entries by exporting them from its `dashboards.ts`. */
export interface Dashboard {
  name: string
  /** The permission that a user needs to see it. Default: none. */
  permission?: string
  load: () => Promise<{ default: Component; props?: Record<string, unknown> }>
}

/**
 * Wraps `load` so that the chart library, the largest part of a board, loads in parallel. If it fails, `Chart` shows an
 * error.
 */
export function preloadChart<Loaded>(load: () => Promise<Loaded>) {
  return () => {
    import('./echarts').catch(() => {})
    return load()
  }
}
/** The `load` of a dashboard that shows a `Board`. */
export const board = <Row extends Dated>(make: () => Promise<Board<Row>>): Dashboard['load'] =>
  withProps(
    preloadChart(() => import('./PeriodBoard.vue')),
    async () => ({ board: await make() }),
  )
/** The `load` of a page that shows a board. Its definition is a function of the page's query: see `defineBoard`. */
export const boardPage = definePageType<BoardFactory>(
  preloadChart(() => import('./BoardPage.vue')),
  'board',
)
type BoardFactory<Row extends Dated = Dated> = (query: Record<string, string>) => Board<Row>
/**
 * Defines the board of a page. Checks it against its row type, and returns the general type that `boardPage` expects.
 */
export const defineBoard = <Row extends Dated>(make: BoardFactory<Row>) =>
  make as unknown as BoardFactory
