import type { Fields } from '@/engines/form/form'
import { takePendingMark } from '@/engines/record/pendingMark'
import { section, type Part } from '@/engines/record/sections'
import DecisionInputs from './DecisionInputs.vue'

const hasFields = <R>(fields: Fields<R>): boolean =>
  fields.some(field => (Array.isArray(field) ? hasFields(field) : field))
/**
 * The default type of `inputs` has none of the keys in use. So a call without a type argument doesn't compile, instead
 * of accepting misspelt keys.
 */
interface MissingType {
  'inputs<…> needs a type': never
}
/**
 * Form fields in the detail that the approver fills in: `inputs<Audit>([number('amount', '审核金额')])`. `checks` and
 * `decide` get the values in `entered`. `initialValues` holds their initial values. The fields can't be collapsed.
 */
export const inputs = <Entered extends object = MissingType>(
  fields: Fields<NoInfer<Entered>>,
  initialValues?: { readonly [Key in keyof Entered]?: unknown },
): Part =>
  hasFields(fields) &&
  section('', {
    component: DecisionInputs,
    props: { fields, initialValues },
    isPending: takePendingMark(),
  })
