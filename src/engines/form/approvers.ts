import ApproverPicture from './ApproverChain.vue'
import type { ApproverChain, StepProps } from './approverChain'
import type { Field } from './form'

/** The field on which people are chosen for the steps of a chain. Checks lead to it by its name. */
export const approvers = (
  name: string,
  chain: ApproverChain,
  more: StepProps = {},
): Field<never> => ({
  is: ApproverPicture,
  name,
  props: { chain, ...more },
})
