import { computed, ref, toRaw, type InjectionKey } from 'vue'
import { isMissing, type Form } from './form'

/** The validation state of a form, or of a row in it. */
export interface ValidationState {
  /** The keys of the required fields. */
  required?: Set<string>
  /** The error messages by key. Empty until a submission has failed. */
  errors?: Map<string, string>
}
/** Provides the validation state to the rows of a form. */
export const validationKey: InjectionKey<(row: object) => ValidationState> = Symbol('validation')

/** Runs the checks of a form, and tracks which fields are required and which are invalid. */
export function useValidation(
  form: Form<Record<string, unknown>>,
  record: Record<string, unknown>,
) {
  const checks = () =>
    (form.checks?.() ?? []).map(([check, text, field, row = record]) => {
      const isRequired = typeof check === 'string'
      return {
        text,
        key: isRequired ? check : field,
        row: toRaw(row),
        isRequired,
        fails: isRequired ? isMissing((row as typeof record)[check]) : Boolean(check),
      }
    })

  /** True after a failed submission: then all invalid fields show their errors. */
  const hasFailed = ref(false)
  const states = computed(() => {
    const all = new Map<object, Required<ValidationState>>()
    for (const { text, key, row, isRequired, fails } of checks()) {
      if (!key) continue
      if (!all.has(row)) all.set(row, { required: new Set(), errors: new Map() })
      const { required, errors } = all.get(row)!
      if (isRequired) required.add(key)
      if (hasFailed.value && fails && !errors.has(key)) errors.set(key, text)
    }
    return all
  })
  function findError() {
    const first = checks().find(({ fails }) => fails)
    hasFailed.value = first !== undefined
    return first?.text
  }
  return {
    stateOf: (row: object): ValidationState => states.value.get(toRaw(row)) ?? {},
    findError,
  }
}
