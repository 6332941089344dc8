import { definedIn } from '@/screens/pages'
import type { Wire } from '@/backend/wire'
import type { FormDefinition } from '@/engines/form/form'
import type { Opened, Readable } from './opened'
import type { Nothing } from './sections'

/** One record to read, made of the parts in `sections.ts`. */
export interface RecordDefinition<
  Row extends object = Wire,
  Form extends object = Row,
> extends Readable<Opened<Row, Form>> {
  /** Takes the place of the registered title. */
  title?: (query: Record<string, string>) => string
  /**
   * The form below the record, for whoever has something to say to it. It is made once, when all has arrived that is read
   * here.
   */
  answer?: (record: Opened<Row, Form>) => FormDefinition | Nothing
}
/** Whoever shows a record needs not know what is in it. */
export const defineRecord = <Row extends object, Form extends object = Row>(
  definition: RecordDefinition<Row, Form>,
) => definition as unknown as RecordDefinition

/** The `load` of a page that is nothing but such a record. */
export const recordPage = definedIn<RecordDefinition>(
  () => import('./RecordPage.vue'),
  'definition',
)
