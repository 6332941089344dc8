import { withProps, type Page } from '@/screens/pages'

/**
 * The response of a leaderboard: the companies in `arr`, the best first, and the place of the user's own one in `self`.
 */
export interface Standings {
  startDay?: string
  endDay?: string
  self?: { no: number | string; score: number | string; name?: string } | null
  arr?: { name: string; score: number | string }[] | null
}

/**
 * The `load` of a page that shows the 龙虎榜 of a module: `leaderboardPage({ url, details })`. `url` returns the
 * `Standings`, `details` is the page that the button 详情 opens.
 */
export const leaderboardPage = (board: { url: string; details: string }): Page['load'] =>
  withProps(
    () => import('./LeaderboardPage.vue'),
    async () => board,
  )
