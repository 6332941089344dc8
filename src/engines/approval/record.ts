import { definedIn } from '@/screens/pages'
import type { Wire } from '@/backend/wire'
import type { ApprovalKind } from './kind'

/** One record that is only read. It is made of the same parts as the detail of an approval. */
export type RecordSheet<Row extends object = Wire, Form extends object = Row> = Pick<
  ApprovalKind<Row, Form>,
  'form' | 'detail' | 'bare' | 'history' | 'step' | 'current' | 'historyTitle'
>
export const recordSheet = <Form extends object>(sheet: RecordSheet<Wire, Form>) =>
  sheet as unknown as RecordSheet

/** The `load` of a page that is nothing but such a record. */
export const recordPage = definedIn<RecordSheet>(() => import('./RecordPage.vue'), 'sheet')
