import { computed, shallowRef } from 'vue'
import type { WorkflowDefinition, WorkflowNode } from '@/backend/dictionaries'
import { takeLatest } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { listOf } from '@/backend/response'
import { recordsFrom } from '@/widgets/choices'
import type { Check } from './form'

export type Person = NonNullable<WorkflowNode['userOption']>[number]
/** An approval step, with the approver who was picked for it, if any. */
export type Step = WorkflowNode & Partial<Person>
/** What the record of a form stores of a chain. */
export interface ChosenApprovers {
  /** The `workflowType` that the user has selected. Empty for the first one. */
  variant: string
  /** The approvers by variant and index of the step: "sub_company_process/0". */
  people: Record<string, Person>
}
/** The initial value in the record of a form. */
export const noApprovers = (): ChosenApprovers => ({ variant: '', people: {} })
/** A chain as its field needs it, without the arguments of its request. */
export type ApproverChain = Omit<ReturnType<typeof approverChain>, 'open' | 'load'>

export interface StepProps {
  /** The label of a step. Default: its number and name. */
  title?: (step: Step) => string
  placeholder?: (step: Step) => string
  /** Whether a step is marked as required. Default: what the back-end says. */
  isRequired?: (step: Step, position: number) => boolean
}
/** Returns the steps of a variant, without gaps in the response. */
const nodesOf = (variant?: WorkflowDefinition) => listOf<WorkflowNode>(variant?.nodeParam)

/**
 * Loads the approval steps of an application and holds the approvers whom the applicant picks for them. A back-end may
 * offer several variants of a chain: each keeps its own choices until a chain is loaded again.
 *
 * ```ts
 * const chain = approverChain(record.approvers, getChain)
 * void chain.open()
 * return {
 *   fields: () => [approvers('approvers', chain)],
 *   checks: () => [...chain.requireApprovers('approvers'), ...chain.requireLoaded('approvers')],
 *   send: () => addRequest({ approvers: chain.mapSelected(({ userId }) => userId) }),
 * }
 * ```
 */
export function approverChain<Args extends unknown[]>(
  chosen: ChosenApprovers,
  request: (...args: Args) => Promise<ApiResponse<WorkflowDefinition[]>>,
  {
    filterSteps = nodes => nodes,
    autoSelect = false,
    keepOnEmpty = false,
  }: {
    /** Returns the steps that the application needs. Applied by `updateSteps`. */
    filterSteps?: (nodes: WorkflowNode[]) => WorkflowNode[]
    /** Selects the candidate of a step automatically if there is only one. */
    autoSelect?: boolean
    /** Keeps the previous chain if a response contains none. */
    keepOnEmpty?: boolean
  } = {},
) {
  const variants = shallowRef<WorkflowDefinition[]>([])
  const visibleSteps = shallowRef<WorkflowNode[]>([])
  const current = computed(
    () =>
      variants.value.find(({ workflowType }) => workflowType === chosen.variant) ??
      variants.value[0],
  )
  const allSteps = () => nodesOf(current.value)
  const keyOf = (node: WorkflowNode) => `${current.value?.workflowType}/${allSteps().indexOf(node)}`
  function personFor(node: WorkflowNode) {
    const candidates = node.userOption ?? []
    return (
      chosen.people[keyOf(node)] ??
      (autoSelect && candidates.length === 1 ? candidates[0] : undefined)
    )
  }

  /** Returns true if a choice of the draft is still on offer. */
  const isOffered = ([key, { userId }]: [string, Person]) =>
    variants.value.some(variant =>
      nodesOf(variant).some(
        (node, i) =>
          key === `${variant.workflowType}/${i}` &&
          node.userOption?.some(each => each.userId === userId),
      ),
    )
  /** True while the chain of a new form is loading, whose draft may contain choices. */
  let restoresDraft = true
  let lastArgs = [] as unknown as Args
  const { run, loading, failed } = takeLatest(
    () => request(...lastArgs),
    response => {
      const newVariants = recordsFrom<WorkflowDefinition>(response)
      if (keepOnEmpty && !newVariants.length) return
      variants.value = newVariants
      const selections = restoresDraft ? Object.entries(chosen.people).filter(isOffered) : []
      if (!restoresDraft) chosen.variant = ''
      chosen.people = Object.fromEntries(selections)
      visibleSteps.value = allSteps()
    },
  )
  function loadChain(args: Args, isFirst: boolean) {
    restoresDraft = isFirst
    lastArgs = args
    return run()
  }
  /** Applies `filterSteps` again, after the record has changed. */
  const updateSteps = () => {
    visibleSteps.value = filterSteps(allSteps())
  }
  /** Steps that appeared only on submission. They are required, as the user hasn't seen them before. */
  const addedOnSubmit = new WeakSet<WorkflowNode>()
  /** Does the same on submission. */
  function updateStepsOnSubmit() {
    const before = visibleSteps.value
    updateSteps()
    for (const node of visibleSteps.value) if (!before.includes(node)) addedOnSubmit.add(node)
  }
  const steps = computed<Step[]>(() =>
    visibleSteps.value.map(node => ({
      ...node,
      ...(addedOnSubmit.has(node) && node.userOption?.length && { required: 'true' }),
      ...personFor(node),
    })),
  )
  return {
    variants,
    steps,
    loading,
    failed,
    /** Loads the chain when the form is opened, and restores the choices of its draft. */
    open: (...args: Args) => loadChain(args, true),
    /** Loads another chain. The choices so far are discarded. */
    load: (...args: Args) => loadChain(args, false),
    retry: run,
    updateSteps,
    updateStepsOnSubmit,
    /** Checks that every required step has an approver. Not every back-end insists on that. */
    requireApprovers: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] =>
      steps.value.map(({ required, userId }, i) => [
        required === 'true' && !userId,
        `第${i + 1}个审批节点为必选!`,
        field,
      ]),
    /** Checks that the chain has been loaded. */
    requireLoaded: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] => [
      [loading.value, '审批流程正在加载，请稍候', field],
      [failed.value, '审批流程没有加载出来，请重试', field],
    ],
    variant: computed(() => current.value?.workflowType),
    choose(variant: string) {
      chosen.variant = variant
      updateSteps()
    },
    assign(position: number, person: Person) {
      chosen.people[keyOf(visibleSteps.value[position]!)] = person
    },
    /** Maps the steps that have an approver to what the back-end expects. */
    mapSelected: <T>(toRecord: (step: Step) => T) =>
      steps.value.filter(({ userId }) => userId).map(toRecord),
  }
}
