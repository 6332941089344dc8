import { withProps } from '@/screens/pages'
import type { ApprovalKind } from './kind'

/** One record that is only read. It is made of the same parts as the detail of an approval. */
export type RecordSheet = Pick<ApprovalKind, 'form' | 'detail' | 'history' | 'step' | 'current' | 'historyTitle'>

/** The `load` of a page that is nothing but such a record. */
export const recordPage = (sheet: () => Promise<RecordSheet>) =>
  withProps(
    () => import('./ApprovalDetail.vue'),
    async () => ({ kind: { ...(await sheet()), canDecide: () => false } }),
  )
