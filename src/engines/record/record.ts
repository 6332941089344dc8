import type { ApiRecord, Falsy } from '@/backend/response'
import type { FormDefinition } from '@/engines/form/form'
import { definePageType } from '@/screens/pages'
import type { OpenRecord, DetailDefinition } from './openRecord'

/**
 * A page that shows one record, as `defineRecord` takes it. `sections.ts` has the blocks of its detail. For the options
 * that it shares with approvals see `DetailDefinition`.
 *
 * ```ts
 * export default defineRecord<Item>({
 *   form: ({ row, load }) => load(getItem, row.id)?.data,
 *   detail: ({ form }) => [
 *     rows(['名称', form.name], ['状态', form.state, 'state']),
 *     attachments(files(form.fileList, ({ name, url }) => file(name, url))),
 *   ],
 * })
 * ```
 */
export interface RecordDefinition<
  Row extends object = ApiRecord,
  Form extends object = Row,
> extends DetailDefinition<OpenRecord<Row, Form>> {
  /** Returns the title of the page. Default: the title in `pages.ts`. */
  title?: (query: Record<string, string>) => string
  /**
   * Returns a form to show below the record, for example a reply, or nothing. It is created once, when all the data
   * that this function reads has arrived.
   */
  replyForm?: (record: OpenRecord<Row, Form>) => FormDefinition | Falsy
}
/** Type-checks a definition and hides the types of its record, so that any component can show it. */
export const defineRecord = <Row extends object, Form extends object = Row>(
  definition: RecordDefinition<Row, Form>,
) => definition as unknown as RecordDefinition

/** The `load` of a page that consists of one record: `recordPage(() => import('./item'))`. */
export const recordPage = definePageType<RecordDefinition>(
  () => import('./RecordPage.vue'),
  'definition',
)
