import { definedIn } from '@/screens/pages'
import type { Wire } from '@/backend/wire'
import type { FormDefinition } from '@/engines/form/form'
import type { Application } from '@/engines/approval/application'
import type { Sheet } from '@/engines/approval/kind'
import type { Nothing } from './sections'

/** One record to read. It is made of the same parts as the detail of an approval. */
export interface RecordSheet<Row extends object = Wire, Form extends object = Row> extends Sheet<
  Row,
  Form
> {
  /** Takes the place of the registered title. */
  title?: (query: Record<string, string>) => string
  /**
   * The form below the record, for whoever has something to say to it. It is made once, when all has arrived that is read
   * here.
   */
  answer?: (application: Application<Row, Form>) => FormDefinition | Nothing
}
export const recordSheet = <Form extends object>(sheet: RecordSheet<Wire, Form>) =>
  sheet as unknown as RecordSheet

/** The `load` of a page that is nothing but such a record. */
export const recordPage = definedIn<RecordSheet>(() => import('./RecordPage.vue'), 'sheet')
