import { withProps, type Page } from '@/screens/pages'

/** Who stands where, best first, and the place of whoever asks. */
export interface Standings {
  startDay?: string
  endDay?: string
  self?: { no: number | string; score: number | string; name?: string } | null
  arr?: { name: string; score: number | string }[] | null
}

/**
 * `load: leaderboardPage({ url, details })` makes the 龙虎榜 of a module: `url` answers with its `Standings`, and 详情
 * opens the page `details`.
 */
export const leaderboardPage = (board: { url: string; details: string }): Page['load'] =>
  withProps(
    () => import('./LeaderboardPage.vue'),
    async () => board,
  )
