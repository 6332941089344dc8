import type { Fields } from '@/engines/form/form'
import { section, type Part } from '@/engines/record/sections'
import { takeMark } from '@/engines/record/waiting'
import DecisionInputs from './DecisionInputs.vue'

const isThere = <R>(fields: Fields<R>): boolean =>
  fields.some(field => (Array.isArray(field) ? isThere(field) : field))
/** No key fits it: where `inputs` isn't told what is filled in, a misspelt key would pass. */
interface Untold {
  'inputs<…> needs a type': never
}
/**
 * What the approver fills in, with the controls of the forms: `checks` and `decide` find it in `entered`. `start` presets
 * it. It stands on its own, so that no toggle hides it.
 */
export const inputs = <Entered extends object = Untold>(
  fields: Fields<NoInfer<Entered>>,
  start?: { readonly [Key in keyof Entered]?: unknown },
): Part =>
  isThere(fields) &&
  section('', { component: DecisionInputs, props: { fields, start }, waits: takeMark() })
