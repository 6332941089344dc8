/*
 * Shows one fixed contract, its number as the card's title and its period below, without sending a
 * request.
 */
import { defineList } from '@/engines/list/list'

/** Sample data: no back-end provides rents yet. */
export default defineList<{ number: string; period: string }>({
  load: async () => ({
    code: 200,
    data: [{ number: '20210731018', period: '2021-07-31-2030-07-30' }],
  }),
  pageSize: 0,
  loadOnce: true,
  card: ({ number, period }) => ({ title: number, meta: [[period, 'contract']] }),
})
