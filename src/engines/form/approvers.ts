import type { ApproverChain, StepProps } from './approverChain'
import ApproverChainField from './controls/ApproversField.vue'
import type { Field } from './form'

/** The field in which the user picks an approver for each step of a chain. Checks refer to it by `name`. */
export const approvers = (
  name: string,
  chain: ApproverChain,
  options: StepProps = {},
): Field<never> => ({
  is: ApproverChainField,
  name,
  props: { chain, ...options },
})
